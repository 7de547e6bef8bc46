using System.Net;
using System.Net.WebSockets;
using System.Text;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Extensions;

/// <summary>A server on loopback that writes down what it is sent and can be told to misbehave.</summary>
sealed class RecordingServer : IDisposable
{
    readonly List<(WsRequest Request, byte[] Bytes)> frames = [];
    readonly List<string> addresses = [];
    readonly List<string> calls = [];
    readonly List<(WebSocket Socket, HttpContext Line)> sockets = [];
    LoopbackServer web;

    public RecordingServer()
    {
        Answer = request => [Yes(request.action)];
        web = new(Serve);
    }

    public string Socket => $"ws://{web.Address.Authority}/game";
    public string Host => web.Address.GetLeftPart(UriPartial.Authority);

    /// <summary>Answers a request with frames. The default reports success for every request.</summary>
    public Func<WsRequest, byte[][]> Answer { get; set; }

    /// <summary>Answers a call of the account service with an HTTP status and a text.</summary>
    public Func<string, (int Status, string Text)> Reply { get; set; } = _ => (404, "");

    /// <summary>The content type of the account service's replies.</summary>
    public string ContentType { get; set; } = "application/json; charset=utf-8";

    /// <summary>Whether the account service sends half of its reply, then keeps the line open and says nothing more.</summary>
    public bool StopsHalfway { get; set; }

    /// <summary>Whether the server keeps the connection, but does nothing any more.</summary>
    public volatile bool IsStalled;

    /// <summary>All frames but heartbeats and hellos, in the order in which they came.</summary>
    public List<WsRequest> Requests => [.. Frames.Select(frame => frame.Request)];

    public List<(WsRequest Request, byte[] Bytes)> Frames
    {
        get { lock (frames) return [.. frames.Where(f => f.Request.action is not (Action.Heartbeat or Action.Hello))]; }
    }

    /// <summary>The path and query of each connection that the client has opened.</summary>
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
            while (sockets.Count == 0) Monitor.Wait(sockets); // the client may know of the connection first
            foreach (byte[] message in messages)
                sockets[^1].Socket.SendAsync(message, WebSocketMessageType.Binary, true, default).Wait();
        }
    }

    /// <summary>Breaks off every connection at once.</summary>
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
        web.Dispose();
        lock (sockets) sockets.Clear();
    }

    /// <summary>Starts the server again at its former address.</summary>
    public void Start() => web = new(Serve, web.Address.Port);

    public void Dispose() => Stop();

    Task Serve(HttpContext context) => context.WebSockets.IsWebSocketRequest ? Converse(context) : ServeCall(context);

    async Task ServeCall(HttpContext context)
    {
        string body = await new StreamReader(context.Request.Body).ReadToEndAsync();
        string headers = string.Join('\n', context.Request.Headers.Select(header => $"{header.Key}: {header.Value}"));
        lock (calls) calls.Add($"{context.Request.GetEncodedPathAndQuery()}\n{headers}\n\n{WebUtility.UrlDecode(body)}");
        while (IsStalled) await Task.Delay(10);
        var (status, text) = Reply(context.Request.Path);
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        context.Response.StatusCode = status;
        context.Response.ContentType = ContentType;
        context.Response.ContentLength = bytes.Length;
        if (status is >= 300 and < 400) context.Response.Headers.Location = Host + "/elsewhere";
        if (!StopsHalfway)
        {
            await context.Response.Body.WriteAsync(bytes);
            return;
        }
        await context.Response.Body.WriteAsync(bytes.AsMemory(0, bytes.Length / 2));
        await context.Response.Body.FlushAsync();
        await Task.Delay(Timeout.Infinite, context.RequestAborted);
    }

    async Task Converse(HttpContext context)
    {
        lock (addresses) addresses.Add(context.Request.GetEncodedPathAndQuery());
        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        lock (sockets)
        {
            sockets.Add((socket, context));
            Monitor.PulseAll(sockets);
        }
        byte[] buffer = new byte[1 << 16];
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
}
