namespace Mosslight.LocalServer.Players;

/// <summary>The tables write amounts of items in several ways; here they all become the records that messages carry.</summary>
static class Goods
{
    public static List<Response.Item> Items(this IEnumerable<PlayerRecords.Item> goods) =>
        List(goods, item => (item.ID, item.Value));
    public static List<Response.Item> Items(this IEnumerable<ItemInitItem> goods) => List(goods, item => (item.ID, item.Value));
    public static List<Response.Item> Items(this IEnumerable<DataReward> goods) => List(goods, item => (item.type, item.num));
    public static List<Response.Item> Items(this IEnumerable<DataGoddessWishCost> goods) =>
        List(goods, item => (item.type, item.num));
    public static List<Response.Item> Items(this IEnumerable<DataEquipDecompose> goods) =>
        List(goods, item => (item.type, item.num));
    public static List<Response.Item> Items(this IEnumerable<FishPondSellItem> goods) =>
        List(goods, item => (item.type, item.num));
    public static List<Response.Item> Items(this IEnumerable<DataSevenLoginReward> goods) =>
        List(goods, item => (item.id, item.num));

    public static List<Response.Item> Items(this IEnumerable<Request.Item> goods) => List(goods, item => (item.ID, item.Value));

    /// <summary>A booked change in the short form that most replies carry.</summary>
    public static Response.Item Line(this Response.DetailItem change) => new() { ID = change.ID, Value = change.Diff };

    /// <summary>Booked changes in the short form that most replies carry.</summary>
    public static List<Response.Item> Lines(this IEnumerable<Response.DetailItem> changes) => [.. changes.Select(Line)];

    static List<Response.Item> List<T>(IEnumerable<T> goods, Func<T, (int Item, int Amount)> read) =>
        [.. goods.Select(read).Select(entry => new Response.Item { ID = entry.Item, Value = entry.Amount })];
}
