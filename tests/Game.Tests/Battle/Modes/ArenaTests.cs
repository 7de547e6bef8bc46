using Window = UIManager.UIName;

public sealed class ArenaTests : ModeGame
{
    static GUserDataArena Arena => Player.DArena;
    static int Tickets => Player.DItem.ItemValue(Arena.TicketItemId);

    [Fact]
    public void A_fight_costs_one_ticket_and_counts_once_however_it_ends()
    {
        var results = Hear<UIDungeonFinish.FinishInfo>(GEventKey.E_UI_DUNGEON_FINISH);
        Fight();
        Driver.Tap("Pause");
        Driver.Step(Second);
        string left = Game.Read("Time/Seconds");
        Driver.Step(3 * Second);
        Assert.Equal(left, Game.Read("Time/Seconds"));
        Driver.Tap("PausePanel/Leave");
        Until(() => results.Count > 0, "the result");
        Assert.False(Assert.Single(results).IsWin);
        Assert.True(results[0].ArenaScoreDiff <= 0);

        Until(() => Game.Sees("DungeonFinish/Node/Page"), "the result's page");
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneMain);
        Enter(GSceneManager.SceneMain);
        Fight();
        FightFast();
        Until(() => results.Count > 1, "the end of the fight", 120);
        Driver.Step(3 * Second);
        Assert.Equal(results[1].IsWin, results[1].ArenaScoreDiff > 0);
        Assert.Equal(2, results.Count);
        Assert.Empty(Game.Errors);
    }

    void Fight()
    {
        int tickets = Tickets;
        Arena.ArenaEnterDataGet(() => UIManager.Instance.OpenUI(Window.Arena));
        Until(() => Game.Sees("ArenaWindow/Challenge"), "the arena");
        Driver.Step(Second);
        Driver.Tap("ArenaWindow/Challenge");
        Until(() => Game.Sees("Opponent/Fight"), "the opponents");
        Driver.Step(Second);
        Driver.Tap("Opponent/Fight");
        Enter(GSceneManager.SceneArena);
        Until(() => Game.Sees("Theirs"), "the opponent");
        Driver.Step(Second);
        Assert.Equal(tickets - 1, Tickets);
    }
}
