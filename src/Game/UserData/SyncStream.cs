/// <summary>
/// Changes that reach the server in batches. One batch is on its way at a time; one that fails goes out again with what has
/// come since behind it. Entries are read when they are sent, so a record that is listed carries its latest values.
/// </summary>
public sealed class SyncStream<T, TReply>(GUserData root, Action<List<T>, Action<TReply>, Action<ResponseError>> send)
{
    readonly List<T> waiting = [], batch = [];
    readonly List<System.Action> afterwards = [];

    /// <summary>A batch is on its way.</summary>
    public bool IsSending { get; private set; }

    public void Add(T change) => waiting.Add(change);

    /// <summary>Takes back a change that has become pointless, unless it has left already.</summary>
    public void Remove(T change)
    {
        while (waiting.Remove(change)) { }
        while (batch.Remove(change)) { }
    }

    public void Sync()
    {
        if (IsSending)
        {
            if (!root.IsLeaving) return;
            batch.Clear(); // on its way by itself
        }
        batch.AddRange(waiting);
        waiting.Clear();
        if (batch.Count > 0) Send();
    }

    /// <summary>Goes on when all that waits now has left. Requests queued from then on arrive after it.</summary>
    public void SyncThen(System.Action action)
    {
        if (IsSending && waiting.Count > 0)
        {
            afterwards.Add(action);
            return;
        }
        Sync();
        action();
    }

    public void Clear()
    {
        waiting.Clear();
        batch.Clear();
        afterwards.Clear();
        IsSending = false;
    }

    void Send()
    {
        IsSending = true;
        var request = new PlayerRequest<TReply>(root, _ =>
        {
            batch.Clear();
            Settle();
        }, _ => Settle());
        send(batch, request.Succeeded, request.Failed);
    }

    void Settle()
    {
        IsSending = false;
        if (afterwards.Count == 0) return;
        var actions = afterwards.ToArray();
        afterwards.Clear();
        foreach (var action in actions) SyncThen(action);
    }
}
