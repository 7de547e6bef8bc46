using Mosslight.Engine;

/// <summary>Gift packs, those that can still be had first.</summary>
public class UIShopPackageNode : BasePage
{
    [Bound] CellPool<UIShopPackItem> _shop_pack_item = null!;

    protected override void Created() => Listen(GEventKey.E_SHOP_DATA_CHANGE, RefreshView);

    public override void Show()
    {
        base.Show();
        RefreshView();
    }

    void RefreshView() => _shop_pack_item.Show(
        [.. GUserData.Instance.DShop.GetItems(DataShopType.Shop, LabelType.Gifts).OrderByDescending(static good => good.canPurchase)],
        static (cell, good) => cell.SetData(good));
}
