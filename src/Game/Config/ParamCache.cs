using System.Diagnostics.CodeAnalysis;

/// <summary>
/// Keeps the parameter records that were read from JSON texts in table rows, so that each text is read only once. All
/// callers share the record of an id and must ask for the same type; whoever wants to change it takes a copy.
/// </summary>
sealed class ParamCache
{
    readonly Dictionary<int, object> records = [];

    public bool TryGet<T>(int id, [MaybeNullWhen(false)] out T record)
    {
        bool found = records.TryGetValue(id, out object? known);
        record = found ? (T)known! : default;
        return found;
    }

    public T Read<T>(int id, string text)
    {
        var record = RecordReader.Read<T>(text);
        records[id] = record!;
        return record;
    }
}
