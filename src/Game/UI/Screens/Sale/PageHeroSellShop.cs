using Mosslight.Engine;

/// <summary>The feast's packs, those that can still be had first.</summary>
public class PageHeroSellShop : SalePage
{
    [Bound] UIHeroFigure _img_banner = null!;
    [Bound] CellPool<UIShopPackItem> _list_shop_item = null!;

    protected override int? CloseAt => SaleGoods.Packs?.closeAt;

    protected override void Created() => Listen<DataShopType>(GEventKey.E_SHOP_DATA_CHANGE, type =>
    {
        if (type == DataShopType.ActivityShop && Object.ActiveInTree) RefreshView();
    });

    protected override void RefreshView()
    {
        if (SaleGoods.Packs == null) return;
        if (SaleGoods.Hero is > 0 and var hero)
        {
            _img_banner.UpdateHero(hero);
            _img_banner.Play("victory");
        }
        List<Response.ShopItem> goods = [.. SaleGoods.PackGoods.OrderByDescending(static item => item.canPurchase)];
        _list_shop_item.Show(goods, static (cell, item) =>
        {
            cell.SetFreePurchaseParam(DataShopType.ActivityShop, SaleGoods.PackShop);
            cell.SetData(item);
        });
    }
}
