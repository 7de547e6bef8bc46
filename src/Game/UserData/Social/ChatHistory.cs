/// <summary>
/// A talk as far as it was loaded or heard. Each message stands in it once, at the place that its number gives it, however often and in
/// whatever order they come.
/// </summary>
public sealed class ChatHistory<T>(Func<T, long> id) where T : class
{
    readonly List<T> messages = [];

    /// <summary>Behind this message some may be missing, though later ones are here.</summary>
    long? gap;

    /// <summary>What the player does not want to read. It stays known: the player may change his mind.</summary>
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

    /// <summary>For a while nobody has listened.</summary>
    /// <returns>The message behind which to go on reading, with <see cref="Fill"/>.</returns>
    public long Miss() => gap ??= IsEmpty ? ServerChatting.Newest : id(messages[^1]);

    /// <summary>Takes in what comes next behind the gap's beginning.</summary>
    /// <returns>Whether there may be more.</returns>
    public bool Fill(List<T> page)
    {
        Add([.. page]);
        long reached = page.Count == 0 ? ServerChatting.Newest : page.Max(id);
        gap = reached > gap ? reached : null;
        return gap != null;
    }

    public List<T> Newest(int number) => Before(messages.Count, number);

    /// <summary>All from a message on, with it; the newest ones if it is not known.</summary>
    public List<T> From(long message, int number) => Position(message) is >= 0 and var first ? Shown(messages[first..]) : Newest(number);

    /// <summary>Up to so many messages right before a position.</summary>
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
