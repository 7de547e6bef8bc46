/// <summary>The readable tables under content/tables, as far as they are written, and what was found wrong with them.</summary>
public sealed class TableSources
{
    readonly Dictionary<string, object> tables = [];

    public TableSources(string directory)
    {
        foreach (var entry in TableCatalogue.Entries)
        {
            string path = Path.Combine(directory, entry.FileName);
            if (File.Exists(path)) Sources[entry] = File.ReadAllBytes(path);
        }
    }

    public Dictionary<TableEntry, byte[]> Sources { get; } = [];
    public List<string> Problems { get; } = [];

    public static string Directory { get; } = Path.Combine(RepositoryRoot(), "content", "tables");

    public bool Has(string name) => Sources.Keys.Any(e => e.Name == name);

    /// <summary>The rows of a table; none when it has no file yet.</summary>
    public List<TRow> Rows<TRow>()
    {
        var entry = TableCatalogue.Entries.OfType<TableEntry<TRow>>().Single();
        if (tables.TryGetValue(entry.Name, out var known)) return (List<TRow>)known;
        var rows = Sources.TryGetValue(entry, out var source) ? entry.Read(source, Problems.Add) : [];
        tables[entry.Name] = rows;
        return rows;
    }

    static string RepositoryRoot()
    {
        var directory = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(directory.FullName, "Mosslight.slnx")))
            directory = directory.Parent ?? throw new DirectoryNotFoundException("The tests must run inside the repository");
        return directory.FullName;
    }
}
