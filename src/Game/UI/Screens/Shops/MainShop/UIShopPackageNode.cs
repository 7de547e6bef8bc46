using Mosslight.Engine;

/// <summary>Gift packs. Those that can still be bought come first.</summary>
public class UIShopPackageNode : BasePage
{
    [Bound] CellPool<UIShopPackItem> _shop_pack_item = null!;

    readonly PackOrder _order = new();

    static List<Response.ShopItem> Packs => GUserData.Instance.DShop.GetItems(DataShopType.Shop, LabelType.Gifts);

    protected override void Created() => Listen(GEventKey.E_SHOP_DATA_CHANGE, RefreshView);

    public override void Show()
    {
        base.Show();
        _order.Renew(Packs);
        RefreshView();
    }

    void RefreshView() => _shop_pack_item.Show(_order.Sort(Packs), static (cell, pack) => cell.SetData(pack));
}
