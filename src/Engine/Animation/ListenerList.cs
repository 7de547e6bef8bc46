namespace Mosslight.Engine;

/// <summary>
/// Listeners in the order they were added; one added twice is called twice. During a call, who leaves is no longer called
/// and who joins waits for the next call. An error ends only the listener's own call.
/// </summary>
sealed class ListenerList<T>
{
    Action<T>[] items = [];     // never changed in place, so that a call can walk it safely

    public void Add(Action<T>? listener)
    {
        if (listener != null) items = [.. items, listener];
    }

    public void Remove(Action<T>? listener)
    {
        int i = Array.LastIndexOf(items, listener);
        if (i >= 0) items = [.. items[..i], .. items[(i + 1)..]];
    }

    public void Clear() => items = [];

    public void Call(T value)
    {
        var called = items;
        foreach (var listener in called)
        {
            if (items != called && Array.IndexOf(items, listener) < 0) continue;
            try { listener(value); }
            catch (Exception e) { Log.Error($"A listener to {value} failed", e); }
        }
    }
}
