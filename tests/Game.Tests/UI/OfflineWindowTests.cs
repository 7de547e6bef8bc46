/// <summary>What the heroes gather while nobody plays, and how it is handed over.</summary>
public sealed class OfflineWindowTests : WindowTest, IDisposable
{
    const UIManager.UIName Window = UIManager.UIName.Offline, LevelUp = UIManager.UIName.Level;

    readonly StoppedClock clock;

    public OfflineWindowTests() : this(new(new(2031, 3, 5, 8, 0, 0, TimeSpan.Zero))) { }

    OfflineWindowTests(StoppedClock clock) : base(new(MainSceneGame.Veterans, clock: clock)) => this.clock = clock;

    public void Dispose() => Game.Dispose();

    [Fact]
    public void The_window_comes_however_late_the_server_answers_and_a_new_level_waits_until_its_gifts_were_seen()
    {
        var manager = UIManager.Instance;
        Player.DOffline.DataClear();
        clock.Now += TimeSpan.FromHours(5);
        Player.DPop.SetPopListOfMainScene();
        Game.Answered();
        for (; Player.DPop.IsNeedPop; Player.DPop.RemovePopUIInfo()) Assert.NotEqual(Window, Player.DPop.PopUIInfo.Name); // gifts and offers
        Player.DOffline.DataLoad();
        Game.Answered();
        Assert.True(manager.IsUIOnShowing(Window));

        int level = Player.DPlayer.Level;
        Player.DPlayer.LevelExp = GConfigData.Instance.DPlayerLevel.Info(level + 1).Exp - 1;
        Tap("OfflineWindow/Claim");
        Assert.Equal((level + 1, true, false), (Player.DPlayer.Level, Game.Sees("OfflineWindow/Brought/Gains"), manager.IsUIOnShowing(LevelUp)));
        Assert.StartsWith("05:00:", Game.Read("OfflineWindow/Brought/Time"));
        var gains = new List<UIRewardItem>();
        Game.Driver.Find("OfflineWindow/Brought/Gains")!.GetAll(gains);
        Assert.Contains(gains, static cell => cell.ID == KnownItem.Diamonds); // from the chest that five hours bring
        Tap("OfflineWindow/Brought/Close");
        Assert.True(manager.IsUIOnShowing(LevelUp));
        Close();

        // A trip takes its own time, however long the player was away.
        clock.Now += TimeSpan.FromHours(7);
        Open(Window);
        Game.Driver.Tap("OfflineWindow/FreeTrip");
        Assert.True(Game.Comes(() => Game.Sees("OfflineWindow/Brought/Gains")));
        Assert.Equal("02:00:00", Game.Read("OfflineWindow/Brought/Time"));
    }

    [Fact]
    public void All_gains_are_there_when_the_window_was_closed_before_they_had_appeared()
    {
        clock.Now += TimeSpan.FromHours(5);
        UIManager.Instance.OpenUI(Window);
        Assert.True(Game.Comes(() => Game.Sees("OfflineWindow/Grid/RewardItem")));
        UIManager.Instance.CloseUI(Window);
        Game.Driver.Step(30);

        Open(Window);
        var gains = new List<UIRewardItem>();
        Game.Driver.Find("OfflineWindow/Grid")!.GetAll(gains);
        Assert.All(gains, static cell => Assert.True(cell.Object.Find("Inside")!.Active));
        Close();
    }

    [Theory]
    [InlineData(Window)]
    [InlineData(UIManager.UIName.FishPond)]
    public void A_player_who_is_logged_out_can_log_in_again_though_a_window_asks_for_news(UIManager.UIName window)
    {
        Open(window);
        Player.Logout(GUserData.LogoutType.UserKickOut);
        Game.Driver.Step(65 * 60); // they ask once a minute
        Assert.True(Game.Driver.IsInReach("LogInAgain"));
    }
}
