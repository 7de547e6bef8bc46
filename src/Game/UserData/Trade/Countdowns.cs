using System.Runtime.InteropServices;

/// <summary>Things that end after so many seconds, by key. Each tick takes one second off all of them.</summary>
public sealed class Countdowns<TKey> where TKey : notnull
{
    public const int Forever = -1;

    readonly Dictionary<TKey, int> _left = [];
    readonly List<TKey> _ended = [];

    public bool IsEmpty => _left.Count == 0;
    public bool Contains(TKey key) => _left.ContainsKey(key);

    /// <summary>0 for what has ended, or never began.</summary>
    public int Left(TKey key) => _left.GetValueOrDefault(key);

    /// <summary>What begins with 0 ends with the next tick.</summary>
    public void Set(TKey key, int seconds) => _left[key] = seconds;

    public void Clear() => _left.Clear();

    /// <summary>Takes off time that nobody has counted. What has ended in it ends with the next tick.</summary>
    public void Skip(int seconds)
    {
        foreach (var key in _left.Keys)
        {
            ref int left = ref CollectionsMarshal.GetValueRefOrNullRef(_left, key);
            if (left != Forever) left = Math.Max(0, left - seconds);
        }
    }

    /// <summary>Forgets what ends with this second and returns it, in a list that is good until the next tick.</summary>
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
