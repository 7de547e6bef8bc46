/// <summary>
/// Sends changes to the server in batches, one batch at a time. A batch that fails is sent again, together with the changes
/// that have come since. A changed record is sent with the values that it has by then.
/// </summary>
public sealed class SyncStream<T, TReply>(GUserData root, Action<List<T>, Action<TReply>, Action<ResponseError>> send)
{
    readonly List<T> waiting = [];

    /// <summary>
    /// The batches that were sent and not answered yet. There is more than one only if the later ones could not wait for the first answer.
    /// </summary>
    readonly List<List<T>> batches = [];
    readonly List<System.Action> afterwards = [];

    /// <summary>Whether a batch is on its way.</summary>
    public bool IsSending => batches.Count > 0;

    public void Add(T change) => waiting.Add(change);

    /// <summary>Takes back a change, so that it is not sent, or not sent again after a failure.</summary>
    public void Remove(T change)
    {
        foreach (var changes in batches.Append(waiting))
            while (changes.Remove(change)) { }
    }

    public void Sync()
    {
        if (!IsSending || root.IsReportingAll) SyncNow();
    }

    /// <summary>Sends what waits, though a batch before it may still be on its way.</summary>
    /// <returns>Whether anything waited.</returns>
    public bool SyncNow()
    {
        if (waiting.Count == 0) return false;
        batches.Add([.. waiting]);
        waiting.Clear();
        Send(batches[^1]);
        return true;
    }

    /// <summary>
    /// Sends all waiting changes and then runs the action, if need be after the answer to an earlier batch. Requests that the action
    /// queues arrive after the changes.
    /// </summary>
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
