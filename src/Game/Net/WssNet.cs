using Mosslight.Engine;

/// <summary>A request that waits for its reply.</summary>
/// <param name="body">The whole frame for a request that may have to go out again; empty for one that ends with its connection.</param>
sealed class WssNet(Action action, byte[] body, Action<byte[]>? success, Action<ResponseError>? error)
{
    public Action Action => action;
    public byte[] Body => body;
    public bool IsLasting => body.Length > 0;

    /// <summary>Tells which request was made first: the number in its frame, which is the latest unless another run has made it.</summary>
    public long Number { get; init; } = ZRNet.MaxTs;

    /// <summary>Whose state it tells, if that is all it does: a later request about the same makes it needless.</summary>
    public int? StateOf { get; init; }

    /// <summary>What the server still owes after its reply, if anything does follow it.</summary>
    public Func<bool>? IsOwed { get; init; }

    GameLink? link;
    long turn;

    /// <summary>Notes that the request goes out over a connection. Going out there again does not change its turn.</summary>
    public void SetOut(GameLink over, long next)
    {
        if (link != over) (link, turn) = (over, next);
    }

    /// <summary>The server has asked for the request once more: its answer comes after those to all that went out since.</summary>
    public void LoseTurn() => link = null;

    /// <summary>Whether the next answer that comes over a connection would sooner be this request's than the other's.</summary>
    public bool IsBefore(WssNet other, GameLink over) => link == over && (other.link != over || turn < other.turn);

    /// <summary>Hands over a reply. Whatever the caller makes of it, the connection goes on.</summary>
    public void Answer(byte[]? reply, ResponseError? failure)
    {
        try
        {
            if (failure != null) ZRNet.DoneError(failure, error);
            else success?.Invoke(reply ?? []);
        }
        catch (MessagePack.MessagePackSerializationException e)
        {
            Log.Error($"The reply to {action} cannot be read", e);
            ZRNet.Tip(ZRNet.Text("data_error"));
            if (error?.Target is IHearsEveryError) Fail(new ResponseError { errCode = StatusCode.NetError });
        }
        catch (Exception e)
        {
            Log.Error($"The reply to {action} could not be taken in", e);
        }
    }

    /// <summary>Tells the caller that no reply will come.</summary>
    public void Fail(ResponseError failure)
    {
        try { error?.Invoke(failure); }
        catch (Exception e) { Log.Error($"The end of {action} could not be taken in", e); }
    }
}

/// <summary>Requests that go out one at a time, each after the reply to the one before it.</summary>
sealed class QueueWssNet
{
    readonly List<WssNet> Q_Net = [];

    /// <summary>The head is on its way, and will be sent again if no reply comes.</summary>
    public bool IsSend;

    public int Count => Q_Net.Count;

    public IEnumerable<WssNet> All => Q_Net;

    public void Enqueue(WssNet net)
    {
        // The first one may be on its way.
        int older = Q_Net.FindLastIndex(other => other.Action == net.Action && other.StateOf == net.StateOf);
        if (net.StateOf != null && older > 0) Q_Net.RemoveAt(older);
        Q_Net.Add(net);
    }

    public WssNet Dequeue()
    {
        var head = Q_Net[0];
        Q_Net.RemoveAt(0);
        return head;
    }

    public WssNet Peek() => Q_Net[0];
    public bool IsCurrent(Action action) => Q_Net is [var head, ..] && head.Action == action;

    /// <summary>Fails every request. What callers queue in answer belongs to the ended session too and is dropped.</summary>
    public void Reset(ResponseError failure)
    {
        foreach (var net in Q_Net.ToArray()) net.Fail(failure);
        Q_Net.Clear();
        IsSend = false;
    }
}

/// <summary>Requests that were sent at once. A reply belongs to the oldest one of its action.</summary>
sealed class DictionaryWssNet
{
    readonly Dictionary<Action, Queue<WssNet>> D_Net = [];

    /// <summary>Those that go out again with the next connection, in their order.</summary>
    public IEnumerable<WssNet> Lasting =>
        D_Net.Values.SelectMany(static waiting => waiting).Where(static net => net.IsLasting).OrderBy(static net => net.Number);

    public void SetNet(Action action, WssNet net)
    {
        if (!D_Net.TryGetValue(action, out var waiting)) D_Net[action] = waiting = [];
        waiting.Enqueue(net);
    }

    public WssNet? Oldest(Action action) => D_Net.TryGetValue(action, out var waiting) && waiting.TryPeek(out var net) ? net : null;

    public WssNet? GetNet(Action action) =>
        D_Net.TryGetValue(action, out var waiting) && waiting.TryDequeue(out var net) ? net : null;

    /// <summary>The connection is gone, and with it the replies that were on their way.</summary>
    /// <param name="isForGood">No other connection will follow for this player.</param>
    public void Reset(ResponseError failure, bool isForGood)
    {
        var all = D_Net.Values.SelectMany(static waiting => waiting).ToArray();
        D_Net.Clear();
        foreach (var net in all)
            if (!isForGood && net.IsLasting) SetNet(net.Action, net);
        foreach (var net in all)
            if (isForGood || !net.IsLasting) net.Fail(failure);
    }
}

/// <summary>
/// Counts the answers to what another run has left behind. What the server refuses now it will always refuse, unless it only had no
/// room or was not reached.
/// </summary>
sealed class LateDelivery(int open, Action<ResponseError?> answered) : IHearsEveryError
{
    ResponseError? trouble;

    public void Taken(byte[] reply) => Count();

    public void Refused(ResponseError error)
    {
        bool isUnheard = error is { errCode: ZRWss.NoConnection, errMsg: "" }; // the server uses the number, too, and gives a reason
        if (isUnheard || error.errCode == StatusCode.NotSaved) trouble = error;
        Count();
    }

    void Count()
    {
        if (--open == 0) answered(trouble);
    }
}
