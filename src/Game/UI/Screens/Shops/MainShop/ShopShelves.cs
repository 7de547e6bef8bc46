/// <summary>Goods in the order of the server, each kind under its own heading.</summary>
public static class ShopShelves
{
    public readonly record struct Shelf(TitleType Title, IReadOnlyList<Response.ShopItem> Goods);

    /// <param name="isOpen">Whether a feature is open. Goods of closed features are left out.</param>
    public static List<Shelf> Sort(IEnumerable<Response.ShopItem> goods, Func<int, DataShopItem> row, Func<DataUnlockInfoID, bool> isOpen) =>
        [.. goods.Where(good => row(good.ID).UnlockID is var feature && (feature == 0 || isOpen(feature)))
            .GroupBy(good => row(good.ID).Title).Select(static shelf => new Shelf(shelf.Key, [.. shelf]))];

    /// <summary>The language key of a shelf's heading. Its number is not the value of the <see cref="TitleType"/>.</summary>
    public static string TitleKey(TitleType title) => title switch
    {
        TitleType.Diamond => "shop_type_1",
        TitleType.Coin => "shop_type_2",
        TitleType.Resources => "shop_type_5",
        TitleType.Map => "shop_type_6",
        TitleType.GoddessKey => "shop_type_3",
        TitleType.AbyssKey => "shop_type_4",
        TitleType.Advertising => "shop_type_7",
        TitleType.GiftPack => "shop_type_8",
        TitleType.Divine => "shop_type_9",
        _ => "",
    };
}
