using System.Diagnostics.CodeAnalysis;

/// <summary>
/// A table of the game: rows by key, filled once and then only read. Look-ups hand out the rows themselves; nobody may change
/// them.
/// </summary>
public abstract class ConfigTable<TKey, TRow> where TKey : notnull where TRow : class
{
    protected readonly Dictionary<TKey, TRow> _dic_data = [];
    protected List<TRow> _list_data = [];

    /// <summary>Whether the table has been filled with all its rows.</summary>
    public bool IsInit { get; protected set; }

    /// <summary>All rows, in the order of the table.</summary>
    public Dictionary<TKey, TRow> DicData => _dic_data;

    public int Count => _dic_data.Count;

    protected abstract TKey Key(TRow row);

    /// <summary>Whether a repeated key is an error. Where it is none, the later row replaces the earlier one.</summary>
    protected virtual bool RefusesRepeats => false;

    public virtual void Load(string text) => Fill(RecordReader.Read<TableRows<TRow>>(text).Items);

    protected void Fill(List<TRow> rows)
    {
        _list_data = rows;
        foreach (var row in rows) Add(row);
        IsInit = true;
    }

    /// <summary>Adds a row to the table. Tables that keep further lists or dictionaries of their rows fill them here.</summary>
    protected virtual void Add(TRow row)
    {
        if (!RefusesRepeats) _dic_data[Key(row)] = row;
        else if (!_dic_data.TryAdd(Key(row), row)) throw new ArgumentException($"{GetType().Name} has two rows {Key(row)}");
    }

    public TRow Info(TKey key) =>
        _dic_data.TryGetValue(key, out var row) ? row : throw new KeyNotFoundException($"{GetType().Name} has no row {key}");

    public bool TryGetInfo(TKey key, [MaybeNullWhen(false)] out TRow row) => _dic_data.TryGetValue(key, out row);
}

/// <summary>A table of levels, which knows its highest one.</summary>
public abstract class LevelTable<TRow> : ConfigTable<int, TRow> where TRow : class
{
    public int MaxLevel { get; protected set; }

    protected override void Add(TRow row)
    {
        base.Add(row);
        MaxLevel = Math.Max(MaxLevel, Key(row));
    }
}
