using Kind = DataDailyChallengeType;
using Window = UIManager.UIName;

public sealed class DailyChallengeTests : ModeGame
{
    [Fact]
    public void A_boss_is_beaten_for_its_treasure_and_one_attempt()
    {
        UIManager.Instance.OpenUI(Window.ChallengeInfo, Kind.Forest);
        Game.Answered();
        var state = Player.DDailyChallenge.DCData(Kind.Forest)!;
        int attempts = state.Number, level = state.Level;
        Driver.Tap("Begin");
        Enter(GSceneManager.SceneDungeonForest);

        var results = Hear<UIDungeonFinish.FinishInfo>(GEventKey.E_UI_DUNGEON_FINISH);
        FightFast();
        Until(() => results.Count > 0, "the end of the fight", 100);
        var result = Assert.Single(results);
        Assert.True(result.IsWin);
        Assert.Equal(1, Player.DTask.DailyCon.TaskDaily.GetTask(1010).CurrentValue);
        Assert.NotEmpty(result.Rewards!);
        Assert.Equal((Kind.Forest, level), (Player.CurrentDailyChallenge.Type, Player.CurrentDailyChallenge.Level));
        Assert.Equal(attempts - 1, Player.DDailyChallenge.DCData(Kind.Forest)!.Number);
        Until(() => Game.Sees("GoOn"), "the way out");
        Driver.Tap("GoOn");
        Enter(GSceneManager.SceneMain);
        Until(() => UIManager.Instance.IsUIOnShowing(Window.ChallengeInfo), "the challenge again");
        Game.Answered();
        Driver.Tap("Begin");
        Assert.Equal(GConfigData.Instance.DLanguage.GetString("not_enough_times"), Game.Tips[^1]);
        Assert.Equal($"{level + 1}", Game.Read("Level/Number"));
        Driver.Tap("Level/Less");
        Assert.Equal($"{level}", Game.Read("Level/Number"));
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void A_boss_is_twice_as_strong_four_levels_higher()
    {
        Assert.Equal(Strength(1).Select(value => 2 * value), Strength(5));

        int[] Strength(int level)
        {
            Player.CurrentDailyChallenge = new(Kind.MineCave, level);
            GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneDungeonMineCave);
            Enter(GSceneManager.SceneDungeonMineCave);
            Until(() => Game.Sees("BossPanel/Who"), "the boss");
            var boss = Driver.Find("Boss")!.GetInChildren<MonsterCon>()!;
            return [boss.UI.CurrentHP, boss.UI.FullHP, boss.MonsterAttribute.Atk];
        }
    }
}
