using Mosslight.Engine;

public sealed class StormTests : ModeGame
{
    static MonsterCon? Boss => ActorManager.Instance.ActorInFarScreen(RoleManager.Instance.MoveOrigin).OfType<MonsterCon>().FirstOrDefault();

    [Fact]
    public void The_storm_over_the_wood_strikes_friend_and_foe_but_waits_with_a_stopped_fight()
    {
        Player.CurrentDailyChallenge = new(DataDailyChallengeType.Forest, 1);
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneDungeonForest);
        Enter(GSceneManager.SceneDungeonForest);
        Until(() => Boss != null, "the boss");
        Boss!.InfiniteBloodVolume = true;
        Until(() => Game.Sees("StormCloud"), "the first clouds");
        Driver.Tap("Pause");
        Driver.Step(10 * Second);
        Assert.False(Game.Sees("StormCloud"));
        Assert.False(Game.Sees("Cloud"));
        Driver.Tap("FightOn");
        Until(() => Game.Sees("Cloud"), "the next strike");
        Assert.Empty(Game.Errors);
    }
}
