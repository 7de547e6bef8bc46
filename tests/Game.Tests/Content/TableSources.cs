/// <summary>The readable tables under content/tables, and what was found wrong with them.</summary>
public sealed class TableSources(string directory)
{
    readonly Dictionary<Type, object> tables = [];

    public List<string> Problems { get; } = [];

    /// <summary>The texts that the program names itself, with the number of values it puts into each.</summary>
    public static Dictionary<string, int> ProgramTexts { get; } =
        File.ReadLines(Path.Combine(Repository.Root, "tests", "Game.Tests", "Content", "program-texts.txt"))
            .Where(line => !line.StartsWith('#'))
            .Select(line => line.Split(' '))
            .ToDictionary(parts => parts[0], parts => parts.Length > 1 ? int.Parse(parts[1]) : 0);

    public static string Directory { get; } = Path.Combine(Repository.Content, "tables");

    public static TableEntry<TRow> Entry<TRow>() => TableCatalogue.Entries.OfType<TableEntry<TRow>>().Single();

    public List<TRow> Rows<TRow>()
    {
        if (tables.TryGetValue(typeof(TRow), out object? known)) return (List<TRow>)known;
        var rows = Entry<TRow>().Read(directory, Problems.Add);
        tables[typeof(TRow)] = rows;
        return rows;
    }
}
