using Mosslight.Engine;

/// <summary>Passes the events of clips on to whoever the template names.</summary>
public sealed class ZRAnimatorEvent : Component
{
    [Bound("event")] public Signal<string> _event = new();

    public void Event(string key) => _event.Invoke(key);
}
