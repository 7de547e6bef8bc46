using Mosslight.Engine;

/// <summary>
/// Reports of what the player has done that the server could not book through its own fault. He can't do it again, so they are made again with every
/// sync until they are booked.
/// </summary>
public sealed class UnbookedReports
{
    /// <summary>Seconds that must have passed since the last attempt before a press of the player makes them again.</summary>
    const float Pause = 10;

    readonly OrderedDictionary<object, System.Action> reports = [];
    double lastAttempt = double.NegativeInfinity;

    /// <summary>Called for each report that is made. Returns what is to be called if it fails.</summary>
    /// <param name="what">Tells what the report is about. It takes the place of an earlier one about the same.</param>
    /// <param name="again">Makes the report again.</param>
    /// <param name="failed">Called as well if the report fails.</param>
    public Action<ResponseError> Watch(object what, System.Action again, Action<ResponseError>? failed = null)
    {
        reports.Remove(what);
        return failure =>
        {
            if (StatusCode.IsServersFault(failure.errCode) && failure.errCode != StatusCode.NetError) reports[what] = again;
            failed?.Invoke(failure);
        };
    }

    public void Sync()
    {
        if (reports.Count > 0) LateAnswers.Instance.Handle(MakeAll);
    }

    /// <summary>
    /// Called before the player asks the server for something, which may be the reward of what it could not book before. While it still fails, not every
    /// press has to wait for it.
    /// </summary>
    public void SyncForQuestion()
    {
        if (Runtime.Current.Clock.RealTime > lastAttempt + Pause) Sync();
    }

    void MakeAll()
    {
        lastAttempt = Runtime.Current.Clock.RealTime;
        System.Action[] due = [.. reports.Values];
        reports.Clear();
        foreach (var report in due) report();
    }

    public void Clear() => reports.Clear();
}
