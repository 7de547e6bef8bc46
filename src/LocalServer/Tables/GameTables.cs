using System.Collections.Concurrent;

namespace Mosslight.LocalServer.Tables;

/// <summary>
/// The configuration tables as the server's own rules read them: the same rows that the client gets, so that prices and
/// rewards agree. A table that is not there has no rows.
/// </summary>
public sealed class GameTables
{
    readonly TableFolder folder;
    readonly ConcurrentDictionary<Type, object> tables = [];
    readonly Dictionary<int, DataItemItem> items;
    readonly Dictionary<int, int> startingCounts;
    readonly Dictionary<int, int> startingLimits;

    internal GameTables(TableFolder folder)
    {
        this.folder = folder;
        Parameter = Rows<DataParameter>().FirstOrDefault() ?? new DataParameter { HeroInit = 3 };
        items = Index(Rows<DataItemItem>(), row => row.ID, row => row);
        startingCounts = Index(Parameter.ItemInit, item => item.ID, item => item.Value);
        startingLimits = Index(Parameter.ItemInitMax, item => item.ID, item => item.Value);
    }

    public DataParameter Parameter { get; }

    /// <summary>All rows of the table of this row class, in the order of its files.</summary>
    public IReadOnlyList<TRow> Rows<TRow>() => (IReadOnlyList<TRow>)tables.GetOrAdd(typeof(List<TRow>), _ => folder.Read<TRow>());

    internal void ReadAll()
    {
        foreach (var rows in folder.ReadAll()) tables.TryAdd(rows.GetType(), rows);
        folder.List(); // packs them for clients too, before anybody edits them
    }

    /// <summary>The first row that fits, or null.</summary>
    public TRow? Find<TRow>(Func<TRow, bool> fits) where TRow : class => Rows<TRow>().FirstOrDefault(fits);

    /// <summary>How a name reads in all languages: those of simulated neighbours and of their guilds are texts of the game.</summary>
    public string[] Translations(string name) =>
        Find<DataLanguageItem>(text => name == $"{{LANG:{text.Key}}}") is { } text ? [text.Zh, text.Tw, text.En] : [name];

    public DataItemItem? Item(int id) => items.GetValueOrDefault(id);
    public int StartingCount(int item) => startingCounts.GetValueOrDefault(item);
    public int? StartingLimit(int item) => startingLimits.TryGetValue(item, out int limit) ? limit : null;

    /// <summary>The player level that a total of experience has reached.</summary>
    public DataPlayerLevelItem LevelOf(int experience)
    {
        var reached = new DataPlayerLevelItem { Lv = 1 };
        long needed = 0L;
        foreach (var level in Rows<DataPlayerLevelItem>())
        {
            needed += level.Exp;
            if (needed > experience) break;
            reached = level;
        }
        return reached;
    }

    // Of two rows with one key the later one counts, as in the client.
    static Dictionary<int, TValue> Index<TRow, TValue>(IEnumerable<TRow> rows, Func<TRow, int> key, Func<TRow, TValue> value)
    {
        var index = new Dictionary<int, TValue>();
        foreach (var row in rows) index[key(row)] = value(row);
        return index;
    }
}
