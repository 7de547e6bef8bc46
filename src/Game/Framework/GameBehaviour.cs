using Mosslight.Engine;

/// <summary>The base class of the game's own components. They can listen to events, which ends when they are destroyed, and post events.</summary>
public abstract class GameBehaviour : Component
{
    sealed record Subscription(EventName Event, Delegate Method, Action<object?> Handler);

    List<Subscription>? subscriptions;

    /// <summary>Calls the method with an event's data whenever the event is posted.</summary>
    protected void Listen<T>(EventKey<T> eventName, Action<T> method) => Listen(eventName, method, data => method((T)data!));

    /// <summary>Calls the method whenever an event is posted, with or without data.</summary>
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

    /// <summary>
    /// Ends all subscriptions to events. Derived classes that override this method must call it, so that events do not reach them any more.
    /// </summary>
    protected override void Destroyed()
    {
        if (subscriptions == null) return;
        foreach (var s in subscriptions) ZREvents.Instance.DeleteAction(s.Event, s.Handler);
        subscriptions.Clear();
    }
}
