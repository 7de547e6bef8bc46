/// <summary>The readable tables under content/tables, as far as they are written, and what was found wrong with them.</summary>
public sealed class TableSources(string directory)
{
    readonly Dictionary<Type, object> tables = [];

    public List<string> Problems { get; } = [];

    public static string Directory { get; } = Path.Combine(RepositoryRoot(), "content", "tables");

    public bool Has<TRow>() => TableCatalogue.Entries.OfType<TableEntry<TRow>>().Single().Files(directory).Length > 0;

    /// <summary>The rows of a table; none when it has no file yet.</summary>
    public List<TRow> Rows<TRow>()
    {
        if (tables.TryGetValue(typeof(TRow), out var known)) return (List<TRow>)known;
        var rows = TableCatalogue.Entries.OfType<TableEntry<TRow>>().Single().Read(directory, Problems.Add);
        tables[typeof(TRow)] = rows;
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
