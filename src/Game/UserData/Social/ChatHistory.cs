/// <summary>A talk as far as it was loaded or heard, oldest message first.</summary>
public sealed class ChatHistory<T>(Func<T, long> id) where T : class
{
    readonly List<T> messages = [];

    /// <summary>What the player does not want to read. It stays known: the player may change his mind.</summary>
    public Predicate<T> IsHidden { get; set; } = static _ => false;

    public T? Last => messages.FindLast(message => !IsHidden(message));
    public long FirstId => id(messages[0]);
    public bool IsEmpty => messages.Count == 0;

    public int Position(long message) => messages.FindIndex(other => id(other) == message);

    /// <summary>Something new was said.</summary>
    public void Add(T message) => messages.Add(message);

    /// <summary>Takes in what is new on a page that was loaded, in whatever order it came.</summary>
    public void AddPage(List<T> page, ServerChatting.ChatOperate operate)
    {
        page.RemoveAll(message => Position(id(message)) >= 0);
        page.Sort((a, b) => id(a).CompareTo(id(b)));
        messages.InsertRange(operate == ServerChatting.ChatOperate.down ? messages.Count : 0, page);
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

    public void Clear() => messages.Clear();
}
