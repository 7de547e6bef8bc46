using Mosslight.Engine;

/// <summary>Tests what changes when a new day or week begins while the player is in the game.</summary>
public sealed class NewDayTests() : WindowTest(new(MainSceneGame.Veterans)), IDisposable
{
    const int Day = 86400;

    public void Dispose() => Game.Dispose();

    [Fact]
    public void What_is_done_daily_begins_anew_in_an_open_window_and_weeks_end_feasts()
    {
        Open(UIManager.UIName.TaskDaily);
        Tap("TasksWindow/Tasks/Task/Claim");
        Assert.True(Player.Data.TaskDaily.Score > 0);
        Pass(Day);
        Assert.Equal(0, Player.Data.TaskDaily.Score);
        Assert.True(Game.Sees("TasksWindow/Tasks/Task"));

        Player.DArena.ArenaEnterDataGet(null);
        Player.DActivity.TryGet(GUserDataActivity.ActivityIdEnum.Challenge, out var feast);
        Game.Answered();
        int season = Player.DArena.SeasonEndAt, closes = feast!.closeAt;
        Pass(7 * Day);
        Player.DArena.ArenaEnterDataGet(null);
        Player.DActivity.ActivityQuestListGet(null);
        Game.Answered();
        Player.DActivity.TryGet(GUserDataActivity.ActivityIdEnum.Challenge, out feast);
        Assert.Equal((season + 7 * Day, closes + 7 * Day), (Player.DArena.SeasonEndAt, feast!.closeAt));
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void A_letter_that_was_emptied_after_midnight_looks_empty()
    {
        Open(UIManager.UIName.Email);
        Pass(Day);
        Tap("MailWindow/Letter/Head");
        Tap("MailWindow/Letter/Claim");
        Assert.False(Game.Driver.Find("MailWindow/Letter/Claim")!.Get<Button>()!.Usable);
    }

    /// <summary>Sets the server's clock forward, and lets the game ask for the day as it does from time to time.</summary>
    void Pass(int seconds)
    {
        Player.DCheat.TestTimeCheatGet(() => Player.DCheat.TestTimeCheat(Player.DCheat.Timestamp + seconds, false, Player.CheckToday));
        Game.Answered();
        Game.Answered();
    }
}
