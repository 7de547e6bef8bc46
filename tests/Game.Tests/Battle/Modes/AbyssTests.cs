using Window = UIManager.UIName;

public sealed class AbyssTests : ModeGame
{
    const int Key = 2117;

    [Fact]
    public void A_boss_of_the_abyss_costs_a_key_only_when_it_falls()
    {
        var team = UserData.TeamType.AfissureAbyss;
        var abyss = Player.Data.Abyss;
        Player.DAbyss.SetLevel(1);
        Player.DBuilding.SaveBuildingData(new() { ID = 2010, Level = 1 }, false); // scrolls come from the alchemist's house
        UIManager.Instance.OpenUI(Window.Abyss);
        Game.Answered(); // the day's keys have come, too
        int keys = Player.DItem.ItemValue(Key);
        Driver.Tap("Descend");
        Until(() => UIManager.Instance.IsUIOnShowing(Window.HeroTeam), "the team");
        if (Player.DHero.TeamHeroNumber(team) == 0) Player.DHero.JoinTeam(team, HeroRoster.ByPower(team)[0], null);
        Until(() => Player.DHero.TeamHeroNumber(team) > 0, "the heroes");
        Driver.Step(Second);
        Driver.Tap("Fight");
        Enter(GSceneManager.SceneDungeonAbyss);

        var results = Hear<UIDungeonFinish.FinishInfo>(GEventKey.E_UI_DUNGEON_FINISH);
        Driver.Step(Second);
        Assert.Equal(keys, Player.DItem.ItemValue(Key));
        ReadScroll();
        FightFast();
        Until(() => results.Count > 0, "the end of the fight", 100);
        Assert.True(Assert.Single(results).IsWin);
        Assert.Equal(1, Player.DTask.DailyCon.TaskWeek.GetTask(2009).CurrentValue);
        Assert.DoesNotContain(RoleManager.Instance.Roles, static role => role.IsCanRevive); // whoever falls here stays down
        Assert.NotEmpty(results[0].Rewards!);
        Assert.Equal((2, keys - 1), (abyss.Level, Player.DItem.ItemValue(Key)));
        Assert.Empty(Game.Errors);
    }

    /// <summary>Reads the first scroll, which is frost. A second tap does nothing, because the next scroll has to wait.</summary>
    void ReadScroll()
    {
        const int frost = 2500;
        int scrolls = Player.DItem.ItemValue(frost);
        Until(() => Game.Sees("Scroll"), "the scrolls");
        Driver.Tap("Scroll");
        Driver.Step();
        Driver.Tap("Scroll");
        Assert.Equal((scrolls - 1, $"{scrolls - 1}"), (Player.DItem.ItemValue(frost), Game.Read("Scroll/Number")));
    }
}
