using Mosslight.Engine;

/// <summary>The base of the game's own components. It hears the event bus for as long as it lives.</summary>
public abstract class GameBehaviour : Component
{
    sealed record Subscription(string Event, Delegate Method, Action<object?> Handler);

    List<Subscription>? subscriptions;

    /// <summary>Hears an event that says something. A payload of another type, or none, is not for this listener.</summary>
    protected void Listen<T>(string eventName, Action<T> method) =>
        Listen(eventName, method, data => { if (data is T value) method(value); });

    /// <summary>Hears an event, whatever it says.</summary>
    protected void Listen(string eventName, System.Action method) => Listen(eventName, method, _ => method());

    protected void StopListening(string eventName, Delegate method)
    {
        if (Find(eventName, method) is not { } found) return;
        ZREvents.Instance.DeleteAction(eventName, found.Handler);
        subscriptions!.Remove(found);
    }

    protected static void Post(string eventName, object? data = null) => ZREvents.Instance.PostEvent(eventName, data);

    // A scene switch empties the bus, so one that lives on subscribes again with the handler it had.
    void Listen(string eventName, Delegate method, Action<object?> call)
    {
        var known = Find(eventName, method);
        if (known == null)
        {
            known = new(eventName, method, data => { if (this.Alive()) call(data); });
            (subscriptions ??= []).Add(known);
        }
        ZREvents.Instance.AddAction(eventName, known.Handler);
    }

    Subscription? Find(string eventName, Delegate method) =>
        subscriptions?.Find(s => s.Event == eventName && s.Method.Equals(method));

    /// <summary>Derived classes call it, so that the bus forgets them.</summary>
    protected override void Destroyed()
    {
        if (subscriptions == null) return;
        foreach (var s in subscriptions) ZREvents.Instance.DeleteAction(s.Event, s.Handler);
        subscriptions.Clear();
    }
}
