using System.Diagnostics.CodeAnalysis;

/// <summary>Things that are open for a limited time, such as shops. Each is kept until it closes. All times are UTC seconds.</summary>
public sealed class OpeningTimes<TKey, TValue> where TKey : notnull where TValue : class
{
    readonly record struct Entry(TValue Value, int OpenAt, int CloseAt);

    readonly Dictionary<TKey, Entry> _waiting = [], _open = [];
    readonly List<TKey> _due = [];

    /// <summary>Adds something that is open now or will open later. What has closed already is ignored.</summary>
    public void Add(TKey key, TValue value, int openAt, int closeAt, int now)
    {
        if (now < openAt) _waiting[key] = new(value, openAt, closeAt);
        else if (now < closeAt) _open[key] = new(value, openAt, closeAt);
    }

    public void Clear()
    {
        _waiting.Clear();
        _open.Clear();
    }

    public bool IsOpen(TKey key, [NotNullWhen(true)] out TValue? value)
    {
        value = _open.TryGetValue(key, out var entry) ? entry.Value : null;
        return value != null;
    }

    public TKey[] OpenKeys() => [.. _open.Keys];

    /// <summary>Removes the shops and other things that have closed by now, then opens those whose time has come.</summary>
    public void Tick(int now)
    {
        foreach (var (key, entry) in _open)
            if (entry.CloseAt < now) _due.Add(key);
        foreach (var key in _due) _open.Remove(key);
        _due.Clear();

        foreach (var (key, entry) in _waiting)
            if (entry.OpenAt < now) _due.Add(key);
        foreach (var key in _due)
            if (_waiting.Remove(key, out var entry)) _open[key] = entry;
        _due.Clear();
    }
}
