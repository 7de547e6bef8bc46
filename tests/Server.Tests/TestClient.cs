using System.Net.WebSockets;

namespace Server.Tests;

/// <summary>A client that speaks to a server as the game does, with nothing between test and socket.</summary>
public sealed class TestClient(TestServer server) : IDisposable
{
    readonly HttpClient http = new();
    readonly byte[] buffer = new byte[1 << 20];
    ClientWebSocket socket = new();

    public string? Token { get; set; }
    public long Timestamp { get; set; }
    public Response.ApiLogin Login { get; private set; } = null!;
    public Response.ApiServerLogin Player { get; private set; } = null!;

    /// <summary>Pushes that came in while a reply was awaited.</summary>
    public List<WsResponse> Pushes { get; } = [];

    public static async Task<TestClient> Connect(TestServer server, string device, int serverId = 1)
    {
        var client = new TestClient(server);
        await client.Enter(device, serverId);
        await client.Open();
        return client;
    }

    public async Task Enter(string device, int serverId = 1)
    {
        Login = await Ask<Response.ApiLogin>("/kvrt/api/guest/login", new Request.ApiGuestLogin { deviceid = device });
        Token = Login.token;
        Player = await Ask<Response.ApiServerLogin>("/kvrt/api/server/login", new Request.ApiServerLogin { serverId = serverId });
    }

    public async Task Open()
    {
        socket.Dispose();
        socket = new ClientWebSocket();
        await socket.ConnectAsync(
            new Uri($"{server.Running.SocketAddress}?token={Token}&serverId={Player.serverId}"),
                TestContext.Current.CancellationToken);
    }

    public async Task<T> Ask<T>(string path, object? request = null) where T : class
    {
        var reply = await Call(path, request);
        Assert.Equal(StatusCode.StatusOK, reply.status_code);
        return MsgHelper.Deserialize<T>(reply.body!)!;
    }

    public async Task<ApiResponse> Call(string path, object? request = null, string secret = TestServer.Secret)
    {
        string? value = request == null
            ? null
            : request as string ?? System.Text.Json.JsonSerializer.Serialize(request, MsgHelper.Json);
        string timestamp = (++Timestamp).ToString();
        using var message = new HttpRequestMessage(path.EndsWith("/list") ? HttpMethod.Get : HttpMethod.Post,
            new Uri(server.Running.Address, path));
        if (value != null) message.Content = new FormUrlEncodedContent([new("signValue", value)]);
        message.Headers.Add("client-tz", "8");
        message.Headers.Add("timestamp", timestamp);
        message.Headers.Add("sign", Signature.OfCall(path, "8", timestamp, secret, value));
        if (!string.IsNullOrEmpty(Token)) message.Headers.Add("access-token", Token);
        using var reply = await http.SendAsync(message, TestContext.Current.CancellationToken);
        return MsgHelper.Deserialize<ApiResponse>(await reply.Content.ReadAsStringAsync(TestContext.Current.CancellationToken))!;
    }

    public byte[] Frame(Action action, object? request = null) =>
        MsgHelper.Serialize(action, request ?? new RequestEmpty(), ++Timestamp, TestServer.Secret);

    public Task<T> Do<T>(Action action, object? request = null) where T : class => Decode<T>(Exchange(Frame(action, request)));

    /// <summary>Does a main task, one that asks for nothing but a level, and takes its reward.</summary>
    public async Task ClaimMainTask(int task)
    {
        await Do<Response.GameExpAdd>(Action.GameExpAdd, new Request.GameExpAdd { Exp = 100_000 });
        await Do<Response.TestTaskMainCheat>(Action.TestTaskMainCheat, new Request.TestTaskMainCheat { taskID = task });
        await Do<Response.TaskMainRewardGet>(Action.TaskMainRewardGet, new Request.TaskMainRewardGet { id = task });
    }

    /// <summary>Pays for an order with money.</summary>
    public async Task<Request.OrderPurchase> Buy(int order)
    {
        var number = await Do<Response.OrderNumberGet>(Action.OrderNumberGet, new Request.OrderNumberGet { orderId = order });
        var payment = new Request.OrderPurchase { orderNumber = number.orderNumber };
        Assert.True((await Do<Response.OrderPurchase>(Action.OrderPurchase, payment)).result);
        return payment;
    }

    public async Task<WsResponse> Exchange(byte[] frame)
    {
        await Send(frame);
        return await Receive();
    }

    public Task Send(byte[] frame) =>
        socket.SendAsync(frame, WebSocketMessageType.Binary, true, TestContext.Current.CancellationToken);

    /// <summary>The next reply; pushes on the way are put aside.</summary>
    public async Task<WsResponse> Receive()
    {
        while (true)
        {
            var frame = await ReceiveAny() ?? throw new InvalidOperationException("The server has closed the connection.");
            if (frame.action < Action.PushFlag) return frame;
            Pushes.Add(frame);
        }
    }

    /// <summary>The next frame, or null when the connection is closed.</summary>
    public async Task<WsResponse?> ReceiveAny()
    {
        using var timeout = CancellationTokenSource.CreateLinkedTokenSource(TestContext.Current.CancellationToken);
        timeout.CancelAfter(TimeSpan.FromMinutes(1));
        int length = 0;
        while (true)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), timeout.Token);
            if (part.MessageType == WebSocketMessageType.Close) return null;
            length += part.Count;
            if (part.EndOfMessage) return MsgHelper.Deserialize<WsResponse>(buffer.AsMemory(0, length));
        }
    }

    /// <summary>The next push of this kind; others on the way are put aside.</summary>
    public async Task<WsResponse> NextPush(Action action)
    {
        while (true)
        {
            if (Pushes.Find(push => push.action == action) is { } push)
            {
                Pushes.Remove(push);
                return push;
            }
            Pushes.Add((await ReceiveAny())!);
        }
    }

    public static async Task<T> Decode<T>(Task<WsResponse> exchange) where T : class
    {
        var reply = await exchange;
        Assert.True(reply.status_code == StatusCode.StatusOK, $"{reply.action}: {reply.status_code} {reply.status_message}");
        return MsgHelper.Deserialize<T>(reply.body)!;
    }

    public void Dispose()
    {
        socket.Dispose();
        http.Dispose();
    }
}
