namespace Mosslight.SelfPlay;

/// <summary>Adds up the goods that a day has brought, and by which activity. It shows what pays too much.</summary>
sealed class Income
{
    /// <summary>Experience, coins, food, diamonds, mugs and tickets of the tavern.</summary>
    static readonly int[] goods = [2111, 2001, 2103, 2000, 2104, 2008];

    readonly Dictionary<string, long[]> sources = [];
    int[] purse = Purse();

    static int[] Purse() => Array.ConvertAll(goods, item => item == goods[0] ? Experience : Person.Has(item));

    static int Experience
    {
        get
        {
            int all = Person.Data.DPlayer.LevelExp;
            for (int level = 2; level <= Person.Data.DPlayer.Level; level++) all += Person.Tables.DPlayerLevel.Info(level).Exp;
            return all;
        }
    }

    /// <summary>Books the growth of each of the goods since the last call as the gain of one source. A decrease counts as 0.</summary>
    public void From(string source)
    {
        int[] now = Purse();
        if (!sources.TryGetValue(source, out long[]? sum)) sources[source] = sum = new long[goods.Length];
        for (int i = 0; i < goods.Length; i++) sum[i] += Math.Max(0, now[i] - purse[i]);
        purse = now;
    }

    public override string ToString() => string.Join('\n', sources.OrderByDescending(source => source.Value[1])
        .Select(source => $"    {source.Key,-16} {string.Join(", ", goods.Zip(source.Value, (item, sum) => $"{sum,7} {Person.Name(item)}"))}"));
}
