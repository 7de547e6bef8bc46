/// <summary>Tests that what was earned and paid without a connection reaches the server once, whatever the player does next.</summary>
public sealed class LeftBehindTests
{
    public enum End { Closed, Killed, LoggedOut, CutOffAgain }
    public enum First { Nothing, OtherServer, OtherAccount, OtherDevice, SecondPress }
    public enum Heard { Here, OnTheWay, WithoutConnection }
    public enum Next { Own, OnOtherDevice, SendsAway }
    public enum Then { Waits, GivesUp, ChangesAccount }
    public enum Trouble { None, LogInHasEnded, EarningsDamaged, OrderDamaged, ServerIsFull }

    const int Diamonds = 2000, Coins = 2001, Sword = 11011, Timber = 2102, Leaves = 2122, ArenaTicket = 2205;

    public static MatrixTheoryData<End, First> Cases => new(Enum.GetValues<End>(), Enum.GetValues<First>());

    static (int Diamonds, int Coins, int Exp, int Swords) Owned(GUserData player) => (player.DItem.ItemValue(Diamonds),
        player.DItem.ItemValue(Coins), player.Data.Exp, player.DEquip.Equips.Values.Count(static piece => piece.ID == Sword));

    /// <summary>Orders diamonds and returns the action that pays for them.</summary>
    static System.Action Order(PlayedGame game)
    {
        int order = GConfigData.Instance.DShop.DicData.Values
            .First(static goods => goods.OrderID > 0 && goods.Reward.Exists(static item => item.ID == Diamonds)).OrderID;
        string number = "";
        game.Do(done => ServerOrder.Instance.OrderNumberGet(order, 0, "", "", ServerOrder.OrderPlatform.Android, reply =>
        {
            number = reply.orderNumber;
            done();
        }, null));
        return () => ServerOrder.Instance.OrderBuy(order, 0, number, "", "", ServerOrder.OrderPlatform.Android, null, null);
    }

    [Theory]
    [MemberData(nameof(Cases))]
    public async Task It_arrives(End end, First first)
    {
        List<string> told = [];
        await using var ground = await Playground.Open();
        var game = ground.Start(out var line);
        game.LogIn(gameServer: 1);
        var before = Owned(game.Player);
        var pay = Order(game);

        line.BreakWithAnswer(Action.GamePackItemsAdd, 10_000);
        for (int i = 0; i < 3; i++) // reports that have arrived, that wait, and that were never made
        {
            game.Player.DItem.AddItem(Coins, 70, is_max_limit: false, is_event: true, is_tip_get: false);
            game.Player.DPlayer.AddExp(5, is_sync: true);
            game.Player.DEquip.EquipGet(Sword);
            if (i < 2) game.Player.SyncServer();
            if (i == 0) game.Until(static () => !ZRWss.Instance.IsOpen);
        }
        pay();
        if (end == End.Killed) game.Steps(60 * 31); // a killed program may lose what came in the last half minute
        if (first == First.OtherDevice) ground.LogInElsewhere(PVManager.Instance.Login.DeviceUniqueIdentifier());

        if (end == End.LoggedOut)
        {
            game.Player.Logout(GUserData.LogoutType.Manual);
            line.Break(0);
        }
        else
        {
            if (end != End.Killed) game.Close();
            game = ground.Start(out line);
        }
        if (end == End.CutOffAgain)
        {
            var broken = line;
            broken.BreakWithAnswer(first == First.OtherDevice ? Action.OrderPurchase : Action.EquipAdd, 10_000);
            game.Connect(gameServer: 1);
            game.Until(() => broken.HasFailed);
            told.AddRange(game.Tips);
            game.Close();
            game = ground.Start(out line);
        }
        if (first is First.OtherServer or First.OtherAccount)
        {
            game.LogIn(first == First.OtherServer ? 2 : 1, first == First.OtherAccount ? "somebody else" : null);
            Assert.Equal(0, Owned(game.Player).Swords);
            game.Player.DPlayer.AddExp(7, is_sync: true);
            game.Steps(600);
            game.Player.Logout(GUserData.LogoutType.Manual);
        }

        if (first == First.SecondPress)
        {
            game.Connect(gameServer: 1);
            game.Steps(2);
        }
        game.LogIn(gameServer: 1);
        told.AddRange(game.Tips);
        var now = Owned(game.Player);
        Assert.True(now.Diamonds > before.Diamonds);
        bool isLate = first == First.OtherDevice;
        int arrived = isLate ? 1 : 3;
        Assert.Equal((now.Diamonds, before.Coins + 70 * arrived, before.Exp + 5 * arrived, isLate ? 0 : 3), now);
        Assert.Equal(isLate, told.Contains(GConfigData.Instance.DLanguage.GetString("left_behind_too_late")));
        game.Close();
        game = ground.Enter();
        Assert.Equal(now, Owned(game.Player));
        game.Close();
    }

    [Fact]
    public async Task What_waits_is_stored_also_when_the_line_comes_back_for_a_moment()
    {
        await using var ground = await Playground.Open();
        var game = ground.Start(out var line);
        GNetConfig.Instance.SyncTime = 10;
        game.LogIn(gameServer: 1);
        int before = Owned(game.Player).Exp;
        line.BreakWithRequest(seconds: 1);
        game.Player.DPlayer.AddExp(5, is_sync: true);
        bool isBack = false;
        ZRWss.Instance.Reopened += () => isBack = true;
        game.Until(() => isBack);
        line.Break(60);
        game.Steps(1);
        game = ground.Start(out line); // the program was killed
        game.LogIn(gameServer: 1);
        Assert.Equal(before + 5, Owned(game.Player).Exp);
        game.Close();
    }

    [Fact]
    public async Task When_the_server_answers_again_reports_are_as_frequent_as_before()
    {
        await using var ground = await Playground.Open();
        var game = ground.Start(out var line);
        GNetConfig.Instance.SyncTime = 10;
        game.LogIn();
        int before = Owned(game.Player).Exp;
        line.Stall(15);
        game.Player.DPlayer.AddExp(1, is_sync: true);
        game.Player.SyncServer();
        game.Until(static () => !ZRWss.Instance.IsHeard);
        game.Player.SyncTime = 0;
        game.Until(static () => ZRWss.Instance is { IsHeard: true, IsIdle: true });
        game.Player.DPlayer.AddExp(5, is_sync: true);
        double end = game.Runtime.Clock.RealTime + 13;
        game.Until(() => game.Runtime.Clock.RealTime > end);
        game = ground.Enter(); // the other one was killed
        Assert.Equal(before + 6, Owned(game.Player).Exp);
        game.Close();
    }

    [Theory]
    [InlineData(Trouble.None, null, true)]
    [InlineData(Trouble.LogInHasEnded, "left_behind_too_late", false)]
    [InlineData(Trouble.EarningsDamaged, "left_behind_damaged", false)]
    [InlineData(Trouble.OrderDamaged, "left_behind_damaged", true)]
    [InlineData(Trouble.ServerIsFull, "progress_not_saved", false)]
    public async Task What_was_paid_arrives_whatever_becomes_of_the_rest(Trouble trouble, string? told, bool isRestKept)
    {
        const int bought = 160, found = 100; // more than fits into the last corner of a full disk
        await using var ground = await Playground.Open();
        var game = ground.Start(out var line);
        game.LogIn(gameServer: 1);
        var (pay, before) = (Order(game), Owned(game.Player));
        line.Break(10_000);
        game.Until(static () => !ZRWss.Instance.IsOpen);
        for (int i = 0; i < found; i++) game.Player.DEquip.EquipGet(Sword);
        pay();

        if (trouble == Trouble.LogInHasEnded)
        {
            ground.LogInElsewhere(PVManager.Instance.Login.DeviceUniqueIdentifier());
            line.Break(0);
            game.Until(() => !game.Player.IsLogin); // the line is back, and the player is sent away
        }
        else
        {
            game.Close();
            game = ground.Start(out _);
        }
        if (trouble is Trouble.EarningsDamaged or Trouble.OrderDamaged)
            Damage(trouble == Trouble.OrderDamaged ? Action.OrderPurchase : Action.EquipAdd);
        if (trouble == Trouble.ServerIsFull)
        {
            game.Do(done => game.Connect(gameServer: 1, done: done));
            ground.IsFull = true;
            game.Until(static () => ZRWss.Instance.IsOpen);
            game.Do(game.Player.LoadData);
            Assert.False(game.Player.IsLoadData);
            LeftBehind.GiveUp();
            game.Until(() => !ground.IsConnected); // a last try may be on its way
            ground.IsFull = false;
        }

        game.LogIn(gameServer: 1);
        Assert.Equal(before with { Diamonds = before.Diamonds + bought, Swords = isRestKept ? found : 0 }, Owned(game.Player));
        if (told == null) Assert.Empty(game.Tips);
        else Assert.Contains(GConfigData.Instance.DLanguage.GetString(told), game.Tips);
        game.Errors.RemoveAll(static error => error.Contains("is damaged"));
        game.Close();
        game = ground.Enter();
        Assert.Equal(before.Diamonds + bought, Owned(game.Player).Diamonds);
        game.Close();

        static void Damage(Action action)
        {
            string[] kept = ZRPrefsX.GetStringArray("left_behind");
            int hit = Array.FindIndex(kept, entry => entry.Contains($"\"action\":{(int)action},"));
            kept[hit] = kept[hit][..^3];
            ZRPrefsX.SetStringArray("left_behind", kept);
        }
    }

    [Theory]
    [InlineData(Action.GamePackItemsAdd)]    // an older total is heard after the goods
    [InlineData(Action.ShopPurchaseReceive)] // a newer one could be heard before them
    public async Task What_was_paid_is_shown_once(Action lost)
    {
        await using var ground = await Playground.Open();
        var game = ground.Start(out var line);
        game.LogIn();
        var (pay, diamonds) = (Order(game), game.Player.DItem.ItemValue(Diamonds));
        line.BreakWithAnswer(lost, 3);
        System.Action earn = () => game.Player.DItem.AddItem(Diamonds, 7, is_max_limit: false, is_event: true, is_tip_get: false);
        var (first, second) = lost == Action.GamePackItemsAdd ? (earn, pay) : (pay, earn);
        first();
        game.Until(static () => !ZRWss.Instance.IsOpen);
        second();
        game.Until(static () => ZRWss.Instance is { IsOpen: true, IsIdle: true });
        game.Steps(90);
        game.Until(static () => ZRWss.Instance.IsIdle);
        int now = game.Player.DItem.ItemValue(Diamonds);
        Assert.True(now > diamonds + 7);
        game.Close();

        game = ground.Enter();
        Assert.Equal(now, game.Player.DItem.ItemValue(Diamonds));
        game.Close();
    }

    /// <summary>Gear, and what was in a chest, is there even if the program has not heard that it was given.</summary>
    [Theory]
    [InlineData(Heard.Here)]
    [InlineData(Heard.OnTheWay)]
    [InlineData(Heard.WithoutConnection)]
    public async Task What_the_server_has_given_is_there_once(Heard heard)
    {
        const int chest = 1753, task = 113, reward = 11012;
        await using var ground = await Playground.Open(isDeveloper: true);
        var game = ground.Start(out var line);
        game.LogIn();
        game.Do(done => game.Player.DCheat.TestTaskMainCheat(task, 1000, done));
        game.Until(static () => ZRWss.Instance.IsIdle);
        int diamonds = game.Player.DItem.ItemValue(Diamonds);
        if (heard == Heard.WithoutConnection)
        {
            line.Break(10_000);
            game.Until(static () => !ZRWss.Instance.IsOpen);
        }
        game.Player.DTask.MainCon.TaskRewardGet(null);
        game.Player.DShop.BuyFreePurchase(chest, 1, DataShopType.Shop, reply => game.Player.DoReward(reply.reward));
        if (heard == Heard.Here) game.Until(() => game.Player.DEquip.Count == 1 && game.Player.DItem.ItemValue(Leaves) == 10);
        game.Close();

        game = ground.Enter();
        var piece = Assert.Single(game.Player.DEquip.Equips.Values);
        Assert.Equal((reward, 1), (piece.ID, piece.RandomAttribute.Count));
        Assert.Equal((diamonds - 40, 10), (game.Player.DItem.ItemValue(Diamonds), game.Player.DItem.ItemValue(Leaves)));
        game.Close();
    }

    /// <summary>The player leaves in the very moment in which the next log-in comes.</summary>
    [Theory]
    [InlineData(Next.Own)]
    [InlineData(Next.OnOtherDevice)]
    [InlineData(Next.SendsAway)]
    public async Task What_was_earned_last_arrives_though_the_next_log_in_is_quick(Next next)
    {
        await using var ground = await Playground.Open();
        var game = ground.Start(out var line);
        game.LogIn(gameServer: 1);
        int coins = game.Player.DItem.ItemValue(Coins);
        string device = PVManager.Instance.Login.DeviceUniqueIdentifier();
        line.Delay = (200, 200);
        game.Player.DItem.AddItem(Coins, 70, is_max_limit: false, is_event: true, is_tip_get: false);
        if (next == Next.Own)
        {
            game.Player.Logout(GUserData.LogoutType.Manual);
            game.LogIn(gameServer: 2);
        }
        ground.LogInElsewhere(device);
        if (next == Next.SendsAway) game.Until(() => !game.Player.IsLogin);
        game.Close();

        game = ground.Start(out _);
        game.LogIn(gameServer: 1);
        Assert.Equal(coins + 70, game.Player.DItem.ItemValue(Coins));
        Assert.Empty(game.Tips);
        game.Close();
    }

    [Fact]
    public async Task Who_leaves_before_he_is_let_into_a_fight_keeps_his_ticket()
    {
        await using var ground = await Playground.Open();
        var game = ground.Start(out var line);
        game.LogIn();
        List<Response.ArenaRankData> opponents = [];
        game.Do(done => game.Player.DArena.ArenaEnterDataGet(done));
        game.Do(done => game.Player.DArena.ArenaOpponentListGet(is_refresh: false, list =>
        {
            opponents = list;
            done();
        }));
        int tickets = game.Player.DItem.ItemValue(ArenaTicket);
        line.Break(10_000);
        game.Until(static () => !ZRWss.Instance.IsOpen);
        game.Player.DArena.ArenaChallengeStart((int)opponents[0].userID, opponents[0].isBot, null);
        game.Close();

        game = ground.Enter();
        game.Do(done => game.Player.DArena.ArenaEnterDataGet(done));
        Assert.Equal(tickets, game.Player.DItem.ItemValue(ArenaTicket));
        game.Close();
    }

    /// <summary>Who waits for room on the disk loses nothing, and who does not want to wait gets in without his last earnings.</summary>
    [Theory]
    [InlineData(Then.Waits)]
    [InlineData(Then.GivesUp)]
    [InlineData(Then.ChangesAccount)]
    public async Task A_full_disk_at_the_server_bars_nobody_for_ever(Then then)
    {
        const int found = 100; // more than fits into the last corner of a full disk
        await using var ground = await Playground.Open();
        var game = ground.Start(out _);
        game.LogIn();
        ground.IsFull = true;
        for (int i = 0; i < found; i++) game.Player.DEquip.EquipGet(Sword);
        game.Close();
        ground.IsFull = false;

        game = ground.Start(out _);
        bool isIn = false, isOver = false;
        game.Connect(gameServer: 1, done: () => isIn = true);
        game.Until(() => isIn && ZRWss.Instance.IsOpen);
        ground.IsFull = true;
        game.Player.LoadData(() => isOver = true);
        game.Until(() => isOver);
        Assert.False(game.Player.IsLoadData);
        Assert.Contains(GConfigData.Instance.DLanguage.GetString("progress_not_saved"), game.Tips);

        ground.IsFull = false;
        if (then == Then.GivesUp) LeftBehind.GiveUp();
        if (then == Then.ChangesAccount)
        {
            var logIn = PVManager.Instance.Login;
            logIn.ActionLoginSuccess = null;
            game.Do(done => logIn.RegisterByAccount("Fern", "moss", (_, _) => done()));
            game.Do(done => logIn.LoginByPassword("Fern", "moss", (_, _) => done()));
            game.Close();
            game = ground.Start(out _);
            LocalSDK.Remember(""); // the guest comes back
        }
        game.LogIn();
        Assert.Equal(then == Then.GivesUp ? 0 : found, Owned(game.Player).Swords);
        game.Close();
    }

    /// <summary>Quick rolls wait for the answer to the first one. Their price may be reported meanwhile, with anything else that he buys.</summary>
    [Theory]
    [InlineData(End.Killed)]
    [InlineData(End.Closed)]
    public async Task Gear_stays_as_it_was_rolled_once_that_is_paid(End end)
    {
        const int rolls = 5, price = 10, orangeSword = 11104;
        await using var ground = await Playground.Open();
        var game = ground.Start(out var line);
        game.LogIn();
        game.Player.DItem.AddItem(Coins, rolls * price, is_max_limit: false, is_event: true, is_tip_get: false);
        game.Player.DEquip.EquipGet(orangeSword);
        game.Player.SyncServer();
        game.Until(static () => ZRWss.Instance.IsIdle);
        int coins = game.Player.DItem.ItemValue(Coins), piece = game.Player.DEquip.EquipInstanceID;
        line.Delay = (300, 300);
        for (int i = 0; i < rolls; i++)
        {
            game.Player.DItem.ConsumeItem(Coins, price);
            game.Player.DEquip.EquipSuccinct(piece, []);
        }
        var rolled = Attributes(game);
        if (end == End.Killed)
        {
            game.Player.DItem.SyncServer();
            game.Steps(2);
        }
        else game.Close();

        game = ground.Enter();
        Assert.Equal(coins - rolls * price, game.Player.DItem.ItemValue(Coins));
        Assert.Equal(rolled, Attributes(game));
        game.Close();

        (DataAttributeType, int)[] Attributes(PlayedGame of) =>
            [.. of.Player.DEquip.EquipInfo(piece).RandomAttribute.Select(static attribute => (attribute.Attribute.attr, attribute.Attribute.val))];
    }

    [Fact]
    public async Task What_the_server_has_no_room_for_outlives_the_program()
    {
        await using var ground = await Playground.Open();
        var game = ground.Start(out _);
        game.LogIn();
        ground.IsFull = true;
        for (int i = 0; i < 100; i++) game.Player.DEquip.EquipGet(Sword);
        game.Until(() => game.Tips.Count > 0);
        game.Steps(60 * 31);
        ground.IsFull = false;

        game = ground.Enter(); // the other one was killed
        Assert.Equal(100, Owned(game.Player).Swords);
        game.Close();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task What_the_server_has_failed_at_is_booked_once_after_a_crash(bool buys)
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        int coins = game.Player.DItem.ItemValue(Coins);
        ground.FailsAt("Bag", "Progress");
        game.Player.DItem.AddItem(Coins, 70, is_max_limit: false, is_event: true, is_tip_get: false);
        game.Player.DTower.TowerPass(DataTowerType.Trial, 1);
        game.Player.SyncServer();
        ZRWss.Instance.Keep();
        game.Until(static () => ZRWss.Instance.IsIdle && !NetWaits.Instance.Any);
        ground.FailsAt("Progress");
        game.Player.SyncTime = 60;
        game.Player.DItem.SyncServer(); // the coins are booked now, the floor is not
        game.Until(static () => ZRWss.Instance.IsIdle);
        if (buys) game.Player.Spending.End();
        game.Steps(2);
        ground.FailsAt();

        game = ground.Enter(); // the other one was killed
        Assert.Equal((coins + 70, 2), (game.Player.DItem.ItemValue(Coins), game.Player.DTower.TowerFloor(DataTowerType.Trial)));
        game.Errors.Clear();
        game.Close();
    }

    [Fact]
    public async Task After_a_crash_a_failed_purchase_is_not_made_and_earnings_are_booked()
    {
        const int goods = 1201;
        await using var ground = await Playground.Open();
        var game = ground.Start(out var line);
        game.LogIn();
        game.Until(static () => ZRWss.Instance.IsIdle);
        var before = Owned(game.Player);
        line.Delay = (300, 300);
        ground.FailsAt("Bag");
        game.Player.DShop.BuyFreePurchase(goods, 1, DataShopType.Shop, null);
        for (int i = 0; i < 2; i++)
        {
            game.Player.DItem.AddItem(Coins, 70, is_max_limit: false, is_event: true, is_tip_get: false);
            game.Player.SyncServer();
        }
        game.Until(static () => ZRWss.Instance.Queued == 1 && !NetWaits.Instance.Any); // only the first report has failed
        game.Steps(2);
        ground.FailsAt();

        game = ground.Enter(); // the other one was killed
        Assert.Equal(before with { Coins = before.Coins + 2 * 70 }, Owned(game.Player));
        game.Errors.Clear();
        game.Close();
    }

    [Fact]
    public async Task What_the_server_fails_to_book_outlives_the_program()
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        int coins = game.Player.DItem.ItemValue(Coins);
        ground.IsAtFault = true;
        for (int i = 0; i < 3; i++)
        {
            game.Player.DItem.AddItem(Coins, 70, is_max_limit: false, is_event: true, is_tip_get: false);
            double next = game.Runtime.Clock.RealTime + 35;
            game.Until(() => game.Runtime.Clock.RealTime > next && ZRWss.Instance.IsIdle);
        }
        ground.IsAtFault = false;

        game = ground.Enter(); // the other one was killed
        Assert.Equal(coins + 3 * 70, game.Player.DItem.ItemValue(Coins));
        game.Errors.Clear();
        game.Close();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task What_the_server_could_not_book_through_its_own_fault_is_reported_again(bool isAwaited)
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        var before = Owned(game.Player);
        ground.IsAtFault = true;
        game.Player.DItem.AddItem(Coins, 70, is_max_limit: false, is_event: true, is_tip_get: false);
        game.Player.DPlayer.AddExp(5, is_sync: true);
        game.Player.DPlayer.EventLog(UserData.EventType.GuideMap, 1);
        game.Player.DEquip.EquipGet(Sword);
        game.Player.DItem.AddItemMax([new() { ID = Timber, Value = 100 }]);
        game.Player.DItem.ItemMaxLimit(Timber, out int limit);
        if (isAwaited) game.Do(failed => game.Player.DItem.SyncServer(null, failed));
        game.Player.SyncServer();
        game.Until(static () => ZRWss.Instance.IsIdle);
        ground.IsAtFault = false;
        game.Steps(120);
        game.Close();

        game = ground.Enter();
        Assert.Equal((before.Diamonds, before.Coins + 70, before.Exp + 5, 1), Owned(game.Player));
        Assert.Equal((true, limit), (game.Player.DItem.ItemMaxLimit(Timber, out int kept), kept));
        Assert.Equal(1, game.Player.DPlayer.EventNumber(UserData.EventType.GuideMap));
        game.Close();
    }

    [Fact]
    public async Task Who_can_not_be_let_in_for_want_of_room_is_told_why()
    {
        await using var ground = await Playground.Open();
        var game = ground.Start(out _);
        bool isIn = false, isOver = false;
        game.Connect(gameServer: 1, done: () => isIn = true);
        game.Until(() => isIn && ZRWss.Instance.IsOpen);
        ground.IsFull = true;
        game.Player.LoadData(() => isOver = true);
        game.Until(() => isOver);
        Assert.False(game.Player.IsLoadData);
        Assert.Contains(GConfigData.Instance.DLanguage.GetString("progress_not_saved"), game.Tips);
        game.Close();
    }

    [Fact]
    public async Task A_full_disk_on_this_side_is_told_and_what_was_paid_goes_out_all_the_same()
    {
        await using var ground = await Playground.Open();
        var game = ground.Start(out var line);
        game.LogIn();
        var (pay, diamonds) = (Order(game), game.Player.DItem.ItemValue(Diamonds));
        ground.CanStoreSettings = false;
        game.Player.DItem.AddItem(Coins, 70, is_max_limit: false, is_event: true, is_tip_get: false);
        game.Player.SyncServer();
        game.Steps(2);
        Assert.Empty(game.Tips); // the server saves it
        line.BreakWithRequest(Action.OrderPurchase, 20);
        pay();
        game.Until(() => game.Player.DItem.ItemValue(Diamonds) > diamonds);
        Assert.Contains(GConfigData.Instance.DLanguage.GetString("progress_not_saved"), game.Tips);
        ground.CanStoreSettings = true;
        game.Errors.Clear();
        game.Close();
    }
}
