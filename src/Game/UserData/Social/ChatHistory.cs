/// <summary>
/// The messages of one chat that were loaded or received, in the order of their ids. Each is kept once, however often and
/// in whatever order they arrive.
/// </summary>
public sealed class ChatHistory<T>(Func<T, long> id) where T : class
{
    readonly List<T> messages = [];

    /// <summary>The id of the message after which some may be missing since the connection was lost; null once all are loaded.</summary>
    long? gap;

    /// <summary>Tells which messages the player does not want to read. They are kept, as he may change his mind.</summary>
    public Predicate<T> IsHidden { get; set; } = static _ => false;

    public T? Last => messages.FindLast(message => !IsHidden(message));
    public long FirstId => id(messages[0]);
    public bool IsEmpty => messages.Count == 0;

    public int Position(long message) => messages.FindIndex(other => id(other) == message);

    public void Add(params ReadOnlySpan<T> news)
    {
        foreach (var message in news)
        {
            int before = messages.FindLastIndex(other => id(other) <= id(message));
            if (before < 0 || id(messages[before]) != id(message)) messages.Insert(before + 1, message);
        }
    }

    /// <summary>Notes that messages may have been missed after the last one in the history.</summary>
    /// <returns>The id of the message after which the missing ones are to be fetched, for <see cref="Fill"/>.</returns>
    public long Miss() => gap ??= IsEmpty ? ServerChatting.Newest : id(messages[^1]);

    /// <summary>Adds a page of the messages that were missed.</summary>
    /// <returns>Whether more may be missing.</returns>
    public bool Fill(List<T> page)
    {
        Add([.. page]);
        long reached = page.Count == 0 ? ServerChatting.Newest : page.Max(id);
        gap = reached > gap ? reached : null;
        return gap != null;
    }

    public List<T> Newest(int number) => Before(messages.Count, number);

    /// <summary>The given message and all that follow it; if it is unknown, the newest <paramref name="number"/> messages.</summary>
    public List<T> From(long message, int number) => Position(message) is >= 0 and var first ? Shown(messages[first..]) : Newest(number);

    /// <summary>The last messages before a position, at most <paramref name="number"/>.</summary>
    public List<T> Before(int position, int number)
    {
        var before = Shown(messages[..Math.Clamp(position, 0, messages.Count)]);
        return before[Math.Max(0, before.Count - number)..];
    }

    List<T> Shown(List<T> all) => all.FindAll(message => !IsHidden(message));

    public void Clear()
    {
        messages.Clear();
        gap = null;
    }
}
