using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.RegularExpressions;

/// <summary>
/// The words in which rules for tables are written. A rule looks at one row after the other; whatever it finds wrong is noted
/// with the table and the row. References into a table that is not written yet are let pass.
/// </summary>
public abstract partial class TableRules(TableSources tables)
{
    static readonly JsonSerializerOptions strict = new()
    {
        IncludeFields = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    readonly Dictionary<Type, HashSet<int>> ids = [];
    HashSet<string>? icons, sounds;
    Dictionary<string, DataLanguageItem>? texts;
    string row = "";

    protected TableSources Tables => tables;

    public abstract void Check();

    protected void Each<TRow>(Func<TRow, object> key, Action<TRow> rule)
    {
        string name = TableSources.Entry<TRow>().Name;
        foreach (var item in tables.Rows<TRow>())
        {
            row = $"{name} {key(item)}";
            rule(item);
        }
    }

    /// <summary>A rule for a whole table, if it is there.</summary>
    protected void Whole<TRow>(Action<List<TRow>> rule)
    {
        row = TableSources.Entry<TRow>().Name;
        if (tables.Has<TRow>()) rule(tables.Rows<TRow>());
    }

    protected void Must(bool holds, string otherwise)
    {
        if (!holds) tables.Problems.Add($"{row}: {otherwise}");
    }

    protected void Refers<TRow>(int id, Func<TRow, int> key, string member)
    {
        if (!tables.Has<TRow>()) return;
        if (!ids.TryGetValue(typeof(TRow), out var known)) ids[typeof(TRow)] = known = [.. tables.Rows<TRow>().Select(key)];
        Must(known.Contains(id), $"{member} names {TableSources.Entry<TRow>().Name} {id}, which does not exist");
    }

    protected void Item(int id, string member = "an item") => Refers<DataItemItem>(id, r => r.ID, member);
    protected void Hero(int id, string member = "a hero") => Refers<DataHeroItem>(id, r => r.ID, member);
    protected void Drop(int id, string member = "a drop") => Refers<DataDropItem>(id, r => r.ID, member);
    protected void Monster(int id, string member = "a monster") => Refers<DataMonsterItem>(id, r => r.ID, member);
    protected void Skill(int id, string member = "a skill") => Refers<DataSkillItem>(id, r => r.ID, member);
    protected void Buff(int id, string member = "a buff") => Refers<DataBuffItem>(id, r => r.ID, member);
    protected void Order(int id) => Refers<DataOrderItem>(id, r => r.ID, "OrderID");

    protected void Feature(DataUnlockInfoID id)
    {
        if (id != DataUnlockInfoID.None) Refers<DataUnlockItem>((int)id, r => (int)r.ID, "Unlock");
    }

    protected void Rewards(List<DataReward> rewards)
    {
        foreach (var reward in rewards) Amount(reward.type, reward.num);
    }

    protected void Rewards(List<PlayerRecords.Item> items)
    {
        foreach (var item in items) Amount(item.ID, item.Value);
    }

    protected void Amount(int item, int number)
    {
        Item(item);
        Must(number > 0, $"{number} pieces of item {item}");
    }

    protected void Icon(string name)
    {
        icons ??= Names("art/icons", "*.svg");
        Must(icons.Contains(name) || name.StartsWith("icon_"), $"there is no icon '{name}'");
    }

    protected void Sound(string name)
    {
        sounds ??= Names("sounds", "*.ogg");
        Must(name == "" || sounds.Contains(name), $"there is no sound '{name}'");
    }

    /// <summary>A text, and with how many arguments the code formats it: 0 means that it is shown as it stands.</summary>
    protected void Text(string key, int arguments = 0)
    {
        texts ??= tables.Rows<DataLanguageItem>().GroupBy(t => t.Key).ToDictionary(g => g.Key, g => g.Last());
        if (texts.Count == 0) return;
        if (!texts.TryGetValue(key, out var text))
        {
            Must(false, $"there is no text '{key}'");
            return;
        }
        foreach (string version in new[] { text.Zh, text.Tw, text.En })
            Must(Placeholders(version) <= arguments, $"the text '{key}' has more placeholders than the {arguments} it is given");
    }

    /// <summary>How many arguments a text needs.</summary>
    protected static int Placeholders(string text)
    {
        int needed = 0;
        foreach (Match match in Placeholder().Matches(text)) needed = Math.Max(needed, int.Parse(match.Groups[1].Value) + 1);
        return needed;
    }

    /// <summary>A column that holds JSON as text: it must have the members of one record and no others.</summary>
    protected T? Holds<T>(string text) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text, strict);
        }
        catch (JsonException e)
        {
            Must(false, $"'{text}' is no {typeof(T).Name}: {e.Message}");
            return null;
        }
    }

    protected void Unique<TRow>(Func<TRow, object> key) => Whole<TRow>(rows =>
    {
        foreach (var twins in rows.GroupBy(key).Where(g => g.Count() > 1)) Must(false,
            $"{twins.Key} stands there {twins.Count()} times");
    });

    /// <summary>The levels of a table run from its first one up without a gap.</summary>
    protected void NoGaps<TRow>(int first, Func<TRow, int> level) => Whole<TRow>(rows =>
    {
        var known = rows.Select(level).ToHashSet();
        for (int i = first; i < first + known.Count; i++) Must(known.Contains(i), $"{i} is missing, the levels must have no gap");
    });

    static HashSet<string> Names(string folder, string pattern) =>
        [.. Directory.GetFiles(Path.Combine(TableSources.Content, folder), pattern, SearchOption.AllDirectories)
            .Select(f => Path.GetFileNameWithoutExtension(f))];

    [GeneratedRegex(@"\{(\d+)[^}]*\}")]
    private static partial Regex Placeholder();
}
