/// <summary>
/// What things cost in diamonds, at the lowest full price in the game's own shops. What they sell for other coins only costs what those coins
/// are worth, at their lowest, among the goods that can be had for diamonds as well.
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

    /// <summary>How many times its price a pack for money is worth.</summary>
    public double Worth(List<PlayerRecords.Item> goods, double dollars) =>
        goods.Sum(item => item.Value * Of(Kind(item.ID))) / (dollars * diamondsForADollar);

    double Of(object kind) => InDiamonds(kind) ?? offers.Where(offer => offer.Kind.Equals(kind)).Min(offer => offer.Price * Rate(offer.Coin)) ?? 0;

    double? InDiamonds(object kind) => kind.Equals(KnownItem.Diamonds) ? 1
        : offers.Where(offer => offer.Coin == KnownItem.Diamonds && offer.Kind.Equals(kind)).Min(offer => (double?)offer.Price);

    double? Rate(int coin) => offers.Where(offer => offer.Coin == coin).Min(offer => InDiamonds(offer.Kind) / offer.Price);

    /// <summary>Fragments are as dear as those of any hero of their quality.</summary>
    object Kind(int item) => items[item] is { Type: DItemType.Fragments } fragment ? fragment.Quality : item;
}
