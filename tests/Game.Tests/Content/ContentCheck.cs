/// <summary>
/// Checks content/tables and content/server, fast enough to run after every change:
/// <code>dotnet run --project tests/Game.Tests -- -class ContentCheck</code>
/// </summary>
public class ContentCheck
{
    readonly TableSources tables = new(TableSources.Directory);

    [Fact]
    public void Keys_stand_once_and_levels_have_no_gaps() => Report(new KeyRules(tables));

    [Fact]
    public void Battle_tables_keep_their_rules() => Report(new BattleRules(tables));

    [Fact]
    public void Economy_tables_keep_their_rules() => Report(new EconomyRules(tables));

    [Fact]
    public void Items_come_from_where_their_words_say() => Report(new SourceRules(tables));

    [Fact]
    public void Tasks_stories_and_texts_keep_their_rules() => Report(new StoryRules(tables));

    [Fact]
    public void Letters_news_and_feasts_keep_their_rules() => Report(new ServerRules(tables));

    [Fact]
    public void Rows_that_the_program_names_are_there() => Report(new NamedRows(tables));

    [Fact]
    public void Every_picture_and_sound_of_a_row_is_built() => Report(new ArtRules(tables));

    [Fact]
    public void The_client_loads_every_table()
    {
        var config = new ContentSource(TableSources.Directory).Load();
        Assert.True(config.IsInit);
        Singletons.Reset();
    }

    [Fact]
    public void No_table_is_missing()
    {
        var missing = TableCatalogue.Entries.Where(e => e.Files(TableSources.Directory).Length == 0);
        Report([.. missing.Select(e => $"{e.Name}.json: no such file")]);
    }

    [Fact]
    public void No_text_of_the_program_is_missing()
    {
        var known = tables.Rows<DataLanguageItem>().Select(r => r.Key).ToHashSet();
        Report([.. TableSources.ProgramTexts.Keys.Where(key => !known.Contains(key)).Select(key =>
            $"Language: {key} is missing")]);
    }

    [Fact]
    public void Every_text_has_a_use_and_every_use_a_text()
    {
        var uses = new TextUses();
        var known = tables.Rows<DataLanguageItem>().Select(static text => text.Key).ToHashSet();
        Report([
            .. known.Where(key => !uses.Has(key)).Select(static key => $"Language: nothing names {key}"),
            .. uses.Asked.Where(use => !known.Contains(use.Key)).Select(static use => $"Language: {use.Key} is missing, which {use.Value} names")]);
    }

    void Report(TableRules rules)
    {
        rules.Check();
        Report(tables.Problems);
    }

    static void Report(List<string> problems)
    {
        if (problems.Count == 0) return;
        Assert.Fail(string.Join(Environment.NewLine, [$"{problems.Count} problems in the content", .. problems]));
    }
}
