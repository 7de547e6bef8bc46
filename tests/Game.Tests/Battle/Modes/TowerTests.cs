using Mosslight.Engine;
using Window = UIManager.UIName;

public sealed class TowerTests : ModeGame
{
    [Fact]
    public void A_floor_is_won_and_leads_to_the_next()
    {
        const int sword = 11012;
        int floor = Player.DTower.TowerFloor(DataTowerType.Trial), gear = Player.DEquip.Count;
        GConfigData.Instance.DTower.Info(new(DataTowerType.Trial, floor)).Rewards.Add(new(sword, 1));
        GConfigData.Instance.DParameter.Data.BagMaxCount = 0;
        UIManager.Instance.OpenUI(Window.TowerInfo, DataTowerType.Trial);
        Driver.Step(Second);
        Driver.Tap("GoUp");
        Until(() => UIManager.Instance.IsUIOnShowing(Window.HeroTeam), "the team");
        var heroes = Player.DHero;
        var team = UserData.TeamType.Tower_Trial;
        if (heroes.TeamHeroNumber(team) == 0)
            foreach (int hero in HeroRoster.ByPower(team).Take(heroes.TeamHeroMax(team)).ToArray()) heroes.JoinTeam(team, hero, null);
        Until(() => heroes.TeamHeroNumber(team) > 0, "the heroes");
        Driver.Step(Second);
        Driver.Tap("Fight");
        Enter(GSceneManager.SceneDungeonTower);

        var results = Hear<UIDungeonFinish.FinishInfo>(GEventKey.E_UI_DUNGEON_FINISH);
        Until(() => results.Count > 0 || Strike(), "the end of the fight", 100);
        Assert.True(Assert.Single(results).IsWin);
        Assert.Equal(1, Player.DTask.DailyCon.TaskDaily.GetTask(1008).CurrentValue);
        Assert.DoesNotContain(RoleManager.Instance.Roles, static role => role.IsCanRevive); // whoever falls here stays down
        Assert.False(Game.Sees("DungeonFinish/Node")); // the last foe is seen to fall
        Assert.Null(Driver.Find("Tips/Found")!.GetInChildren<UIGetTip>()); // and nothing tells before the result what has been won
        Assert.Equal(gear + 1, Player.DEquip.Count); // though the bag is full: a floor is won only once
        Until(() => Player.DTower.TowerFloor(DataTowerType.Trial) == floor + 1, "the next floor");
        Until(() => Game.Sees("Next"), "the way up");
        Driver.Step(Second);
        Driver.Key(Key.Space);
        Until(() => GSceneManager.Instance.IsInLoad, "the stairs");
        Enter(GSceneManager.SceneDungeonTower);
        Assert.Equal(floor + 1, Player.CurrentTowerFloor);
        Assert.NotEmpty(GConfigData.Instance.DTower.Info(new(DataTowerType.Trial, floor + 1)).Heros);
        results = Hear<UIDungeonFinish.FinishInfo>(GEventKey.E_UI_DUNGEON_FINISH);
        Until(() => results.Count > 0 || Strike(), "the end of the fight against other heroes", 100);
        Assert.DoesNotContain(ActorManager.Instance.ActorInFarScreen(RoleManager.Instance.MoveOrigin),
            static actor => actor is RoleCon { ActorType: GameActor.Type.MONSTER, IsDie: false });
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void The_top_floor_is_entered_by_a_click_on_it()
    {
        int top = GConfigData.Instance.DTower.MaxFloor(DataTowerType.Trial);
        foreach (var (won, button, hint) in new[] { (top - 2, true, false), (top, false, false), (top - 1, false, true) })
        {
            Player.DTower.TowerPass(DataTowerType.Trial, won);
            UIManager.Instance.OpenUI(Window.TowerInfo, DataTowerType.Trial);
            Driver.Step(Second);
            Assert.Equal((button, hint), (Game.Sees("TowerWindow/GoUp"), Game.Sees("TowerWindow/Last")));
        }
        Driver.Tap("TowerWindow/Floor");
        Until(() => UIManager.Instance.IsUIOnShowing(Window.HeroTeam), "the team");
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void Whoever_has_lost_may_try_again_with_another_team_or_grow_first()
    {
        foreach (var (button, window) in new[] { ("Exits/Again", Window.HeroTeam), ("Ways/Gear", Window.Equip) })
        {
            Player.CurrentTeamType = UserData.TeamType.Tower_Trial;
            GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneDungeonTower);
            Enter(GSceneManager.SceneDungeonTower);
            ZREvents.Instance.PostEvent(GEventKey.E_UI_DUNGEON_FINISH, new UIDungeonFinish.FinishInfo());
            Until(() => Driver.IsInReach(button), "the way out");
            Driver.Tap(button);
            Enter(GSceneManager.SceneMain);
            Until(() => UIManager.Instance.IsUIOnShowing(window), window.ToString());
        }
        Assert.Empty(Game.Errors);
    }

    /// <summary>Makes the player's heroes so strong that the enemy heroes fall. Returns false, so that it can stand in a condition.</summary>
    static bool Strike()
    {
        foreach (var role in RoleManager.Instance.Roles) role.RoleAttribute.Atk = 10_000_000;
        return false;
    }
}
