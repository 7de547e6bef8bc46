using System.Collections;

namespace Server.Tests;

public class PlayTests
{
    [Fact]
    public async Task A_new_player_starts_with_one_hero_and_everything_still_to_come()
    {
        await using var server = await TestServer.Start();
        using var client = await TestClient.Connect(server, "phone");
        var data = await client.Do<Response.GameDataGet>(Action.GameDataGet);

        AssertComplete(data, "data");
        Assert.Equal((3, 1, true), (data.TeamLeader, data.Map, data.IsFirstLogin));
        Assert.Equal((3, 1), (Assert.Single(data.Heroes).ID, data.Heroes[0].Level));
        Assert.Equal([3], Assert.Single(data.Teams).Team);
        Assert.Equal((101, 0), (data.TaskMain.ID, data.TaskMain.Current));
        Assert.Single(data.TaskDaily.TaskItems);
        Assert.Single(data.TaskDaily.TaskBox);
        Assert.Equal(7, data.SignIn7Day.Count);
        Assert.Equal(client.Timestamp, data.maxTs);
        Assert.False((await client.Do<Response.GameDataGet>(Action.GameDataGet)).IsFirstLogin);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(99)]
    public async Task Every_request_is_answered_with_a_complete_reply_or_refused(int serverId)
    {
        await using var server = serverId == 1 ? await TestServer.Start() : await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone", serverId);
        foreach (var action in Enum.GetValues<Action>().Where(action => action is > 0 and < Action.PushFlag))
        {
            var reply = await client.Exchange(client.Frame(action, Activator.CreateInstance(MessageTypes.RequestOf(action))));
            Assert.Equal(action, reply.action);
            if (reply.status_code == StatusCode.StatusOK)
                AssertComplete(MsgHelper.Deserialize(reply.body, MessageTypes.ReplyOf(action)!), action.ToString());
            else
                Assert.True(reply.status_code is 1000 or 404, $"{action}: {reply.status_code} {reply.status_message}");
        }
    }

    [Fact]
    public async Task Of_two_who_got_equally_far_the_faster_one_leads_in_the_abyss_and_the_slower_one_in_the_vigil()
    {
        await using var server = await TestServer.Start();
        using var fast = await TestClient.Connect(server, "fast");
        using var slow = await TestClient.Connect(server, "slow");
        foreach (var (client, time) in new[] { (fast, 50), (slow, 90), (fast, 70), (slow, 70) }) // the better time of each counts
        {
            await client.Do<Response.AbyssRankSet>(Action.AbyssRankSet, new Request.AbyssRankSet { score = 99, time = time });
            await client.Do<Response.GoddessDefenseRankSet>(Action.GoddessDefenseRankSet, new Request.GoddessDefenseRankSet { score = 99, time = time });
        }
        foreach (var (client, abyss, vigil) in new[] { (fast, 1, 2), (slow, 2, 1) })
        {
            Assert.Equal(abyss, (await client.Do<Response.AbyssRankGet>(Action.AbyssRankGet)).data.mine.Rank);
            Assert.Equal(vigil, (await client.Do<Response.GoddessDefenseRankGet>(Action.GoddessDefenseRankGet)).data.mine.Rank);
        }
    }

    [Fact]
    public async Task Neighbours_have_held_out_in_the_vigil_for_as_long_as_their_waves_last()
    {
        const int wave = 18; // seconds until the next one comes, however fast it is beaten
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        var ranking = (await client.Do<Response.GoddessDefenseRankGet>(Action.GoddessDefenseRankGet)).data.list;
        Assert.NotEmpty(ranking);
        Assert.All(ranking, entry => Assert.InRange(entry.Time, entry.Score * wave, (entry.Score + 1) * wave));
    }

    [Fact]
    public async Task Totals_follow_what_is_reported_within_the_limits()
    {
        await using var server = await TestServer.Start();
        using var client = await TestClient.Connect(server, "phone");

        Assert.Equal(205, await Change(TestServer.Coins, 5));
        Assert.Equal(0, await Change(TestServer.Coins, -1000));
        Assert.Equal(500, await Change(TestServer.Timber, 700));
        Assert.Equal(int.MaxValue, await Change(TestServer.Coins, int.MaxValue));
        Assert.Equal(int.MaxValue, await Change(TestServer.Coins, int.MaxValue));
        await client.Do<Response.GamePackItemMaxesSet>(Action.GamePackItemMaxesSet,
            new Request.GamePackItemMaxesSet { list = [new() { ID = TestServer.Timber, Value = 900 }] });
        Assert.Equal(900, await Change(TestServer.Timber, 700));

        await Change(TestServer.HeroToken, 1);
        await server.Restart();
        await client.Open();
        var data = await client.Do<Response.GameDataGet>(Action.GameDataGet);
        Assert.Equal(900, data.Items.Find(item => item.ID == TestServer.Timber)!.Value);
        Assert.Equal([3, TestServer.HeroToken], data.Heroes.Select(hero => hero.ID));

        async Task<int> Change(int item, int change) => Assert.Single((await client.Do<Response.GamePackItemsAdd>(
            Action.GamePackItemsAdd, new Request.GamePackItemsAdd { list = [new() { ID = item, Value = change }] })).list).Value;
    }

    [Fact]
    public async Task A_request_sent_again_is_answered_again_but_booked_once()
    {
        await using var server = await TestServer.Start();
        using var client = await TestClient.Connect(server, "phone");
        byte[] frame = client.Frame(Action.GamePackItemsAdd, new Request.GamePackItemsAdd
        {
            list = [new() { ID = TestServer.Coins, Value = 5 }],
        });
        var reply = await client.Exchange(frame);

        // Over the same connection the copy stays without an answer: the client would take it for that of its next request.
        await client.Send(frame);
        Assert.Equal(Action.GameEnergyDataGet, (await client.Exchange(client.Frame(Action.GameEnergyDataGet))).action);

        await client.Open();
        Assert.Equal(reply.body, (await client.Exchange(frame)).body);
        await server.Restart();
        await client.Open();
        Assert.Equal(reply.body, (await client.Exchange(frame)).body);
        var data = await client.Do<Response.GameDataGet>(Action.GameDataGet);
        Assert.Equal(205, data.Items.Find(item => item.ID == TestServer.Coins)!.Value);
    }

    [Fact]
    public async Task A_new_run_of_the_client_gets_new_data_under_the_old_numbers()
    {
        await using var server = await TestServer.Start();
        using var first = await TestClient.Connect(server, "phone");
        await first.Do<Response.GameDataGet>(Action.GameDataGet);
        await first.Do<Response.GameExpAdd>(Action.GameExpAdd, new Request.GameExpAdd { Exp = 80 });

        using var second = await TestClient.Connect(server, "phone");
        var data = await second.Do<Response.GameDataGet>(Action.GameDataGet);
        Assert.Equal(80, data.Exp);
        Assert.Equal(first.Timestamp, data.maxTs);
    }

    [Fact]
    public async Task What_was_answered_survives_a_sudden_end()
    {
        await using var server = await TestServer.Start();
        using var client = await TestClient.Connect(server, "phone");
        for (int i = 0; i < 20; i++) await client.Do<Response.GameExpAdd>(Action.GameExpAdd, new Request.GameExpAdd { Exp = 1 });

        // The files as they lie there while the server runs are what a killed program would leave.
        await using var next = await TestServer.Start(playerFiles: server.PlayerFolder);
        using var later = await TestClient.Connect(next, "phone");
        Assert.Equal(20, (await later.Do<Response.GameDataGet>(Action.GameDataGet)).Exp);
    }

    [Fact]
    public async Task Rewards_come_even_when_the_tables_have_been_deleted_meanwhile()
    {
        await using var server = await TestServer.Start();
        using var client = await TestClient.Connect(server, "phone");
        var tables = (await client.Ask<Response.ApiConfigInfoGet>("/kvrt/api/config/info")).list;
        server.Running.ReadTables();
        Directory.Delete(Path.Combine(server.PlayerFolder, "..", "tables"), recursive: true);

        await client.Do<Response.GameDataGet>(Action.GameDataGet);
        await client.Do<Response.TaskDailyCurrentSet>(Action.TaskDailyCurrentSet, new Request.TaskDailyCurrentSet { ID = 1, Current = 3 });
        await client.Do<Response.TaskDailyScoreGet>(Action.TaskDailyScoreGet, new Request.TaskDailyScoreGet { list = [1] });
        var gifts = await client.Do<Response.TaskDailyRewardGet>(Action.TaskDailyRewardGet, new Request.TaskDailyRewardGet { list = [1] });
        Assert.Equal(50, Assert.Single(gifts.list).Value);
        Assert.Equal(tables.Count, (await client.Ask<Response.ApiConfigInfoGet>("/kvrt/api/config/info")).list.Count);
    }

    [Fact]
    public async Task Whoever_has_done_every_main_task_goes_on_with_those_of_the_next_version()
    {
        await using var server = await TestServer.Start();
        string table = Path.Combine(server.PlayerFolder, "..", "tables", "TaskMain.json");
        await server.Restart(() => File.WriteAllText(table, """[{ "ID": 101, "TargetType": 1 }]"""));
        using (var client = await TestClient.Connect(server, "phone"))
            Assert.True((await client.Do<Response.TaskMainRewardGet>(Action.TaskMainRewardGet, new Request.TaskMainRewardGet { id = 101 })).TaskMain.IsGet);

        await server.Restart(() => File.WriteAllText(table, """[{ "ID": 101, "TargetType": 1, "NextID": 102 }, { "ID": 102, "TargetType": 1 }]"""));
        using var later = await TestClient.Connect(server, "phone");
        var next = (await later.Do<Response.GameDataGet>(Action.GameDataGet)).TaskMain;
        Assert.Equal((102, false), (next.ID, next.IsGet));
        Assert.True((await later.Do<Response.TaskMainRewardGet>(Action.TaskMainRewardGet, new Request.TaskMainRewardGet { id = 102 })).result);
    }

    [Fact]
    public async Task Clients_read_the_prices_that_the_server_takes_even_when_others_have_been_written_meanwhile()
    {
        await using var server = await TestServer.Start();
        server.Running.ReadTables();
        await File.WriteAllTextAsync(Path.Combine(server.PlayerFolder, "..", "tables", "Parameter.json"), """{ "RenameConsume": [{ "ID": 2001, "Value": 1 }] }""");
        using var client = new TestClient(server);
        var written = await Digests();
        await server.Restart();
        Assert.NotEqual(written, await Digests());

        async Task<List<string>> Digests() =>
            (await client.Ask<Response.ApiConfigInfoGet>("/kvrt/api/config/info")).list.ConvertAll(table => table.md5);
    }

    [Fact]
    public async Task A_new_day_brings_new_gifts_tasks_and_energy()
    {
        await using var server = await TestServer.Start();
        using var client = await TestClient.Connect(server, "phone");
        Assert.True((await client.Do<Response.WorldDailyRewardsGet>(Action.WorldDailyRewardsGet)).result);
        Assert.False((await client.Do<Response.WorldDailyRewardsGet>(Action.WorldDailyRewardsGet)).result);
        await client.Do<Response.GameDataGet>(Action.GameDataGet);
        await client.Do<Response.TaskDailyCurrentSet>(Action.TaskDailyCurrentSet,
            new Request.TaskDailyCurrentSet { ID = 1, Current = 3 });
        await client.Do<Response.TaskWeeklyCurrentSet>(Action.TaskWeeklyCurrentSet,
            new Request.TaskWeeklyCurrentSet { ID = 9, Current = 3 });
        Assert.Equal(20, (await client.Do<Response.TaskDailyScoreGet>(
            Action.TaskDailyScoreGet, new Request.TaskDailyScoreGet { list = [1, 9] })).Score);
        var box = new Request.TaskDailyRewardGet { list = [1] };
        var gifts = (await client.Do<Response.TaskDailyRewardGet>(Action.TaskDailyRewardGet, box)).list;
        Assert.Equal(50, Assert.Single(gifts).Value);
        Assert.False((await client.Do<Response.TaskDailyRewardGet>(Action.TaskDailyRewardGet, box)).result);

        server.Clock.Now += TimeSpan.FromDays(1);
        Assert.True((await client.Do<Response.WorldDailyRewardsGet>(Action.WorldDailyRewardsGet)).result);
        var data = await client.Do<Response.GameDataGet>(Action.GameDataGet);
        Assert.True(data.IsFirstLogin);
        Assert.Equal((0, 0, false), (data.TaskDaily.Score, data.TaskDaily.TaskItems[0].Current, data.TaskDaily.TaskBox[0].IsGet));
        Assert.Equal(3, data.TaskWeekly.TaskItems[0].Current);
    }

    [Fact]
    public async Task Energy_grows_with_time_up_to_the_cap()
    {
        await using var server = await TestServer.Start();
        using var client = await TestClient.Connect(server, "phone");
        Assert.Equal((62, 0), await Energy());
        await client.Do<Response.GamePackItemsAdd>(Action.GamePackItemsAdd,
            new Request.GamePackItemsAdd { list = [new() { ID = 2005, Value = -10 }] });
        Assert.Equal((52, 360), await Energy());
        var push = Assert.Single(client.Pushes, push => push.action == Action.EnergyModifyReceive);
        Assert.Equal(52, MsgHelper.Deserialize<Response.EnergyModifyReceive>(push.body)!.energy);

        server.Clock.Now += TimeSpan.FromSeconds(500);
        Assert.Equal((53, 220), await Energy());
        server.Clock.Now += TimeSpan.FromDays(1);
        Assert.Equal((62, 0), await Energy());

        async Task<(int, int)> Energy()
        {
            var energy = await client.Do<Response.GameEnergyDataGet>(Action.GameEnergyDataGet);
            return (energy.energy, energy.gap);
        }
    }

    [Fact]
    public async Task Names_are_unique_and_the_second_one_costs()
    {
        await using var server = await TestServer.Start();
        using var pip = await TestClient.Connect(server, "phone");
        using var robin = await TestClient.Connect(server, "tablet");
        Assert.Equal("", await Rename(pip, "Pip"));
        foreach (string same in (string[])["Pip", "pip"]) Assert.Equal("name_taken", await Rename(robin, same));
        Assert.Equal("invalid_input", await Rename(robin, "A very long name"));
        Assert.Equal("rename_countdown_tip_2", await Rename(pip, "Pippa"));

        server.Clock.Now += TimeSpan.FromSeconds(600);
        Assert.Equal("", await Rename(pip, "Pippa"));
        server.Clock.Now += TimeSpan.FromSeconds(600);
        Assert.Equal("not_enough_props", await Rename(pip, "Pip"));
        Assert.Equal("", await Rename(robin, "Pip"));

        var profile = await robin.Do<Response.UserInfoGet>(Action.UserInfoGet,
            new Request.UserInfoGet { targetId = pip.Player.userId });
        Assert.Equal(("Pippa", "3", 1), (profile.nickname, profile.avatar, profile.level));

        await using var game = await TestServer.StartGame();
        using var newcomer = await TestClient.Connect(game, "phone");
        foreach (string neighbour in (string[])["Hazel", "hazel", "小榛子"]) Assert.Equal("name_taken", await Rename(newcomer, neighbour));
        Assert.Equal("", await Rename(newcomer, "Hazelnut"));

        static async Task<string?> Rename(TestClient client, string name) => (await client.Exchange(
            client.Frame(Action.AccountScreenNameUpdate,
                new Request.AccountScreenNameUpdate { screenName = name }))).status_message;
    }

    [Fact]
    public async Task A_gift_code_works_once()
    {
        await using var server = await TestServer.Start();
        using var client = await TestClient.Connect(server, "phone");
        var code = new Request.RedeemCodeExchange { code = " moss" };
        var gift = Assert.Single((await client.Do<Response.RedeemCodeExchange>(Action.RedeemCodeExchange, code)).rewards);
        Assert.Equal((TestServer.Coins, 7, 207), (gift.ID, gift.Diff, gift.Final));
        Assert.Equal("gift_code_used", (await client.Exchange(client.Frame(Action.RedeemCodeExchange, code))).status_message);
        code.code = "NOTHING";
        Assert.Equal("gift_code_unknown", (await client.Exchange(client.Frame(Action.RedeemCodeExchange, code))).status_message);
    }

    /// <summary>Fails if a list or record in the message is missing: the client reads them without looking whether they are there.</summary>
    static void AssertComplete(object? message, string path)
    {
        Assert.True(message != null, $"{path} is null.");
        if (message is string or ValueType) return;
        if (message is IEnumerable list)
        {
            foreach (object? element in list) AssertComplete(element, path + "[]");
            return;
        }
        foreach (var field in message.GetType().GetFields()) AssertComplete(field.GetValue(message), $"{path}.{field.Name}");
    }
}
