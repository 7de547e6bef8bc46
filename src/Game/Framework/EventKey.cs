/// <summary>The name of an event, with or without data. It is enough for those who only want to know that the event has happened.</summary>
public abstract class EventName(string name)
{
    public string Name => name;
    public sealed override string ToString() => name;
}

/// <summary>An event that carries no data.</summary>
public sealed class EventKey(string name) : EventName(name);

/// <summary>An event that carries data of type <typeparamref name="T"/>.</summary>
public sealed class EventKey<T>(string name) : EventName(name);
