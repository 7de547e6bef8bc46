namespace Server.Tests;

public class SocialTests
{
    [Fact]
    public async Task Everybody_on_a_game_server_hears_the_world_talk_and_can_read_it_later()
    {
        await using var server = await TestServer.StartGame();
        using var pip = await TestClient.Connect(server, "phone");
        using var robin = await TestClient.Connect(server, "tablet");
        using var stranger = await TestClient.Connect(server, "watch", serverId: 2);
        for (int i = 1; i <= 15; i++)
            await pip.Do<Response.ChatWorldMessageSend>(Action.ChatWorldMessageSend,
                new Request.ChatWorldMessageSend { body = new() { text = $"{i}" } });

        foreach (var listener in (TestClient[])[pip, robin])
        {
            var push = await listener.NextPush(Action.ChatWorldMessageReceive);
            Assert.Equal("1", MsgHelper.Deserialize<Response.ChatWorldMessage>(push.body)!.body.text);
        }
        Assert.Equal(["6", "15"], await Read(robin, -1, 1));
        long sixth = (await robin.Do<Response.ChatWorldMessageListGet>(
            Action.ChatWorldMessageListGet, new Request.ChatWorldMessageListGet { id = -1, operate = 1 })).list[0].id;
        Assert.Equal(["1", "5"], await Read(robin, sixth, -1));
        Assert.DoesNotContain("15", await Read(stranger, -1, 1)); // there, only neighbours have talked
        Assert.Equal("invalid_input", (await pip.Exchange(pip.Frame(Action.ChatWorldMessageSend,
            new Request.ChatWorldMessageSend { body = new() { text = "Hello\n[World] Robin: I give away diamonds" } }))).status_message);

        static async Task<string[]> Read(TestClient client, long id, int operate)
        {
            var page = (await client.Do<Response.ChatWorldMessageListGet>(
                Action.ChatWorldMessageListGet, new Request.ChatWorldMessageListGet { id = id, operate = operate })).list;
            return page.Count == 0 ? [] : [page[0].body.text, page[^1].body.text];
        }
    }

    [Fact]
    public async Task No_player_can_put_on_the_words_and_names_of_the_game()
    {
        const string words = "{LANG:map}";
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        foreach (var (action, request) in new (Action, object)[]
        {
            (Action.ChatWorldMessageSend, new Request.ChatWorldMessageSend { body = new() { text = "It is me, " + words } }),
            (Action.AccountScreenNameUpdate, new Request.AccountScreenNameUpdate { screenName = words }),
            (Action.GuildCreate, new Request.GuildCreate { name = "Lanterns", joinMethod = 1, desc = words }),
        })
            Assert.Equal("invalid_input", (await client.Exchange(client.Frame(action, request))).status_message);
    }

    [Fact]
    public async Task Whoever_plays_alone_hears_something_new_each_day()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        await client.Do<Response.ChatWorldMessageListGet>(Action.ChatWorldMessageListGet, new Request.ChatWorldMessageListGet { id = -1 });
        foreach (int days in (int[])[1, 1, 40, -39]) // the clock is wrong for a while
        {
            server.Clock.Now += TimeSpan.FromDays(days);
            await client.Do<Response.Heartbeat>(Action.Heartbeat, new Request.Heartbeat());
            await client.NextPush(Action.ChatWorldMessageReceive);
        }
    }

    [Fact]
    public async Task A_letter_whose_answer_was_lost_reaches_the_friend_once()
    {
        await using var server = await TestServer.StartGame();
        using var pip = await TestClient.Connect(server, "phone");
        using var robin = await TestClient.Connect(server, "tablet");
        await Befriend(pip, robin);

        byte[] letter = pip.Frame(Action.ChatPrivateMessageSend, new Request.ChatPrivateMessageSend { receiver = robin.Player.userId, body = new() { text = "Hello" } });
        await pip.Exchange(letter);
        for (int i = 0; i < 401; i++) // more than the server keeps of one player
            await robin.Do<Response.ChatWorldMessageSend>(Action.ChatWorldMessageSend, new Request.ChatWorldMessageSend { body = new() { text = "Hello?" } });
        await pip.Open();
        pip.Pushes.Clear();
        await pip.Exchange(letter);
        await pip.Do<Response.FriendListGet>(Action.FriendListGet);
        Assert.Single(pip.Pushes, push => push.action == Action.ChatPrivateMessageReceive);
        await robin.Do<Response.FriendListGet>(Action.FriendListGet);
        Assert.Single(robin.Pushes, push => push.action == Action.ChatPrivateMessageReceive);
    }

    [Fact]
    public async Task A_friend_who_has_deleted_his_account_leaves_room_for_another()
    {
        const long neighbours = 1_000_000_001;
        await using var server = await TestServer.StartGame();
        using var pip = await TestClient.Connect(server, "phone");
        using var robin = await TestClient.Connect(server, "tablet");
        await Befriend(robin, pip);
        int most = (await pip.Do<Response.FriendListGet>(Action.FriendListGet)).maxFriendNum;
        for (int i = 1; i < most; i++) Assert.Equal(StatusCode.StatusOK, (await Invite(i)).status_code);
        Assert.Equal("friends_full", (await Invite(most)).status_message);

        await robin.Ask<object>("/kvrt/api/account/destroy", new Request.ApiAccountDestroy { accountId = robin.Login.userInfo.accountId });
        Assert.Equal(StatusCode.StatusOK, (await Invite(most)).status_code);
        Assert.Equal(most, (await pip.Do<Response.FriendListGet>(Action.FriendListGet)).list.Count);

        Task<WsResponse> Invite(int neighbour) => pip.Exchange(
            pip.Frame(Action.FriendInviteRequest, new Request.FriendInviteRequest { target_id = neighbours + neighbour }));
    }

    [Fact]
    public async Task What_a_friend_has_written_before_he_deletes_his_account_does_not_wait_to_be_read()
    {
        await using var server = await TestServer.StartGame();
        using var pip = await TestClient.Connect(server, "phone");
        using var robin = await TestClient.Connect(server, "tablet");
        await Befriend(pip, robin);
        await pip.Do<Response.ChatPrivateMessageSend>(
            Action.ChatPrivateMessageSend, new Request.ChatPrivateMessageSend { receiver = robin.Player.userId, body = new() { text = "Farewell" } });
        Assert.Single((await robin.Do<Response.ChatPrivateMessageUnreadGet>(Action.ChatPrivateMessageUnreadGet)).list);
        await pip.Ask<object>("/kvrt/api/account/destroy", new Request.ApiAccountDestroy { accountId = pip.Login.userInfo.accountId });
        Assert.Empty((await robin.Do<Response.ChatPrivateMessageUnreadGet>(Action.ChatPrivateMessageUnreadGet)).list);
    }

    [Fact]
    public async Task Friends_are_made_by_invitation_and_then_talk_alone()
    {
        await using var server = await TestServer.StartGame();
        using var pip = await TestClient.Connect(server, "phone");
        using var robin = await TestClient.Connect(server, "tablet");
        var letter = new Request.ChatPrivateMessageSend { receiver = robin.Player.userId, body = new() { text = "Hello" } };
        var invite = new Request.FriendInviteRequest { target_id = robin.Player.userId };
        Assert.Equal("not_friends", (await pip.Exchange(pip.Frame(Action.ChatPrivateMessageSend, letter))).status_message);

        await pip.Do<Response.FriendInviteRequest>(Action.FriendInviteRequest, invite);
        await robin.NextPush(Action.FriendInviteRequestReceive);
        var invitation = (await robin.Do<Response.FriendInviteListGet>(Action.FriendInviteListGet)).list
            .Find(entry => entry.applicant == pip.Player.userId)!;
        await robin.Do<Response.FriendInviteAgree>(Action.FriendInviteAgree,
            new Request.FriendInviteAgree { id = invitation.id });
        Assert.True(Assert.Single((await pip.Do<Response.FriendListGet>(Action.FriendListGet)).list).online);

        Assert.Equal("friends_already", (await pip.Exchange(pip.Frame(Action.FriendInviteRequest, invite))).status_message);

        letter.body.text = string.Concat(Enumerable.Repeat("\U0001F344", 60)); // as many signs as the field takes
        await pip.Do<Response.ChatPrivateMessageSend>(Action.ChatPrivateMessageSend, letter);
        await robin.NextPush(Action.ChatPrivateMessageReceive);
        var unread = await robin.Do<Response.ChatPrivateMessageUnreadGet>(Action.ChatPrivateMessageUnreadGet);
        Assert.Equal(1, Assert.Single(unread.list).count);

        await robin.Do<Response.BlacklistUserAdd>(Action.BlacklistUserAdd,
            new Request.BlacklistUserAdd { target_id = pip.Player.userId });
        Assert.Empty((await pip.Do<Response.FriendListGet>(Action.FriendListGet)).list);
    }

    [Fact]
    public async Task Two_players_who_accept_each_other_at_the_same_moment_are_friends()
    {
        await using var server = await TestServer.StartGame();
        using var pip = await TestClient.Connect(server, "phone");
        using var robin = await TestClient.Connect(server, "tablet");
        (TestClient, TestClient)[] pairs = [(pip, robin), (robin, pip)];
        var invitations = new List<long>();
        foreach (var (one, other) in pairs)
            await one.Do<Response.FriendInviteRequest>(Action.FriendInviteRequest, new Request.FriendInviteRequest { target_id = other.Player.userId });
        foreach (var (one, other) in pairs)
            invitations.Add((await one.Do<Response.FriendInviteListGet>(Action.FriendInviteListGet)).list.Find(entry => entry.applicant == other.Player.userId)!.id);
        foreach (var ((one, _), invitation) in pairs.Zip(invitations))
            Assert.True((await one.Do<Response.FriendInviteAgree>(Action.FriendInviteAgree, new Request.FriendInviteAgree { id = invitation })).result);
        foreach (var (one, other) in pairs)
            Assert.Equal(other.Player.userId, Assert.Single((await one.Do<Response.FriendListGet>(Action.FriendListGet)).list).uid);
    }

    [Fact]
    public async Task An_invitation_ends_when_either_side_blocks_the_other()
    {
        await using var server = await TestServer.StartGame();
        using var pip = await TestClient.Connect(server, "phone");
        using var robin = await TestClient.Connect(server, "tablet");
        foreach (var blocker in (TestClient[])[pip, robin])
        {
            await pip.Do<Response.FriendInviteRequest>(Action.FriendInviteRequest, new Request.FriendInviteRequest { target_id = robin.Player.userId });
            Assert.Contains(await Waiting(), entry => entry.applicant == pip.Player.userId);
            var other = new Request.BlacklistUserAdd { target_id = (blocker == pip ? robin : pip).Player.userId };
            await blocker.Do<Response.BlacklistUserAdd>(Action.BlacklistUserAdd, other);
            Assert.DoesNotContain(await Waiting(), entry => entry.applicant == pip.Player.userId);
        }

        async Task<List<Response.FriendInvite>> Waiting() => (await robin.Do<Response.FriendInviteListGet>(Action.FriendInviteListGet)).list;
    }

    [Fact]
    public async Task The_arena_always_offers_a_weak_opponent_and_counts_tickets_and_score()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        await client.Do<Response.TeamPowerSet>(Action.TeamPowerSet, new Request.TeamPowerSet { total = 30_000 });
        var arena = await client.Do<Response.ArenaEnterDataGet>(Action.ArenaEnterDataGet);
        Assert.Equal((3, 5, 0), (arena.topsLeader.Count, arena.ticketNumber, arena.myRank)); // there is no place without a fight
        var opponents = await client.Do<Response.ArenaOpponentListGet>(Action.ArenaOpponentListGet);
        var weakest = opponents.list.MinBy(opponent => opponent.teamPower)!;
        Assert.True(weakest.teamPower * 1.5 <= 30_000);

        var start = await client.Do<Response.ArenaChallengeStart>(
            Action.ArenaChallengeStart, new Request.ArenaChallengeStart { uid = weakest.userID, isBot = true });
        Assert.Equal(4, Assert.Single(start.consume).Final);
        Assert.NotEmpty(start.opponentData.heroes);
        var end = await client.Do<Response.ArenaChallengeCompleted>(
            Action.ArenaChallengeCompleted, new Request.ArenaChallengeCompleted
            {
                uid = weakest.userID,
                isBot = true,
                success = true,
            });
        Assert.True(end.diffScore > 0);
        Assert.Equal(arena.mine.score + end.diffScore, end.finalScore);
        Assert.True((await client.Do<Response.ArenaEnterDataGet>(Action.ArenaEnterDataGet)).myRank > 0);

        await client.Do<Response.TeamJoinWithOneClick>(Action.TeamJoinWithOneClick, new Request.TeamJoinWithOneClick { memberList = [] });
        Assert.Equal("hero_team_empty_tips", (await client.Exchange(client.Frame(
            Action.ArenaChallengeStart, new Request.ArenaChallengeStart { uid = weakest.userID, isBot = true }))).status_message);
    }

    [Fact]
    public async Task Players_who_have_fought_in_the_arena_meet_there()
    {
        await using var server = await TestServer.StartGame();
        using var pip = await TestClient.Connect(server, "phone");
        using var robin = await TestClient.Connect(server, "tablet");
        await pip.Do<Response.ArenaEnterDataGet>(Action.ArenaEnterDataGet);
        var sweep = new Request.ArenaCrushOpponent { uid = (await Opponents(pip))[0].userID, isBot = true };
        int score = (await pip.Do<Response.ArenaCrushOpponent>(Action.ArenaCrushOpponent, sweep)).finalScore;

        var ranking = (await robin.Do<Response.ArenaEnterDataGet>(Action.ArenaEnterDataGet)).list;
        Assert.Equal(score, Assert.Single(ranking, entry => entry.userID == pip.Player.userId).score);
        for (int i = 0; i < 20; i++)
            Assert.Equal(pip.Player.userId, Assert.Single(await Opponents(robin), static entry => !entry.isBot).userID);

        server.Clock.Now += TimeSpan.FromDays(7);
        ranking = (await robin.Do<Response.ArenaEnterDataGet>(Action.ArenaEnterDataGet)).list;
        Assert.Equal(1000, Assert.Single(ranking, entry => entry.userID == pip.Player.userId).score);

        // The one who is challenged reads of it, and keeps his points.
        await robin.Do<Response.ArenaCrushOpponent>(Action.ArenaCrushOpponent, new Request.ArenaCrushOpponent { uid = (int)pip.Player.userId });
        var told = (await pip.Do<Response.ArenaBattleReportGet>(Action.ArenaBattleReportGet)).list[0];
        Assert.Equal((0, robin.Player.userId, false, 0), (told.type, told.userID, told.isWin, told.scoreChange));
        Assert.Equal(1000, (await pip.Do<Response.ArenaEnterDataGet>(Action.ArenaEnterDataGet)).mine.score);

        static async Task<List<Response.ArenaRankData>> Opponents(TestClient client) =>
            (await client.Do<Response.ArenaOpponentListGet>(Action.ArenaOpponentListGet)).list;
    }

    [Fact]
    public async Task Places_in_the_arena_and_the_trial_bring_their_prizes_by_letter_however_late()
    {
        const int days = 3, monday = 7 - days;
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        Assert.Equal(0, await PlaceInTrial()); // there is no prize without a fight
        await client.Do<Response.ActivityHeroTrialChallengeCompleted>(Action.ActivityHeroTrialChallengeCompleted,
            new Request.ActivityHeroTrialChallengeCompleted { damage = 100_000 });
        Assert.True(await PlaceInTrial() > 0);
        var weakest = (await client.Do<Response.ArenaOpponentListGet>(Action.ArenaOpponentListGet)).list[0];
        var win = new Request.ArenaChallengeCompleted { uid = weakest.userID, isBot = true, success = true };
        Assert.NotEqual(StatusCode.StatusOK, (await client.Exchange(client.Frame(Action.ArenaChallengeCompleted, win))).status_code);
        await client.Do<Response.ArenaEnterDataGet>(Action.ArenaEnterDataGet);
        await client.Do<Response.ArenaChallengeStart>(
            Action.ArenaChallengeStart, new Request.ArenaChallengeStart { uid = weakest.userID, isBot = true });
        await client.Do<Response.ArenaChallengeCompleted>(Action.ArenaChallengeCompleted, win);
        Assert.Empty(await Prizes());

        server.Clock.Now += TimeSpan.FromDays(days);
        Assert.Equal(["letter_arena_day"], await Prizes());
        Assert.Contains((await client.Do<Response.ArenaBattleReportGet>(Action.ArenaBattleReportGet)).list, report => report.type == 0);
        server.Clock.Now += TimeSpan.FromDays(monday + 21);
        Assert.Equal(["letter_arena_day", "letter_arena_season", "letter_hero_trial"], await Prizes());
        server.Clock.Now += TimeSpan.FromDays(31);
        Assert.Empty(await Prizes());

        async Task<int> PlaceInTrial() =>
            (await client.Do<Response.ActivityHeroTrialRankListGet>(Action.ActivityHeroTrialRankListGet)).myRank.rank;

        // The first look brings the letters, the second one shows them.
        async Task<List<string>> Prizes()
        {
            await client.Do<Response.EmailGet>(Action.EmailGet);
            var letters = (await client.Do<Response.EmailGet>(Action.EmailGet)).list.FindAll(letter => letter.RewardNodes.Count > 0 && letter.Type == 1);
            await client.Do<Response.EmailAllReceive>(Action.EmailAllReceive);
            return [.. letters.Select(letter => letter.Title.Trim('{', '}').Split(':')[1]).Where(key => key.Contains("arena") || key.Contains("trial")).Order()];
        }
    }

    /// <summary>Pip fights in the arena each Monday and stays away for the rest of the week. Robin looks at the rankings every day.</summary>
    [Fact]
    public async Task Neighbours_climb_until_a_ranking_ends_and_its_prizes_go_by_the_places_that_it_showed()
    {
        const int veterans = 99, diamonds = 2000, daysLeftInMonth = 25;
        var prizes = TableCatalogue.Read<DataRankRewardItem>(TestServer.ContentTables).Where(row => row.Type == DataRankType.ArenaDaily).ToList();
        await using var server = await TestServer.StartGame();
        using var pip = await TestClient.Connect(server, "phone", veterans);
        using var robin = await TestClient.Connect(server, "tablet", veterans);
        await robin.Do<Response.ActivityHeroTrialChallengeCompleted>(Action.ActivityHeroTrialChallengeCompleted,
            new Request.ActivityHeroTrialChallengeCompleted { damage = 100_000 });
        long[] before = [0, 0, 0, 0];
        int inArena = 0, inTrial = 0, due = 0;
        for (int day = 0; day < daysLeftInMonth; day++, server.Clock.Now += TimeSpan.FromDays(1))
        {
            bool isMonday = day % 7 == 0;
            if (isMonday && day > 0)
            {
                Assert.Equal(due, (await Letter(pip, "arena_day", inArena)).RewardNodes.Find(item => item.ID == diamonds)!.Value);
                await Letter(pip, "arena_season", inArena);
            }
            if (isMonday) await Fight();
            var arena = (await robin.Do<Response.ArenaEnterDataGet>(Action.ArenaEnterDataGet)).list;
            var trial = await robin.Do<Response.ActivityHeroTrialRankListGet>(Action.ActivityHeroTrialRankListGet);
            (inArena, inTrial) = (arena.FindIndex(entry => entry.userID == pip.Player.userId) + 1, trial.myRank.rank);
            due = (isMonday ? 0 : due) + prizes.Find(row => row.Rank[1] >= inArena)!.Reward.Find(gift => gift.ID == diamonds)!.Value;

            long[] best =
            [
                trial.list.Where(entry => entry.userID != robin.Player.userId).Max(entry => entry.damage),
                arena.Where(entry => entry.isBot).Max(entry => entry.score),
                (await robin.Do<Response.AbyssRankGet>(Action.AbyssRankGet)).data.list[0].Score,
                (await robin.Do<Response.GoddessDefenseRankGet>(Action.GoddessDefenseRankGet)).data.list[0].Score,
            ];
            for (int i = 0; i < best.Length; i++)
            {
                bool isNew = isMonday && day > 0 && i > 0; // the trial lasts for the whole month
                Assert.True(isNew ? best[i] < before[i] : best[i] > before[i], $"day {day}, ranking {i}: {best[i]} after {before[i]}");
            }
            before = best;
        }
        await Letter(robin, "hero_trial", inTrial);

        // On Monday he leads after that, and on Sunday he has as many points as a neighbour.
        async Task Fight()
        {
            int fourth = (await pip.Do<Response.ArenaEnterDataGet>(Action.ArenaEnterDataGet)).list[3].userID;
            await pip.Do<Response.ArenaTicketBuy>(Action.ArenaTicketBuy, new Request.ArenaTicketBuy { number = 5 });
            for (int ticket = 0; ticket < 10; ticket++)
            {
                await pip.Do<Response.ArenaChallengeStart>(Action.ArenaChallengeStart, new Request.ArenaChallengeStart { uid = fourth });
                await pip.Do<Response.ArenaChallengeCompleted>(Action.ArenaChallengeCompleted,
                    new Request.ArenaChallengeCompleted { uid = fourth, success = true });
            }
        }

        // The first look brings the letters, the second one shows them.
        static async Task<Response.Email> Letter(TestClient client, string name, int place)
        {
            await client.Do<Response.EmailGet>(Action.EmailGet);
            var letter = (await client.Do<Response.EmailGet>(Action.EmailGet)).list.Find(letter => letter.Title == $"{{LANG:letter_{name}}}")!;
            Assert.Equal($"{{LANG:letter_{name}_text|{place}}}", letter.Content);
            return letter;
        }
    }

    [Fact]
    public async Task A_fight_of_the_trial_that_ends_in_the_next_month_leaves_that_months_boxes_as_hard_as_they_are()
    {
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        Assert.InRange((await Boxes()).Max(), 1000, 10_000); // as much as a beginner's team can do
        await client.Do<Response.GameExpAdd>(Action.GameExpAdd, new Request.GameExpAdd { Exp = 1_000_000 });
        var boxes = await Boxes();
        server.Clock.Now += TimeSpan.FromDays(31);
        var end = await client.Do<Response.ActivityHeroTrialChallengeCompleted>(Action.ActivityHeroTrialChallengeCompleted,
            new Request.ActivityHeroTrialChallengeCompleted { damage = boxes[0] });
        Assert.Equal(1, end.boxs);
        Assert.Equal(boxes, await Boxes());

        async Task<List<long>> Boxes() =>
            (await client.Do<Response.ActivityHeroTrialConfigListGet>(Action.ActivityHeroTrialConfigListGet)).list[0].damageReward.ConvertAll(box => box.damage);
    }

    [Fact]
    public async Task Of_each_kind_the_finest_fish_stays_in_the_pond_and_some_casts_bring_a_chest()
    {
        const int energy = 2005, finer = 100, meadow = 1, farRegion = 5, kindsOfTheMeadow = 4;
        const int casts = 200, patience = 1000; // a chest comes with every fiftieth cast, but chance may let one wait
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        var cast = new Request.FishingDataGet { fishSpot = meadow, fishBait = 1 };
        var pond = new HashSet<int>();
        int chests = 0;
        for (int i = 0; i < casts || (chests == 0 && i < patience); i++)
        {
            server.Clock.Now += TimeSpan.FromHours(1);
            var result = await client.Do<Response.FishingDataGet>(Action.FishingDataGet, cast);
            Assert.Equal((energy, -5), (result.consume[0].ID, result.consume[0].Value));
            chests += result.consume.Count > 1 ? 1 : 0; // a chest holds several things
            if (!result.isFishing) continue;
            var (caught, known) = (result.fishData.newFish, result.fishData.FeedFish);
            Assert.Equal(pond.FirstOrDefault(fish => fish % finer == caught % finer), known);
            if (known == 0) pond.Add(caught);
            else
            {
                Assert.Equal("data_error", (await client.Exchange(client.Frame(Action.FishingDataGet, cast))).status_message);
                var sold = caught > known
                    ? (await client.Do<Response.FishingReplace>(Action.FishingReplace)).sell
                    : (await client.Do<Response.FishingRecycle>(Action.FishingRecycle)).sell;
                Assert.True(Assert.Single(sold).Value > 0);
                if (caught > known && pond.Remove(known)) pond.Add(caught);
            }
        }
        var data = await client.Do<Response.FishingPondDataGet>(Action.FishingPondDataGet);
        Assert.Equal(pond.Order(), data.myFish.Order());
        Assert.Equal(kindsOfTheMeadow, pond.Count);
        Assert.Equal(36_000, data.offlineTime); // since the first one swims there, as long as pearls gather
        Assert.InRange(chests, 1, casts / 10);

        var book = (await client.Do<Response.FishingCatalogGet>(Action.FishingCatalogGet)).catalog;
        Assert.All(book, page => Assert.Equal(kindsOfTheMeadow, page.stats.Count));
        Assert.Equal([true, false], book.Select(page => page.stats.TrueForAll(fish => fish.collect)).Distinct());

        bool isNewKind = false;
        cast.fishSpot = farRegion;
        for (int i = 0; !isNewKind && i < patience; i++)
        {
            server.Clock.Now += TimeSpan.FromHours(1);
            var result = await client.Do<Response.FishingDataGet>(Action.FishingDataGet, cast);
            isNewKind = result.isFishing && result.fishData.FeedFish == 0;
            if (result.isFishing && !isNewKind) await client.Do<Response.FishingRecycle>(Action.FishingRecycle);
        }
        Assert.True(isNewKind);
    }

    [Fact]
    public async Task New_fish_orders_cost_more_each_time_and_an_empty_pond_does_not_grow()
    {
        const int pearls = 2003, owned = 100;
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        await client.Do<Response.GamePackItemsAdd>(Action.GamePackItemsAdd, new Request.GamePackItemsAdd { list = [new() { ID = pearls, Value = owned }] });
        Assert.Equal("not_enough_conditions", (await client.Exchange(client.Frame(Action.FishingPondUpgrade))).status_message);
        var drawn = new HashSet<string> { await Orders() };
        foreach (int left in (int[])[owned - 10, owned - 30, owned - 60])
        {
            Assert.Equal(left, Assert.Single((await client.Do<Response.FishingOrderRefresh>(Action.FishingOrderRefresh)).cost).Value);
            drawn.Add(await Orders());
        }
        Assert.True(drawn.Count > 1);
        Assert.NotEqual(StatusCode.StatusOK, (await client.Exchange(client.Frame(Action.FishingOrderRefresh))).status_code);

        async Task<string> Orders() => string.Join(' ',
            (await client.Do<Response.FishingOrderEnterDataGet>(Action.FishingOrderEnterDataGet)).orderData.Select(order => order.taskId));
    }

    [Fact]
    public async Task Finished_fish_orders_wait_to_be_claimed_whatever_comes_after_them()
    {
        const int meadow = 1, newOnes = 4;
        await using var server = await TestServer.StartGame();
        using var client = await TestClient.Connect(server, "phone");
        await client.Do<Response.GamePackItemsAdd>(Action.GamePackItemsAdd, new Request.GamePackItemsAdd { list = [new() { ID = 2003, Value = 100 }] });

        var earned = await Finish();
        await client.Do<Response.FishingOrderRefresh>(Action.FishingOrderRefresh);
        await ExpectEarned();
        earned.AddRange((await Finish())[earned.Count..]);
        server.Clock.Now += TimeSpan.FromDays(1);
        await ExpectEarned();
        server.Clock.Now += TimeSpan.FromDays(2);
        await ExpectEarned();

        var promised = TableCatalogue.Read<DataFishOrderItem>(TestServer.ContentTables).ToDictionary(row => row.TaskId, row => row.Reward.Sum(gift => gift.Value));
        Assert.Equal(earned.Count, await CountedForTitle());
        var gifts = (await client.Do<Response.FishingOrderRewardAllGet>(Action.FishingOrderRewardAllGet)).reward;
        Assert.Equal(earned.Sum(task => promised[task]), gifts.Sum(gift => gift.Value));
        Assert.Equal(earned.Count, await CountedForTitle());
        Assert.Equal(newOnes, (await Orders()).Count);
        Assert.Empty((await client.Do<Response.FishingOrderRewardAllGet>(Action.FishingOrderRewardAllGet)).reward);

        async Task<List<Response.FishingOrderData>> Orders() =>
            (await client.Do<Response.FishingOrderEnterDataGet>(Action.FishingOrderEnterDataGet)).orderData;

        async Task<int> CountedForTitle() => (await client.Do<Response.FishingTitleDataGet>(Action.FishingTitleDataGet)).condition
            .Find(condition => condition.LanguageFishTitleTask == "fish_title_task_4")!.completeNum;

        async Task ExpectEarned()
        {
            var orders = await Orders();
            Assert.Equal(earned, orders.FindAll(order => order.canReceive).Select(order => order.taskId));
            Assert.Equal((newOnes, orders.Count), (orders.Count(order => !order.canReceive), orders.Select(order => order.id).Distinct().Count()));
        }

        // Fishes until one order more is finished.
        async Task<List<int>> Finish()
        {
            int before = (await Orders()).Count(order => order.canReceive);
            while (true)
            {
                server.Clock.Now += TimeSpan.FromMinutes(30); // so long five energy take
                var cast = await client.Do<Response.FishingDataGet>(Action.FishingDataGet, new Request.FishingDataGet { fishSpot = meadow, fishBait = 1 });
                if (cast.fishData?.hasFeedFish == true) await client.Do<Response.FishingRecycle>(Action.FishingRecycle);
                var done = (await Orders()).FindAll(order => order.canReceive);
                if (done.Count > before) return done.ConvertAll(order => order.taskId);
            }
        }
    }

    static async Task Befriend(TestClient one, TestClient other)
    {
        await one.Do<Response.FriendInviteRequest>(Action.FriendInviteRequest, new Request.FriendInviteRequest { target_id = other.Player.userId });
        var invitation = (await other.Do<Response.FriendInviteListGet>(Action.FriendInviteListGet)).list.Find(entry => entry.applicant == one.Player.userId)!;
        await other.Do<Response.FriendInviteAgree>(Action.FriendInviteAgree, new Request.FriendInviteAgree { id = invitation.id });
    }
}
