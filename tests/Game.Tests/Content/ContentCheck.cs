/// <summary>
/// Checks content/tables, fast enough to run after every change:
/// <code>dotnet run --project tests/Game.Tests -- -class ContentCheck</code>
/// </summary>
public class ContentCheck
{
    [Fact]
    public void Every_table_can_be_read()
    {
        var sources = new TableSources(TableSources.Directory);
        foreach (var (entry, source) in sources.Sources)
            try { entry.Pack(source); }
            catch (InvalidDataException e) { sources.Problems.Add(e.Message); }
        Report(sources.Problems);
    }

    /// <summary>Asked for by name while content is being written: add <c>-explicit only</c>.</summary>
    [Fact(Explicit = true)]
    public void No_table_is_missing()
    {
        var sources = new TableSources(TableSources.Directory);
        Report([.. TableCatalogue.Entries.Where(e => !sources.Has(e.Name)).Select(e => $"{e.FileName}: no such file")]);
    }

    static void Report(List<string> problems)
    {
        if (problems.Count > 0)
            Assert.Fail($"{problems.Count} problems in the tables{Environment.NewLine}{string.Join(Environment.NewLine, problems)}");
    }
}
