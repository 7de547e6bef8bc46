/// <summary>
/// Delivers events: calls everybody who has subscribed to an event at once when it is posted. Events are known by the names
/// in <see cref="GEventKey"/>. Every subscription ends with a scene switch.
/// </summary>
public class ZREvents : ZRSingleton<ZREvents>
{
    readonly Dictionary<string, ZREvent> dic_events = [];

    public void AddAction(EventName eventName, Action<object?> ac)
    {
        if (!dic_events.TryGetValue(eventName.Name, out var e)) dic_events[eventName.Name] = e = new ZREvent();
        e.Register(ac);
    }

    public void DeleteAction(EventName eventName, Action<object?> ac)
    {
        if (dic_events.TryGetValue(eventName.Name, out var e)) e.Delete(ac);
    }

    public void PostEvent(EventKey eventName) => Invoke(eventName, null);
    public void PostEvent<T>(EventKey<T> eventName, T data) => Invoke(eventName, data);

    void Invoke(EventName eventName, object? data)
    {
        if (dic_events.TryGetValue(eventName.Name, out var e)) e.Invoke(data);
    }

    public void DeleteEvent(EventName eventName)
    {
        if (dic_events.Remove(eventName.Name, out var e)) e.Clear();
    }

    public void ClearAllEvent()
    {
        foreach (var e in dic_events.Values) e.Clear();
        dic_events.Clear();
    }

    public bool IsContainEvent(EventName eventName) => dic_events.ContainsKey(eventName.Name);

    /// <summary>Whether anybody listens to the event.</summary>
    public bool IsHeard(EventName eventName) => dic_events.TryGetValue(eventName.Name, out var e) && e.Count > 0;
}

/// <summary>The handlers of one event. The last one that subscribed is called first.</summary>
public class ZREvent
{
    readonly List<Action<object?>> actions = [];

    public int Count => actions.Count;

    public void Register(Action<object?> ac)
    {
        if (!actions.Contains(ac)) actions.Add(ac);
    }

    public void Delete(Action<object?> ac) => actions.Remove(ac);
    public void Clear() => actions.Clear();

    // Handlers may subscribe, leave or post again while they are called, so the live list is walked, from its end.
    public void Invoke(object? data)
    {
        for (int i = actions.Count - 1; i >= 0 && i < actions.Count; i--) actions[i](data);
    }
}
