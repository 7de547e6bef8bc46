namespace Server.Tests;

public sealed class GuildTests
{
    [Fact]
    public async Task A_guild_is_led_by_its_officers()
    {
        await using var server = await TestServer.StartGame();
        using var pip = await TestClient.Connect(server, "phone");
        using var robin = await TestClient.Connect(server, "tablet");
        var guild = await Found(pip, joinMethod: 2);
        var join = new Request.GuildJoin { id = guild.Id };
        await robin.Do<Response.GuildJoin>(Action.GuildJoin, join);
        await pip.NextPush(Action.GuildMembershipApplyReceive);
        int member = (int)robin.Player.userId;
        var expel = new Request.GuildFireMember { uid = (int)pip.Player.userId };
        Assert.Equal("guild_quit", (await robin.Exchange(robin.Frame(Action.GuildFireMember, expel))).status_message);

        var appoint = new Request.GuildUpgradeVicePresident { uid = member };
        Assert.Equal("not_enough_conditions", (await pip.Exchange(pip.Frame(Action.GuildUpgradeVicePresident, appoint))).status_message);

        Assert.True((await pip.Do<Response.GuildReview>(Action.GuildReview, new Request.GuildReview { uid = member })).result);
        await robin.NextPush(Action.GuildMemberJoinReceive);
        Assert.Equal("not_enough_conditions", (await robin.Exchange(robin.Frame(Action.GuildFireMember, expel))).status_message);
        Assert.Equal([1, 99], (await robin.Do<Response.GuildEnterHall>(Action.GuildEnterHall)).memberList
            .Select(entry => entry.role));

        // The president leaves, and the guild is not without one.
        await pip.Do<Response.GuildQuit>(Action.GuildQuit);
        var left = Assert.Single((await robin.Do<Response.GuildEnterHall>(Action.GuildEnterHall)).memberList);
        Assert.Equal((member, 1), (left.uid, left.role));
        Assert.Equal(0, (await pip.Do<Response.GameDataGet>(Action.GameDataGet)).GuildInfo.Id);
        Assert.Equal(0, (await pip.Do<Response.GuildEnterHall>(Action.GuildEnterHall)).guildInfo.Id);
        Assert.Equal("guild_quit", (await pip.Exchange(pip.Frame(Action.GuildBossChallengeStart))).status_message);
        await robin.Do<Response.GuildBossChallengeStart>(Action.GuildBossChallengeStart);

        await robin.Do<Response.GuildDisband>(Action.GuildDisband);
        Assert.Equal("guild_disbanded", (await pip.Exchange(pip.Frame(Action.GuildJoin, join))).status_message);
    }

    [Fact]
    public async Task Neighbours_fill_a_new_guild_within_a_week_and_sign_in_there()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        var guild = await Found(client, joinMethod: 2);
        Assert.Equal(0, (await client.Do<Response.GuildBossChallengeRankListGet>(Action.GuildBossChallengeRankListGet)).guildRank);

        int admitted = 0;
        for (int hour = 0; hour < 7 * 24; hour += 4)
        {
            server.Clock.Now += TimeSpan.FromHours(4);
            var waiting = (await client.Do<Response.GuildEnterReview>(Action.GuildEnterReview)).list;
            Assert.InRange(waiting.Count, 0, 6);
            if (hour == 0)
                await client.Do<Response.GuildApplyReject>(
                    Action.GuildApplyReject, new Request.GuildApplyReject { uid = waiting[0].uid });
            admitted += (await client.Do<Response.GuildApplyOneKeyAgree>(Action.GuildApplyOneKeyAgree)).successList.Count;
        }

        var hall = await client.Do<Response.GuildEnterHall>(Action.GuildEnterHall);
        Assert.Equal(admitted + 1, hall.memberList.Count);
        Assert.InRange(admitted, 8, 24);
        Assert.True(hall.guildInfo.level > 1);
        Assert.Equal(hall.guildInfo.contribution, hall.memberList.Sum(member => member.contribution));
        var ranking = await client.Do<Response.GuildBossChallengeRankListGet>(Action.GuildBossChallengeRankListGet);
        Assert.Equal(guild.Id, ranking.guild.id);
        Assert.True(ranking.guild.damage > 0 && ranking.list.Count > 3);
        Assert.Equal(guild.Id, ranking.list[ranking.guildRank - 1].id);
    }

    [Fact]
    public async Task Whoever_finds_no_room_in_a_guild_keeps_waiting()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        await Found(client, joinMethod: 2);
        List<long> refused = [];
        for (int day = 0; day < 30 && refused.Count == 0; day++)
        {
            server.Clock.Now += TimeSpan.FromDays(1);
            await client.Do<Response.GuildEnterReview>(Action.GuildEnterReview);
            refused = (await client.Do<Response.GuildApplyOneKeyAgree>(Action.GuildApplyOneKeyAgree)).failureList;
        }
        Assert.NotEmpty(refused);
        var waiting = (await client.Do<Response.GuildEnterReview>(Action.GuildEnterReview)).list.Select(person => (long)person.uid);
        Assert.Equal(refused, waiting.Take(refused.Count));
        byte[] accept = client.Frame(Action.GuildReview, new Request.GuildReview { uid = (int)refused[0] });
        Assert.Equal("guild_people_full", (await client.Exchange(accept)).status_message);
        Assert.Contains((await client.Do<Response.GuildEnterReview>(Action.GuildEnterReview)).list, person => person.uid == refused[0]);
    }

    [Fact]
    public async Task A_guild_of_neighbours_answers_a_request_and_honours_the_diligent()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        var listed = await client.Do<Response.GetGuildList>(Action.GetGuildList, new Request.GetGuildList { page = 1, limit = 100 });
        var guild = listed.list.First(guild => guild.joinMethod == 2 && guild.joinLv <= 1);
        await client.Do<Response.GuildJoin>(Action.GuildJoin, new Request.GuildJoin { id = guild.Id });
        Assert.Equal(0, (await client.Do<Response.GameDataGet>(Action.GameDataGet)).GuildInfo.Id);
        Assert.Equal(guild.Id, (await client.Do<Response.GetGuildList>(Action.GetGuildList, new Request.GetGuildList { page = 1, limit = 1 })).list[0].Id);

        for (int i = 0; i < 2; i++)
        {
            server.Clock.Now += TimeSpan.FromSeconds(25);
            await client.Do<Response.Heartbeat>(Action.Heartbeat, new Request.Heartbeat());
        }
        await client.NextPush(Action.GuildMemberJoinReceive);
        for (int day = 0; day < 4; day++)
        {
            await client.Do<Response.GuildSign>(Action.GuildSign);
            server.Clock.Now += TimeSpan.FromDays(1);
        }
        var members = (await client.Do<Response.GuildEnterHall>(Action.GuildEnterHall)).memberList;
        Assert.Equal(members.OrderByDescending(member => member.onlineStatus).ThenBy(member => member.role)
            .ThenByDescending(member => member.contribution), members);
        var own = members.Single(member => member.uid == client.Player.userId);
        Assert.Equal(120, own.contribution);
        Assert.Contains(own.role, (int[])[2, 99]);
    }

    [Fact]
    public async Task Neighbours_talk_no_more_when_several_players_are_in_their_guild()
    {
        await using var server = await TestServer.StartGame();
        foreach (string? device in new[] { "phone", "tablet" })
        {
            using var client = await TestClient.Connect(server, device);
            var guilds = (await client.Do<Response.GetGuildList>(Action.GetGuildList, new Request.GetGuildList { name = "Lantern", page = 1, limit = 1 })).list;
            await client.Do<Response.GuildJoin>(Action.GuildJoin, new Request.GuildJoin { id = guilds[0].Id });
            server.Clock.Now += TimeSpan.FromSeconds(20);
            await client.Do<Response.GuildEnterHall>(Action.GuildEnterHall);
            Assert.Single((await client.Do<Response.ChatWorldMessageListGet>(Action.ChatWorldMessageListGet, new Request.ChatWorldMessageListGet { id = -1 })).list,
                message => message.body.text.Contains("talk_guild"));
        }
    }

    /// <summary>The guilds of a full server are long, and each look at them reads and writes all of them.</summary>
    [Fact]
    public async Task Guilds_are_brought_up_to_date_for_all_players_at_once()
    {
        await using var server = await TestServer.StartGame();
        using var pip = await TestClient.Connect(server, "phone");
        using var robin = await TestClient.Connect(server, "tablet");
        await pip.Do<Response.Heartbeat>(Action.Heartbeat);
        byte[] before = Guilds();
        server.Clock.Now += TimeSpan.FromSeconds(5);
        await robin.Do<Response.Heartbeat>(Action.Heartbeat);
        Assert.Equal(before, Guilds());

        byte[] Guilds() => server.Running.Players.Transaction(() =>
            server.Running.Players.Value<byte[]>("SELECT value FROM record WHERE name = 'Guilds'"))!;
    }

    [Fact]
    public async Task No_neighbour_says_what_was_said_lately()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        for (int i = 0; i < 60; i++)
        {
            var said = (await client.Do<Response.ChatWorldMessageListGet>(Action.ChatWorldMessageListGet, new Request.ChatWorldMessageListGet { id = -1 })).list;
            Assert.Distinct(said.TakeLast(7).Select(message => message.body.text));
            server.Clock.Now += TimeSpan.FromMinutes(7);
        }
    }

    [Fact]
    public async Task Who_deletes_the_account_leaves_guild_and_office_to_others()
    {
        await using var server = await TestServer.StartGame();
        using var pip = await TestClient.Connect(server, "phone");
        using var robin = await TestClient.Connect(server, "tablet");
        var guild = await Found(pip, joinMethod: 1);
        await robin.Do<Response.GuildJoin>(Action.GuildJoin, new Request.GuildJoin { id = guild.Id });
        await pip.Ask<object>("/kvrt/api/account/destroy", new Request.ApiAccountDestroy { accountId = pip.Login.userInfo.accountId });

        var left = Assert.Single((await robin.Do<Response.GuildEnterHall>(Action.GuildEnterHall)).memberList);
        Assert.Equal((robin.Player.userId, 1), (left.uid, left.role));
        await robin.Do<Response.GuildQuit>(Action.GuildQuit);
        var found = await robin.Do<Response.GetGuildList>(Action.GetGuildList, new Request.GetGuildList { name = guild.name, limit = 10 });
        Assert.Empty(found.list);
    }

    [Fact]
    public async Task Each_box_of_the_trial_is_earned_once_a_week()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        await Found(client, joinMethod: 3);
        server.Clock.Now += TimeSpan.FromDays(70); // a wrong clock keeps no week from ending
        await client.Do<Response.GuildEnterBossChallenge>(Action.GuildEnterBossChallenge);
        server.Clock.Now -= TimeSpan.FromDays(70);
        foreach (var (damage, boxes) in ((long, int)[])[(256_000, 2), (300_000, 0), (315_800, 1)])
            Assert.Equal(boxes, await Fight(damage));

        // The place of the week is paid when it is over, and once.
        server.Clock.Now += TimeSpan.FromDays(7);
        Assert.Equal(1, await Fight(202_000));
        var letters = (await client.Do<Response.GameDataGet>(Action.GameDataGet)).Emails.FindAll(letter => letter.Title.Contains("guild_trial"));
        Assert.NotEmpty(Assert.Single(letters).RewardNodes);

        async Task<int> Fight(long damage) => (await client.Do<Response.GuildBossChallengeCompleted>(
            Action.GuildBossChallengeCompleted, new Request.GuildBossChallengeCompleted { damage = damage })).boxs;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(8)]
    [InlineData(40)]
    public async Task The_prizes_of_the_trial_reach_whoever_has_joined_with_the_clock_ahead(int days)
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        server.Clock.Now += TimeSpan.FromDays(days);
        var guilds = (await client.Do<Response.GetGuildList>(Action.GetGuildList, new Request.GetGuildList { limit = 100, filter = true })).list;
        await client.Do<Response.GuildJoin>(Action.GuildJoin, new Request.GuildJoin { id = guilds.Find(guild => guild.joinMethod == 1)!.Id });
        server.Clock.Now -= TimeSpan.FromDays(days);
        await client.Do<Response.GuildEnterHall>(Action.GuildEnterHall);

        server.Clock.Now += TimeSpan.FromDays(7);
        await client.Do<Response.Heartbeat>(Action.Heartbeat, new Request.Heartbeat());
        Assert.Contains((await client.Do<Response.EmailGet>(Action.EmailGet)).list, letter => letter.Title.Contains("guild_trial"));
    }

    [Fact]
    public async Task A_forged_damage_locks_nobody_out()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        for (int i = 0; i < 2; i++)
        {
            await Found(client, joinMethod: 3);
            await client.Do<Response.GuildBossChallengeCompleted>(
                Action.GuildBossChallengeCompleted, new Request.GuildBossChallengeCompleted { damage = long.MaxValue });
            await client.Do<Response.GuildDisband>(Action.GuildDisband);
        }
        server.Clock.Now += TimeSpan.FromDays(7);
        using var other = await TestClient.Connect(server, "tablet");
        await other.Do<Response.GameDataGet>(Action.GameDataGet);
    }

    static async Task<Response.GuildInfo> Found(TestClient client, int joinMethod)
    {
        await client.Do<Response.GamePackItemsAdd>(Action.GamePackItemsAdd,
            new Request.GamePackItemsAdd { list = [new() { ID = 2000, Value = 500 }] });
        return (await client.Do<Response.GuildCreate>(Action.GuildCreate,
            new Request.GuildCreate { name = "Mossfeet", joinMethod = joinMethod })).data;
    }
}
