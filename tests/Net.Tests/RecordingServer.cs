using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;

/// <summary>A server on loopback that writes down what it is sent and can be told to misbehave.</summary>
sealed class RecordingServer : IDisposable
{
    readonly int port = FreePort();
    readonly List<(WsRequest Request, byte[] Bytes)> frames = [];
    readonly List<string> addresses = [];
    readonly List<string> calls = [];
    readonly List<(WebSocket Socket, HttpListenerResponse Line)> sockets = [];
    HttpListener listener;

    public RecordingServer()
    {
        Answer = request => [Yes(request.action)];
        listener = Listen();
    }

    public string Socket => $"ws://127.0.0.1:{port}/game";
    public string Host => $"http://127.0.0.1:{port}";

    /// <summary>The frames with which a request is answered; the default says yes to everything.</summary>
    public Func<WsRequest, byte[][]> Answer { get; set; }

    /// <summary>Status and text for a call of the account service.</summary>
    public Func<string, (int Status, string Text)> Reply { get; set; } = _ => (404, "");

    /// <summary>What the account service calls its texts.</summary>
    public string ContentType { get; set; } = "application/json; charset=utf-8";

    /// <summary>The account service sends half of its reply, then keeps the line open and says nothing more.</summary>
    public bool StopsHalfway { get; set; }

    /// <summary>The server keeps the connection and does nothing any more.</summary>
    public volatile bool IsStalled;

    /// <summary>All frames but heartbeats and hellos, in the order in which they came.</summary>
    public List<WsRequest> Requests => [.. Frames.Select(frame => frame.Request)];

    public List<(WsRequest Request, byte[] Bytes)> Frames
    {
        get { lock (frames) return [.. frames.Where(f => f.Request.action is not (Action.Heartbeat or Action.Hello))]; }
    }

    /// <summary>Where the client has connected.</summary>
    public List<string> Addresses { get { lock (addresses) return [.. addresses]; } }

    /// <summary>The calls of the account service: headers, then the body.</summary>
    public List<string> Calls { get { lock (calls) return [.. calls]; } }

    public static byte[] Yes(Action action) => Frame(action, Activator.CreateInstance(MessageTypes.ReplyOf(action)!)!);

    public static byte[] Frame(Action action, object body) => Raw(action, MsgHelper.SerializeData(body));

    public static byte[] Raw(Action action, byte[] body, int status = StatusCode.StatusOK, string message = "") =>
        MsgHelper.SerializeData(new WsResponse { action = action, body = body, status_code = status, status_message = message });

    public void Push(params byte[][] messages)
    {
        lock (sockets)
        {
            while (sockets.Count == 0) Monitor.Wait(sockets);       // the client may know of the connection first
            foreach (byte[] message in messages)
                sockets[^1].Socket.SendAsync(message, WebSocketMessageType.Binary, true, default).Wait();
        }
    }

    /// <summary>Tears every connection.</summary>
    public void Cut()
    {
        lock (sockets)
        {
            foreach (var (_, line) in sockets) line.Abort();
            sockets.Clear();
        }
    }

    public void Stop()
    {
        listener.Abort();
        Cut();
    }

    public void Start() => listener = Listen();

    public void Dispose() => Stop();

    HttpListener Listen()
    {
        var started = new HttpListener { Prefixes = { Host + "/" } };
        started.Start();
        Task.Run(async () =>
        {
            while (started.IsListening) _ = Serve(await started.GetContextAsync());
        });
        return started;
    }

    async Task Serve(HttpListenerContext context)
    {
        if (context.Request.IsWebSocketRequest) await Converse(context);
        else await ServeCall(context);
    }

    async Task ServeCall(HttpListenerContext context)
    {
        string body = await new StreamReader(context.Request.InputStream).ReadToEndAsync();
        lock (calls) calls.Add($"{context.Request.Url!.PathAndQuery}\n{context.Request.Headers}\n{WebUtility.UrlDecode(body)}");
        while (IsStalled) await Task.Delay(10);
        var (status, text) = Reply(context.Request.Url.AbsolutePath);
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        context.Response.StatusCode = status;
        context.Response.ContentType = ContentType;
        context.Response.ContentLength64 = bytes.Length;
        if (status is >= 300 and < 400) context.Response.RedirectLocation = Host + "/elsewhere";
        await context.Response.OutputStream.WriteAsync(StopsHalfway ? bytes.AsMemory(0, bytes.Length / 2) : bytes);
        if (StopsHalfway) return;
        context.Response.Close();
    }

    async Task Converse(HttpListenerContext context)
    {
        lock (addresses) addresses.Add(context.Request.RawUrl!);
        var socket = (await context.AcceptWebSocketAsync(null)).WebSocket;
        lock (sockets)
        {
            sockets.Add((socket, context.Response));
            Monitor.PulseAll(sockets);
        }
        var buffer = new byte[1 << 16];
        while (true)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(), default);
            if (part.MessageType == WebSocketMessageType.Close)
            {
                await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, default);
                return;
            }
            byte[] bytes = buffer[..part.Count];
            var request = MsgHelper.Deserialize<WsRequest>(bytes)!;
            lock (frames) frames.Add((request, bytes));
            while (IsStalled) await Task.Delay(10);
            if (request.action == Action.Heartbeat) continue;
            foreach (byte[] answer in request.action == Action.Hello ? [Yes(Action.Hello)] : Answer(request))
                await socket.SendAsync(answer, WebSocketMessageType.Binary, true, default);
        }
    }

    static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
