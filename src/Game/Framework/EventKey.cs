/// <summary>The name of an event, for those who only want to know that it happened.</summary>
public abstract class EventName(string name)
{
    public string Name => name;
    public sealed override string ToString() => name;
}

/// <summary>An event that says nothing but its name.</summary>
public sealed class EventKey(string name) : EventName(name);

/// <summary>An event that comes with a <typeparamref name="T"/>.</summary>
public sealed class EventKey<T>(string name) : EventName(name);
