using Mosslight.Engine;

/// <summary>The feast's packs. Those that can still be bought come first.</summary>
public class PageHeroSellShop : SalePage
{
    [Bound] UIHeroFigure _img_banner = null!;
    [Bound] CellPool<UIShopPackItem> _list_shop_item = null!;

    readonly PackOrder _order = new();

    protected override int? CloseAt => SaleGoods.Packs?.closeAt;

    protected override void Created() => Listen<DataShopType>(GEventKey.E_SHOP_DATA_CHANGE, type =>
    {
        if (type == DataShopType.ActivityShop && Object.ActiveInTree) RefreshView();
    });

    public override void Show()
    {
        _order.Renew(SaleGoods.PackGoods);
        base.Show();
    }

    protected override void RefreshView()
    {
        if (SaleGoods.Packs == null) return;
        if (SaleGoods.Hero is > 0 and var hero)
        {
            _img_banner.UpdateHero(hero);
            _img_banner.Play("victory");
        }
        _list_shop_item.Show(_order.Sort(SaleGoods.PackGoods), static (cell, item) =>
        {
            cell.SetFreePurchaseParam(DataShopType.ActivityShop, SaleGoods.PackShop);
            cell.SetData(item);
        });
    }
}
