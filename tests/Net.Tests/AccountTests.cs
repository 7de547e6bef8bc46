/// <summary>The account service's client against replies that are wrong, hostile or missing.</summary>
public sealed class AccountTests : IDisposable
{
    readonly RecordingServer server = new();
    readonly GameClient game;
    readonly List<string> told = [];

    public AccountTests() => game = new GameClient(server.Host, server.Socket);

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    void Replies(string body, int status = StatusCode.StatusOK, string message = "") =>
        server.Reply = _ => (200, System.Text.Json.JsonSerializer.Serialize(
            new ApiResponse { body = body, status_code = status, status_message = message }, MsgHelper.Json));

    void GetTime() =>
        ServerConfig.Instance.GetServerTimestamp(r => told.Add($"time {r.ts}"), e => told.Add($"{e.errCode} {e.errMsg}"));

    [Fact]
    public void Calls_are_signed_and_carry_the_token_of_the_log_in()
    {
        Replies("""{"token":"t0ken","lastServer":{"id":4}}""");
        game.Ask<Response.ApiLogin>((ok, bad) => ServerLogin.Instance.LoginByAccount("moss", "pa&ss", ok, bad));
        Assert.True(game.IsLogin);
        Assert.Equal(4, game.LastServer!.id);
        Replies("""{"ts":7}""");
        game.Ask<Response.ApiServerTimestamp>(ServerConfig.Instance.GetServerTimestamp);

        string login = server.Calls[0], time = server.Calls[1];
        const string record = """{"account":"moss","password":"pa&ss"}""";
        Assert.EndsWith("\nsignValue=" + record, login);
        Assert.Contains("sign: " + Signature.OfCall("/kvrt/api/account/login", "8", "1", GameClient.Secret, record), login);
        Assert.Contains("client-version: 1.2-3", login);
        Assert.DoesNotContain("access-token", login);
        Assert.Contains("sign: " + Signature.OfCall("/kvrt/api/server_timestamp", "8", "2", GameClient.Secret, null), time);
        Assert.Contains("access-token: t0ken", time);
        Assert.DoesNotContain("signValue", time);
    }

    [Fact]
    public void Log_in_without_a_token_logs_nobody_in()
    {
        ZRNet.AccessToken = "of another account";
        Replies("""{"isPlayTime":true}""");
        game.Ask<Response.ApiLogin>((ok, bad) => ServerLogin.Instance.LoginByDeviceId("device", ok, bad));
        Assert.False(game.IsLogin);
        Assert.Equal("", ZRNet.AccessToken);
    }

    [Theory]
    [InlineData(500, "", "404 ", null)]
    [InlineData(500, "down", "500 ", null)]
    [InlineData(502, "down", "404 ", null)]
    [InlineData(307, "moved", "307 ", null)]
    [InlineData(200, "", "502 ", "村庄没有回应，请再试一次。")]
    [InlineData(200, "{", "502 ", "村庄没有回应，请再试一次。")]
    [InlineData(200, """{"status_code":1,"body":"["}""", "502 ", "村庄没有回应，请再试一次。")]
    [InlineData(200, """{"status_code":502,"status_message":"a_key"}""", "502 ", "a_key")]
    [InlineData(200, """{"status_code":-100000,"status_message":"a_key"}""", "-100000 a_key", null)]
    public void Failed_calls_reach_the_caller_and_those_of_the_line_the_player_too(int status, string text, string caller, string? player)
    {
        server.Reply = _ => (status, text);
        GetTime();
        game.Until(() => told.Count > 0);
        Assert.Equal([caller], told);
        Assert.Equal(player, game.Tips.SingleOrDefault());
        Assert.Single(server.Calls);
    }

    [Theory]
    [InlineData(true, false, "404 ")]
    [InlineData(false, true, "404 ")]
    [InlineData(false, false, "time 7")]
    public void Every_call_ends_whatever_the_service_does(bool isStalled, bool stopsHalfway, string end)
    {
        if (isStalled || stopsHalfway) ZRHttp.Instance.Silence = TimeSpan.FromSeconds(0.5);
        Replies("""{"ts":7}""");
        server.ContentType = "text/plain; charset=nonsense";
        (server.IsStalled, server.StopsHalfway) = (isStalled, stopsHalfway);
        GetTime();
        game.Until(() => told.Count > 0);
        server.IsStalled = false;
        Assert.Equal([end], told);
    }

    [Fact]
    public void What_would_fill_the_memory_is_broken_off()
    {
        server.Reply = _ => (200, new string(' ', ZRNet.LongestReply) + """{"status_code":1,"body":"{}"}""");
        GetTime();
        game.Until(() => told.Count > 0);
        Assert.Equal(["404 "], told);

        game.Connect();
        server.Push(new byte[ZRNet.LongestReply + 1]);
        game.Until(() => !ZRWss.Instance.IsOpen);
    }

    [Fact]
    public void Download_tells_its_progress_and_every_end()
    {
        var progress = new List<float>();
        void Fetch() => ServerConfig.Instance.GetTables(["Item", "Hero"], progress.Add,
            reply => told.Add($"{reply.list.Count}"), error => told.Add($"{error.errCode}"));

        Replies("""{"list":[{"name":"Item"}]}""");
        Fetch();
        game.Until(() => told.Count == 1);
        Assert.Equal(1, progress[^1]);
        Assert.Contains("""signValue={"names":"Item,Hero"}""", server.Calls[0]);

        progress.Clear();
        Replies("", StatusCode.SignError);
        Fetch();
        game.Until(() => told.Count == 2);
        Replies("no record");
        Fetch();
        game.Until(() => told.Count == 3);
        server.Stop();
        progress.Clear();
        Fetch();
        game.Until(() => told.Count == 4);
        Assert.Equal(["1", "10003", "502", "404"], told);
        Assert.Empty(progress);
        Assert.Equal(["", "村庄没有回应，请再试一次。"], game.Tips);
    }

    [Theory]
    [InlineData(NetEnv.Prod, "https://api.example", "wss://game.example/x", true)]
    [InlineData(NetEnv.Prod, "http://api.example", "ws://game.example/x", false)]
    [InlineData(NetEnv.Dev, "http://api.example", "ws://game.example/x", true)]
    [InlineData(NetEnv.Dev, "file:///etc/passwd", "game.example", false)]
    [InlineData(NetEnv.Prod, null, "", false)]
    public void Service_may_name_other_hosts_only_if_they_are_safe(NetEnv environment, string? api, string? ws, bool isTaken)
    {
        GNetConfig.Instance.Net.Env = environment;
        ZRHttp.Instance.Hostname = ZRWss.Instance.WssAddress = "";
        ServerConfig.Instance.UseHosts(new Response.ApiAppCheck { checking = true, apiHost = api, wsHost = ws });
        Assert.Equal(isTaken ? api : "", ZRHttp.Instance.Hostname);
        Assert.Equal(isTaken ? ws : "", ZRWss.Instance.WssAddress);
    }

    [Fact]
    public void Secrets_stay_out_of_the_log()
    {
        server.Reply = _ => (500, """{"token":"t0ken""");
        ServerLogin.Instance.LoginByAccount("moss", "passw0rd", null, _ => told.Add("failed"));
        game.Until(() => told.Count == 1);
        Replies("""{"token":"t0ken","isNew":5}""");
        ServerLogin.Instance.LoginBySdk("sdk-d4ta", null, null);
        game.Until(() => game.Tips.Count == 1);
        Replies("""{"token":"t0ken"}""");
        game.Ask<Response.ApiLogin>((ok, bad) => ServerLogin.Instance.LoginByDeviceId("d3vice", ok, bad));
        ServerLogin.Instance.WssConnect(1, 5);
        game.Until(() => ZRWss.Instance.IsOpen);
        server.Stop();
        game.Until(() => game.Tips.Count > 3);

        Assert.NotEmpty(game.Logged);
        foreach (string secret in new[] { "t0ken", "passw0rd", "sdk-d4ta", "d3vice", GameClient.Secret })
            Assert.DoesNotContain(game.Logged, line => line.Contains(secret));
    }
}
