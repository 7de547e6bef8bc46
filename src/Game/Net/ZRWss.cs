using System.Net.WebSockets;
using MessagePack;
using Mosslight.Engine;

/// <summary>
/// The connection to the game server. It comes back by itself when it is lost. Queued requests survive that: they go out one at
/// a time and again until they are answered. Lasting ones survive it too, but go out at once. Direct requests go out at once or
/// fail.
/// </summary>
/// <remarks>
/// A request that goes out again is the same frame with the same number, by which the server knows what it has booked already.
/// </remarks>
public class ZRWss : ZRSingletonMono<ZRWss>
{
    /// <summary>What a request fails with when it can't reach the server.</summary>
    public const int NoConnection = 400;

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
    bool isBesideQueue;
    long turns;

    /// <summary>Answered, but what should follow the answer has not come.</summary>
    readonly List<WssNet> owed = [];

    /// <summary>How often the server had no room for the request that waits, and how many times pass between two words about it.</summary>
    int notSaved;
    const int NotSavedPause = 15;

    public string WssAddress { get; set; } = "";

    /// <summary>How long the server may be out of reach before the connection counts as lost.</summary>
    public TimeSpan Silence { get; set; } = TimeSpan.FromSeconds(20);

    /// <summary>No request that outlives its connection is waiting for its reply.</summary>
    public bool IsIdle => queNet.Count == 0 && !IsFetching;

    public bool IsOpen => ws is { State: LinkState.Open };

    /// <summary>What the server sends unasked.</summary>
    public event EventHandler<PushArgs>? OnPush;

    /// <summary>Something that went beside the queue has not been answered yet.</summary>
    public bool IsFetching => dictNet.Lasting.Any();

    /// <summary>The connection was lost and is back.</summary>
    public event System.Action? Reopened;

    /// <summary>The program ends: the last moment to send anything. No reply will come.</summary>
    public event System.Action? Leaving;

    /// <summary>The program has ended before the server had confirmed these frames.</summary>
    public event Action<IReadOnlyList<byte[]>>? LeftBehind;

    /// <summary>No request with a higher number can have reached the server.</summary>
    public long Reach => IsOpen ? ZRNet.MaxTs : reach;
    long reach;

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
            FailParked(isForGood: true); // nobody will tell of the old connection's end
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
        owed.Clear();
    }

    /// <summary>
    /// What the action fetches goes out at once instead of queueing: nothing depends on its order, and it must not stand before
    /// what the player presses.
    /// </summary>
    public void BesideQueue(System.Action action)
    {
        bool before = isBesideQueue;
        isBesideQueue = true;
        try { action(); }
        finally { isBesideQueue = before; }
    }

    /// <summary>Sends a request when it is its turn, and until it is answered.</summary>
    /// <param name="stateOf">Whose state the request tells. One that still waits is dropped for a newer one, and never answered.</param>
    public void SendQ(Action action, object data, Action<byte[]>? success, Action<ResponseError>? error, int? stateOf = null)
    {
        if (isBesideQueue)
        {
            SendLasting(action, data, success, error);
            return;
        }
        queNet.Enqueue(new WssNet(action, Frame(action, data), success, error) { StateOf = stateOf });
        TryProcessRequest();
    }

    /// <summary>Sends a request now, or as soon as there is a connection, and with each new one until it is answered.</summary>
    /// <param name="isOwed">Whether something is to follow the answer and has not come; it is asked for with each new connection.</param>
    public void SendLasting(
        Action action, object data, Action<byte[]>? success, Action<ResponseError>? error, Func<bool>? isOwed = null) =>
        SendLasting(new WssNet(action, Frame(action, data), success, error) { IsOwed = isOwed });

    void SendLasting(WssNet net)
    {
        dictNet.SetNet(net.Action, net);
        if (IsOpen) SetOut(net);
    }

    void SetOut(WssNet net)
    {
        net.SetOut(ws!, ++turns);
        ws!.Send(net.Body);
    }

    /// <summary>Sends what another run has left behind. The server takes it for that run's own requests.</summary>
    /// <param name="answered">Called when all are answered, with the reason if something may not be forgotten yet.</param>
    public void SendLeftBehind(IReadOnlyList<byte[]> frames, Action<ResponseError?> answered)
    {
        var delivery = new LateDelivery(frames.Count, answered);
        foreach (byte[] frame in frames)
        {
            var request = MsgHelper.Deserialize<WsRequest>(frame)!;
            SendLasting(new WssNet(request.action, frame, delivery.Taken, delivery.Refused) { Number = request.timestamp });
        }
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

    static ResponseError Disconnected() => new() { errCode = NoConnection, errMsg = "" };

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
        reach = long.MaxValue;
        bool isBack = false;
        foreach (var net in dictNet.Lasting) SetOut(net);
        AskForOwed();
        if (_reconnect_number > 0)
        {
            ZRNet.Tip(ZRNet.Text("network_reconnection_success"));
            Post(GEventKey.E_NET_RECONNET, false);
            _reconnect_number = 0;
            TryProcessRequest();
            isBack = true;
        }
        Heartbeat();
        heartbeat.Start(_heartbeat_send_time);
        ZRNet.Player?.TrackHello();
        if (isBack) Reopened?.Invoke();
    }

    void AskForOwed()
    {
        var missing = owed.FindAll(static net => net.IsOwed!());
        owed.Clear();
        foreach (var net in missing) SendLasting(new WssNet(net.Action, net.Body, null, null) { IsOwed = net.IsOwed, Number = net.Number });
    }

    void Heartbeat()
    {
        if (IsOpen) ws!.Send(Frame(Action.Heartbeat, new Request.Heartbeat { result = true }));
    }

    void TryProcessRequest()
    {
        if (!IsOpen || queNet.IsSend || queNet.Count == 0) return;
        queNet.IsSend = true;
        SetOut(queNet.Peek());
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
        else if (queNet.IsCurrent(action) && !IsOvertaken(action))
        {
            if (error is { errCode: StatusCode.NotSaved }) TellNotSaved(error);
            else AnswerHead(body, error);
        }
        else if (dictNet.GetNet(action) is { } net)
        {
            net.Answer(body, error);
            if (error == null && net.IsOwed?.Invoke() == true) owed.Add(net);
        }
    }

    /// <summary>The same may have been asked beside the queue before the queue's head. Answers come in the order of the questions.</summary>
    bool IsOvertaken(Action action) =>
        dictNet.Oldest(action) is { IsLasting: true } other && other.IsBefore(queNet.Peek(), ws!);

    /// <summary>The request stays first and is sent again, so that nothing is lost once the server can save.</summary>
    void TellNotSaved(ResponseError error)
    {
        queNet.Peek().LoseTurn();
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
        FailParked(isForGood: !reconnecting.IsRunning);
        reach = Math.Min(reach, ZRNet.MaxTs);
        Log.Info($"wss OnClose: StatusCode: {status}, Reason: {reason}");
    }

    static void OnError(string message) => Log.Warning($"wss Error: {message}");

    void FailParked(bool isForGood)
    {
        Log.Info("wss do close---");
        dictNet.Reset(Disconnected(), isForGood);
    }

    /// <summary>What the server has not confirmed by the end is handed over, to be sent in another run.</summary>
    void Quit()
    {
        Leaving?.Invoke();
        reach = Reach;
        byte[][] frames = [.. dictNet.Lasting.Concat(queNet.All).OrderBy(static net => net.Number).Select(static net => net.Body)];
        if (IsOpen)
            foreach (var net in queNet.All.Skip(queNet.IsSend ? 1 : 0)) ws!.Send(net.Body);
        Close();
        FailParked(isForGood: true);
        bool isConfirmed = ws != null && ws.WaitForEnd(LeaveTime);
        if (frames.Length > 0 && !isConfirmed) LeftBehind?.Invoke(frames);
    }

    protected override void Destroyed()
    {
        Runtime.Quitting -= Quit;
        ws?.Drop();
        base.Destroyed();
    }
}
