/// <summary>
/// An answer that the player waits for. Whoever waits holds it and ends it when the answer has come, or will never come;
/// another answer or another scene does not end it.
/// </summary>
public sealed class NetWait
{
    NetWait() { }

    public static NetWait Begin()
    {
        var wait = new NetWait();
        NetWaits.Instance.Add(wait);
        return wait;
    }

    public void End() => NetWaits.Instance.Remove(this);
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

    /// <summary>The player goes on without the answers. What follows from them is still done when they come.</summary>
    public void Leave()
    {
        if (!Any) return;
        waits.Clear();
        Tell();
    }

    void Tell() => ZREvents.Instance.PostEvent(GEventKey.E_NET_WAIT_UI, Any);
}
