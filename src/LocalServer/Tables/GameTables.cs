using System.Collections.Concurrent;
using System.Text.Json;

namespace Mosslight.LocalServer.Tables;

/// <summary>
/// The configuration tables as the server's own rules read them: the same rows that the client gets, so that prices and
/// rewards agree. A table that is not there has no rows.
/// </summary>
public sealed class GameTables
{
    readonly TableFolder folder;
    readonly ConcurrentDictionary<string, object> tables = [];
    readonly Dictionary<int, DataItemItem> items;
    readonly Dictionary<int, int> startingCounts;
    readonly Dictionary<int, int> startingLimits;

    internal GameTables(TableFolder folder)
    {
        this.folder = folder;
        Parameter = Read<DataParameter>("Parameter") ?? new DataParameter { HeroInit = 3 };
        items = Index(Rows<DataItemItem>("Item"), row => row.ID, row => row);
        startingCounts = Index(Parameter.ItemInit, item => item.ID, item => item.Value);
        startingLimits = Index(Parameter.ItemInitMax, item => item.ID, item => item.Value);
    }

    public DataParameter Parameter { get; }

    /// <summary>All rows of a table, in the order of the file.</summary>
    public IReadOnlyList<T> Rows<T>(string table) =>
        (IReadOnlyList<T>)tables.GetOrAdd(table, name => Read<List<T>>(name) ?? []);

    public DataItemItem? Item(int id) => items.GetValueOrDefault(id);
    public int StartingCount(int item) => startingCounts.GetValueOrDefault(item);
    public int? StartingLimit(int item) => startingLimits.TryGetValue(item, out var limit) ? limit : null;

    /// <summary>The player level that a total of experience has reached.</summary>
    public DataPlayerLevelItem LevelOf(int experience)
    {
        var reached = new DataPlayerLevelItem { Lv = 1 };
        var needed = 0L;
        foreach (var level in Rows<DataPlayerLevelItem>("PlayerLv"))
        {
            needed += level.Exp;
            if (needed > experience) break;
            reached = level;
        }
        return reached;
    }

    T? Read<T>(string table) where T : class
    {
        var text = folder.Read(table);
        return text == null ? null : JsonSerializer.Deserialize<T>(text, TableJson.Default.Options);
    }

    // Of two rows with one key the later one counts, as in the client.
    static Dictionary<int, TValue> Index<TRow, TValue>(IEnumerable<TRow> rows, Func<TRow, int> key, Func<TRow, TValue> value)
    {
        var index = new Dictionary<int, TValue>();
        foreach (var row in rows) index[key(row)] = value(row);
        return index;
    }
}
