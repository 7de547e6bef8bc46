using Window = UIManager.UIName;
using Kind = DataDailyChallengeType;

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
        Assert.NotEmpty(result.Rewards!);
        Assert.Equal((Kind.Forest, level), (Player.CurrentDailyChallenge.Type, Player.CurrentDailyChallenge.Level));
        Assert.Equal(attempts - 1, Player.DDailyChallenge.DCData(Kind.Forest)!.Number);
        Until(() => Game.Sees("GoOn"), "the way out");
        Driver.Tap("GoOn");
        Enter(GSceneManager.SceneMain);
        Until(() => UIManager.Instance.IsUIOnShowing(Window.ChallengeInfo), "the challenge again");
        Assert.Empty(Game.Errors);
    }

    [Theory]
    [InlineData(1000, 4, "800 740 740 240 900 0", "0 1 0 2 0 1")]
    [InlineData(1001, 4, "1000 751 750 0", "0 0 1 3")]
    [InlineData(3, 4, "0", "0")]        // parts of nothing
    [InlineData(1000, 0, "0", "0")]
    public void Every_part_of_a_health_is_lost_once(int full, int parts, string healths, string lost)
    {
        var steps = new HealthSteps(full, parts);
        Assert.Equal(lost, string.Join(' ', healths.Split(' ').Select(health => steps.Lose(int.Parse(health)))));
    }
}
