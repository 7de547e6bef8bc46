/// <summary>The game stays open for days, weeks and months, in a place where it is eight hours later than at the server.</summary>
public sealed class DaysInPlayTests : WindowTest, IDisposable
{
    const int Diamonds = 2000, Mugs = 2104, AbyssKey = 2117, MoonCard = 20001, GoldenPass = 20003, FirstPurchase = 6001;

    readonly StoppedClock clock;

    /// <summary>Begins with the first day of a long month, so that the first letters run out before the next season brings new ones.</summary>
    public DaysInPlayTests() : this(new(new(2031, 3, 1, 15, 0, 0, TimeSpan.Zero))) { }

    DaysInPlayTests(StoppedClock clock) : base(new(MainSceneGame.Veterans, clock: clock, hoursEast: 8)) => this.clock = clock;

    public void Dispose() => Game.Dispose();

    [Fact]
    public void Each_day_brings_all_its_gifts_without_a_new_log_in()
    {
        foreach (int order in (int[])[MoonCard, FirstPurchase]) Buy(order);
        Player.DGuild.CreateGuild(new() { name = "Mossfeet", joinMethod = 3 }, null);
        Game.Answered();
        TakeGifts(isFirst: true);

        Player.DPass.BuyPassExp(3, null);
        Game.Answered();

        // The next day, the next week, the next month.
        foreach (int days in (int[])[1, 7, 31])
        {
            Open(UIManager.UIName.Pass); // it stays open, and shows the season that runs
            Assert.Equal("3", Game.Read("PassWindow/Season/Level"));
            if (days == 7)
            {
                ReachGoal();
                Assert.True(Game.Sees("MainUI/Benefits/RedDot"));
            }
            int mugs = Owned(Mugs), asked = 0;
            void Count(object? isWaiting) => asked += isWaiting is true ? 1 : 0;
            ZREvents.Instance.AddAction(GEventKey.E_NET_WAIT_UI, Count);
            clock.Now += TimeSpan.FromDays(days);
            int today = (int)(clock.Now.ToUnixTimeSeconds() / 86400);
            Assert.True(Game.Comes(() => Player.ServerToday == today));
            Game.Answered();
            ZREvents.Instance.DeleteAction(GEventKey.E_NET_WAIT_UI, Count);
            Assert.Equal((0, mugs + 20), (asked, Owned(Mugs))); // nobody was kept from playing

            Assert.Equal(days > 30 ? "1" : "3", Game.Read("PassWindow/Season/Level"));
            Close();
            foreach (string news in (string[])["Shop/RedDot", "Benefits/RedDot", "Guild/RedDot", "Limited", "Pass"])
                Assert.True(Game.Sees("MainUI/" + news), $"{news} after {days} days");
            Assert.True(Player.DActivity.TryGet(GUserDataActivity.ActivityIdEnum.Challenge, out var week) && week.closeAt > clock.Now.ToUnixTimeSeconds());
            if (days > 30) Buy(MoonCard); // it was for a month
            TakeGifts(isFirst: false);
            Assert.False(Game.Sees("MainUI/Benefits/RedDot"));
        }
    }

    [Fact]
    public void Who_was_challenged_in_the_arena_learns_of_it_without_a_new_log_in()
    {
        NextDay(2); // a season begins on Monday
        Player.DArena.ArenaOpponentListGet(false, static opponents => Player.DArena.ArenaCrushOpponent(opponents[0].userID, opponents[0].isBot, null));
        Game.Answered();
        Open(UIManager.UIName.Arena);
        Assert.False(Game.Sees("ArenaWindow/Reports/RedDot"));
        NextDay(); // each day a neighbour comes
        Assert.True(Game.Sees("ArenaWindow/Reports/RedDot"));
        Tap("ArenaWindow/Reports");
        Close();
        NextDay();
        Open(UIManager.UIName.Arena);
        Assert.True(Game.Sees("ArenaWindow/Reports/RedDot"));
    }

    [Fact]
    public void A_clock_that_was_ahead_is_put_right_while_the_game_is_open()
    {
        Player.DPass.BuyPassExp(3, null);
        Game.Answered();
        var right = clock.Now;
        int offers = Player.DGiftPackPush.GetIdList().Count;
        Assert.NotEqual(0, offers);
        foreach (var (days, level) in ((int, int)[])[(40, 1), (0, 3), (1, 3)])
        {
            clock.Now = right.AddDays(days);
            Assert.True(Game.Comes(() => Player.ServerToday == (int)(clock.Now.ToUnixTimeSeconds() / 86400)), $"day {days}");
            Game.Answered();
            Assert.Equal((days, level), (days, Player.Data.PassInformation.level));
            if (days == 0) Assert.Equal(offers, Player.DGiftPackPush.GetIdList().Count);
            Open(UIManager.UIName.EasyShop);
            Assert.True(Game.Sees("EasyShopWindow/Advert"), $"No gift from the grocer on day {days}");
            Tap("EasyShopWindow/Advert");
            Close();
        }
    }

    [Fact]
    public void The_chosen_offer_stays_in_view_over_midnight()
    {
        Open(UIManager.UIName.GiftPackPush);
        string first = Game.Read("GiftPushWindow/Title");
        Tap("GiftPushWindow/Tab#2");
        string chosen = Game.Read("GiftPushWindow/Title");
        Assert.NotEqual(first, chosen);
        clock.Now += TimeSpan.FromHours(10);
        Assert.True(Game.Comes(() => Player.ServerToday == (int)(clock.Now.ToUnixTimeSeconds() / 86400)));
        Game.Answered();
        Assert.Equal(chosen, Game.Read("GiftPushWindow/Title"));
        Close();
    }

    [Fact]
    public void After_a_sleep_it_is_as_late_as_at_the_server()
    {
        const int hours = 5, draught = 2601;
        var config = GConfigData.Instance;
        var potion = config.DPotion.Info(draught);
        RoleManager.Instance.UsePotion(new(potion, config.DBuff.Info(potion.BuffID), potion.Time), null);
        Game.Answered();
        Assert.NotEmpty(Player.DPotion.CurrentPotionBuff);
        int closes = Player.Data.GoddessDefense.UpdateTime, away = Player.DOffline.OfflineTime;
        clock.Now += TimeSpan.FromHours(hours);
        Assert.True(Game.Comes(() => Player.DPotion.CurrentPotionBuff.Count == 0, 30));
        Assert.InRange(closes - Player.Data.GoddessDefense.UpdateTime, hours * 3600 - 60, hours * 3600 + 60);
        Assert.InRange(Player.DOffline.OfflineTime - away, hours * 3600 - 60, hours * 3600 + 60);
    }

    [Fact]
    public void Letters_run_out_when_the_server_says_so_and_not_later()
    {
        var end = clock.Now + TimeSpan.FromSeconds(Player.Data.EmailInfos.Max(static letter => letter.Time));
        int last = Player.Data.EmailInfos.Max(static letter => letter.ID);
        foreach (var (left, shown) in ((TimeSpan, string)[])[(TimeSpan.FromHours(3), "03 h"), (TimeSpan.FromMinutes(3), "03 min")])
        {
            clock.Now = end - left;
            Assert.True(Game.Comes(() => Player.ServerTimestamp >= clock.Now.ToUnixTimeSeconds()));
            Game.Answered();
            // What the days have left unclaimed has come by letter, and would last longer.
            foreach (var letter in Player.Data.EmailInfos.FindAll(letter => letter.ID > last))
                Player.DEmail.ServerEmailState(letter.ID, UserData.EmailType.Del, null);
            Game.Answered();
            Open(UIManager.UIName.Email);
            Assert.Equal(shown, Game.Read("Letter/Head/Time"));
            Close();
        }
        for (int second = 0; second < 200; second++) Player.DEmail.UpdateSecond();
        Open(UIManager.UIName.Email);
        Assert.False(Game.Sees("Letter"));
        Close();
    }

    [Fact]
    public void A_golden_pass_that_runs_out_can_be_bought_again_at_once()
    {
        var rest = TimeSpan.FromSeconds(5);
        Buy(GoldenPass);
        Open(UIManager.UIName.Privilege);
        clock.Now += TimeSpan.FromDays(GConfigData.Instance.DPrivilege.Info(3).Duration) - rest;
        Assert.True(Game.Comes(() => Player.ServerToday == (int)(clock.Now.ToUnixTimeSeconds() / 86400)));
        Game.Answered();
        Assert.False(Game.Sees("PrivilegeWindow/Buy"));
        clock.Now += rest;
        Assert.True(Game.Comes(() => Game.Sees("PrivilegeWindow/Buy")));
        Close();
    }

    [Fact]
    public void A_tavern_board_that_runs_out_stays_until_the_light_has_found_the_drawn_card()
    {
        Open(UIManager.UIName.Pub);
        int lasts = Player.Data.Pub.PubCountdown;
        clock.Now += TimeSpan.FromSeconds(lasts / 2);
        Assert.True(Game.Comes(() => Player.Data.Pub.PubCountdown <= lasts / 2), "The window has slept longer than the computer");
        clock.Now += TimeSpan.FromSeconds(Player.Data.Pub.PubCountdown - 2);
        Close();
        Open(UIManager.UIName.Pub);
        Game.Driver.Tap("TavernWindow/BoardTab");
        Assert.True(Game.Comes(() => Game.Driver.IsInReach("TavernWindow/Take")));
        Game.Driver.Tap("TavernWindow/Take");
        clock.Now += TimeSpan.FromMinutes(1);
        int[] heroes = Heroes();
        Assert.True(Game.Comes(() => Game.Sees("TavernWindow/StopLight")));
        for (; Game.Sees("TavernWindow/StopLight"); Game.Driver.Step()) Assert.Equal(heroes, Heroes());
        Close();

        int[] Heroes()
        {
            var cards = new List<UICardItem>();
            Game.Driver.Find("TavernWindow")!.GetAll(cards);
            return [.. cards.Select(static card => card.Hero)];
        }
    }

    [Fact]
    public void Windows_that_stand_open_over_midnight_show_the_new_day()
    {
        const DataDailyChallengeType cave = DataDailyChallengeType.Treasure;
        Assert.True(Game.Sees("MainUI/Challenge/RedDot"));
        foreach (var kind in Enum.GetValues<DataDailyChallengeType>()) Player.DDailyChallenge.NumberUse(kind);
        Open(UIManager.UIName.ChallengeInfo, cave);
        Assert.False(Game.Sees("MainUI/Challenge/RedDot"));
        Assert.Contains("0", Game.Read("ChallengeInfoWindow/Today"));
        Assert.True(Game.Driver.Find("ChallengeInfoWindow/Begin")!.Get<Mosslight.Engine.Button>()!.LooksOff);
        NextDay();
        Assert.True(Game.Sees("MainUI/Challenge/RedDot"));
        Assert.Contains("1", Game.Read("ChallengeInfoWindow/Today"));
        Assert.False(Game.Driver.Find("ChallengeInfoWindow/Begin")!.Get<Mosslight.Engine.Button>()!.LooksOff);
        Close();

        Player.DDailyChallenge.NumberUse(cave);
        Open(UIManager.UIName.Challenge);
        Assert.Contains("0", Game.Read("ChallengeWindow/Cave/Plate/State"));
        NextDay();
        Assert.Contains("1", Game.Read("ChallengeWindow/Cave/Plate/State"));
        Close();

        var arena = Player.DArena;
        arena.ArenaEnterDataGet(null);
        Game.Answered();
        Player.DItem.ConsumeItem(arena.TicketItemId, Owned(arena.TicketItemId));
        Open(UIManager.UIName.Arena);
        Tap("ArenaWindow/Challenge");
        Assert.Equal("0", Game.Read("ArenaWindow/Tickets"));
        int stays = Player.Data.EmailInfos[^1].Time;
        NextDay();
        Assert.Equal("5", Game.Read("ArenaWindow/Tickets"));
        Assert.InRange(Player.Data.EmailInfos[^1].Time, 1, stays - 86400 + 60); // the frames before took some seconds, but none of the stopped clock
        Close();

        Player.DItem.ConsumeItem(AbyssKey, Owned(AbyssKey));
        Open(UIManager.UIName.Abyss);
        Game.Driver.Step(70);
        Assert.Matches("0(8:59|9:00):", Game.Read("AbyssWindow/Keys"));
        NextDay();
        Assert.Contains("2 / 1", Game.Read("AbyssWindow/Keys"));
        Close();

        Open(UIManager.UIName.FishShop);
        Tap("FishGood/Buy#3");
        Tap("Purchase/Ask/Buy");
        Assert.True(Game.Sees("FishGood/SoldOut"));
        NextDay();
        Assert.False(Game.Sees("FishGood/SoldOut"));
        Close();

        Player.DGuild.CreateGuild(new() { name = "Mossfeet", joinMethod = 3 }, null);
        Game.Answered();
        Player.DGuild.GuildSign(null);
        Open(UIManager.UIName.Guild);
        Assert.False(Game.Sees("SignIn/RedDot"));
        NextDay();
        Assert.True(Game.Sees("SignIn/RedDot"));
        Close();
    }

    /// <summary>The neighbours go on overnight, and with each month one feast follows another.</summary>
    [Fact]
    public void Windows_that_stand_open_show_the_same_as_if_they_were_opened_anew()
    {
        Player.DGuild.CreateGuild(new() { name = "Mossfeet", joinMethod = 3 }, null);
        foreach (var (window, value, days) in ((UIManager.UIName, object?, int)[])[
            (UIManager.UIName.HeroSell, null, 31), (UIManager.UIName.HeroSell, UIHeroSell.TrialTab, 1),
            (UIManager.UIName.Rank, DataRankType.Abyss, 1), (UIManager.UIName.GuildTrialRank, null, 1)])
        {
            Open(window, value);
            string[] evening = Texts();
            NextDay(days);
            string[] morning = Texts();
            Close();
            Open(window, value);
            Assert.Equal(Texts(), morning);
            Assert.NotEqual(evening, morning);
            Close();
        }

        static string[] Texts()
        {
            var texts = new List<Mosslight.Engine.Text>();
            UIManager.Instance.CurrentUI()!.Object.GetAll(texts);
            return [.. texts.Select(static text => text.Content)];
        }
    }

    [Fact]
    public void The_first_seven_days_run_out_whatever_the_player_does()
    {
        clock.Now += TimeSpan.FromSeconds(Player.Data.TaskSevenTarget.RemindTime - 50);
        Assert.True(Game.Comes(() => Player.ServerToday == (int)(clock.Now.ToUnixTimeSeconds() / 86400)));
        Game.Answered();
        clock.Now += TimeSpan.FromSeconds(20);
        ZREvents.Instance.PostEvent(GEventKey.E_ACTIVITY_DATA_CHANGE); // as when a task has made progress
        Game.Driver.Step(60);
        Assert.Equal("00:00:30", Game.Driver.Find("MainUI/Benefits")!.GetInChildren<UITimeCount>()!.Get<Mosslight.Engine.Text>()!.Content);

        Open(UIManager.UIName.Activity, 1);
        clock.Now += TimeSpan.FromSeconds(10);
        Tap("CelebrationPage/Days/Day3");
        Assert.Contains("20", Game.Read("CelebrationPage/TimeSign/Words"));

        // Until then finished goals can be claimed, and their points open boxes.
        for (int day = 1; day <= 7; day++)
        {
            if (Game.Driver.IsInReach($"CelebrationPage/Days/Day{day}")) Tap($"CelebrationPage/Days/Day{day}");
            if (Game.Sees("Goal/Claim")) Tap("Goal/Claim");
        }
        Assert.True(Player.DTask.SevenTargetCon.IsHasScoreFinish());
        Tap("CelebrationPage/Bar/Box");
        Assert.False(Player.DTask.SevenTargetCon.IsHasScoreFinish());

        // While the page is shown, it says every second that they are over. So it makes room for another.
        clock.Now += TimeSpan.FromSeconds(20);
        Assert.True(Game.Comes(() => !Game.Sees("CelebrationPage")));
        Assert.False(Game.Sees("ActivityWindow/ToSevenDays"));
        Close();
    }

    void NextDay(int days = 1)
    {
        clock.Now += TimeSpan.FromDays(days);
        Assert.True(Game.Comes(() => Player.ServerToday == (int)(clock.Now.ToUnixTimeSeconds() / 86400)));
        Game.Answered();
    }

    /// <summary>The building looks at the time only now and then. It must neither oversleep nor give up when it hears nothing.</summary>
    [Fact]
    public void A_gold_mine_goes_on_after_a_sleep_and_after_a_moment_without_a_line()
    {
        var mine = Game.Driver.Find("Building_5001")!.Get<BuildingGlod>()!;
        var data = Player.DBuilding.GetBuildingData(mine.ID);
        Empty(clock.Now.AddMinutes(-28)); // the next look is half an hour away
        clock.Now += TimeSpan.FromHours(3);
        Assert.True(Game.Comes(() => data.Value1 > 0));

        Game.Answered();
        string service = ZRHttp.Instance.Hostname;
        ZRHttp.Instance.Hostname = "http://127.0.0.1:1";
        Empty(clock.Now.AddHours(-3));
        ZRHttp.Instance.Hostname = service;
        Assert.Equal(0, data.Value1);
        Assert.True(Game.Comes(() => data.Value1 > 0, seconds: 70));

        void Empty(DateTimeOffset counted)
        {
            (data.Value1, data.Value2) = (0, (int)counted.ToUnixTimeSeconds());
            mine.CheckNumber();
            Game.Answered();
        }
    }

    /// <summary>After a wrong clock, the time of the last count may lie in the future, and the stock may be below 0.</summary>
    [Theory]
    [InlineData(50, 50)]
    [InlineData(-6000, 0)]
    public void What_a_gold_mine_holds_is_never_taken_by_time(int stock, int left)
    {
        const int GoldMine = 5001;
        var mine = Game.Driver.Find($"Building_{GoldMine}")!.Get<BuildingGlod>()!;
        var data = Player.DBuilding.GetBuildingData(GoldMine);
        (data.Value1, data.Value2) = (stock, (int)clock.Now.AddDays(40).ToUnixTimeSeconds());
        Assert.Equal(left, Look());
        clock.Now += TimeSpan.FromHours(1);
        Assert.True(Look() > left);

        int Look()
        {
            mine.CheckNumber();
            Game.Answered();
            return data.Value1;
        }
    }

    [Fact]
    public void A_mine_keeps_the_ore_for_which_the_player_has_no_room()
    {
        const int room = 3, stock = 50;
        var mine = Game.Driver.Find("Building_7001")!.Get<BuildingMine>()!;
        var data = Player.DBuilding.GetBuildingData(mine.ID);
        Assert.True(Player.DItem.ItemMaxLimit(KnownItem.Ore, out int max));
        Assert.True(Player.DItem.ConsumeItem(KnownItem.Ore, Owned(KnownItem.Ore) - (max - room)));
        data.Value1 = stock;
        foreach (var role in RoleManager.Instance.Roles) role.SetPosition(mine.Object.WorldPosition);
        Assert.True(Game.Comes(() => Owned(KnownItem.Ore) == max));
        Game.Driver.Step(300);
        Assert.Equal((max, stock - room), (Owned(KnownItem.Ore), data.Value1));
    }

    void TakeGifts(bool isFirst)
    {
        Open(UIManager.UIName.Shop, new ShopUI.Param(2));
        int diamonds = Owned(Diamonds);
        Tap("Month/Claim");
        Assert.Equal(diamonds + 30, Owned(Diamonds));
        Close();

        Open(UIManager.UIName.Activity);
        int day = Player.Data.SevenLogin.Find(static day => day.State == UserData.SevenLoginState.GetIng)!.Day;
        Tap("ActivityWindow/SevenDays/Pick");
        Assert.Equal((int)UserData.SevenLoginState.Get, Player.DPlayer.GetSevenLoginState(day));
        Close();

        TakeRest();
        Assert.Equal(!isFirst && Player.DFirstPay.IsShowFirstPay, Game.Sees("MainUI/FirstPay/RedDot"));
        if (!isFirst && Player.DFirstPay.IsShowFirstPay)
        {
            Open(UIManager.UIName.FirstPay);
            int left = Player.DFirstPay.ReceivedList.Count(static day => !day.isReceive);
            Tap("FirstPurchaseWindow/Claim");
            Assert.Equal(left - 1, Player.DFirstPay.ReceivedList.Count(static day => !day.isReceive));
            Close();
            ZREvents.Instance.PostEvent(GEventKey.E_UI_RETURNMAIN);
            Assert.False(Game.Sees("MainUI/FirstPay/RedDot"));
        }

        Player.DGuild.EnterGuildHall(null);
        Game.Answered();
        Assert.True(Player.DGuild.Guild_Enter_Hall.canSign);
        Player.DGuild.GuildSign(static _ => Player.DGuild.Guild_Enter_Hall.canSign = false);

        Open(UIManager.UIName.Pub);
        Assert.True(Player.Data.PubSeniorDrawData.freeTimes);
        Player.DPub.PubSeniorDraw(false, 1, static reply => Player.Data.PubSeniorDrawData.freeTimes = reply.freeTimes, null);
        Game.Answered();
        Game.Driver.Step(120);
        Assert.Matches("0(8:59|9:00):", Game.Read("TavernWindow/FreeTime")); // until midnight at the server
        Close();
    }

    /// <summary>Reaches one more goal of the first seven days. Nobody can claim it when they are over, so it must not leave a mark.</summary>
    static void ReachGoal() => Player.DTask.SevenTargetCon.TaskSevenTarget.Tasks.Values
        .First(static goal => goal.TaskState == TaskItemBase.State.Doing).SetState(TaskItemBase.State.Finish);

    /// <summary>Takes all other rewards that put a mark on "Benefits".</summary>
    void TakeRest()
    {
        foreach (var feast in (GUserDataActivity.ActivityIdEnum[])[GUserDataActivity.ActivityIdEnum.Challenge, GUserDataActivity.ActivityIdEnum.Charge])
            if (Player.DActivity.IsHaveRewardForRedDot(feast)) Player.DActivity.ActivityQuestRewardGet(feast, null);
        var goals = Player.DTask.SevenTargetCon;
        goals.TaskItemGet([.. goals.TaskSevenTarget.Tasks.Values.Where(static goal => goal.TaskState == TaskItemBase.State.Finish).Select(static goal => goal.ID)], null);
        goals.TaskScoreItemGet([.. GConfigData.Instance.DTask.SevenTargetScoreData.Keys], null);
        goals.ServerGetData(null);
        Game.Answered();
    }

    void Buy(int order)
    {
        int before = Player.DPlayer.EventNumber(UserData.EventType.Purchase_st);
        PVManager.Instance.IAP.Buy(order, GUserDataActivity.ActivityIdEnum.None);
        Assert.True(Game.Comes(() => Player.DPlayer.EventNumber(UserData.EventType.Purchase_st) > before));
        Game.Answered();
    }
}
