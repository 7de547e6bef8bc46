using Mosslight.Engine;

/// <summary>The base of the game's own components. It hears the event bus for as long as it lives.</summary>
public abstract class GameBehaviour : Component
{
    sealed record Subscription(EventName Event, Delegate Method, Action<object?> Handler);

    List<Subscription>? subscriptions;

    /// <summary>Hears what an event has to say.</summary>
    protected void Listen<T>(EventKey<T> eventName, Action<T> method) => Listen(eventName, method, data => method((T)data!));

    /// <summary>Hears an event, whatever it says.</summary>
    protected void Listen(EventName eventName, System.Action method) => Listen(eventName, method, _ => method());

    protected void StopListening(EventName eventName, Delegate method)
    {
        if (Find(eventName, method) is not { } found) return;
        ZREvents.Instance.DeleteAction(eventName, found.Handler);
        subscriptions!.Remove(found);
    }

    protected static void Post(EventKey eventName) => ZREvents.Instance.PostEvent(eventName);
    protected static void Post<T>(EventKey<T> eventName, T data) => ZREvents.Instance.PostEvent(eventName, data);

    // A scene switch empties the bus, so one that lives on subscribes again with the handler it had.
    void Listen(EventName eventName, Delegate method, Action<object?> call)
    {
        var known = Find(eventName, method);
        if (known == null)
        {
            known = new(eventName, method, data => { if (this.Alive()) call(data); });
            (subscriptions ??= []).Add(known);
        }
        ZREvents.Instance.AddAction(eventName, known.Handler);
    }

    Subscription? Find(EventName eventName, Delegate method) =>
        subscriptions?.Find(s => s.Event == eventName && s.Method.Equals(method));

    /// <summary>Derived classes call it, so that the bus forgets them.</summary>
    protected override void Destroyed()
    {
        if (subscriptions == null) return;
        foreach (var s in subscriptions) ZREvents.Instance.DeleteAction(s.Event, s.Handler);
        subscriptions.Clear();
    }
}
