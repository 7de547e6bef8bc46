using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

/// <summary>
/// The base of classes that check tables, with methods for what their rules have in common. Whatever a rule
/// finds wrong is noted with the table and the row.
/// </summary>
public abstract partial class TableRules(TableSources tables)
{
    sealed class Anything;

    readonly Dictionary<Type, HashSet<int>> ids = [];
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

    /// <summary>Applies a rule to all rows of a table together.</summary>
    protected void Whole<TRow>(Action<List<TRow>> rule)
    {
        row = TableSources.Entry<TRow>().Name;
        rule(tables.Rows<TRow>());
    }

    /// <summary>Applies a rule to something that is no table.</summary>
    protected void Whole(string place, System.Action rule)
    {
        row = place;
        rule();
    }

    protected void Must(bool holds, string otherwise)
    {
        if (!holds) tables.Problems.Add($"{row}: {otherwise}");
    }

    protected void Refers<TRow>(int id, Func<TRow, int> key, string member)
    {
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

    /// <summary>Checks that a text exists, and has no more placeholders than the code has arguments for it.</summary>
    protected void Text(string key, int arguments = 0)
    {
        texts ??= tables.Rows<DataLanguageItem>().GroupBy(t => t.Key).ToDictionary(g => g.Key, g => g.Last());
        if (!texts.TryGetValue(key, out var text))
        {
            Must(false, $"there is no text '{key}'");
            return;
        }
        foreach (string version in new[] { text.Zh, text.Tw, text.En })
            Must(Placeholders(version) <= arguments, $"the text '{key}' has more placeholders than the {arguments} it is given");
    }

    /// <summary>Checks that a text exists, and names either these numbers or none.</summary>
    protected void Text(string key, int[] figures)
    {
        Text(key);
        if (texts!.GetValueOrDefault(key) is not { } text) return;
        foreach (string version in new[] { text.Zh, text.Tw, text.En })
        {
            var found = Figure().Matches(version).Select(static match => int.Parse(match.Value.Replace(",", "")));
            Must(!found.Any() || found.SequenceEqual(figures), $"'{version}' should tell of {string.Join(" and ", figures)}");
        }
    }

    /// <summary>How many arguments a text needs for its placeholders.</summary>
    protected static int Placeholders(string text)
    {
        int needed = 0;
        foreach (Match match in Placeholder().Matches(text)) needed = Math.Max(needed, int.Parse(match.Groups[1].Value) + 1);
        return needed;
    }

    /// <summary>
    /// Reads a column that holds JSON as text, and notes a problem unless it fits the record
    /// <typeparamref name="T"/>. Null when it can't be read.
    /// </summary>
    protected T? Holds<T>(string text, bool isStrict = true) where T : class
    {
        try
        {
            return RecordReader.Read<T>(Encoding.UTF8.GetBytes(text), isStrict);
        }
        catch (JsonException e)
        {
            Must(false, $"'{text}' is no {typeof(T).Name}: {e.Message}");
            return null;
        }
    }

    /// <summary>Checks only that a column holds a JSON object. Its members are known to the code that reads them.</summary>
    protected void HoldsObject(string text) => Holds<Anything>(text, isStrict: false);

    protected void Unique<TRow>(Func<TRow, object> key) => Whole<TRow>(rows =>
    {
        foreach (var twins in rows.GroupBy(key))
            Must(twins.Count() == 1, $"{twins.Key} stands there {twins.Count()} times");
    });

    /// <summary>Checks that every value of an enumeration has its row, except 0, which stands for none.</summary>
    protected void Complete<TRow, TKey>(Func<TRow, TKey> key) where TKey : struct, Enum => Whole<TRow>(rows =>
    {
        foreach (var value in Enum.GetValues<TKey>())
            Must(Convert.ToInt32(value) == 0 || rows.Exists(r => key(r).Equals(value)), $"{value} has no row");
    });

    /// <summary>Checks that the levels of a table rise from the first one without a gap.</summary>
    protected void NoGaps<TRow>(int first, Func<TRow, int> level) => Whole<TRow>(rows =>
    {
        var known = rows.Select(level).ToHashSet();
        for (int i = first; i < first + known.Count; i++) Must(known.Contains(i), $"{i} is missing, the levels must have no gap");
    });

    [GeneratedRegex(@"\{(\d+)[^}]*\}")]
    private static partial Regex Placeholder();

    [GeneratedRegex(@"\d+(,\d{3})*")]
    private static partial Regex Figure();
}
