/// <summary>Tests that requests without an answer when the player logs out are the first to be sent when he is back.</summary>
public sealed class LeftBehindTests : IDisposable
{
    readonly RecordingServer server = new();
    readonly GameClient game;
    readonly Func<WsRequest, byte[][]> yes;

    public LeftBehindTests()
    {
        game = new GameClient(server.Host, server.Socket);
        yes = server.Answer;
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    /// <summary>Earns something while nobody answers, and leaves.</summary>
    void Leave(int earnings) => Leave(() =>
    {
        for (int i = 1; i <= earnings; i++) ServerUser.Instance.AddExp(i, null, null);
    });

    void Leave(System.Action after)
    {
        game.Connect();
        server.Answer = static _ => [];
        after();
        server.Stop();
        game.Until(() => !ZRWss.Instance.IsOpen);
        ZRNet.LoginOut();
        server.Start();
        server.Answer = yes;
    }

    void Return()
    {
        ServerLogin.Instance.WssConnect(1, 0);
        game.Until(static () => ZRWss.Instance.IsOpen);
    }

    int[] Heard => [.. server.Requests.Select(request => MsgHelper.Deserialize<Request.GameExpAdd>(request.body)!.Exp)];

    /// <param name="times">How many times the server is told of the first earnings.</param>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    [InlineData(false, 6)]
    public void What_an_ailing_server_has_not_done_when_the_player_leaves_comes_again(bool answers, int times)
    {
        game.Connect();
        server.Answer = request => answers ? [RecordingServer.Raw(request.action, [], 500, "network_error")] : [];
        ServerUser.Instance.AddExp(1, null, null);
        game.Until(() => Heard.Length == times && ZRWss.Instance.IsIdle == answers);
        ServerUser.Instance.AddExp(2, null, null);
        ZRNet.LoginOut();
        game.Until(() => game.Logged.Exists(static line => line.Contains("wss OnClose")));
        Assert.Equal(2, Heard[^1]); // it may only be slow
        int before = Heard.Length;
        server.Answer = yes;
        Return();
        game.Until(() => Heard.Length > before && ZRWss.Instance.IsIdle);
        Assert.Equal(2, Heard[^1]);
    }

    [Fact]
    public void What_went_out_beside_the_queue_and_was_never_answered_comes_again()
    {
        game.Connect();
        server.Answer = static _ => [];
        ServerGuild.Instance.GuildSign(null, null);
        game.Pass(26); // a heartbeat
        ZRNet.LoginOut();
        game.Until(() => game.Logged.Exists(static line => line.Contains("wss OnClose")));
        int before = server.Requests.Count;
        server.Answer = yes;
        Return();
        game.Until(() => server.Requests.Count > before && ZRWss.Instance.IsIdle);
    }

    [Theory]
    [InlineData(StatusCode.SignError, true)] // it would be refused for ever
    [InlineData(ZRWss.NoConnection, true)]   // the server uses the number, too
    [InlineData(StatusCode.NotSaved, false)]
    [InlineData(500, false)]
    public void What_is_refused_is_settled_and_what_could_not_be_saved_comes_again(int status, bool isSettled)
    {
        Leave(1);
        int before = Heard.Length, times = isSettled ? 1 : 2;
        server.Answer = request => [RecordingServer.Raw(request.action, [], status, "a_message")];
        Return();
        game.Until(() => Heard.Length == before + times && ZRWss.Instance.IsIdle == isSettled);
        ZRWss.Instance.Close();
        server.Answer = yes;
        Return();
        game.Pass(5);
        game.Until(static () => ZRWss.Instance.IsIdle);
        Assert.Equal(isSettled, Heard.Length == before + times);
    }

    [Fact]
    public void What_can_not_be_booked_now_holds_up_nothing_else_and_keeps_its_order()
    {
        Leave(static () =>
        {
            ServerTaskMain.Instance.SetCurrent(1, null, null);
            ServerUser.Instance.AddExp(5, null, null);
            ServerTaskMain.Instance.SetCurrent(2, null, null);
        });
        server.Answer = request => Progress(request) == 1 ? [RecordingServer.Raw(request.action, [], 500, "network_error")] : yes(request);
        Return();
        game.Until(static () => ZRWss.Instance.Queued == 0);
        server.Answer = yes;
        int before = server.Requests.Count;
        game.Pass(26); // until the next heartbeat
        game.Until(static () => ZRWss.Instance.IsIdle);
        Assert.Equal([1, 2], server.Requests.Skip(before).Select(Progress).Distinct());

        static int Progress(WsRequest request) =>
            request.action == Action.TaskMainCurrentSet ? MsgHelper.Deserialize<Request.TaskMainCurrentSet>(request.body)!.Current : 0;
    }

    [Fact]
    public void What_was_reported_since_is_not_overwritten_by_what_was_left_behind()
    {
        Leave(static () => ServerTaskDaily.Instance.SetCurrent(new() { ID = 7, Current = 1 }, null, null));
        List<int> booked = [];
        server.Answer = request =>
        {
            int progress = MsgHelper.Deserialize<Request.TaskDailyCurrentSet>(request.body)!.Current;
            if (progress == 1 && booked.Count == 0) return [RecordingServer.Raw(request.action, [], 500, "network_error")]; // one of two servers is ill
            booked.Add(progress);
            return yes(request);
        };
        Return();
        game.Until(static () => ZRWss.Instance.Queued == 0);
        ServerTaskDaily.Instance.SetCurrent(new() { ID = 7, Current = 2 }, null, null);
        game.Until(() => booked.Count == 1);
        game.Pass(26); // until the next heartbeat
        game.Until(static () => ZRWss.Instance.IsIdle);
        Assert.Equal([2], booked);
    }

    [Fact]
    public void Who_is_torn_away_while_the_server_fails_at_something_leaves_no_more_in_doubt()
    {
        Leave(static () =>
        {
            ServerTaskMain.Instance.SetCurrent(1, null, null);
            for (int i = 1; i <= 450; i++) ServerUser.Instance.AddExp(i, null, null);
        });
        server.Answer = request => request.action == Action.TaskMainCurrentSet ? [RecordingServer.Raw(request.action, [], 500, "network_error")] : yes(request);
        int first = Earned();
        Return();
        game.Until(() => Earned() - first >= 430);
        ZRWss.Instance.Close(); // as if killed
        int before = Earned();
        Return();
        game.Until(static () => ZRWss.Instance.Queued == 0);
        Assert.InRange(Earned() - before, 1, 121);

        int Earned() => server.Requests.Count(static request => request.action == Action.GameExpAdd);
    }

    [Theory]
    [InlineData(302)]
    [InlineData(429)]
    [InlineData(503)]
    public void A_busy_service_is_no_sign_that_the_player_has_played_elsewhere(int status)
    {
        int before = LeaveAndAsk((status, "Too many calls"));
        Assert.False(IsLetIn());
        players = Reply("""{"userInfoList":[{}]}""");
        Assert.True(IsLetIn());
        Return();
        game.Until(static () => ZRWss.Instance.IsIdle);
        Assert.Equal(before + 1, Heard.Length);
    }

    [Fact]
    public void An_answer_that_never_changes_keeps_nobody_out()
    {
        int before = LeaveAndAsk((429, "Too many calls"));
        Assert.False(IsLetIn());
        ServerLogin.Instance.AcceptsLoss = true; // the player has agreed
        Assert.True(IsLetIn());
        Return();
        Assert.Equal((before, true), (Heard.Length, ZRWss.Instance.IsIdle));

        before = LeaveAndAsk(Reply("", StatusCode.StatusAlreadyLogin)); // the service says itself that the log-in has ended
        Assert.True(IsLetIn());
        Return();
        Assert.Equal((before, true), (Heard.Length, ZRWss.Instance.IsIdle));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)] // nobody can log in either
    public void Who_has_no_network_is_not_asked_to_give_up_what_he_has_earned(bool isAway, int questions)
    {
        LeaveAndAsk((429, "Too many calls"));
        int asked = 0;
        ZREvents.Instance.AddAction(GEventKey.E_LEFT_BEHIND_STUCK, _ => asked++);
        if (isAway) server.Stop();
        Assert.False(IsLetIn());
        Assert.Equal(questions, asked);
    }

    /// <summary>What the account service answers when it is asked for the players of a log-in.</summary>
    (int Status, string Text) players;

    int LeaveAndAsk((int, string) answer)
    {
        ZRNet.AccessToken = "first";
        Leave(1);
        players = answer;
        server.Reply = path => path.EndsWith("/server/list", StringComparison.Ordinal) ? players : Reply("""{"token":"second"}""");
        return Heard.Length;
    }

    bool IsLetIn()
    {
        bool? isIn = null;
        ServerLogin.Instance.LoginByDeviceId("device", _ => isIn = true, _ => isIn = false);
        game.Until(() => isIn != null);
        return isIn!.Value;
    }

    static (int, string) Reply(string body, int status = StatusCode.StatusOK) => (200, System.Text.Json.JsonSerializer.Serialize(
        new ApiResponse { body = body, status_code = status }, MsgHelper.Json));

    [Fact]
    public void What_is_paid_for_goes_out_until_it_is_saved()
    {
        game.Connect();
        server.Answer = request => [RecordingServer.Raw(request.action, [], StatusCode.NotSaved, "progress_not_saved")];
        bool isPaid = false;
        ServerOrder.Instance.OrderBuy(1, 0, "number", "", "", ServerOrder.OrderPlatform.Android, _ => isPaid = true, null);
        game.Until(() => server.Requests.Count == 2);
        server.Answer = yes;
        game.Until(() => isPaid);
    }

    /// <summary>The server can't save the first payment at once, neither before the line breaks nor after it.</summary>
    [Fact]
    public void Of_two_payments_each_gets_its_own_answer()
    {
        game.Connect();
        List<string> taken = [];
        int troubles = 1;
        server.Answer = request => NumberOf(request) == "A" ? [Trouble(request)] : [];
        Pay("A");
        game.Until(() => game.Tips.Count > 0);
        Pay("B");
        game.Until(() => server.Requests.Exists(static request => NumberOf(request) == "B"));
        server.Answer = request => NumberOf(request) == "A" && troubles-- > 0 ? [Trouble(request)] : yes(request);
        server.Cut();
        game.Until(() => taken.Count == 2);
        Assert.Equal(["B", "A"], taken);

        void Pay(string number) =>
            ServerOrder.Instance.OrderBuy(1, 0, number, "", "", ServerOrder.OrderPlatform.Android, _ => taken.Add(number), null);
        static string NumberOf(WsRequest request) => MsgHelper.Deserialize<Request.OrderPurchase>(request.body)!.orderNumber;
        static byte[] Trouble(WsRequest request) => RecordingServer.Raw(request.action, [], StatusCode.NotSaved, "progress_not_saved");
    }

    [Fact]
    public void Who_is_torn_away_on_the_way_leaves_no_more_in_doubt_than_a_server_remembers()
    {
        Leave(450);
        int first = Heard.Length;
        Return();
        game.Until(() => Heard.Length - first >= 330);
        ZRWss.Instance.Close(); // as if killed: nobody notes what is left
        Return();
        game.Until(static () => ZRWss.Instance.IsIdle);
        Assert.Equal(Enumerable.Range(1, 450), Heard.Skip(first).Distinct());
        Assert.InRange(Heard.Length - first - 450, 1, 101);
    }

    [Fact]
    public void One_damaged_sign_costs_no_paid_order()
    {
        Leave(() => ServerOrder.Instance.OrderBuy(1, 0, "number", "", "", ServerOrder.OrderPlatform.Android, null, null));
        string kept = ZRPrefsX.GetString("left_behind");
        int lineBreak = kept.IndexOf('\n');
        ZRPrefsX.SetString("left_behind", kept[..lineBreak] + "x" + kept[(lineBreak + 1)..]);
        int before = server.Requests.Count;
        Return();
        game.Until(static () => ZRWss.Instance.IsIdle);
        Assert.Equal(before + 1, server.Requests.Count);
    }

    [Fact]
    public void What_cannot_be_read_keeps_nobody_out()
    {
        Leave(1);
        ZRPrefsX.SetString("left_behind", ZRPrefsX.GetString("left_behind")[..^3]);
        int before = Heard.Length;
        Return();
        game.Until(static () => ZRWss.Instance.IsIdle);
        Assert.Equal(before, Heard.Length);
    }
}
