using Mosslight.Engine;

/// <summary>A gift and a bundle for every star of the feast's hero.</summary>
public class PageHeroSellGrow : SalePage
{
    [Bound] UIHeroFigure _img_banner = null!;
    [Bound] UIHeroStar _stars = null!;
    [Bound] Text _text_title = null!;
    [Bound] UIProgressImage _img_progress_fill = null!;
    [Bound] CellPool<HeroSellGrowNodeItem> _node_item_template = null!;

    static GConfigData Config => GConfigData.Instance;

    protected override int? CloseAt => SaleGoods.Stars?.closeAt;

    protected override void Created() => Listen<DataShopType>(GEventKey.E_SHOP_DATA_CHANGE, type =>
    {
        if (type == DataShopType.StarUpgrade && Object.ActiveInTree) RefreshView();
    });

    protected override void RefreshView()
    {
        if (SaleGoods.Stars is not { } activity) return;
        int? stars = SaleGoods.HeroStars;
        _img_banner.UpdateHero(activity.target);
        string name = Config.DLanguage.GetString(Config.DHero.Info(activity.target).Name);
        _text_title.Content = Config.DLanguage.GetStringFormat("ui_grow_with", name);
        _stars.SetStarLight(stars ?? 0);
        List<int> steps = [.. activity.lvMap.Keys.Order()];
        _img_progress_fill.UpdateProgress(SaleGoods.Progress(steps, stars ?? -1));
        var goods = SaleGoods.StarGoods;
        _node_item_template.Show(steps, (row, star) =>
        {
            var step = activity.lvMap[star];
            row.SetData(star, stars, goods.Find(item => item.ID == step.free), goods.Find(item => item.ID == step.paid));
        });
    }
}
