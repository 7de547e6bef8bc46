using Mosslight.Engine;

/// <summary>The player's data against a real server: what was done is found again.</summary>
public sealed class PlayTests
{
    const int Coins = 2001, Timber = 2102;

    [Fact]
    public async Task Everything_is_as_it_was_after_the_program_was_killed()
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        var player = game.Player;
        Assert.True(player.DServer.IsNew);
        Assert.Equal((1, 200), (player.DPlayer.Level, player.DItem.ItemValue(Coins)));

        player.DPlayer.SetNickname("Bryony", null);
        player.DItem.AddItem(Timber, 30, is_max_limit: true, is_event: true, is_tip_get: false);
        Assert.True(player.DItem.ConsumeItem(Coins, 50));
        int gained = player.DPlayer.AddExp(100, is_sync: true);
        player.DPlayer.EventLog(UserData.EventType.GuideMap, 2);
        player.Data.WorldTransmitDoor = new() { IsShow = true, TargetX = 1.5f, TargetY = -2 };
        player.DPlayer.SaveTransmitDoorInfo();
        int level = player.DPlayer.Level;
        Assert.True(level > 1);
        game.Until(() => player.DPlayer.SyncExpTotal == 0 && player.Data.NickName == "Bryony" && !game.IsWaiting && ZRWss.Instance.IsIdle);

        game = ground.Enter();
        Assert.NotSame(player, game.Player);
        player = game.Player;
        Assert.False(player.DServer.IsNew);
        Assert.Equal("Bryony", player.Data.NickName);
        Assert.Equal((level, gained), (player.DPlayer.Level, player.Data.Exp));
        Assert.Equal((150, 30), (player.DItem.ItemValue(Coins), player.DItem.ItemValue(Timber)));
        Assert.Equal(2, player.DPlayer.EventNumber(UserData.EventType.GuideMap));
        Assert.Equal((true, 1.5f), (player.Data.WorldTransmitDoor.IsShow, player.Data.WorldTransmitDoor.TargetX));
        Assert.Equal([3], player.DHero.TeamInfo(UserData.TeamType.World).Team);
        game.Close();
    }

    [Fact]
    public async Task A_guest_is_found_again_without_the_settings()
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        game.Do(done => game.Player.DPlayer.SetNickname("Bryony", done));
        string number = game.Runtime.Service<StoredSettings>().Beside("guest")!;
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(number));
        game.Close();

        ground.LoseSettings();
        game = ground.Enter();
        Assert.False(game.Player.DServer.IsNew);
        Assert.Equal("Bryony", game.Player.Data.NickName);
        game.Close();
    }

    [Fact]
    public async Task What_was_spent_and_what_was_bought_belong_together_when_the_program_is_killed()
    {
        const int diamonds = 2000, chest = 1753, circle = 1001;
        await using var ground = await Playground.Open();
        var game = ground.Enter(syncTime: 1000); // no regular report comes to help
        var player = game.Player;
        int purse = player.DItem.ItemValue(diamonds);
        player.DItem.AddItem(Timber, 14, is_max_limit: true, is_event: true, is_tip_get: false);
        player.DItem.AddItem(diamonds, 40, is_max_limit: true, is_event: true, is_tip_get: false);
        player.SyncServer();

        Assert.True(player.DItem.ConsumeItem(Timber, 5));
        player.DBuilding.SetUnlockConsumes(new() { ID = circle, Consumes = [new() { ID = Timber, Value = 15 }] });
        List<UserData.Item>? found = null;
        player.DShop.BuyFreePurchase(chest, 1, DataShopType.Shop, reply => found = player.DoReward(reply.reward));
        game.Until(() => found != null && ZRWss.Instance.IsIdle);
        Assert.NotEmpty(found!);
        Assert.True(player.DItem.ConsumeItem(Timber, 3)); // after which nothing is bought
        player.DBuilding.SetUnlockConsumes(new() { ID = circle, Consumes = [new() { ID = Timber, Value = 12 }] });
        game.Until(() => ZRWss.Instance.IsIdle);

        game = ground.Enter();
        player = game.Player;
        Assert.Equal(6, player.DItem.ItemValue(Timber));
        Assert.Equal(12, player.DBuilding.GetUnlockConsumes(circle)!.Consumes[0].Value);
        Assert.Equal(purse, player.DItem.ItemValue(diamonds));
        Assert.All(found!.Where(item => item.ID != diamonds), item => Assert.True(player.DItem.ItemValue(item.ID) >= item.Value));
        game.Close();
    }

    [Fact]
    public async Task What_was_spent_does_not_come_back_while_reports_overtake_each_other()
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter(syncTime: 1000);
        var items = game.Player.DItem;
        items.AddItem(Timber, 40 - items.ItemValue(Timber), is_max_limit: false, is_event: true, is_tip_get: false);
        for (int left = 35; left >= 20; left -= 5)
        {
            game.Player.SyncServer();
            Assert.True(items.ConsumeItem(Timber, 5));
        }
        game.Player.SyncServer();
        game.Until(() =>
        {
            Assert.Equal(20, items.ItemValue(Timber));
            return ZRWss.Instance.IsIdle;
        });
        game.Close();
    }

    [Fact]
    public async Task A_new_name_costs_what_the_player_sees_go()
    {
        const int diamonds = 2000;
        var clock = new StoppedClock(new(2031, 3, 3, 12, 0, 0, TimeSpan.Zero));
        await using var ground = await Playground.Open(clock: clock);
        var game = ground.Enter();
        game.Do(done => game.Player.DPlayer.RedeemCodeExchange("MOSSLIGHT", gifts =>
        {
            game.Player.DoReward(gifts);
            done();
        }));
        int before = game.Player.DItem.ItemValue(diamonds);
        game.Do(done => game.Player.DPlayer.SetNickname("Bryony", done));
        Assert.Equal(before, game.Player.DItem.ItemValue(diamonds)); // the first name is free

        clock.Now += TimeSpan.FromDays(8);
        game.Do(done => game.Player.DPlayer.SetNickname("Moss", done));
        int left = game.Player.DItem.ItemValue(diamonds);
        Assert.Equal(before - GConfigData.Instance.DParameter.Data.RenameConsume[0].Value, left);
        game.Steps(5);
        game = ground.Enter();
        Assert.Equal(left, game.Player.DItem.ItemValue(diamonds));
        game.Close();
    }

    [Fact]
    public async Task What_was_earned_last_is_not_lost_with_the_window()
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter(syncTime: 1000);
        game.Player.DItem.AddItem(Timber, 7, is_max_limit: true, is_event: true, is_tip_get: false);
        game.Player.DPlayer.AddExp(10, is_sync: true);
        game.Close();

        game = ground.Enter();
        Assert.Equal((7, 10), (game.Player.DItem.ItemValue(Timber), game.Player.Data.Exp));
        game.Close();
    }

    [Fact]
    public async Task An_account_with_a_name_goes_on_after_a_restart_and_the_guest_stays_the_same()
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        long guest = ServerLogin.Instance.uid;
        var login = PVManager.Instance.Login;
        game.Do(done => login.RegisterByAccount("Fern", "moss", (_, _) => done()));
        game.Do(done => login.LoginByPassword("Fern", "moss", (_, _) => done()));

        game = ground.Enter();
        long named = ServerLogin.Instance.uid;
        Assert.NotEqual(guest, named);

        game = ground.Enter();
        Assert.Equal(named, ServerLogin.Instance.uid);
        game.Do(done => PVManager.Instance.Login.LoginByDeviceId((_, _) => done()));

        game = ground.Enter();
        Assert.Equal(guest, ServerLogin.Instance.uid);
        game.Close();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public async Task A_way_in_that_nobody_waits_for_any_more_leads_nowhere(int gameServer)
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        var (player, data) = (ServerLogin.Instance.uid, game.Player.Data);
        game.Player.DServer.SetServerInfo(new() { id = gameServer });
        game.Player.DServer.ApiServerLogin(null);
        NetWaits.Instance.Leave();
        for (int i = 0; i < 3; i++) // until the first answer is in
            game.Do(done => ServerLogin.Instance.ApiServerLogin(gameServer, _ => done(), null));
        Assert.Equal((player, true), (ServerLogin.Instance.uid, ZRWss.Instance.IsOpen));
        Assert.Same(data, game.Player.Data);
        game.Close();
    }

    [Fact]
    public async Task A_new_level_raises_the_energy_without_asking_again_and_again()
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter(syncTime: 1000);
        var player = game.Player;
        game.Do(player.DEnergy.GetEnergyInfo);
        Assert.True(player.DEnergy.IsFullEnergy);
        player.DPlayer.AddExp(100, is_sync: true);
        game.Until(() => !player.DEnergy.IsRequesting);
        Assert.True(player.DEnergy.IsFullEnergy || player.DEnergy.RemainTime > 0);
        game.Close();
    }

    [Fact]
    public async Task Energy_grows_while_the_game_is_open()
    {
        const int herbs = 10101;
        var clock = new StoppedClock(new(2031, 3, 3, 12, 0, 0, TimeSpan.Zero));
        await using var ground = await Playground.Open(clock: clock);
        var game = ground.Enter(syncTime: 1000);
        var energy = game.Player.DEnergy;
        game.Until(() => energy.IsFullEnergy);
        energy.CollectHerb(herbs, null, null);
        game.Until(() => !energy.IsFullEnergy && energy.RemainTime > 0);
        var (left, wait) = (energy.CurrentEnergy, (int)energy.RemainTime);
        clock.Now += TimeSpan.FromSeconds(wait);
        for (int second = 0; second < wait; second++) energy.UpdateSecond();
        game.Until(() => energy.CurrentEnergy == left + 1);
        game.Close();
    }

    [Fact]
    public async Task Ore_is_mined_into_the_room_that_was_made_a_moment_ago()
    {
        const int fieldStones = 12101;
        await using var ground = await Playground.Open();
        var game = ground.Enter(syncTime: 1000);
        var items = game.Player.DItem;
        items.AddItem(KnownItem.Ore, 100_000, is_max_limit: true, is_event: true, is_tip_get: false);
        items.SyncServer();
        items.ConsumeItem(KnownItem.Ore, 100);
        List<Response.Item>? mined = null;
        game.Player.DEnergy.CollectOre(fieldStones, changes => mined = changes, null);
        game.Until(() => mined != null);
        Assert.InRange(mined!.Find(static change => change.ID == KnownItem.Ore)!.Value, 21, 29);
        game.Close();
    }

    [Fact]
    public async Task Who_is_thrown_out_loses_the_data_and_may_log_in_again()
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        string? said = null;
        ZREvents.Instance.AddAction(GEventKey.E_LOGIN_AGAIN_TIP, text => said = text as string);
        ground.LogInElsewhere(PVManager.Instance.Login.DeviceUniqueIdentifier());
        game.Until(() => said != null);
        Assert.Equal((false, false, true), (game.Player.IsLogin, game.Player.IsLoadData, game.Player.IsLoginAgain));
        Assert.Equal((0, ""), (game.Player.DServer.ServerId, game.Player.DServer.ServerName));
        game.LogIn();
        Assert.Equal(200, game.Player.DItem.ItemValue(Coins));
        game.Close();
    }
}
