using Window = UIManager.UIName;

public sealed class DefeatTests : ModeGame
{
    /// <summary>Plays the modes one after another, because a defeat is soon over.</summary>
    [Fact]
    public void A_defeat_leads_no_further_and_everybody_stands_still()
    {
        const int loot = 610010;
        UIManager.Instance.OpenUI(Window.ChallengeInfo, DataDailyChallengeType.Treasure);
        Game.Answered();
        Player.CurrentDailyChallenge = new(DataDailyChallengeType.Treasure, Player.DDailyChallenge.DCData(DataDailyChallengeType.Treasure)!.Level);
        var before = Reached();
        foreach (int hero in Player.DHero.TeamInfo(Player.CurrentTeamType).Team)
            if (Player.DHero.UserHeroInfo(hero, out var fighter)) fighter.Level = GConfigData.Instance.DHero.HighestLevelNow;
        foreach (string scene in (string[])[GSceneManager.SceneDungeonTreasure, GSceneManager.SceneDungeonAbyss, GSceneManager.SceneDungeonTower])
        {
            GSceneManager.Instance.LoadSceneAsync(scene);
            Until(() => GSceneManager.Instance.IsInLoad, "the way there");
            Enter(scene);
            Assert.All(Fighters(), static fighter => Assert.True(fighter.IsPaused)); // nobody has fought behind the loading screen
            Until(() => RoleManager.Instance.Roles.Count > 0 && Fighters().Exists(static fighter => fighter is { ActorType: GameActor.Type.MONSTER, IsPaused: false }), "the fight");
            Assert.True(Game.Sees("AutoFight/Auto"));
            ZREvents.Instance.PostEvent(DropManager.DROP_INFO, new DropManager.DropInfo(loot, default, default));
            Assert.Equal(scene == GSceneManager.SceneDungeonTower, DropManager.Instance.Object.ChildCount == 0); // a floor has its own reward

            var results = Hear<UIDungeonFinish.FinishInfo>(GEventKey.E_UI_DUNGEON_FINISH);
            foreach (var hero in RoleManager.Instance.Roles.ToArray())
                while (!hero.IsDie) hero.BeAttack(int.MaxValue / 2, false); // he may evade
            Until(() => results.Count > 0, "the result");
            Driver.Step(Second);
            Assert.False(Assert.Single(results).IsWin);
            Assert.All(Fighters(), static fighter => Assert.True(fighter.IsDie || fighter.IsPaused));
            Assert.False(ActorManager.Instance.IsHeld); // the last shots fly on
        }
        Assert.Equal(before, Reached());
        Until(() => Game.Sees("Ways/Heroes"), "the ways to grow");
        Assert.False(Game.Sees("Ways/Heroes/Ready")); // others could be raised, but haven't fought
        Assert.Empty(Game.Errors);
    }

    static List<BattleActor> Fighters() => [.. ActorManager.Instance.ActorInFarScreen(RoleManager.Instance.MoveOrigin).OfType<BattleActor>()];

    static (int, int, int, int) Reached()
    {
        var challenge = Player.DDailyChallenge.DCData(DataDailyChallengeType.Treasure)!;
        return (challenge.Level, challenge.Number, Player.Data.Abyss.Level, Player.DTower.TowerFloor(DataTowerType.Trial));
    }
}
