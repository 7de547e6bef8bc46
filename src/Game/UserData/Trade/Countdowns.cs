using System.Runtime.InteropServices;

/// <summary>Countdowns in seconds, each with a key. Every tick takes one second off all of them.</summary>
public sealed class Countdowns<TKey> where TKey : notnull
{
    public const int Forever = -1;

    readonly Dictionary<TKey, int> _left = [];
    readonly List<TKey> _ended = [];

    public bool IsEmpty => _left.Count == 0;
    public bool Contains(TKey key) => _left.ContainsKey(key);

    /// <summary>The seconds left of a countdown; 0 if it has ended or was never started.</summary>
    public int Left(TKey key) => _left.GetValueOrDefault(key);

    /// <summary>Starts a countdown. One that begins with 0 ends with the next tick.</summary>
    public void Set(TKey key, int seconds) => _left[key] = seconds;

    public void Clear() => _left.Clear();

    /// <summary>Takes several seconds off all countdowns at once. Those that reach 0 end with the next tick.</summary>
    public void Skip(int seconds)
    {
        foreach (var key in _left.Keys)
        {
            ref int left = ref CollectionsMarshal.GetValueRefOrNullRef(_left, key);
            if (left != Forever) left = Math.Max(0, left - seconds);
        }
    }

    /// <summary>
    /// Takes one second off all countdowns. Removes those that have ended and returns their keys, in a list that is valid until the next tick.
    /// </summary>
    public List<TKey> Tick()
    {
        _ended.Clear();
        foreach (var key in _left.Keys)
        {
            ref int left = ref CollectionsMarshal.GetValueRefOrNullRef(_left, key);
            if (left != Forever && --left <= 0) _ended.Add(key);
        }
        foreach (var key in _ended) _left.Remove(key);
        return _ended;
    }
}
