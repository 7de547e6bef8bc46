/// <summary>
/// An answer that the player waits for. Whoever begins such a wait must end it in any case, because not even a change of scene does: a
/// request ends it with the answer, a routine holds it with <c>using</c>.
/// </summary>
public sealed class NetWait : IDisposable
{
    readonly System.Action? left;

    NetWait(System.Action? left) => this.left = left;

    /// <summary>Whether the player has gone on without the answer.</summary>
    public bool IsLeft { get; private set; }

    /// <param name="left">Called when the player goes on without the answer, for example to close a window that waits for it.</param>
    public static NetWait Begin(System.Action? left = null)
    {
        var wait = new NetWait(left);
        if (LateAnswers.Instance.AreBeingHandled) wait.IsLeft = true; // it follows from an answer that the player does not wait for any more
        else NetWaits.Instance.Add(wait);
        return wait;
    }

    public void End() => NetWaits.Instance.Remove(this);
    void IDisposable.Dispose() => End();

    internal void Leave()
    {
        IsLeft = true;
        left?.Invoke();
    }
}

/// <summary>All answers that the player waits for. As long as there are any, nothing can be pressed.</summary>
public sealed class NetWaits : ZRSingleton<NetWaits>
{
    readonly List<NetWait> waits = [];

    public bool Any => waits.Count > 0;

    internal void Add(NetWait wait)
    {
        waits.Add(wait);
        if (waits.Count == 1) Tell();
    }

    internal void Remove(NetWait wait)
    {
        if (waits.Remove(wait) && waits.Count == 0) Tell();
    }

    /// <summary>Lets the player go on without the answers. What they bring is still granted when they come; see <see cref="LateAnswers"/>.</summary>
    public void Leave()
    {
        if (!Any) return;
        NetWait[] all = [.. waits];
        waits.Clear();
        Tell();
        foreach (var wait in all) wait.Leave();
    }

    void Tell() => ZREvents.Instance.PostEvent(GEventKey.E_NET_WAIT_UI, Any);
}
