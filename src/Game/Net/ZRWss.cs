using System.Net.WebSockets;
using MessagePack;
using Mosslight.Engine;

/// <summary>
/// The connection to the game server. When it is lost, it is opened again, and most unanswered requests are sent again: with the same
/// number, by which the server knows what it has booked already.
/// </summary>
/// <remarks>
/// What becomes of a request depends on how it was sent. Queued ones go out one at a time, in their order, and again until they are
/// answered. Lasting ones go out at once, and again with each new connection. Direct ones go out at once or fail. When the player
/// leaves, unanswered ones that are not direct are stored by <see cref="LeftBehind"/>, and go out first when he is back.
/// </remarks>
public class ZRWss : ZRSingletonMono<ZRWss>
{
    /// <summary>The error code of a request that can't reach the server.</summary>
    public const int NoConnection = 400;

    /// <summary>
    /// The number of answers after which the waiting requests are stored anew. After a crash, up to that many answered requests are sent again,
    /// so the server must remember more answers; the local one keeps 400 (GameService.KeptAnswers).
    /// </summary>
    const int Remembered = 100;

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
    bool isBesideQueue, isCatchingUp, isReopening;

    /// <summary>Whether unanswered requests are stored on the disk, and whether they are to be stored with the next frame.</summary>
    bool isKept, isKeepDue;

    /// <summary>How many times in a row the server could not save the first request in the queue.</summary>
    int notSaved;
    const int NotSavedPause = 15;

    /// <summary>How many times in a row the first request in the queue has stayed without an answer, and how many times a busy server may need.</summary>
    int unanswered;
    const int Patience = 5;

    /// <summary>The actions that the server could not carry out when it was asked last, and the moment of the failure in real seconds.</summary>
    readonly Dictionary<Action, double> failing = [];
    const double FailingTime = 60;

    public string WssAddress { get; set; } = "";

    /// <summary>How long the server may be out of reach before the connection counts as lost.</summary>
    public TimeSpan Silence { get; set; } = TimeSpan.FromSeconds(20);

    /// <summary>Whether all requests that outlive their connection have been answered.</summary>
    public bool IsIdle => queNet.Count == 0 && !IsFetching;

    public bool IsOpen => ws is { State: LinkState.Open };

    /// <summary>Whether the server can be reached, answers, and can save what it is told.</summary>
    public bool IsHeard => IsOpen && notSaved == 0 && unanswered < Patience;

    /// <summary>Whether the server has lately failed to do something that it was asked. What it could not book is then stored here.</summary>
    public bool IsFailing => failing.Count > 0 && failing.Values.Any(moment => Runtime.Clock.RealTime - moment < FailingTime);

    /// <summary>Raised when the server has sent a message that answers no request.</summary>
    public event EventHandler<PushArgs>? OnPush;

    /// <summary>Whether a lasting request, one that goes out without queueing, has not been answered yet.</summary>
    public bool IsFetching => dictNet.Lasting.Any();

    /// <summary>
    /// Raised when the connection was lost, is open again, and the server has said something on it. If it only takes connections and ends them, nothing
    /// is fetched that would be lost again.
    /// </summary>
    public event System.Action? Reopened;

    /// <summary>Raised when the program ends, as the last chance to send anything. No reply will come.</summary>
    public event System.Action? Leaving;

    /// <summary>How many queued requests have no answer.</summary>
    public int Queued => queNet.Count;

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
        if (isKeepDue) Keep();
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

    /// <summary>The unanswered requests that still matter once the player has left, the oldest first.</summary>
    IEnumerable<WssNet> Outliving => dictNet.Lasting.Concat(queNet.All)
        .Where(static net => !LeftBehind.IsInVain(net.Action)).OrderBy(static net => net.Number);

    /// <summary>
    /// Stores the requests of this frame until they are answered. They tell of one deed, such as a price and what it has bought, and if the program
    /// dies between two of them, the rest follows at the next log-in.
    /// </summary>
    public void KeepTogether() => isKeepDue = true;

    /// <summary>Stores the unanswered requests, so that they outlive the program however it ends.</summary>
    /// <param name="isAll">Whether all that the server has failed at was just reported again. Otherwise it stays stored as it was.</param>
    public void Keep(bool isAll = false)
    {
        isKeepDue = false;
        if (!reconnecting.IsRunning) return; // the player has left, and what was kept then counts
        WssNet[] waiting = [.. Outliving];
        isKept = waiting.Length > 0;
        bool isStored = LeftBehind.Keep(waiting, isAll ? [] : failing.Keys);
        if (!isStored && !IsHeard) ZRNet.Tip(ZRNet.Text("progress_not_saved")); // else the server saves them at once
    }

    /// <summary>Closes the connection because the player leaves. Requests that the server has not received are stored until he is back.</summary>
    public void Leave()
    {
        Keep(isAll: true);
        if (IsOpen && notSaved == 0 && queNet.Count <= Remembered)
        {
            foreach (var net in Outliving) ws!.Send(net.Body); // all at once, not one after the other
            // An ailing server may end the connection in good order, and yet have done nothing.
            bool isAiling = unanswered > 0 || dictNet.IsUnanswered || Outliving.Any(net => failing.ContainsKey(net.Action));
            if (!isAiling) ws!.ClosedCleanly = LeftBehind.Forgetting();
        }
        Close();
    }

    public void Close()
    {
        Log.Info("wss close----------------");
        ws?.Close();
        reconnecting.Stop();
        resending.Stop();
        queNet.Reset(Disconnected());
        notSaved = unanswered = 0;
        failing.Clear();
        if (ws is not { State: LinkState.Closing }) FailParked(isForGood: true); // nobody will tell of the connection's end
    }

    /// <summary>
    /// Runs an action whose requests go out at once instead of queueing: nothing depends on their order, and they must not hold up
    /// what the player does.
    /// </summary>
    public void BesideQueue(System.Action action)
    {
        bool before = isBesideQueue;
        isBesideQueue = true;
        try { action(); }
        finally { isBesideQueue = before; }
    }

    /// <summary>
    /// Runs an action that fetches what was missed while the line was lost. Its requests end with their connection, because the next one fetches all
    /// of it anew: a server that breaks off each connection would be asked for more with every one.
    /// </summary>
    public void CatchUp(System.Action action)
    {
        isCatchingUp = true;
        try { action(); }
        finally { isCatchingUp = false; }
    }

    /// <summary>Sends a request when its turn comes, and again until it is answered.</summary>
    /// <param name="stateOf">The ID of the task whose progress is reported. An older report that still waits is dropped, and never answered.</param>
    public void SendQ(Action action, object data, Action<byte[]>? success, Action<ResponseError>? error, int? stateOf = null)
    {
        if (isCatchingUp && !queNet.Has(action))
        {
            Send(action, data, success, error);
            return;
        }
        // One that catches up but has to wait behind its like in the queue takes the place of the last such one.
        var net = new WssNet(action, Frame(action, data), success, error) { StateOf = isCatchingUp ? 0 : stateOf };
        // Answers are told apart by their action alone, so one action never goes both ways at a time.
        if (isBesideQueue ? queNet.Has(action) : !dictNet.HasLasting(action)) SendQ(net);
        else SendLasting(net);
    }

    internal void SendQ(WssNet net)
    {
        queNet.Enqueue(net);
        TryProcessRequest();
    }

    /// <summary>Sends a request now, or as soon as there is a connection, and with each new one until it is answered.</summary>
    public void SendLasting(Action action, object data, Action<byte[]>? success, Action<ResponseError>? error) =>
        SendLasting(new WssNet(action, Frame(action, data), success, error));

    internal void SendLasting(WssNet net)
    {
        if (IsOpen) foreach (var older in dictNet.TakePostponed(net)) ws!.Send(older.Body);
        dictNet.SetNet(net);
        if (IsOpen) ws!.Send(net.Body);
    }

    /// <summary>Sends a request now. Without a connection it fails.</summary>
    public void Send(Action action, object data, Action<byte[]>? success, Action<ResponseError>? error)
    {
        if (IsOpen)
        {
            byte[] frame = Frame(action, data);
            dictNet.SetNet(new WssNet(action, [], success, error));
            ws!.Send(frame);
            return;
        }
        ZRNet.DoneError(Disconnected(), error);
        if (ZRNet.Player is not { IsLogin: false } player) return;
        player.BackLoginScene();
        Post(GEventKey.E_LOGIN_AGAIN_TIP, EarlyText.NoAnswer);
    }

    internal static byte[] Frame(Action action, object data) =>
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
        isReopening = _reconnect_number > 0;
        foreach (var net in dictNet.Lasting) ws!.Send(net.Body);
        if (isReopening)
        {
            ServerOrder.Instance.AskForGoods(); // before the queue goes on: the totals that answer a report hold them already
            ZRNet.Tip(ZRNet.Text("network_reconnection_success"));
            Post(GEventKey.E_NET_RECONNET, false);
            _reconnect_number = 0;
        }
        Heartbeat();
        heartbeat.Start(_heartbeat_send_time);
        ZRNet.Player?.TrackHello();
        TryProcessRequest();
    }

    void Heartbeat()
    {
        if (!IsOpen) return;
        ws!.Send(Frame(Action.Heartbeat, new Request.Heartbeat { result = true }));
        foreach (var net in dictNet.TakeOverdue()) ws.Send(net.Body);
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
        unanswered++;
        queNet.IsSend = false;
        TryProcessRequest();
    }

    void OnMessage(byte[] message)
    {
        if (isReopening)
        {
            isReopening = false;
            Reopened?.Invoke();
        }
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
        else if (dictNet.GetNet(action) is { } net)
        {
            NoteFailure(action, error);
            if (net.IsSettledBy(error)) net.Answer(body, error);
            else
            {
                dictNet.Postpone(net);
                if (!net.IsLeftBehind) ZRNet.Tip(ZRNet.Text(error!.errMsg ?? ""));
            }
        }
        if (isKept && queNet.Count % Remembered == 0) Keep(); // not after each answer: storing a long queue takes time
    }

    void NoteFailure(Action action, ResponseError? error)
    {
        if (error != null && StatusCode.IsServersFault(error.errCode)) failing[action] = Runtime.Clock.RealTime;
        else if (failing.Remove(action)) KeepTogether(); // what has failed before is booked with this request, and is stored no more
    }

    /// <summary>Tells the player now and then that the server can't save. The request stays first and is sent again until it can.</summary>
    void TellNotSaved(ResponseError error)
    {
        if (notSaved++ % NotSavedPause == 0) ZRNet.Tip(ZRNet.Text(error.errMsg ?? ""));
    }

    void AnswerHead(byte[]? body, ResponseError? error)
    {
        notSaved = unanswered = 0;
        resending.Stop();
        var net = queNet.Dequeue();
        dictNet.NoteAnswer(net);
        NoteFailure(net.Action, error);
        try
        {
            if (net.IsSettledBy(error)) net.Answer(body, error);
            else
            {
                // It dates from before the log-in and holds up nothing else. Later requests of its kind wait with it, so that they keep their order.
                dictNet.Postpone(net);
                queNet.TakeAll(net.Action).ForEach(dictNet.Postpone);
            }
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
        Log.Info($"wss OnClose: StatusCode: {status}, Reason: {reason}");
    }

    static void OnError(string message) => Log.Warning($"wss Error: {message}");

    void FailParked(bool isForGood)
    {
        Log.Info("wss do close---");
        dictNet.Reset(Disconnected(), isForGood);
    }

    void Quit()
    {
        Leaving?.Invoke();
        Leave();
        FailParked(isForGood: true);
        if (ws?.WaitForEnd(LeaveTime) == true) ws.ClosedCleanly?.Invoke();
    }

    protected override void Destroyed()
    {
        Runtime.Quitting -= Quit;
        ws?.Drop();
        base.Destroyed();
    }
}
