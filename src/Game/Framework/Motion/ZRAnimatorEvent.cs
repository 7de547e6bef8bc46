using Mosslight.Engine;

/// <summary>Passes events from the object's animation clips on to the method that the template names.</summary>
public sealed class ZRAnimatorEvent : Component
{
    [Bound("event")] public Signal<string> _event = new();

    public void Event(string key) => _event.Invoke(key);
}
