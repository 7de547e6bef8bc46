/// <summary>Tests game modes and collections against a real server: what they cost, what they bring, and what is kept.</summary>
public sealed class ModePlayTests
{
    const int Mug = 2104, DivineTicket = 2007, DungeonTicket = 2118, HerbA = 2130, HerbB = 2131;
    const int FirstDungeon = 1001, BoxScroll = 2106;

    [Fact]
    public async Task What_was_won_is_open_after_the_next_log_in()
    {
        const int firstBox = 1;
        await using var ground = await Playground.Open(isDeveloper: true);
        var game = ground.Enter();
        game.Do(done => ServerCheat.Instance.TestTaskMainCheat(160, 0, done, null));
        var player = game.Player;
        player.DItem.AddItem(DungeonTicket, 3, is_max_limit: false, is_event: true, is_tip_get: false);

        player.DTower.TowerPass(DataTowerType.Trial, 1);
        game.Until(() => player.DTower.TowerFloor(DataTowerType.Trial) == 2);

        player.DAbyss.LevelPass(12);
        player.DAbyss.SetLevel(2);
        player.DGoddessDefense.GoddessDefensePass();
        player.DGoddessDefense.GoddessDefenseEndlessPass(4, 60);
        player.DDailyChallenge.NumberUse(DataDailyChallengeType.Forest);
        player.DDailyChallenge.LevelPass(DataDailyChallengeType.Forest, 1);

        game.Do(player.DDungeon.DungeonDataGet);
        Assert.True(player.DDungeon.IsDungeonUnlock(series: 2, difficulty: 1));
        Assert.False(player.DDungeon.IsDungeonStateLog(FirstDungeon));
        game.Do(done => player.DDungeon.DungeonChallengeStart(FirstDungeon, done));
        game.Do(done => player.DDungeon.DungeonChallengeCompleted(FirstDungeon, true, done));
        List<UserData.Item>? gains = null;
        player.DDungeon.DungeonSweep(FirstDungeon, items => gains = items);
        game.Until(() => gains != null);
        Assert.NotEmpty(gains!);
        Assert.Equal((20, 1), (player.DDungeon.DungeonTaskData!.score, player.DItem.ItemValue(DungeonTicket)));
        int scrolls = player.DItem.ItemValue(BoxScroll);
        game.Do(player.DDungeon.DungeonScoreRewardGet);
        int found = player.DItem.ItemValue(BoxScroll);
        Assert.True(found > scrolls);

        Response.RankData? rank = null;
        player.SyncServer();
        player.DGoddessDefense.GetRank(data => rank = data);
        game.Until(() => rank != null);
        Assert.Equal(4, rank!.mine.Score);

        game = ground.Enter();
        player = game.Player;
        Assert.Equal((2, 2, 2, 4), (player.DTower.TowerFloor(DataTowerType.Trial), player.Data.Abyss.Level,
            player.Data.GoddessDefense.MaxLevel, player.Data.GoddessDefense.MaxWave));
        var challenge = player.DDailyChallenge.DCData(DataDailyChallengeType.Forest)!;
        Assert.Equal((2, 2, 0), (challenge.Level, challenge.MaxLevel, challenge.Number));
        game.Do(player.DDungeon.DungeonDataGet);
        Assert.Equal((true, true), (player.DDungeon.IsDungeonStateLog(FirstDungeon), player.DDungeon.IsTaskRewardReceived(firstBox)));
        Assert.Equal((20, found), (player.DDungeon.DungeonTaskData!.score, player.DItem.ItemValue(BoxScroll)));
        game.Close();
    }

    [Fact]
    public async Task A_place_in_the_abyss_is_paid_once_in_the_week_after()
    {
        var clock = new StoppedClock(new(2031, 3, 3, 12, 0, 0, TimeSpan.Zero));
        await using var ground = await Playground.Open(clock: clock);
        var game = ground.Enter();
        var player = game.Player;
        player.DAbyss.LevelPass(12);
        player.SyncServer();
        Assert.Empty(Prize());
        clock.Now += TimeSpan.FromDays(7);
        var prize = Prize();
        Assert.NotEmpty(prize);
        Assert.True(player.DItem.ItemValue(prize[0].ID) >= prize[0].Value);
        Assert.Empty(Prize());
        game.Close();

        List<UserData.Item> Prize()
        {
            List<UserData.Item>? items = null;
            player.DAbyss.GetRankReward(list => items = list);
            game.Until(() => items != null);
            return items!;
        }
    }

    [Fact]
    public async Task The_arena_takes_and_sells_tickets_counts_the_win_and_tells_of_who_attacks_the_next_day()
    {
        var clock = new StoppedClock(new(2031, 3, 3, 12, 0, 0, TimeSpan.Zero));
        await using var ground = await Playground.Open(clock: clock);
        var game = ground.Enter();
        var arena = game.Player.DArena;
        game.Do(done => arena.ArenaEnterDataGet(done));
        int tickets = game.Player.DItem.ItemValue(arena.TicketItemId), score = arena.MyRankData!.score;
        Assert.True(arena is { IsHasSeason: true, MyRank: 0 });
        Assert.DoesNotContain(0, arena.TopLeader);

        List<Response.ArenaRankData>? opponents = null;
        arena.ArenaOpponentListGet(is_refresh: true, list => opponents = list);
        game.Until(() => opponents != null);
        game.Do(done => arena.ArenaChallengeStart(opponents![^1].userID, opponents[^1].isBot, done));
        Assert.NotEmpty(arena.CurrentChallengeData!.heroes);
        arena.InitDataForAttributeBonusValue();

        int change = 0;
        arena.ChallengeCompleted(true, (difference, _) => change = difference);
        game.Until(() => change > 0);
        Assert.Equal((tickets - 1, score + change), (game.Player.DItem.ItemValue(arena.TicketItemId), arena.MyRankData.score));
        int won = change;
        arena.ArenaCrushOpponent(opponents![0].userID, opponents[0].isBot, (difference, _) => change += difference);
        game.Until(() => change > won);
        Assert.Equal((tickets - 2, score + change), (game.Player.DItem.ItemValue(arena.TicketItemId), arena.MyRankData.score));

        const int price = 30;
        game.Player.DItem.AddItem(KnownItem.Diamonds, 2 * price, is_max_limit: false, is_event: true, is_tip_get: false);
        int diamonds = game.Player.DItem.ItemValue(KnownItem.Diamonds);
        game.Do(done => arena.ArenaTicketBuy(2, done));
        game.Do(done => arena.ArenaEnterDataGet(done));
        Assert.Equal((tickets, 2, diamonds - 2 * price),
            (game.Player.DItem.ItemValue(arena.TicketItemId), arena.TicketPurchaseNum, game.Player.DItem.ItemValue(KnownItem.Diamonds)));
        Assert.True(arena.MyRank > 0);

        game.Do(done => arena.ArenaBattleReportGet(_ => done()));
        Assert.False(arena.IsHasNewReport);

        clock.Now += TimeSpan.FromDays(1);
        game = ground.Enter();
        game.Until(() => game.Player.DArena.IsHasNewReport);
        game.Close();
    }

    [Fact]
    public async Task Who_cannot_pay_for_a_card_is_told_so()
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        bool isRefused = false;
        game.Player.DPub.DrawCard(1, null, () =>
        {
            isRefused = true;
            PlayerTip.Show("gacha_failed");
        });
        game.Until(() => isRefused);
        Assert.Equal(GConfigData.Instance.DLanguage.GetString("not_enough_props"), game.Tips[^1]); // each message replaces the one before
        game.Close();
    }

    /// <summary>The angler begins with nothing but coins, and buns that give him energy.</summary>
    [Fact]
    public async Task A_new_angler_fills_orders_and_earns_a_title()
    {
        const int bun = 2301, coin = 2001, enough = 5, dough = 1, meadow = 1;
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        var (player, fish) = (game.Player, game.Player.DFish);
        player.DItem.AddItem(bun, 400, is_max_limit: false, is_event: true, is_tip_get: false);
        player.DItem.AddItem(coin, 5000, is_max_limit: false, is_event: true, is_tip_get: false);
        game.Do(fish.ServerTitle);
        int title = player.Data.TitleDatas.title, casts = 0;
        for (; !player.Data.TitleDatas.canUpgrade && casts < 400; casts++)
        {
            if (player.DEnergy.CurrentEnergy < enough) game.Do(done => player.DEnergy.AddEnergyByItem(bun, _ => done()));
            game.Do(done => fish.ServerBeginFishing(meadow, dough, _ => done()));
            if (player.Data.FishingRewardData is { isFishing: true, fishData.hasFeedFish: true }) game.Do(done => fish.ServerRecycleFish(Take(done)));
            if (casts % 5 != 4) continue;
            game.Do(done => fish.ServerOrderReward(Take(done)));
            game.Do(fish.ServerTitle);
        }
        Assert.InRange(casts, 10, 399);
        game.Do(done => fish.ServerUpgradeTitle(Take(done)));
        game.Do(fish.ServerTitle);
        Assert.Equal(title + 1, player.Data.TitleDatas.title);
        game.Do(fish.ServerFishPond);
        Assert.True(player.Data.FishPondDatas is { comfort: > 0, myFish.Count: > 0 });
        game.Close();

        Action<List<UserData.Item>> Take(System.Action done) => items =>
        {
            foreach (var item in items) player.DItem.SetItemValueDelta(item.ID, item.Value, is_max_limit: false, is_event: false);
            done();
        };
    }

    [Fact]
    public async Task Collections_are_paid_with_what_was_earned_only_now()
    {
        await using var ground = await Playground.Open();
        var game = ground.Enter();
        var player = game.Player;
        foreach (int item in new[] { Mug, DivineTicket, HerbA, HerbB })
            player.DItem.AddItem(item, 5000, is_max_limit: false, is_event: true, is_tip_get: false);

        Response.AlchemySynthesis? brew = null;
        player.DAlchemy.AlchemySynthesis(2601, reply => brew = reply);
        game.Until(() => brew != null);
        Assert.Equal(brew!.proficiency, player.DAlchemy.AlchemyLevelProficiency);

        List<Response.Item>? relics = null;
        player.DDivine.HallowsOrdinaryDivination(3, items => relics = items);
        game.Until(() => relics != null);
        Assert.Equal((30, 0), (player.DDivine.DivinationPoints, player.DDivine.SeniorDivination));
        game.Do(player.DHallows.ServerEnterHallowsUI);
        Assert.Contains(player.Data.HallowsDatas.hallows, relic => relic.id == relics![^1].ID);

        bool isThere = false;
        player.DPub.UpdateData(isAnswered => isThere = isAnswered);
        game.Until(() => isThere);
        Response.PubCardDraw? drawn = null;
        player.DPub.DrawCard(1, reply => drawn = reply, null);
        game.Until(() => drawn != null);
        Assert.Contains(drawn!.detailItem, item => item.Diff > 0);

        game.Do(player.DFish.ServerOpenFish);
        List<UserData.Item>? used = null;
        player.DFish.ServerBeginFishing(1, 1, items => used = items);
        game.Until(() => used != null);
        game.Do(player.DFish.ServerFishEnchiridion);
        game.Do(player.DFish.ServerEnterOrder);
        game.Do(player.DFish.ServerFishPond);
        Assert.NotEmpty(player.Data.FishEnchiridionDatas);
        game.Close();
    }
}
