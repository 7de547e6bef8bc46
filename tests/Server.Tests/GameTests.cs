namespace Server.Tests;

/// <summary>Tests the server's features that depend on prices and rewards, with the tables of the game.</summary>
public class GameTests
{
    const int Coins = 2001, Food = 2103, Blooms = 2108, Ingots = 2106, DungeonKey = 2118, DivinationTicket = 2007, Gem = 4101,
        Potion = 2601, BlueOre = 2100;

    static readonly int[] herbs = [2130, 2131];

    [Fact]
    public async Task Prices_and_gifts_keep_the_clients_bag_and_the_servers_totals_equal()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        var bag = new Dictionary<int, int>();
        foreach (int item in (int[])[Coins, Food, Blooms, Ingots, DungeonKey, DivinationTicket, Gem, Potion, BlueOre, .. herbs])
            bag[item] = (await Gain(client, item, 100_000)).Value;
        await client.Do<Response.GameExpAdd>(Action.GameExpAdd, new Request.GameExpAdd { Exp = 60_000 });

        Apply((await client.Do<Response.HeroUpgrade>(Action.HeroUpgrade, new Request.HeroUpgrade { Id = 3 })).consume);
        Apply((await client.Do<Response.GoddessBlessUpgrade>(
            Action.GoddessBlessUpgrade, new Request.GoddessBlessUpgrade { id = 1 })).list);
        var sword = new Request.Equip { id = 11012, InstanceID = 7 };
        await client.Do<Response.EquipAdd>(Action.EquipAdd, new Request.EquipAdd { list = [sword] });
        Apply((await client.Do<Response.EquipStrengthenUpgrade>(
            Action.EquipStrengthenUpgrade, new Request.EquipStrengthenUpgrade { InstanceID = 7 })).Consume);
        Apply((await client.Do<Response.EquipDecompose>(Action.EquipDecompose,
            new Request.EquipDecompose { list = [7, 7] })).Reward);
        var treasure = await client.Do<Response.TreasureOpen>(Action.TreasureOpen);
        Apply(treasure.Reward);
        await client.Do<Response.TreasureReceiveAd>(Action.TreasureReceiveAd);
        Apply(treasure.RewardAd);
        server.Clock.Now += TimeSpan.FromHours(3);
        Apply((await client.Do<Response.GameOfflineRewardsGet>(Action.GameOfflineRewardsGet)).list);
        Apply((await client.Do<Response.GameTwoHoursRewardGet>(Action.GameTwoHoursRewardGet)).list);
        Apply((await client.Do<Response.GameTwoHoursRewardGet>(Action.GameTwoHoursRewardGet)).list);
        Apply((await client.Do<Response.ActivitySignIn7DaySign>(Action.ActivitySignIn7DaySign)).list);

        Apply((await client.Do<Response.AlchemySynthesis>(Action.AlchemySynthesis,
            new Request.AlchemySynthesis { id = Potion })).itemChange);
        Apply((await client.Do<Response.GemMosaicDataSend>(Action.GemMosaicDataSend,
            new Request.GemMosaicDataSend { gemId = Gem, slotId = 1 })).gemChange);
        Assert.Equal([-1, 1], (await client.Do<Response.GemMosaicDataSend>(Action.GemMosaicDataSend,
            new Request.GemMosaicDataSend { gemId = Gem, slotId = 1 })).gemChange.ConvertAll(static change => change.Value)); // the former one comes back
        Apply((await client.Do<Response.GemUpgradeDataSend>(Action.GemUpgradeDataSend,
            new Request.GemUpgradeDataSend { slotId = 1 })).consume);
        Apply((await client.Do<Response.HallowsSeniorDivination>(
            Action.HallowsSeniorDivination, new Request.HallowsSeniorDivination { num = 10 })).reward);
        await client.Do<Response.BuffUsePotion>(Action.BuffUsePotion, new Request.BuffUsePotion { id = Potion });
        bag[Potion]--;

        foreach (var (item, count) in bag) Assert.Equal((item, count), (item, (await Gain(client, item, 0)).Value));

        void Apply(IEnumerable<object> changes)
        {
            foreach (object change in changes)
            {
                var (item, amount) = change is Response.DetailItem detail
                    ? (detail.ID, detail.Diff)
                    : (((Response.Item)change).ID, ((Response.Item)change).Value);
                if (bag.ContainsKey(item)) bag[item] += amount;
            }
        }
    }

    [Fact]
    public async Task What_cannot_be_paid_changes_nothing()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        await client.Do<Response.GameExpAdd>(Action.GameExpAdd, new Request.GameExpAdd { Exp = 60_000 });
        int coins = (await Gain(client, Coins, -150)).Value;
        var refusal = await client.Exchange(client.Frame(Action.GoddessBlessUpgrade, new Request.GoddessBlessUpgrade { id = 1 }));
        Assert.Equal("not_enough_props", refusal.status_message);
        var data = await client.Do<Response.GameDataGet>(Action.GameDataGet);
        Assert.Empty(data.GoddessBlessList);
        Assert.Equal(coins, data.Items.Find(item => item.ID == Coins)!.Value);
    }

    [Fact]
    public async Task The_main_story_goes_on_by_reports_and_by_what_the_server_sees()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        var claim = new Request.TaskMainRewardGet { id = 101 };
        Assert.False((await client.Do<Response.TaskMainRewardGet>(Action.TaskMainRewardGet, claim)).result);
        await client.Do<Response.TaskMainCurrentSet>(Action.TaskMainCurrentSet, new Request.TaskMainCurrentSet { Current = 10 });
        var next = await client.Do<Response.TaskMainRewardGet>(Action.TaskMainRewardGet, claim);
        Assert.Equal((true, 102, 0), (next.result, next.TaskMain.ID, next.TaskMain.Current));
        Assert.NotEmpty(next.list);

        // The second task is a building: the server sees it and tells.
        await client.Do<Response.BuildingUnlock>(Action.BuildingUnlock,
            new Request.BuildingUnlock { list = [new() { ID = 8003, Level = 1 }] });
        claim.id = 102;
        Assert.Equal(103, (await client.Do<Response.TaskMainRewardGet>(Action.TaskMainRewardGet, claim)).TaskMain.ID);
        var push = Assert.Single(client.Pushes, push => push.action == Action.TaskMainModifyReceive);
        Assert.Equal(1, MsgHelper.Deserialize<Response.TaskMainModifyReceive>(push.body)!.Current);

        // How deep he has been in the abyss counts, also when he goes back to an upper floor.
        foreach (int floor in (int[])[4, 2]) await client.Do<Response.AbyssLevelSet>(Action.AbyssLevelSet, new Request.AbyssLevelSet { Level = floor });
        var abyss = (await client.Do<Response.GameDataGet>(Action.GameDataGet)).Abyss;
        Assert.Equal((2, 4), (abyss.Level, abyss.MaxLevel));
    }

    [Fact]
    public async Task A_main_task_that_asks_for_a_level_or_floor_knows_it_whatever_was_counted_before()
    {
        // A new version of the game may ask for something else in the task that a player is at.
        const int hero = 142, wishes = 147, tower = 151, storehouse = 153, player = 154, vigil = 203, abyss = 238;
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        foreach (var (task, reached) in ((int, int)[])[(hero, 1), (wishes, 0), (tower, 0), (storehouse, 0), (player, 1), (vigil, 0), (abyss, 0)])
        {
            await client.Do<Response.TestTaskMainCheat>(Action.TestTaskMainCheat, new Request.TestTaskMainCheat { taskID = task, progress = 99 });
            var main = (await client.Do<Response.GameDataGet>(Action.GameDataGet)).TaskMain;
            Assert.Equal((task, reached), (main.ID, main.Current));
            Assert.False((await client.Do<Response.TaskMainRewardGet>(Action.TaskMainRewardGet, new Request.TaskMainRewardGet { id = task })).result);
        }
    }

    [Fact]
    public async Task A_dungeon_opens_with_the_story_and_is_swept_once_won()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        const int aDungeonPlayed = 139;
        await Gain(client, DungeonKey, 5);
        var start = new Request.DungeonChallengeStart { id = 1001 };
        Assert.Equal("not_enough_conditions",
            (await client.Exchange(client.Frame(Action.DungeonChallengeStart, start))).status_message);
        await client.Do<Response.TestTaskMainCheat>(Action.TestTaskMainCheat, new Request.TestTaskMainCheat { taskID = aDungeonPlayed });

        var paid = (await client.Do<Response.DungeonChallengeStart>(Action.DungeonChallengeStart, start)).consume;
        Assert.Equal(4, Assert.Single(paid).Final);
        var won = new Request.DungeonChallengeCompleted { id = 1001, success = true };
        Assert.Equal(10, (await client.Do<Response.DungeonChallengeCompleted>(Action.DungeonChallengeCompleted, won)).score);
        var sweep = await client.Do<Response.DungeonSweep>(Action.DungeonSweep, new Request.DungeonSweep { id = 1001 });
        Assert.Equal((20, DungeonKey, 3), (sweep.score, sweep.items[0].ID, sweep.items[0].Final));
        Assert.Contains(sweep.items, item => item.Diff > 0);
        var dungeons = await client.Do<Response.DungeonDataGet>(Action.DungeonDataGet);
        Assert.Contains(dungeons.items, dungeon => dungeon is { id: 1002, unlock: true, isGet: false });
        Assert.True((await client.Do<Response.TaskMainRewardGet>(Action.TaskMainRewardGet, new Request.TaskMainRewardGet { id = aDungeonPlayed })).result);
    }

    [Fact]
    public async Task Relics_are_owned_from_the_first_copy_and_raised_with_further_ones()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        const int clover = 6000;
        var star = new Request.HallowsRisingStarUpgrade { hallowsId = clover };
        Assert.Equal("data_error", (await client.Exchange(client.Frame(Action.HallowsRisingStarUpgrade, star))).status_message);
        await Gain(client, clover, 3);
        await client.Do<Response.HallowsRisingStarUpgrade>(Action.HallowsRisingStarUpgrade, star);
        await client.Do<Response.HallowsRisingStarUpgrade>(Action.HallowsRisingStarUpgrade, star);
        Assert.Equal("not_enough_props",
            (await client.Exchange(client.Frame(Action.HallowsRisingStarUpgrade, star))).status_message);
        var relic = Assert.Single((await client.Do<Response.HallowsDataGet>(Action.HallowsDataGet)).hallows);
        Assert.Equal((clover, 2, 0), (relic.id, relic.starLevel, (await Gain(client, clover, 0)).Value));
    }

    [Fact]
    public async Task Goals_of_the_first_week_open_day_by_day_and_end_with_a_letter()
    {
        const int tickets = 2008;
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        var rows = TableCatalogue.Read<DataTaskSevenTargetItem>(TestServer.ContentTables);
        var today = rows.First(row => row.Day == 1);
        var tomorrow = rows.First(row => row.Day == 2);
        Assert.Equal((0, 0), await State());

        // They begin once they are unlocked, however late that is.
        server.Clock.Now += TimeSpan.FromDays(8);
        await client.ClaimMainTask(118);
        Assert.Equal((1, 43200 + 6 * 86400), await State());
        foreach (var row in rows)
            await client.Do<Response.ActivityGoal7DayCurrentSet>(
                Action.ActivityGoal7DayCurrentSet,
                    new Request.ActivityGoal7DayCurrentSet { ID = row.ID, Current = row.TargetValue });

        var claim = new Request.ActivityGoal7DayRewardGet { list = [today.ID, tomorrow.ID] };
        Assert.Equal([today.ID],
            (await client.Do<Response.ActivityGoal7DayRewardGet>(Action.ActivityGoal7DayRewardGet, claim)).successIds);
        server.Clock.Now += TimeSpan.FromDays(1);
        Assert.Equal([tomorrow.ID],
            (await client.Do<Response.ActivityGoal7DayRewardGet>(Action.ActivityGoal7DayRewardGet, claim)).successIds);
        server.Clock.Now += TimeSpan.FromDays(6);
        Assert.Equal((7, 0), await State());

        // The letter holds what was reached and not claimed, and the boxes that it opens.
        var left = rows.Except([today, tomorrow]).SelectMany(row => row.Reward)
            .Concat(TableCatalogue.Read<DataTaskSevenTargetScoreItem>(TestServer.ContentTables).SelectMany(box => box.Reward));
        foreach (int number in (int[])[left.Where(gift => gift.type == tickets).Sum(gift => gift.num), 0])
            Assert.Equal(number, (await client.Do<Response.EmailAllReceive>(Action.EmailAllReceive)).items
                .Where(item => item.ID == tickets).Sum(item => item.Value));

        async Task<(int, int)> State()
        {
            var goals = await client.Do<Response.ActivityGoal7DayDataGet>(Action.ActivityGoal7DayDataGet);
            return (goals.Day, goals.RemindTime);
        }
    }

    [Fact]
    public async Task The_tavern_begins_with_Roderic_and_gives_three_takes_a_board()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        const int mugs = 2104, roderic = 101, own = 3;
        await Gain(client, mugs, 100);
        await Board();
        server.Clock.Now += TimeSpan.FromHours(3); // the first hero waits, however late the player comes
        Assert.True(await Refresh(1));
        Assert.Equal(6, (await Board()).PubCards.Select(card => card.Hero).Distinct().Count());

        var take = new Request.PubCardDraw { Multiple = 1 };
        var first = (await client.Do<Response.PubCardDraw>(Action.PubCardDraw, take)).detailItem;
        Assert.Equal([(mugs, -10, 90), (roderic, 1, 1)], first.Select(item => (item.ID, item.Diff, item.Final)));
        take.Multiple = 3;
        var second = (await client.Do<Response.PubCardDraw>(Action.PubCardDraw, take)).detailItem;
        var card = (await Board()).PubCards.Single(card => card.IsGet && card.Hero != roderic);
        // Three takes: the hero and the fragments of two more, or those of all three if the player has that hero.
        Assert.Equal(card.Hero == own ? [-36, 3 * card.Num] : [-36, 1, 2 * card.Num], second.Select(item => item.Diff));
        take.Multiple = 1;
        await client.Do<Response.PubCardDraw>(Action.PubCardDraw, take);
        Assert.Equal("gacha_failed", (await client.Exchange(client.Frame(Action.PubCardDraw, take))).status_message);
        var used = await Board();
        Assert.Equal((3, 5, 3), (used.GetNumber, used.LuckyProgress, used.PubCards.Count(card => card.IsGet)));

        // A client that sees a used board or an expired one asks for a new one until it gets one.
        Assert.False(await Refresh(1));
        Assert.True(await Refresh(6));
        Assert.Equal((0, 7200), ((await Board()).GetNumber, (await Board()).PubCountdown));
        server.Clock.Now += TimeSpan.FromHours(2);
        Assert.Equal(0, (await Board()).PubCountdown);
        Assert.True(await Refresh(1));

        async Task<Response.PubData> Board() => (await client.Do<Response.PubDataGet>(Action.PubDataGet)).data;
        async Task<bool> Refresh(int kind) =>
            (await client.Do<Response.PubCardRefresh>(Action.PubCardRefresh, new Request.PubCardRefresh { type = kind })).result;
    }

    [Fact]
    public async Task Takes_bring_an_orange_hero_halfway_and_the_chosen_one_in_the_end()
    {
        const int mugs = 2104, usedUp = 6, roderic = 101, firstOrange = 301, lastOrange = 311, chosen = 305, halfway = 6, end = 12;
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        await Gain(client, mugs, 10_000);
        var choice = new Request.PubLuckyHeroSelect { heroId = roderic };
        Assert.Equal("data_error", (await client.Exchange(client.Frame(Action.PubLuckyHeroSelect, choice))).status_message);
        choice.heroId = chosen;
        await client.Do<Response.PubLuckyHeroSelect>(Action.PubLuckyHeroSelect, choice);

        List<int> taken = [];
        while (taken.Count <= end)
        {
            var cards = (await client.Do<Response.PubDataGet>(Action.PubDataGet)).data.PubCards;
            await client.Do<Response.PubCardDraw>(Action.PubCardDraw, new Request.PubCardDraw { Multiple = 10 });
            var board = (await client.Do<Response.PubDataGet>(Action.PubDataGet)).data;
            taken.Add(board.PubCards.Find(card => card.IsGet && !cards.Find(before => before.Hero == card.Hero)!.IsGet)!.Hero);
            if (board.GetNumber == 3) await client.Do<Response.PubCardRefresh>(Action.PubCardRefresh, new Request.PubCardRefresh { type = usedUp });
        }
        Assert.InRange(taken[halfway], firstOrange, lastOrange);
        Assert.NotEqual(taken[halfway], taken[halfway + 3]); // the next board owes nobody
        Assert.Equal(chosen, taken[end]);
    }

    [Fact]
    public async Task An_orange_hero_comes_at_the_latest_with_the_guaranteed_draw()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        await Gain(client, 2008, 200);
        Assert.True((await client.Do<Response.PubEnterSeniorDraw>(Action.PubEnterSeniorDraw)).freeTimes);
        Assert.Single((await client.Do<Response.PubSeniorDraw>(Action.PubSeniorDraw,
            new Request.PubSeniorDraw { drawTimes = 1 })).itemChange);
        for (int i = 0; i < 20; i++)
        {
            var draw = await client.Do<Response.PubSeniorDraw>(Action.PubSeniorDraw,
                new Request.PubSeniorDraw { drawTimes = 10 });
            Assert.Equal((2008, -10), (draw.itemChange[0].ID, draw.itemChange[0].Value));
            Assert.Equal(11, draw.itemChange.Count);
            Assert.InRange(draw.drawTime, 0, 39);
        }
        Assert.Equal("not_enough_props", (await client.Exchange(
            client.Frame(Action.PubSeniorDraw, new Request.PubSeniorDraw { drawTimes = 1 }))).status_message);

        // Every twenty draws bring one more, which costs nothing.
        for (int i = 0; i < 10; i++) Assert.Single((await client.Do<Response.PubSeniorScoreDraw>(Action.PubSeniorScoreDraw)).Reward);
        Assert.Equal("not_enough_conditions", (await client.Exchange(client.Frame(Action.PubSeniorScoreDraw))).status_message);
    }

    [Fact]
    public async Task The_feast_brings_an_orange_hero_and_the_hero_of_the_month_in_time()
    {
        const int tickets = 2008, feast = 20001, fragments = 3000, fragmentsOfAHero = 20, firstOrange = 301;
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        await Gain(client, tickets, 400);
        int honoured = (await client.Do<Response.ActivityDrawConfigListGet>(Action.ActivityDrawConfigListGet)).list[0].recommend[0];
        int sinceOrange = 0, sinceHonoured = 0;
        for (int i = 0; i < 40; i++)
        {
            server.Clock.Now += TimeSpan.FromDays(10); // draws count on from month to month
            var draw = await client.Do<Response.ActivityDrawConduct>(Action.ActivityDrawConduct, new Request.ActivityDrawConduct { id = feast, count = 10 });
            foreach (var prize in draw.itemChange.Skip(1)) // the first one is the price
            {
                int hero = prize.Diff == fragmentsOfAHero ? prize.ID - fragments : prize.ID; // one who is there already leaves fragments
                sinceOrange = hero is >= firstOrange and < 400 ? 0 : sinceOrange + 1;
                sinceHonoured = hero == honoured ? 0 : sinceHonoured + 1;
                Assert.True(sinceOrange < 40 && sinceHonoured < 80);
            }
        }
    }

    [Fact]
    public async Task Of_each_kind_of_potion_the_last_one_works_and_no_more_than_three_kinds()
    {
        const int weak = 2601, strong = 2602, second = 2604, third = 2607, fourth = 2610;
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        foreach (int potion in (int[])[weak, strong, second, third, fourth]) await Gain(client, potion, 1);
        foreach (int potion in (int[])[weak, second, strong, third]) Assert.Equal("", await Drink(potion));
        Assert.Equal("potion_use_limit", await Drink(fourth));
        Assert.Equal([second, strong, third], await Working());
        server.Clock.Now += TimeSpan.FromMinutes(29);
        Assert.Equal([second, strong, third], await Working());
        server.Clock.Now += TimeSpan.FromMinutes(1);
        Assert.Empty(await Working());
        Assert.Equal("", await Drink(fourth));

        async Task<string?> Drink(int potion) =>
            (await client.Exchange(client.Frame(Action.BuffUsePotion, new Request.BuffUsePotion { id = potion }))).status_message;
        async Task<IEnumerable<int>> Working() => (await client.Do<Response.GameDataGet>(Action.GameDataGet)).PotionBuffs.Select(buff => buff.ID);
    }

    [Fact]
    public async Task What_an_activity_still_held_when_it_ended_comes_by_letter_once()
    {
        const int order = 7001, beaten = 20011, kingOfTheMeadow = 1009, dust = 2413;
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        await client.Buy(order);
        await client.Exchange(client.Frame(Action.StatisticPointSet, new Request.StatisticPointSet
        {
            list = [new() { point = beaten, target = kingOfTheMeadow, value = 1 }],
        }));
        foreach (var (days, gift, number) in ((int, int, int)[])[(7, dust, 10), (31, 2007, 2), (31, 2007, 0)])
        {
            server.Clock.Now += TimeSpan.FromDays(days);
            await client.Do<Response.Heartbeat>(Action.Heartbeat, new Request.Heartbeat());
            var gifts = (await client.Do<Response.EmailAllReceive>(Action.EmailAllReceive)).items;
            Assert.Equal(number, gifts.Where(item => item.ID == gift).Sum(item => item.Value));
        }
    }

    [Fact]
    public async Task What_a_day_or_week_has_left_unclaimed_comes_by_letter_once()
    {
        const int veterans = 99, dungeon = 1001;
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone", veterans);
        await client.Do<Response.GameDataGet>(Action.GameDataGet);
        // With the log-in, two tasks of the day have earned two boxes; only the first one is opened.
        foreach (int task in (int[])[1002, 1003])
            await client.Do<Response.TaskDailyCurrentSet>(Action.TaskDailyCurrentSet, new Request.TaskDailyCurrentSet { ID = task, Current = 60 });
        await client.Do<Response.TaskDailyScoreGet>(Action.TaskDailyScoreGet, new Request.TaskDailyScoreGet { list = [1001] });
        await client.Do<Response.TaskDailyRewardGet>(Action.TaskDailyRewardGet, new Request.TaskDailyRewardGet { list = [3001, 3002] });
        foreach (int task in (int[])[2002, 2003])
            await client.Do<Response.TaskWeeklyCurrentSet>(
                Action.TaskWeeklyCurrentSet, new Request.TaskWeeklyCurrentSet { ID = task, Current = 500 });
        await client.Do<Response.DungeonChallengeStart>(Action.DungeonChallengeStart, new Request.DungeonChallengeStart { id = dungeon });
        await client.Do<Response.DungeonChallengeCompleted>(
            Action.DungeonChallengeCompleted, new Request.DungeonChallengeCompleted { id = dungeon, success = true });

        // The boxes of the tasks raise the season pass as well.
        foreach (var (days, gifts, pass) in ((int, string, int)[])
            [(1, "2000 x 20, 2106 x 15, 2118 x 1", 60), (14, "2000 x 50, 2104 x 30", 90), (7, "", 90)])
        {
            server.Clock.Now += TimeSpan.FromDays(days);
            await server.Restart();
            await client.Open();
            client.Pushes.Clear();
            await client.Do<Response.Heartbeat>(Action.Heartbeat, new Request.Heartbeat());
            Assert.Equal(pass, (await client.Do<Response.WarOrderGet>(Action.WarOrderGet)).passData.exp);
            var letters = client.Pushes.Where(push => push.action == Action.MailReceive)
                .SelectMany(push => MsgHelper.Deserialize<Response.MailReceive>(push.body)!.list)
                .Where(letter => letter.Title == "{LANG:letter_unclaimed}").ToList();
            Assert.InRange(letters.Count, 0, 1);
            Assert.Equal(gifts, string.Join(", ",
                letters.SelectMany(letter => letter.RewardNodes).OrderBy(gift => gift.ID).Select(gift => $"{gift.ID} x {gift.Value}")));
            await client.Do<Response.EmailAllReceive>(Action.EmailAllReceive);
        }
    }

    [Fact]
    public async Task A_cards_gift_that_was_not_taken_on_its_day_comes_by_letter()
    {
        const int monthCard = 20001, bell = 2006; // each gift holds one
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        await client.Do<Response.PrivilegeCardEnterDataGet>(Action.PrivilegeCardEnterDataGet);
        await client.Buy(monthCard);
        (int, bool, int)[] visits =
            [(1, true, 1), (1, false, 0), (1, false, 1), (-1, false, 0), (1, false, 0), (40, false, 1), (1, false, 0)]; // -1: the clock was wrong
        foreach (var (days, isTaken, bells) in visits)
        {
            server.Clock.Now += TimeSpan.FromDays(days);
            await client.Do<Response.PrivilegeCardEnterDataGet>(Action.PrivilegeCardEnterDataGet);
            if (isTaken)
                await client.Do<Response.PrivilegeCardDailyRewardGet>(
                    Action.PrivilegeCardDailyRewardGet, new Request.PrivilegeCardDailyRewardGet { id = 1 });
            var gifts = (await client.Do<Response.EmailAllReceive>(Action.EmailAllReceive)).items;
            Assert.Equal(bells, gifts.Where(item => item.ID == bell).Sum(item => item.Value));
        }
    }

    [Fact]
    public async Task Letters_that_expire_while_the_player_is_away_keep_their_gifts()
    {
        await using var server = await TestServer.StartGame(("letters.json", """[{ "ID": 1, "RewardNodes": [{ "ID": 2000, "Value": 5 }] }]"""));
        using var client = await TestClient.Connect(server, "phone");
        var before = await Letters();
        Assert.NotEmpty(before);
        server.Clock.Now += TimeSpan.FromDays(40);
        Assert.Equal(before, await Letters());
        server.Clock.Now += TimeSpan.FromDays(40); // the game stays open, on a computer that sleeps
        Assert.Equal(before, Told((await client.Do<Response.EmailGet>(Action.EmailGet)).list));
        await client.Do<Response.EmailAllReceive>(Action.EmailAllReceive);
        server.Clock.Now += TimeSpan.FromDays(40);
        Assert.Empty(await Letters());

        async Task<List<(int, long)>> Letters() => Told((await client.Do<Response.GameDataGet>(Action.GameDataGet)).Emails);
        static List<(int, long)> Told(List<Response.Email> letters) => letters.ConvertAll(static letter => (letter.ID, letter.Time));
    }

    [Fact]
    public async Task A_hero_who_is_twice_in_one_letter_leaves_fragments()
    {
        const int order = 7001, hero = 304; // he comes with the first level of each season
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        for (int season = 0; season < 2; season++)
        {
            await client.Buy(order);
            server.Clock.Now += TimeSpan.FromDays(31);
            await client.Do<Response.Heartbeat>(Action.Heartbeat, new Request.Heartbeat());
        }
        var gifts = (await client.Do<Response.EmailAllReceive>(Action.EmailAllReceive)).items;
        Assert.Equal([(hero, 1), (3000 + hero, 20)], gifts.Where(gift => gift.ID % 3000 == hero).Select(gift => (gift.ID, gift.Value)));
    }

    [Fact]
    public async Task Levels_of_the_season_are_bought_at_the_price_shown_and_keep_what_was_earned()
    {
        const int diamonds = 2000, order = 7001;
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        await Gain(client, diamonds, 1000);
        var pass = await Pass();
        Assert.Equal((1, 0, 200), (pass.level, pass.exp, pass.config[2].Exp));

        var bought = await client.Do<Response.WarOrderExpAdd>(Action.WarOrderExpAdd, new Request.WarOrderExpAdd { level = 3 });
        Assert.Equal((3, 200, -100), (bought.level, bought.exp, Assert.Single(bought.consume).Value));
        await client.Do<Response.WarOrderRewardGet>(Action.WarOrderRewardGet);

        // The hero of the season comes with the first level, and leaves fragments in the next season.
        int hero = pass.config[0].PaidRewards[0].ID;
        Assert.Equal((hero, 1), await First());
        Assert.Equal(1, (await Pass()).purchase);
        server.Clock.Now += TimeSpan.FromDays(31);
        Assert.Equal((3000 + hero, 20), await First());

        // What was not claimed when a season ends comes by letter, once; the free path's rewards do so also without the order.
        server.Clock.Now += TimeSpan.FromDays(31);
        await client.Buy(order);
        for (int i = 0; i < 2; i++)
        {
            server.Clock.Now += TimeSpan.FromDays(31);
            await client.Do<Response.GameDataGet>(Action.GameDataGet);
            await client.Do<Response.Heartbeat>(Action.Heartbeat, new Request.Heartbeat());
            var gifts = (await client.Do<Response.EmailAllReceive>(Action.EmailAllReceive)).items;
            Assert.Equal(i == 0 ? 20 : 0, gifts.Where(gift => gift.ID == 3000 + hero).Sum(gift => gift.Value));
            Assert.Contains(gifts, gift => gift.ID == pass.config[0].FreeRewards[0].ID);
        }

        async Task<Response.WarOrderData> Pass() => (await client.Do<Response.WarOrderGet>(Action.WarOrderGet)).passData;
        async Task<(int, int)> First()
        {
            await client.Buy(order);
            var gifts = (await client.Do<Response.WarOrderRewardGet>(Action.WarOrderRewardGet)).reward;
            return gifts.Select(gift => (gift.ID, gift.Value)).First(gift => gift.ID == hero || gift.ID == 3000 + hero);
        }
    }

    [Fact]
    public async Task Privileges_and_relics_keep_what_they_promise_for_the_time_away()
    {
        const int goldenPass = 20003, rabbitFoot = 6001, heartOfGold = 6017, imprint = 6024, tenHours = 36_000;
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        int treasures = (await client.Do<Response.TreasureGet>(Action.TreasureGet)).TreasureDialyNumber;
        int tavern = (await client.Do<Response.PubDataGet>(Action.PubDataGet)).data.PubCountdown;
        await client.Do<Response.GameOfflineRewardsInfoGet>(Action.GameOfflineRewardsInfoGet);
        server.Clock.Now += TimeSpan.FromHours(10);
        Assert.Equal((tenHours, 3600, 1500, 0), await Away());

        await client.Buy(goldenPass);
        Assert.Equal((tenHours + 3600, 3960, 1650, 0), await Away());
        Assert.Equal(treasures + 1, (await client.Do<Response.TreasureGet>(Action.TreasureGet)).TreasureDialyNumber);
        await client.Do<Response.PubCardRefresh>(Action.PubCardRefresh, new Request.PubCardRefresh { type = 1 });
        Assert.Equal(tavern - 1800, (await client.Do<Response.PubDataGet>(Action.PubDataGet)).data.PubCountdown);

        foreach (int relic in (int[])[rabbitFoot, heartOfGold, imprint]) await Gain(client, relic, 1);
        Assert.Equal((tenHours + 3600, 4356, 1898, 95), await Away());

        async Task<(int Limit, int Experience, int Food, int Coins)> Away()
        {
            var reward = await client.Do<Response.GameOfflineRewardsInfoGet>(Action.GameOfflineRewardsInfoGet);
            return (reward.timeUpperLimit, Of(2111), Of(Food), Of(Coins));

            int Of(int item) => reward.list.Find(gift => gift.ID == item)?.Value ?? 0;
        }
    }

    [Fact]
    public async Task A_silver_shovel_finds_a_fifth_more_herbs()
    {
        const int herbs = 10101, shovel = 6018, gathered = 200;
        await using var server = await TestServer.StartGame();
        server.Luck = new EvenLuck();
        await server.Restart();
        using var client = await TestClient.Connect(server, "phone");
        int without = await Gather(1);
        await Gain(client, shovel, 100);
        for (int star = 0; star < 5; star++)
            await client.Do<Response.HallowsRisingStarUpgrade>(Action.HallowsRisingStarUpgrade, new Request.HallowsRisingStarUpgrade { hallowsId = shovel });
        Assert.InRange(await Gather(gathered) / (double)(without * gathered), 1.1, 1.3);

        async Task<int> Gather(int times)
        {
            int found = 0;
            for (int i = 0; i < times; i++)
            {
                server.Clock.Now += TimeSpan.FromHours(1);
                found += (await client.Do<Response.GameCollectHerb>(Action.GameCollectHerb, new Request.GameCollectHerb { herbBuildingId = herbs })).itemChange[^1].Value;
            }
            return found;
        }
    }

    [Fact]
    public async Task The_pot_rises_when_its_bar_is_full_and_fails_nine_times_in_a_row_at_most()
    {
        await using var server = await TestServer.StartGame();
        server.Luck = new BadLuck();
        await server.Restart();
        using var client = await TestClient.Connect(server, "phone");
        foreach (int herb in herbs) await Gain(client, herb, 1000);
        for (int brews = 1; brews <= 12; brews++)
        {
            var brew = await client.Do<Response.AlchemySynthesis>(Action.AlchemySynthesis, new Request.AlchemySynthesis { id = 2601 });
            Assert.Equal(brews < 12 ? (1, brews * 10) : (2, 0), (brew.lv, brew.proficiency));
            Assert.Equal(brews == 10, brew.isSuccess);
        }
    }

    [Fact]
    public async Task A_full_store_takes_what_was_bought_but_not_what_was_found()
    {
        const int timber = 2102, diamonds = 2000, thousandTimber = 1302;
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        await Gain(client, diamonds, 10);
        int full = (await Gain(client, timber, 100_000)).Value;
        await client.Do<Response.ShopFreePurchase>(
            Action.ShopFreePurchase, new Request.ShopFreePurchase { id = thousandTimber, num = 1, type = 1 });
        Assert.Equal(full + 1000, (await Gain(client, timber, 5)).Value);
    }

    [Fact]
    public async Task Mined_ore_is_told_as_far_as_the_store_has_room()
    {
        const int fieldStones = 12101, room = 3;
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        int full = (await Gain(client, BlueOre, 100_000)).Value;
        await Gain(client, BlueOre, -room);
        Assert.Equal((room, 0), (await Mine(), await Mine()));
        Assert.Equal(full, (await Gain(client, BlueOre, 0)).Value);

        async Task<int> Mine() => (await client.Do<Response.GameCollectOre>(Action.GameCollectOre, new Request.GameCollectOre { oreBuildingId = fieldStones }))
            .itemChange.Find(static change => change.ID == BlueOre)!.Value;
    }

    [Fact]
    public async Task Shops_keep_their_limits_until_the_next_day()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        const int pearls = 2003, good = 3001;
        await Gain(client, pearls, 200);
        var buy = new Request.ShopFreePurchase { id = good, num = 2, type = 3 };
        var lines = (await client.Do<Response.ShopFreePurchase>(Action.ShopFreePurchase, buy)).reward;
        Assert.Equal([(pearls, -40, 160), (2122, 20, 20)], lines.Select(item => (item.ID, item.Diff, item.Final)));
        Assert.Equal("sold_out", (await client.Exchange(client.Frame(Action.ShopFreePurchase, buy))).status_message);
        Assert.Equal((2, true), await Bought());
        server.Clock.Now += TimeSpan.FromDays(1);
        Assert.Equal((0, true), await Bought());

        async Task<(int, bool)> Bought()
        {
            var shop = await client.Do<Response.ShopEnterDataGet>(Action.ShopEnterDataGet,
                new Request.ShopEnterDataGet { type = 3 });
            Assert.All(shop.limitResetAt, reset =>
                Assert.InRange(reset.resetAt - server.Clock.Now.ToUnixTimeSeconds(), 1, 31 * 86400));
            var item = shop.shopItems.Find(item => item.ID == good)!;
            return (item.purchaseTimes, item.canPurchase);
        }
    }

    [Theory]
    [InlineData(1001, Action.ShopPurchaseReceive)]
    [InlineData(6001, Action.FirstPayPurchaseReceive)]
    [InlineData(8001, Action.PayFundPurchaseReceive)]
    [InlineData(20001, Action.PrivilegeCardPurchaseReceive)]
    public async Task Every_kind_of_order_ends_with_its_receipt(int order, Action receipt)
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        var payment = await client.Buy(order);
        WsResponse? push;
        do push = await client.ReceiveAny();
        while (push!.action != receipt);
        object body = MsgHelper.Deserialize(push.body, MessageTypes.ReplyOf(receipt)!)!;
        Assert.Equal(order, body.GetType().GetField("orderID")!.GetValue(body));
        var again = await client.Exchange(client.Frame(Action.OrderPurchase, payment));
        Assert.NotEqual(StatusCode.StatusOK, again.status_code);
    }

    [Fact]
    public async Task A_veteran_has_most_of_the_game_behind_them()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone", serverId: 99);
        var data = await client.Do<Response.GameDataGet>(Action.GameDataGet);
        Assert.True(data.Heroes.Count > 30 && data.Buildings.Count > 30 && data.Equips.Count > 20 && data.Items.Count > 100);
        Assert.Equal(9, data.Equips.Count(piece => piece.IsEquip));
        Assert.Equal((5, 230), (data.Map, data.TaskMain.ID));
        var towersOfOneProfession = data.Teams.Where(team => team.Type is 2 or 3 or 4);
        Assert.Equal(3 * 6, towersOfOneProfession.SelectMany(team => team.Team).Distinct().Count());
    }

    static async Task<Response.Item> Gain(TestClient client, int item, int amount) =>
        Assert.Single((await client.Do<Response.GamePackItemsAdd>(
        Action.GamePackItemsAdd, new Request.GamePackItemsAdd { list = [new() { ID = item, Value = amount }] })).list);
}
