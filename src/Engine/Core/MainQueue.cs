using System.Collections.Concurrent;

namespace Mosslight.Engine;

/// <summary>
/// The one way from worker threads, sockets and loads to the main thread: what is posted runs once a frame, in order,
/// and never inside another callback.
/// </summary>
public sealed class MainQueue
{
    readonly ConcurrentQueue<Action> posted = new();
    readonly ManualResetEventSlim hasPosted = new(false, spinCount: 0); // spinning would let every busy program run first
    bool draining;

    public void Post(Action work)
    {
        posted.Enqueue(work);
        hasPosted.Set();
    }

    /// <summary>Holds the main thread until something is posted, or the time is up. For tests, which run faster than real time.</summary>
    public bool WaitForPost(TimeSpan longest) => hasPosted.Wait(longest);

    public void Drain()
    {
        if (draining) return;
        draining = true;
        hasPosted.Reset();
        for (int n = posted.Count; n > 0 && posted.TryDequeue(out var work); n--)
            try { work(); }
            catch (Exception e) { Log.Error("An answer could not be taken in", e); }
        draining = false;
    }
}
