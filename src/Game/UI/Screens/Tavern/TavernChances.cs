/// <summary>What may come out of a draw: the things of one quality and their common chance.</summary>
/// <param name="Share">The chance, 0 to 1.</param>
public readonly record struct ChanceGroup(DataQuality Quality, double Share, List<int> Items);

/// <summary>
/// The chances of what the tavern's draws may bring, best quality first. What is promised after a certain number of draws is not counted in.
/// </summary>
public static class TavernChances
{
    static GConfigData Config => GConfigData.Instance;

    /// <summary>The chances of the grand draw, which first chooses the quality.</summary>
    public static List<ChanceGroup> SeniorDraw() => [.. Board().Select(static group => group with
    {
        Share = (double)DrawChances.Senior.FirstOrDefault(chance => chance.Quality == group.Quality).Chance / DrawChances.Whole,
    })];

    /// <summary>The chances of heroes to appear on the board. Without the privilege card all heroes on it are equally likely to be drawn.</summary>
    public static List<ChanceGroup> Board() =>
        Group(Config.DPub.InfoList.Select(static row => (row.Hero, row.ApperaRate)), Config.DHero.HeroQuality);

    public static List<ChanceGroup> Divination() =>
        Group(Config.DHallowsDivination.InfoList.Select(static row => (row.Hallows, row.SeniorAppearRate)),
            static relic => Config.DHallows.Info(relic).Quality);

    /// <param name="hero">The hero of the feast. His chance is told apart from that of the others.</param>
    public static List<ChanceGroup> Feast(List<Response.ActivityDrawConfig> prizes, int hero) =>
        Group(prizes.Select(static prize => (prize.ItemID, prize.Rate)), static item => Config.DItem.Info(item).Quality,
            item => item == hero ? 2 : Config.DItem.Type(item) == DItemType.Fragments ? 0 : 1);

    /// <param name="worth">Items of one quality are listed apart if these numbers differ, the highest first.</param>
    public static List<ChanceGroup> Group(
        IEnumerable<(int Item, int Weight)> rows, Func<int, DataQuality> quality, Func<int, int>? worth = null)
    {
        var all = rows.ToList();
        double total = Math.Max(1, Sum(all));
        return [.. all.GroupBy(row => (Quality: quality(row.Item), Worth: worth?.Invoke(row.Item)))
            .OrderByDescending(static group => group.Key)
            .Select(group => new ChanceGroup(group.Key.Quality, Sum(group) / total, [.. group.Select(static row => row.Item).Distinct()]))];

        static long Sum(IEnumerable<(int Item, int Weight)> rows) => rows.Sum(static row => (long)row.Weight);
    }
}
