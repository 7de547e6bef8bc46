/// <summary>
/// Sorts packs: those that can still be had come first. The order holds until the page opens again, as nothing may slide under the finger
/// that has just bought.
/// </summary>
public sealed class PackOrder
{
    List<int> order = [];

    public void Renew(IEnumerable<Response.ShopItem> packs) =>
        order = [.. packs.OrderByDescending(static pack => pack.canPurchase).Select(static pack => pack.ID)];

    public List<Response.ShopItem> Sort(IEnumerable<Response.ShopItem> packs) => [.. packs.OrderBy(pack => order.IndexOf(pack.ID))];
}
