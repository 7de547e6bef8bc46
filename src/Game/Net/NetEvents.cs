using Mosslight.Engine;

static class NetEvents
{
    /// <summary>Calls the handlers in the order in which they subscribed. One that fails does not silence the others.</summary>
    public static void Raise<T>(this EventHandler<T>? handlers, object sender, T value)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try { handler(sender, value); }
            catch (Exception e) { Log.Error($"A handler of {typeof(T).Name} failed", e); }
    }
}
