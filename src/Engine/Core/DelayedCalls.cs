namespace Mosslight.Engine;

sealed class DelayedCall
{
    public required Component? Owner;
    public required Action? Method;
    public float? Period;
    public double Due;        // in seconds of its owner's play, without those for which the owner was held
    public DelayedCall? Next; // the next call of the same component

    /// <summary>Cancels the call and lets go of its component, since the call may stay in the queue for hours yet.</summary>
    public void Cancel() => (Owner, Method) = (null, null);
}

/// <summary>Calls of methods that wait until some seconds of play have passed. A component's calls go on while it is hidden.</summary>
sealed class DelayedCalls(Clock clock)
{
    readonly PriorityQueue<DelayedCall, (double Due, long Order)> waiting = new();
    readonly List<DelayedCall> fresh = []; // made or put off since the last round: not due before the next
    long order;

    public void Add(Component owner, Action method, float delay, float? period)
    {
        if (owner.IsDestroyed) return;
        var call = new DelayedCall
        {
            Owner = owner, Method = method, Period = period, Due = clock.Time - owner.Missed + Math.Max(0, delay), Next = owner.WaitingCalls,
        };
        owner.WaitingCalls = call;
        fresh.Add(call);
    }

    public void Run()
    {
        foreach (var call in fresh) Queue(call);
        fresh.Clear();
        while (waiting.TryPeek(out var call, out var key) && key.Due <= clock.Time)
        {
            waiting.Dequeue();
            if (call is not { Owner: { } owner, Method: { } method }) continue;
            if (owner.Held || call.Due + owner.Missed > clock.Time)
            {
                fresh.Add(call);
                continue;
            }
            if (call.Period is not { } period) Forget(owner, call);
            else if (period > 0)
            {
                call.Due += period;
                Queue(call);
            }
            else
            {
                call.Due = clock.Time - owner.Missed;
                fresh.Add(call);
            }
            try { method(); }
            catch (Exception e) { Log.Error($"A delayed call of {owner} failed", e); }
        }
    }

    public void Cancel(Component owner, Action? method)
    {
        DelayedCall? kept = null, last = null;
        for (var call = owner.WaitingCalls; call != null; call = call.Next)
            if (method == null || call.Method == method) call.Cancel();
            else
            {
                if (last == null) kept = call; else last.Next = call;
                last = call;
            }
        if (last != null) last.Next = null;
        owner.WaitingCalls = kept;
    }

    public static bool IsWaiting(Component owner, Action method)
    {
        for (var call = owner.WaitingCalls; call != null; call = call.Next)
            if (call.Method == method) return true;
        return false;
    }

    void Queue(DelayedCall call)
    {
        if (call.Owner is { } owner) waiting.Enqueue(call, (call.Due + owner.Missed, order++));
    }

    static void Forget(Component owner, DelayedCall call)
    {
        ref var link = ref owner.WaitingCalls;
        while (link != null && link != call) link = ref link.Next;
        if (link != null) link = call.Next;
    }
}
