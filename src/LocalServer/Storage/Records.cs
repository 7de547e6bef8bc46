using System.Text.Json;
using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Storage;

/// <summary>
/// The records that one action reads and changes. A record is any plain class: it is made new on first use, and written back at the end of the
/// action if it has changed. Every owner, a player or a whole game server, has one record of each class. Saved games know it by the names of its
/// class and its fields, so these stay: under a new name it would be empty for everybody who has played before.
/// </summary>
sealed class Records(Database database)
{
    readonly Dictionary<(long Owner, string Name), (object Value, byte[] Stored)> open = [];

    /// <summary>Game servers own records too; their owner numbers lie below those of the players.</summary>
    public static long OwnerOfServer(int serverId) => -serverId;

    public T Get<T>(long owner) where T : class, new() => Get<T>(owner, typeof(T).Name);

    /// <summary>
    /// The owner's record of one day, week or month. The record of another period that was in use before is set aside and never
    /// thrown away: when the clock was wrong for a while, all is there again as soon as it is right, and nothing can be had
    /// twice. A year of daily play takes half a megabyte.
    /// </summary>
    /// <param name="settle">Called at the first use in another period, with the record of each earlier one: something in it may still be due.</param>
    public T Get<T>(long owner, int period, Action<T>? settle = null) where T : PeriodRecord, new()
    {
        var last = Get<T>(owner);
        if (last.Period == period) return last;
        var record = Get<T>(owner, Aside<T>(period));
        record.Period = period;
        if (last.Period != 0) open[(owner, Aside<T>(last.Period))] = (last, []);
        open[(owner, typeof(T).Name)] = (record, open[(owner, typeof(T).Name)].Stored);
        open.Remove((owner, Aside<T>(period)));
        if (settle != null) Past<T>(owner).ForEach(settle);
        return record;
    }

    /// <summary>The owner's records of the days, weeks or months before the one in use, the oldest first.</summary>
    public List<T> Past<T>(long owner) where T : PeriodRecord, new()
    {
        var stored = database.Rows(row => row.GetString(0),
            "SELECT name FROM record WHERE owner = $1 AND name GLOB $2", owner, Aside<T>("*"));
        var opened = open.Keys.Where(key => key.Owner == owner && key.Name.StartsWith(Aside<T>(""), StringComparison.Ordinal));
        return [.. stored.Union(opened.Select(key => key.Name)).Select(name => Get<T>(owner, name))
            .Where(record => record.Period < Get<T>(owner).Period).OrderBy(record => record.Period)];
    }

    static string Aside<T>(object period) => $"{typeof(T).Name}/{period}";

    T Get<T>(long owner, string name) where T : class, new()
    {
        if (open.TryGetValue((owner, name), out var known)) return (T)known.Value;

        byte[]? stored = database.Value<byte[]>("SELECT value FROM record WHERE owner = $1 AND name = $2", owner, name);
        var value = stored == null ? null : JsonSerializer.Deserialize<T>(stored, RecordJson.Options);
        value ??= new T();
        // A new record that stays as it is need not be written to the file.
        open.Add((owner, name), (value, stored ?? JsonSerializer.SerializeToUtf8Bytes(value, RecordJson.Options)));
        return value;
    }

    /// <summary>Writes what has changed and tells whether anything had.</summary>
    public bool Save()
    {
        bool changed = false;
        foreach (var ((owner, name), (value, stored)) in open)
        {
            byte[] bytes = JsonSerializer.SerializeToUtf8Bytes(value, value.GetType(), RecordJson.Options);
            if (bytes.AsSpan().SequenceEqual(stored)) continue;
            database.Execute("INSERT OR REPLACE INTO record VALUES ($1, $2, $3)", owner, name, bytes);
            changed = true;
        }
        return changed;
    }
}
