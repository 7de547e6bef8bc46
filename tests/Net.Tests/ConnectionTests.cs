using Mosslight.SelfPlay;

/// <summary>Tests the game connection with a server that fails in every way in which a line can fail.</summary>
public sealed class ConnectionTests : IDisposable
{
    readonly RecordingServer server = new();
    readonly GameClient game;
    readonly List<string> told = [];

    public ConnectionTests() => game = new GameClient(wss: server.Socket);

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    void AddExp(int exp) => ServerUser.Instance.AddExp(exp, _ => told.Add($"{exp}"), e => told.Add($"{exp} failed {e.errCode}"));

    void GetFriends(string name) => ServerFriend.Instance.GetData(_ => told.Add(name), e => told.Add($"{name} failed {e.errCode}"));

    /// <summary>The amounts in the requests that report experience, in the order in which they came.</summary>
    IEnumerable<int> Exps => server.Requests.Where(r => r.action == Action.GameExpAdd)
        .Select(r => MsgHelper.Deserialize<Request.GameExpAdd>(r.body)!.Exp);

    [Fact]
    public void Queued_requests_go_one_at_a_time_and_again_until_they_are_answered()
    {
        game.Connect();
        var answer = server.Answer;
        server.Answer = _ => [];
        AddExp(1);
        AddExp(2);
        game.Until(() => server.Frames.Count == 3);
        Assert.Single(server.Frames.Select(f => Convert.ToHexString(f.Bytes)).Distinct());

        game.Runtime.Clock.Scale = 0; // a halted battle does not halt the line
        game.Until(() => server.Frames.Count == 4);
        server.Answer = answer;
        game.Until(() => told.Count == 2);
        Assert.Equal(["1", "2"], told);
        Assert.Equal([1, 1, 1, 1], Exps.Take(4));
        Assert.Equal(2, Exps.Last());
    }

    [Fact]
    public void Of_steps_that_wait_only_the_latest_goes_out()
    {
        game.Connect();
        var answer = server.Answer;
        server.Answer = _ => [];
        void Step(int task, int done) => ServerTaskDaily.Instance.SetCurrent(new() { ID = task, Current = done }, null, null);
        for (int done = 1; done <= 3; done++)
        {
            Step(7, done);
            Step(8, done);
        }
        AddExp(1);
        Step(8, 4);
        server.Answer = answer;
        game.Until(() => ZRWss.Instance.IsIdle);
        var steps = server.Requests.Where(r => r.action == Action.TaskDailyCurrentSet)
            .Select(r => MsgHelper.Deserialize<Request.TaskDailyCurrentSet>(r.body)!).Select(step => (step.ID, step.Current));
        Assert.Equal([(7, 1), (7, 3), (8, 4)], steps.Distinct());
    }

    [Fact]
    public void What_the_server_could_not_save_is_sent_again_and_told_once()
    {
        game.Connect();
        var answer = server.Answer;
        server.Answer = request => [RecordingServer.Raw(request.action, [], StatusCode.NotSaved, "progress_not_saved")];
        AddExp(1);
        AddExp(2);
        game.Until(() => server.Frames.Count == 3);
        Assert.Equal(["progress_not_saved"], game.Tips);
        Assert.Empty(told);

        server.Answer = answer;
        game.Until(() => told.Count == 2);
        Assert.Equal(["1", "2"], told);
        Assert.Equal([1, 1, 1], Exps.Take(3));
    }

    [Fact]
    public void Lost_connection_comes_back_and_goes_on_with_the_same_request()
    {
        game.Connect();
        server.Answer = _ => { server.Cut(); return []; };
        GetFriends("friends");
        game.Until(() => told.Count > 0);
        Assert.Equal(["friends failed 400"], told);

        game.Until(() => ZRWss.Instance.IsOpen);
        AddExp(1);
        AddExp(2);
        game.Until(() => !ZRWss.Instance.IsOpen);
        server.Stop();
        game.Tips.Clear();
        game.Until(() => game.Tips.Count == 2);
        Assert.Equal(["network_reconnection1", "network_reconnection2"], game.Tips);

        server.Answer = request => [RecordingServer.Yes(request.action)];
        server.Start();
        game.Until(() => told.Count == 3);
        Assert.Equal(["friends failed 400", "1", "2"], told);
        Assert.Equal([1, 1, 2], Exps);
        var frames = server.Frames.Where(f => f.Request.action == Action.GameExpAdd).ToList();
        Assert.Equal(frames[0].Bytes, frames[1].Bytes);
        Assert.Equal("network_reconnection_success", game.Tips[^1]);

        server.Cut();
        game.Until(() => game.Tips[^1] == "network_reconnection1");
    }

    [Fact]
    public void Server_that_went_silent_counts_as_lost()
    {
        ZRWss.Instance.Silence = TimeSpan.FromMilliseconds(300);
        game.Connect();
        server.IsStalled = true;
        AddExp(1);
        game.Until(() => !ZRWss.Instance.IsOpen);
        server.IsStalled = false;
        game.Until(() => told.Count == 1);
        Assert.Equal(["1"], told);
        Assert.Contains("network_reconnection1", game.Tips);
    }

    [Fact]
    public void Broken_and_repeated_messages_hold_nothing_up()
    {
        game.Connect();
        server.Answer = request => request.action switch
        {
            Action.GameExpAdd => [RecordingServer.Raw(request.action, [0xc1])],
            Action.GameWorldMapUpdate => [[0xc1, 2, 3], RecordingServer.Yes(request.action), RecordingServer.Yes(request.action)],
            _ => [RecordingServer.Yes(request.action)],
        };
        AddExp(1);
        ServerUser.Instance.UpdateMap(2, _ => told.Add("map"), null);
        ServerUser.Instance.SetLeader(3, _ => throw new InvalidOperationException("a broken screen"), null);
        ServerUser.Instance.SevenLogin(_ => told.Add("seven"), null);
        game.Until(() => told.Contains("seven"));
        Assert.Equal(["1 failed 502", "map", "seven"], told);
        Assert.Equal(["data_error"], game.Tips);
        Assert.Contains(game.Logged, line => line.Contains("a broken screen"));
    }

    [Fact]
    public void Replies_belong_to_the_queue_first_then_to_the_oldest_direct_request()
    {
        game.Connect();
        server.Answer = _ => [];
        GetFriends("a");
        GetFriends("b");
        ZRWss.Instance.SendQ(Action.FriendListGet, new RequestEmpty(), _ => told.Add("queued"), null);
        game.Until(() => server.Requests.Count == 3);
        for (int i = 0; i < 4; i++) server.Push(RecordingServer.Yes(Action.FriendListGet));
        game.Until(() => told.Count == 3);
        Assert.Equal(["queued", "a", "b"], told);
    }

    [Fact]
    public void A_lost_answer_takes_none_from_those_who_ask_later()
    {
        game.Connect();
        var answer = server.Answer;
        server.Answer = static _ => [];
        GetFriends("lost");
        ServerFriend.Instance.RemoveFriend(7, _ => told.Add("lasting"), null);
        game.Until(() => server.Frames.Count == 2);
        game.Pass(26); // a heartbeat, and the next one
        server.Answer = answer;
        game.Pass(26);
        game.Until(() => told.Count == 1);
        Assert.Equal(server.Frames[1].Bytes, server.Frames[2].Bytes);
        GetFriends("later");
        game.Until(() => told.Count == 3);
        Assert.Equal(["lasting", "lost failed 502", "later"], told);
    }

    [Fact]
    public void The_line_counts_as_back_when_the_server_answers_on_it()
    {
        using var line = new SlowLine(game.Runtime);
        ZRWss.Instance.WssAddress = line.To(new(server.Socket)).ToString();
        game.Connect();
        int returns = 0;
        ZRWss.Instance.Reopened += () => returns++;
        line.Break(1);
        for (int round = 0; round < 3; round++)
        {
            game.Until(static () => !ZRWss.Instance.IsOpen);
            Assert.Equal(0, returns);
            if (round < 2) line.BreakWithRequest(Action.Heartbeat, 1); // the first that is sent
            game.Until(static () => ZRWss.Instance.IsOpen);
        }
        game.Until(() => returns > 0);
        game.Pass(30);
        Assert.Equal(1, returns);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_asks_a_slow_server_gets_his_own_answer(bool isQuickElsewhere)
    {
        game.Connect();
        ZRNet.MaxTs = 0; // each player has a count of his own, and this one has made fewer requests
        var answer = server.Answer;
        server.Answer = request => isQuickElsewhere && request.action != Action.UserInfoGet ? answer(request) : [];
        Ask(1);
        Ask(2);
        ServerUser.Instance.AddExp(1, null, null);
        game.Until(() => server.Requests.Count > 2 && (ZRWss.Instance.Queued == 0) == isQuickElsewhere);
        game.Pass(60);
        if (!isQuickElsewhere) Ask(3); // else the first answers would count as lost
        int[] asked = isQuickElsewhere ? [1, 2] : [1, 2, 3];
        server.Push([.. asked.Select(static friend => RecordingServer.Frame(Action.UserInfoGet, new Response.UserInfoGet { nickname = $"{friend}" }))]);
        game.Until(() => told.Count == asked.Length);
        Assert.Equal(asked.Select(static friend => $"{friend} is {friend}"), told);

        void Ask(int friend) => ServerFriend.Instance.GetIconMessage(
            friend, reply => told.Add($"{friend} is {reply.nickname}"), e => told.Add($"{friend} failed {e.errCode}"));
    }

    [Fact]
    public void Who_asks_beside_the_queue_and_who_asks_in_it_get_their_own_answers()
    {
        game.Connect();
        server.Answer = _ => [];
        void Ask(DataShopType shop) => ServerShop.Instance.ShopEnterDataGet(shop, 0, reply => told.Add($"{shop} {reply.shopItems![0].ID}"), null);
        byte[] Goods(DataShopType shop) => RecordingServer.Frame(Action.ShopEnterDataGet, new Response.ShopEnterDataGet { shopItems = [new() { ID = (int)shop }] });
        ZRWss.Instance.BesideQueue(() => Ask(DataShopType.Shop));
        Ask(DataShopType.FishShop);
        ZRWss.Instance.BesideQueue(() => Ask(DataShopType.Abyssal));
        game.Until(() => server.Requests.Count == 3);
        server.Push(Goods(DataShopType.Shop), Goods(DataShopType.FishShop), Goods(DataShopType.Abyssal));
        game.Until(() => told.Count == 3);
        Assert.Equal([.. new[] { DataShopType.Shop, DataShopType.FishShop, DataShopType.Abyssal }.Select(shop => $"{shop} {(int)shop}")], told);
    }

    [Fact]
    public void Errors_reach_the_caller_and_those_of_the_line_the_player_too()
    {
        game.Connect();
        int status = 0;
        server.Answer = request => [RecordingServer.Raw(request.action, [], status, "a_message")];
        foreach (int code in new[] { StatusCode.SignError, StatusCode.StatusAlreadyLogin, StatusCode.StatusMaintaining })
        {
            status = code;
            AddExp(code);
            game.Until(() => told.Contains($"{code} failed {code}"));
        }
        Assert.Equal(["a_message"], game.Tips);
        Assert.Equal(1, game.KickOuts);
    }

    [Fact]
    public void Closing_fails_what_waits_and_ends_the_attempts_to_connect()
    {
        game.Connect();
        server.Answer = _ => [];
        AddExp(1);
        AddExp(2);
        GetFriends("friends");
        game.Until(() => server.Requests.Count == 2);

        ZRNet.AccessToken = "token";
        ZRNet.LoginOut();
        Assert.Equal("", ZRNet.AccessToken);
        Assert.Equal(["1 failed 400", "2 failed 400"], told);
        game.Until(() => told.Count == 3);
        game.Pass(10);
        Assert.Single(server.Addresses);
        Assert.Empty(game.Tips);

        GetFriends("late");
        Assert.Equal("late failed 400", told[^1]);
        Assert.Equal(1, game.ReturnsToLogin);
    }

    /// <summary>
    /// A client that has closed its connection must ignore what still arrives. Otherwise it could be told that somebody
    /// else has logged in, though it is the same player.
    /// </summary>
    [Fact]
    public void Who_has_taken_leave_hears_nothing_more()
    {
        server.Answer = _ => [];
        game.Connect();
        ServerChatting.Instance.OnMessage += (_, _) => told.Add("heard");
        server.Push(RecordingServer.Frame(Action.ChatWorldMessageReceive, new Response.ChatWorldMessage()));
        Assert.True(game.Runtime.MainQueue.WaitForPost(TimeSpan.FromSeconds(30)));
        ZRWss.Instance.Close();
        game.Pass(1);
        Assert.Empty(told);
    }

    [Fact]
    public void New_connection_never_answers_for_the_old_one()
    {
        game.Connect("a&b=c d");
        server.Answer = _ => [];
        GetFriends("old");
        game.Until(() => server.Requests.Count == 1);
        ZRWss.Instance.Close();
        game.Connect("other");
        Assert.Equal(["old failed 400"], told);

        server.Answer = request => [RecordingServer.Yes(request.action)];
        GetFriends("new");
        game.Until(() => told.Count == 2);
        Assert.Equal(["old failed 400", "new"], told);
        Assert.Equal(["/game?token=a%26b%3Dc%20d&serverId=1", "/game?token=other&serverId=1"], server.Addresses);
        Assert.Equal(2, game.Hellos);
    }

    [Fact]
    public void Pushes_reach_their_listeners_only()
    {
        game.Connect();
        var purchases = new Purchases();
        ServerOrder.Instance.Purchases = purchases;
        ServerActivity.Instance.ActivityQuestModifyReceive += (_, list) => told.Add($"quests {list.Count}");
        ServerActivitySevenTarget.Instance.ActivityGoal7DayTimeSetReceive += (_, time) => told.Add($"time {time}");
        ServerChatting.Instance.OnMessage += (_, _) => throw new InvalidOperationException("a broken window");
        ServerChatting.Instance.OnMessage += (sender, message) => told.Add($"{sender!.GetType().Name} {message.serverId}");
        EventHandler<Response.MailReceive> gone = (_, _) => told.Add("mail");
        ServerEmail.Instance.OnMail += gone;
        ServerEmail.Instance.OnMail -= gone;
        ZREvents.Instance.AddAction(GEventKey.E_NET_WAIT_ORDER, isWaiting => told.Add($"waiting {isWaiting}"));

        server.Push(
            RecordingServer.Raw(Action.MailReceive, [0xc1]),
            RecordingServer.Frame(Action.ActivityQuestModifyReceive, new Response.ActivityQuestModifyReceive { list = [new()] }),
            RecordingServer.Frame(Action.ActivityGoal7DayTimeSetReceive,
                new Response.ActivityGoal7DayTimeSetReceive { remindTime = (1L << 32) + 7 }),
            RecordingServer.Frame(Action.ChatWorldMessageReceive, new Response.ChatWorldMessage { serverId = 5 }),
            RecordingServer.Frame(Action.ShopPurchaseReceive, new Response.ShopPurchaseReceive { orderID = 9 }));
        game.Until(() => told.Count == 4);
        Assert.Equal(["quests 1", "time 7", "ServerChatting 5", "waiting False"], told);
        Assert.Equal([9], purchases.Over);
        Assert.DoesNotContain(game.Logged, line => line.Contains("MailReceive"));
    }

    sealed class Purchases : ServerOrder.IPurchases
    {
        public List<int> Over { get; } = [];
        public void HandleStart(int orderId) { }
        public void HandleOver(int orderId) => Over.Add(orderId);
    }
}
