using System.Net.WebSockets;
using MessagePack;
using Mosslight.Engine;

/// <summary>
/// The connection to the game server. It comes back by itself when it is lost. Queued requests survive that: they go out one at
/// a time and again until they are answered. Direct requests go out at once or fail.
/// </summary>
public class ZRWss : ZRSingletonMono<ZRWss>
{
    const float ResendTime = 2;
    static readonly TimeSpan LeaveTime = TimeSpan.FromSeconds(1);

    readonly DictionaryWssNet dictNet = new();
    readonly QueueWssNet queNet = new();
    readonly float checkReConnetTime = 3;
    readonly float _heartbeat_send_time = 25;
    RealTimer reconnecting = null!, heartbeat = null!, resending = null!;
    GameLink? ws;
    string address = "";
    int _reconnect_number;

    /// <summary>How often the server had no room for the request that waits, and how many times pass between two words about it.</summary>
    int notSaved;
    const int NotSavedPause = 15;

    public string WssAddress { get; set; } = "";

    /// <summary>How long the server may be out of reach before the connection counts as lost.</summary>
    public TimeSpan Silence { get; set; } = TimeSpan.FromSeconds(20);

    /// <summary>No queued request is waiting for its reply.</summary>
    public bool IsIdle => queNet.Count == 0;

    public bool IsOpen => ws is { State: LinkState.Open };

    /// <summary>What the server sends unasked.</summary>
    public event EventHandler<PushArgs>? OnPush;

    /// <summary>The program ends: the last moment to send anything. No reply will come.</summary>
    public event System.Action? Leaving;

    protected override void Created()
    {
        WssAddress = GNetConfig.Instance.GetWssAddress();
        reconnecting = new(Runtime.Clock, CheckWssReConnet);
        heartbeat = new(Runtime.Clock, Heartbeat);
        resending = new(Runtime.Clock, SendQTime);
        Runtime.Quitting += Quit;
    }

    protected override void Step()
    {
        reconnecting.Step();
        heartbeat.Step();
        resending.Step();
    }

    public void Connect(string token, string serverId)
    {
        if (ws is { State: LinkState.Open or LinkState.Connecting }) return;
        if (ws != null)
        {
            Log.Info("wss connect: clear event");
            ws.Drop();
            FailParked(); // nobody will tell of the old connection's end
        }
        address = $"{WssAddress}?token={Uri.EscapeDataString(token)}&serverId={Uri.EscapeDataString(serverId)}";
        Log.Info($"wss connect:{WssAddress} {serverId}");
        Open();
        if (!reconnecting.IsRunning) reconnecting.Start(checkReConnetTime);
        Log.Info("开始连接socket~~~");
    }

    public void Close()
    {
        Log.Info("wss close----------------");
        ws?.Close();
        reconnecting.Stop();
        resending.Stop();
        queNet.Reset(Disconnected());
    }

    /// <summary>Sends a request when it is its turn, and until it is answered.</summary>
    public void SendQ(Action action, object data, Action<byte[]>? success, Action<ResponseError>? error)
    {
        queNet.Enqueue(new WssNet(action, Frame(action, data), success, error));
        TryProcessRequest();
    }

    /// <summary>Sends a request now. Without a connection it fails.</summary>
    public void Send(Action action, object data, Action<byte[]>? success, Action<ResponseError>? error)
    {
        if (IsOpen)
        {
            var frame = Frame(action, data);
            dictNet.SetNet(action, new WssNet(action, [], success, error));
            ws!.Send(frame);
            return;
        }
        ZRNet.DoneError(Disconnected(), error);
        if (ZRNet.Player is not { IsLogin: false } player) return;
        player.BackLoginScene();
        Post(GEventKey.E_LOGIN_AGAIN_TIP, EarlyText.NoAnswer);
    }

    static byte[] Frame(Action action, object data) =>
        MsgHelper.Serialize(action, data, ZRNet.NextTimestamp(), GNetConfig.Instance.ClinetSecret);

    static ResponseError Disconnected() => new() { errCode = 400, errMsg = "" };

    void Open()
    {
        ws = new GameLink(Runtime.MainQueue) { Opened = OnOpen, Received = OnMessage, Failed = OnError, Closed = OnClose };
        ws.Open(address, Silence);
    }

    void CheckWssReConnet()
    {
        if (ws is not { State: LinkState.Closed }) return;
        Log.Info("wss CheckWssReConnet");
        _reconnect_number++;
        ZRNet.Tip(ZRNet.Text("network_reconnection") + _reconnect_number);
        Post(GEventKey.E_NET_RECONNET, true);
        Open();
    }

    void OnOpen()
    {
        Log.Info("ZRWSS Connected: start heart beat");
        if (_reconnect_number > 0)
        {
            ZRNet.Tip(ZRNet.Text("network_reconnection_success"));
            Post(GEventKey.E_NET_RECONNET, false);
            _reconnect_number = 0;
            TryProcessRequest();
        }
        Heartbeat();
        heartbeat.Start(_heartbeat_send_time);
        ZRNet.Player?.TrackHello();
    }

    void Heartbeat()
    {
        if (IsOpen) ws!.Send(Frame(Action.Heartbeat, new Request.Heartbeat { result = true }));
    }

    void TryProcessRequest()
    {
        if (!IsOpen || queNet.IsSend || queNet.Count == 0) return;
        queNet.IsSend = true;
        ws!.Send(queNet.Peek().Body);
        resending.Start(ResendTime);
    }

    void SendQTime()
    {
        Log.Info("vdk:resend quene message");
        resending.Stop();
        queNet.IsSend = false;
        TryProcessRequest();
    }

    void OnMessage(byte[] message)
    {
        byte[]? body;
        ResponseError? error;
        Action action;
        try
        {
            body = MsgHelper.Parse(message, out error, out action);
        }
        catch (MessagePackSerializationException e)
        {
            Log.Error($"wss: a message of {message.Length} bytes is no frame", e);
            return;
        }

        if (action == Action.Heartbeat) return;
        if (action > Action.PushFlag) Push(action, body, error);
        else if (queNet.IsCurrent(action))
        {
            if (error is { errCode: StatusCode.NotSaved }) TellNotSaved(error);
            else AnswerHead(body, error);
        }
        else dictNet.GetNet(action)?.Answer(body, error);
    }

    /// <summary>The request keeps its turn and is sent again, so that nothing is lost once the server can save.</summary>
    void TellNotSaved(ResponseError error)
    {
        if (notSaved++ % NotSavedPause == 0) ZRNet.Tip(ZRNet.Text(error.errMsg ?? ""));
    }

    void AnswerHead(byte[]? body, ResponseError? error)
    {
        notSaved = 0;
        resending.Stop();
        try
        {
            queNet.Dequeue().Answer(body, error);
        }
        finally
        {
            queNet.IsSend = false;
            TryProcessRequest();
        }
    }

    void Push(Action action, byte[]? body, ResponseError? error)
    {
        if (error != null) ZRNet.DoneError(error, null);
        else OnPush.Raise(this, new PushArgs { action = action, body = body });
    }

    void OnClose(WebSocketCloseStatus? status, string? reason)
    {
        FailParked();
        Log.Info($"wss OnClose: StatusCode: {status}, Reason: {reason}");
    }

    static void OnError(string message) => Log.Warning($"wss Error: {message}");

    void FailParked()
    {
        Log.Info("wss do close---");
        dictNet.Reset(Disconnected());
    }

    void Quit()
    {
        if (IsOpen)
        {
            Leaving?.Invoke();
            foreach (byte[] waiting in queNet.Unsent) ws!.Send(waiting);
        }
        Close();
        FailParked();
        ws?.WaitForEnd(LeaveTime);
    }

    protected override void Destroyed()
    {
        Runtime.Quitting -= Quit;
        ws?.Drop();
        base.Destroyed();
    }
}
