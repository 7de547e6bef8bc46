using Mosslight.Engine;
using Window = UIManager.UIName;

public sealed class HeroTrialTests : ModeGame
{
    const int TrialId = (int)GUserDataActivity.ActivityIdEnum.HeroTrial;

    static GUserDataActivityHeroSellTrial Trial => Player.DActivity.HeroSellTrialCon;

    [Fact]
    public void Only_hits_before_the_end_count_and_every_box_comes_once()
    {
        var results = Begin(seconds: 8);
        Until(() => Trial.CurrentDamage > 0, "the first hit");
        Driver.Tap("Pause");
        Driver.Step(Second);
        string left = Game.Read("HeroTrialPanel/Time/Left");
        long damage = Trial.CurrentDamage;
        Driver.Step(5 * Second);
        Assert.Equal((left, damage), (Game.Read("HeroTrialPanel/Time/Left"), Trial.CurrentDamage));
        Driver.Tap("FightOn");

        // Enough for two boxes, whatever the heroes do.
        long second = Config.damageReward[1].damage;
        ZREvents.Instance.PostEvent(GEventKey.E_BOSS_DAMAGE_COUNT,
            new GameActor.ActorTypeAndDamage { ActorType = GameActor.Type.MONSTER, Damage = (int)(second - Trial.CurrentDamage) });
        Until(() => results.Count > 0, "the end of the time");
        long best = Trial.CurrentDamage;
        Assert.Equal(Config.damageReward.Count(box => box.damage <= best), results[0].BoxCount);
        Assert.NotEmpty(results[0].Rewards);
        Assert.Null(Driver.Find("Tips/Found")!.GetInChildren<UIGetTip>()); // only the result tells of them
        Assert.True(Game.Sees("NewBest"));
        BackToTheFeast();
        Assert.Contains(best.Grouped(), Game.Read("PageHeroSellTrial/Best/Text"));

        results = Begin(seconds: 60);
        Until(() => Trial.CurrentDamage > 0, "the first hit");
        int[] team = [.. RoleManager.Instance.Roles.Select(role => role.HeroID)];
        Player.DHero.LeaveTeam(UserData.TeamType.World, team[0], null); // the answer comes only now, and is about another team
        Game.Answered();
        Assert.Equal(team, RoleManager.Instance.Roles.Select(role => role.HeroID));
        Driver.Tap("Pause");
        Driver.Tap("Leave");
        Until(() => results.Count > 0, "the result");
        Assert.Equal((0, 0), (results[0].BoxCount, results[0].Rewards.Count));
        Assert.False(Game.Sees("NewBest"));
        BackToTheFeast();
        Assert.Empty(Game.Errors);
    }

    static Response.ActivityHeroTrialConfigListData Config => Trial.TryGetConfigInfo(TrialId, out var trial) ? trial : throw new InvalidOperationException();

    List<TrialResult.FinishInfo> Begin(int seconds)
    {
        UIManager.Instance.OpenUI(Window.HeroSell, UIHeroSell.TrialTab);
        Game.Answered();
        Config.battleDuration = seconds;
        Driver.Step(Second);
        Driver.Tap("PageHeroSellTrial/Challenge");
        Enter(GSceneManager.ActivityTrialScene);
        return Hear<TrialResult.FinishInfo>(GEventKey.E_UI_HERO_SELL_TRIAL_FINISH);
    }

    void BackToTheFeast()
    {
        Until(() => Game.Sees("GoOn"), "the way out");
        Driver.Tap("GoOn");
        Enter(GSceneManager.SceneMain);
        Until(() => UIManager.Instance.IsUIOnShowing(Window.HeroSell) && Game.Sees("PageHeroSellTrial"), "the feast again");
        Assert.Equal(UserData.TeamType.World, Player.CurrentTeamType);
        Game.Answered();
    }
}
