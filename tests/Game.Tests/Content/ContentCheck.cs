/// <summary>
/// Checks content/tables, fast enough to run after every change:
/// <code>dotnet run --project tests/Game.Tests -- -class ContentCheck</code>
/// </summary>
public class ContentCheck
{
    [Fact]
    public void Every_table_can_be_read()
    {
        var problems = new List<string>();
        foreach (var entry in TableCatalogue.Entries)
            try { if (entry.Files(TableSources.Directory).Length > 0) entry.Pack(TableSources.Directory); }
            catch (InvalidDataException e) { problems.AddRange(e.Message.Split(Environment.NewLine)); }
        Report(problems);
    }

    /// <summary>Asked for by name while content is being written: add <c>-explicit only</c>.</summary>
    [Fact(Explicit = true)]
    public void No_table_is_missing()
    {
        var missing = TableCatalogue.Entries.Where(e => e.Files(TableSources.Directory).Length == 0);
        Report([.. missing.Select(e => $"{e.Name}.json: no such file")]);
    }

    static void Report(List<string> problems)
    {
        if (problems.Count > 0)
            Assert.Fail($"{problems.Count} problems in the tables{Environment.NewLine}{string.Join(Environment.NewLine, problems)}");
    }
}
