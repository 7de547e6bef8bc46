using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Server.Tests;

/// <summary>Tests the server while the clock of the device is wrong, after an empty battery or before the network has put it right.</summary>
public class WrongClockTests
{
    const int Veterans = 99, SeasonPass = 7001, MonthCard = 20001, FirstPurchase = 6001, FreeGoods = 1102, DaysOfPurchases = 10010,
        LogInToday = 1001, FirstBox = 3001;

    /// <summary>The requests whose replies depend on the date or on the time that has passed.</summary>
    static readonly (Action Action, object? Request)[] Views =
    [
        (Action.WarOrderGet, null), (Action.PrivilegeCardEnterDataGet, null), (Action.FirstPayEnterDataGet, null),
        (Action.ActivityGoal7DayDataGet, null), (Action.ActivitySignIn7DayDataGet, null), (Action.ActivityQuestListGet, null),
        (Action.ActivityHeroTrialEnterDataGet, null), (Action.ActivityDrawListGet, null), (Action.PubEnterSeniorDraw, null),
        (Action.ShopEnterDataGet, new Request.ShopEnterDataGet { type = 1 }), (Action.TaskDailyGet, null), (Action.TaskWeeklyGet, null),
        (Action.FishingOrderEnterDataGet, null), (Action.FishingPondDataGet, null), (Action.ArenaEnterDataGet, null),
        (Action.GoddessDefenseRankGet, null), (Action.GameOfflineRewardsInfoGet, null),
        (Action.PubDataGet, null), (Action.DailyChallengeGet, null), (Action.GuardTowerTimeGet, null),
    ];

    [Theory]
    [InlineData(-9000)]
    [InlineData(-40)]
    [InlineData(-1)]
    [InlineData(8)]
    [InlineData(400)]
    public async Task One_start_with_a_wrong_clock_costs_nothing(int days)
    {
        await using var server = await TestServer.StartGame(("letters.json", """[{ "ID": 1, "Title": "Gift", "Content": "" }]"""));
        using var client = await TestClient.Connect(server, "phone", Veterans);
        await client.Do<Response.GameDataGet>(Action.GameDataGet);
        foreach (int order in (int[])[SeasonPass, MonthCard, FirstPurchase]) await client.Buy(order);
        await client.Do<Response.WarOrderExpAdd>(Action.WarOrderExpAdd, new Request.WarOrderExpAdd { level = 5 });
        await client.Do<Response.WarOrderRewardGet>(Action.WarOrderRewardGet);
        await client.Do<Response.ActivityQuestRewardGet>(Action.ActivityQuestRewardGet, new Request.ActivityQuestRewardGet { id = DaysOfPurchases });
        await client.Do<Response.TaskDailyScoreGet>(Action.TaskDailyScoreGet, new Request.TaskDailyScoreGet { list = [LogInToday] });
        await client.Do<Response.TaskDailyRewardGet>(Action.TaskDailyRewardGet, new Request.TaskDailyRewardGet { list = [FirstBox] });
        await client.Do<Response.GuildCreate>(Action.GuildCreate, new Request.GuildCreate { name = "Mossfeet", joinMethod = 3 });
        foreach (var (action, request) in Deeds(1000)) await client.Exchange(client.Frame(action, request));
        await Claim(client);
        server.Clock.Now += TimeSpan.FromHours(3);
        await See(client);
        string before = await See(client);

        server.Clock.Now += TimeSpan.FromDays(days);
        await server.Restart();
        await client.Open();
        await See(client);
        server.Clock.Now -= TimeSpan.FromDays(days);
        await server.Restart();
        await client.Open();
        Assert.Equal(before, await See(client));
        Assert.Contains((await client.Do<Response.EmailGet>(Action.EmailGet)).list, letter => letter.Title == "Gift");
    }

    [Fact]
    public async Task No_gift_comes_twice_for_a_day_however_the_clock_is_turned()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone", Veterans);
        foreach (int order in (int[])[SeasonPass, MonthCard]) await client.Buy(order);
        await client.Do<Response.GuildCreate>(Action.GuildCreate, new Request.GuildCreate { name = "Mossfeet", joinMethod = 3 });
        var first = server.Clock.Now;
        foreach (var (day, gifts) in ((int, int)[])[(0, 4), (1, 4), (0, 0), (1, 0), (-30, 4), (0, 0), (-30, 0), (2, 4), (1, 0)])
        {
            server.Clock.Now = first.AddDays(day);
            Assert.Equal((day, gifts), (day, await Claim(client)));
        }
    }

    /// <summary>
    /// While the clock is wrong, another week and month seem to run, and the player collects whatever prizes he can get.
    /// </summary>
    [Theory]
    [InlineData(40)]
    [InlineData(-40)]
    public async Task A_contest_brings_the_same_prizes_as_if_the_clock_had_been_right(int days)
    {
        Assert.Equal(await Prizes(0), await Prizes(days));

        static async Task<string> Prizes(int days)
        {
            await using var server = await TestServer.StartGame();
            server.Luck = new EvenLuck(); // there are chests among the prizes
            await server.Restart();
            using var client = await TestClient.Connect(server, "phone", Veterans);
            await client.Do<Response.GuildCreate>(Action.GuildCreate, new Request.GuildCreate { name = "Mossfeet", joinMethod = 3 });
            var prizes = new Dictionary<int, int>();
            await Fight(1);
            server.Clock.Now += TimeSpan.FromDays(days);
            await Collect();
            server.Clock.Now -= TimeSpan.FromDays(days);
            await Fight(30);
            server.Clock.Now += TimeSpan.FromDays(31);
            await Collect();
            await Collect();
            return string.Join(' ', prizes.OrderBy(item => item.Key));

            async Task Fight(int strength)
            {
                foreach (var (action, request) in Deeds(strength)) await client.Exchange(client.Frame(action, request));
            }

            async Task Collect()
            {
                await client.Do<Response.Heartbeat>(Action.Heartbeat, new Request.Heartbeat());
                var letters = await client.Do<Response.EmailAllReceive>(Action.EmailAllReceive);
                var defence = await client.Do<Response.GoddessDefenseRewardGet>(Action.GoddessDefenseRewardGet);
                foreach (var item in letters.items.Concat(defence.list)) prizes[item.ID] = prizes.GetValueOrDefault(item.ID) + item.Value;
            }
        }
    }

    [Fact]
    public async Task What_older_files_hold_is_there()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        var (id, now) = (client.Player.userId, server.Clock.Now.ToUnixTimeSeconds());
        long day = now / 86400;
        await server.Restart(() =>
        {
            using var file = new SqliteConnection($"Data Source={Path.Combine(server.PlayerFolder, "players.db")};Pooling=False");
            file.Open();
            foreach (var (owner, name, value) in ((long, string, string)[])
            [
                (id, "MainTask", """{"Id":119}"""),
                (id, "SevenDayGoals", """{"FirstDay":DAY,"Progress":{},"Claimed":[],"Opened":[]}"""),
                (id, "SignInBook", """{"Claimed":3,"LastDay":DAY}"""),
                (id, "Wishes", """{"Levels":{"1001":1,"1004":1,"1006":1}}"""),
                (id, "OfflineTime", """{"ClaimedAt":NOW}"""),
                (id, "Purchases", """{"Goods":{"1102":{"Period":DAY,"Times":1,"LastAt":5}}}"""),
                (-1, "DefenceRanking", """{"Scores":{"PLAYER":{"Week":WEEK,"Score":33,"Time":9,"Unpaid":20}}}"""),
                (-1, "GuildTrialRanking", """{"Week":WEEK,"Damage":{"1":777000000}}"""),
            ])
            {
                using var command = file.CreateCommand();
                command.CommandText = "INSERT OR REPLACE INTO record VALUES ($owner, $name, CAST($value AS BLOB))";
                command.Parameters.AddWithValue("$owner", owner);
                command.Parameters.AddWithValue("$name", name);
                command.Parameters.AddWithValue("$value", value
                    .Replace("PLAYER", $"{id}").Replace("NOW", $"{now}").Replace("DAY", $"{day}").Replace("WEEK", $"{(day + 3) / 7}"));
                command.ExecuteNonQuery();
            }
        });
        await client.Open();

        // Two of these wishes are sold no more: they are given back, once.
        for (int i = 0; i < 2; i++)
            Assert.Equal(1001, Assert.Single((await client.Do<Response.GameDataGet>(Action.GameDataGet)).GoddessBlessList).ID);
        var letter = Assert.Single((await client.Do<Response.EmailGet>(Action.EmailGet)).list, letter => letter.Title == "{LANG:letter_wishes}");
        Assert.Equal([(2001, 2240), (2108, 51)], letter.RewardNodes.Select(gift => (gift.ID, gift.Value)));

        server.Clock.Now += TimeSpan.FromSeconds(500);
        Assert.Equal(1, (await client.Do<Response.ActivityGoal7DayDataGet>(Action.ActivityGoal7DayDataGet)).Day);
        Assert.Equal([1, 1, 1, 3, 3, 3, 3],
            (await client.Do<Response.ActivitySignIn7DayDataGet>(Action.ActivitySignIn7DayDataGet)).Items.Select(item => item.State));
        Assert.Equal(500, (await client.Do<Response.GameOfflineRewardsInfoGet>(Action.GameOfflineRewardsInfoGet)).time);
        Assert.False((await client.Do<Response.ShopEnterDataGet>(Action.ShopEnterDataGet, new Request.ShopEnterDataGet { type = 1 }))
            .shopItems.Find(item => item.ID == FreeGoods)!.canPurchase);
        Assert.Equal(33, (await client.Do<Response.GoddessDefenseRankGet>(Action.GoddessDefenseRankGet)).data.mine.Score);
        Assert.NotEmpty((await client.Do<Response.GoddessDefenseRewardGet>(Action.GoddessDefenseRewardGet)).list);
        Assert.True((await client.Do<Response.GuildEnterBossChallenge>(Action.GuildEnterBossChallenge)).topRank[0].damage > 777_000_000);
    }

    /// <summary>The requests that report fights and finished tasks. Damage and scores grow with the strength.</summary>
    static (Action, object)[] Deeds(int strength) =>
    [
        (Action.GuildBossChallengeCompleted, new Request.GuildBossChallengeCompleted { damage = strength * 1_000_000L }),
        (Action.ActivityHeroTrialChallengeCompleted, new Request.ActivityHeroTrialChallengeCompleted { damage = strength * 100_000L }),
        (Action.GoddessDefenseRankSet, new Request.GoddessDefenseRankSet { score = strength, time = 60 }),
        (Action.TaskDailyCurrentSet, new Request.TaskDailyCurrentSet { ID = 101, Current = 1 }),
        (Action.DailyChallengeUsed, new Request.DailyChallengeUsed { Type = 1 }),
    ];

    /// <summary>Takes what every day brings, and tells how many of the four gifts there were.</summary>
    static async Task<int> Claim(TestClient client)
    {
        (Action, object?)[] gifts =
        [
            (Action.PrivilegeCardDailyRewardGet, new Request.PrivilegeCardDailyRewardGet { id = 1 }),
            (Action.ActivitySignIn7DaySign, null), (Action.GuildSign, null),
            (Action.ShopFreePurchase, new Request.ShopFreePurchase { id = FreeGoods, num = 1 }),
        ];
        int taken = 0;
        foreach (var (action, request) in gifts)
            taken += (await client.Exchange(client.Frame(action, request))).status_code == StatusCode.StatusOK ? 1 : 0;
        return taken;
    }

    static async Task<string> See(TestClient client)
    {
        var seen = new List<string>();
        foreach (var (action, request) in Views)
        {
            var reply = await client.Exchange(client.Frame(action, request));
            Assert.Equal(StatusCode.StatusOK, reply.status_code);
            seen.Add($"{action}: " + JsonSerializer.Serialize(MsgHelper.Deserialize(reply.body, MessageTypes.ReplyOf(action)!), MsgHelper.Json));
        }
        // The other guilds of the ranking live on with the clock.
        var ranking = await client.Do<Response.GuildBossChallengeRankListGet>(Action.GuildBossChallengeRankListGet);
        return string.Join('\n', [.. seen, $"damage of the guild: {ranking.guild.damage}"]);
    }
}
