/// <summary>
/// Changes that reach the server in batches. One batch is on its way at a time; one that fails goes out again with what has
/// come since behind it. Entries are read when they are sent, so a record that is listed carries its latest values.
/// </summary>
public sealed class SyncStream<T, TReply>(GUserData root, Action<List<T>, Action<TReply>, Action<ResponseError>> send)
{
    readonly List<T> waiting = [];

    /// <summary>More than one only when the later ones could not wait for the answer to the first.</summary>
    readonly List<List<T>> batches = [];
    readonly List<System.Action> afterwards = [];

    /// <summary>A batch is on its way.</summary>
    public bool IsSending => batches.Count > 0;

    public void Add(T change) => waiting.Add(change);

    /// <summary>Takes back a change that has become pointless, unless it has left already.</summary>
    public void Remove(T change)
    {
        foreach (var changes in batches.Append(waiting))
            while (changes.Remove(change)) { }
    }

    public void Sync()
    {
        if (!IsSending || root.IsLeaving) SyncNow();
    }

    /// <summary>Sends what waits, though a batch before it may still be on its way.</summary>
    public void SyncNow()
    {
        if (waiting.Count == 0) return;
        batches.Add([.. waiting]);
        waiting.Clear();
        Send(batches[^1]);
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
        batches.Clear();
        afterwards.Clear();
    }

    void Send(List<T> batch)
    {
        var request = new PlayerRequest<TReply>(root, _ => Settle(batch), _ =>
        {
            waiting.InsertRange(0, batch);
            Settle(batch);
        });
        send(batch, request.Succeeded, request.Failed);
    }

    void Settle(List<T> batch)
    {
        batches.Remove(batch);
        if (afterwards.Count == 0) return;
        var actions = afterwards.ToArray();
        afterwards.Clear();
        foreach (var action in actions) SyncThen(action);
    }
}
