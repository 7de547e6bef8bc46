/// <summary>
/// What goods are worth in diamonds: their lowest full price in the game's own shops. Goods that are sold only for other coins cost what those
/// coins are worth, which follows from goods that are sold for diamonds as well.
/// </summary>
public sealed class Prices
{
    readonly record struct Offer(object Kind, int Coin, double Price);

    readonly List<Offer> offers;
    readonly Dictionary<int, DataItemItem> items;
    readonly double diamondsForADollar;

    public Prices(TableSources tables)
    {
        items = tables.Rows<DataItemItem>().ToDictionary(item => item.ID);
        var goods = tables.Rows<DataShopItem>().FindAll(row => row.Reward.Count == 1);
        offers = [.. from row in goods
                     let price = RecordReader.Read<ConsumeItem>(row.Consume)
                     where price.Type == ConsumeType.CostItem
                     select new Offer(Kind(row.Reward[0].ID), price.ID, price.Need * 10000.0 / row.Discount / row.Reward[0].Value)];
        diamondsForADollar = goods.FindAll(row => row.OrderID != 0 && row.Reward[0].ID == KnownItem.Diamonds)
            .Max(row => row.Reward[0].Value / tables.Rows<DataOrderItem>().Find(order => order.ID == row.OrderID)!.USD);
    }

    /// <summary>How many times its price in dollars a pack of goods is worth.</summary>
    public double Worth(List<PlayerRecords.Item> goods, double dollars) =>
        goods.Sum(item => item.Value * Of(Kind(item.ID))) / (dollars * diamondsForADollar);

    double Of(object kind) => InDiamonds(kind) ?? offers.Where(offer => offer.Kind.Equals(kind)).Min(offer => offer.Price * Rate(offer.Coin)) ?? 0;

    double? InDiamonds(object kind) => kind.Equals(KnownItem.Diamonds) ? 1
        : offers.Where(offer => offer.Coin == KnownItem.Diamonds && offer.Kind.Equals(kind)).Min(offer => (double?)offer.Price);

    double? Rate(int coin) => offers.Where(offer => offer.Coin == coin).Min(offer => InDiamonds(offer.Kind) / offer.Price);

    /// <summary>What an item counts as when prices are compared: fragments of heroes of the same quality count as the same.</summary>
    object Kind(int item) => items[item] is { Type: DItemType.Fragments } fragment ? fragment.Quality : item;
}
