/// <summary>
/// Sorts packs: those that can still be bought come first. The order stays until the page opens again, so that no pack moves
/// during a purchase.
/// </summary>
public sealed class PackOrder
{
    List<int> order = [];

    public void Renew(IEnumerable<Response.ShopItem> packs) =>
        order = [.. packs.OrderByDescending(static pack => pack.canPurchase).Select(static pack => pack.ID)];

    public List<Response.ShopItem> Sort(IEnumerable<Response.ShopItem> packs) => [.. packs.OrderBy(pack => order.IndexOf(pack.ID))];
}
