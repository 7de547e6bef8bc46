using Mosslight.Engine;

/// <summary>A request that waits for its reply.</summary>
/// <param name="body">The whole frame for a request that may have to go out again; empty for one that ends with its connection.</param>
sealed class WssNet(Action action, byte[] body, Action<byte[]>? success, Action<ResponseError>? error)
{
    public Action Action => action;
    public byte[] Body => body;
    public bool IsLasting => body.Length > 0;

    /// <summary>The number of the newest request.</summary>
    public static long Newest { get; private set; }

    /// <summary>A number by which requests are put in the order in which they were made. Their timestamps may go back with each log-in.</summary>
    public long Number { get; } = ++Newest;

    /// <summary>
    /// The ID of the task whose progress this request reports, or 0 if it catches up (<see cref="ZRWss.CatchUp"/>); null for any other request. A
    /// later one can replace it.
    /// </summary>
    public int? StateOf { get; init; }

    /// <summary>Whether the request was made before the current log-in, so that no caller is left who could repeat it.</summary>
    public bool IsLeftBehind { get; init; }

    /// <summary>Whether this reply ends the request. After a server fault, paid orders and requests from before the log-in are sent again.</summary>
    public bool IsSettledBy(ResponseError? failure) =>
        action != Action.OrderPurchase && !IsLeftBehind || failure == null || !StatusCode.IsServersFault(failure.errCode);

    /// <summary>Hands the reply to the caller. An exception in his callback is only logged, so that the connection goes on.</summary>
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
            Fail(new ResponseError { errCode = StatusCode.NetError });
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

    /// <summary>Whether the first request has been sent. It is sent again if no reply comes.</summary>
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

    public List<WssNet> TakeAll(Action action)
    {
        var taken = Q_Net.FindAll(net => net.Action == action);
        Q_Net.RemoveAll(taken.Contains);
        return taken;
    }

    public WssNet Peek() => Q_Net[0];
    public bool IsCurrent(Action action) => Q_Net is [var head, ..] && head.Action == action;
    public bool Has(Action action) => Q_Net.Exists(net => net.Action == action);

    /// <summary>Fails every request, and drops new ones that the callers queue in response.</summary>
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

    /// <summary>The requests that have failed by a fault of the server and will be sent again.</summary>
    readonly List<WssNet> unsettled = [];

    /// <summary>The numbers of the newest requests at the last heartbeat and at the one before. What is older than both has waited for long.</summary>
    (long Last, long Before) beats;

    /// <summary>The number of the newest request that has been answered on this connection.</summary>
    long answered;

    /// <summary>All requests, the oldest first: in this order they go out again, and so get their replies.</summary>
    IEnumerable<WssNet> All => D_Net.Values.SelectMany(static waiting => waiting).Concat(unsettled).OrderBy(static net => net.Number);

    /// <summary>The requests that go out again with the next connection.</summary>
    public IEnumerable<WssNet> Lasting => All.Where(static net => net.IsLasting);

    public bool HasLasting(Action action) => All.Any(net => net.IsLasting && net.Action == action);

    /// <summary>Whether a lasting request has had no answer since the last heartbeat or longer.</summary>
    public bool IsUnanswered => Lasting.Any(net => net.Number <= beats.Last);

    bool IsOverdue(WssNet net) => net.Number <= beats.Before;

    public void SetNet(WssNet net)
    {
        if (!D_Net.TryGetValue(net.Action, out var waiting)) D_Net[net.Action] = waiting = [];
        waiting.Enqueue(net);
    }

    /// <summary>
    /// Returns the request that a reply belongs to. One that has waited for long will get none any more if a later one has been answered. If none has,
    /// or if all of its kind have waited for long, the server is only slow.
    /// </summary>
    public WssNet? GetNet(Action action)
    {
        if (!D_Net.TryGetValue(action, out var waiting)) return null;
        while (!waiting.All(IsOverdue) && waiting.Peek() is { IsLasting: false } lost && IsOverdue(lost) && lost.Number < answered)
            waiting.Dequeue().Fail(new() { errCode = StatusCode.NetError });
        if (!waiting.TryDequeue(out var net)) return null;
        NoteAnswer(net);
        return net;
    }

    /// <summary>Notes that a request has been answered, also one that was queued.</summary>
    public void NoteAnswer(WssNet net) => answered = Math.Max(answered, net.Number);

    public void Postpone(WssNet net)
    {
        DropOlder(net);
        unsettled.Add(net);
    }

    /// <summary>Returns the postponed requests of the same kind as a new one, to send them again before it.</summary>
    public WssNet[] TakePostponed(WssNet newer)
    {
        DropOlder(newer);
        WssNet[] again = [.. unsettled.Where(net => net.Action == newer.Action)];
        foreach (var net in again)
        {
            unsettled.Remove(net);
            SetNet(net);
        }
        return again;
    }

    /// <summary>Drops the postponed report that a later one replaces. If it failed once more and the later one didn't, it would come over it.</summary>
    void DropOlder(WssNet report) =>
        unsettled.RemoveAll(older => report.StateOf != null && older.StateOf == report.StateOf && older.Action == report.Action);

    /// <summary>
    /// Called with each heartbeat. Returns the requests to send again: those that have failed by a fault of the server, and lasting ones that have
    /// waited for long.
    /// </summary>
    public WssNet[] TakeOverdue()
    {
        beats = (WssNet.Newest, beats.Last);
        WssNet[] again = [.. Lasting.Where(net => IsOverdue(net) || unsettled.Contains(net))];
        foreach (var net in unsettled) SetNet(net);
        unsettled.Clear();
        return again;
    }

    /// <summary>Called when the connection is gone: fails the requests whose replies are lost, and keeps the lasting ones.</summary>
    /// <param name="isForGood">Whether no other connection will follow for this player, so that the lasting ones fail too.</param>
    public void Reset(ResponseError failure, bool isForGood)
    {
        var all = All.ToArray();
        D_Net.Clear();
        unsettled.Clear();
        (beats, answered) = (default, 0);
        foreach (var net in all)
            if (!isForGood && net.IsLasting) SetNet(net);
        foreach (var net in all)
            if (isForGood || !net.IsLasting) net.Fail(failure);
    }
}
