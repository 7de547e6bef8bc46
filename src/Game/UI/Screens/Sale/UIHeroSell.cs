using Mosslight.Engine;
using ActivityIdEnum = GUserDataActivity.ActivityIdEnum;

/// <summary>The window of the hero's feast, an event for the hero of the month: draws, a trial, gifts for stars, and packs.</summary>
public class UIHeroSell : UIBase
{
    public const int TrialTab = 1;
    const int GrowTab = 2, ShopTab = 3;

    [Bound] NodeTabFrame _node_tab_frame = null!;
    [Bound] Text _text_title = null!;

    static GUserData Player => GUserData.Instance;
    static GConfigData Config => GConfigData.Instance;

    static bool IsTrialOpen => Player.DActivity.HeroSellTrialCon.TrailOpen((int)ActivityIdEnum.HeroTrial, out _);

    protected override void Started()
    {
        Listen(GEventKey.E_SHOP_DATA_CHANGE, ShowNews);
        Listen(GEventKey.E_HERO_UNLOCK, ShowNews); // with the hero of the feast comes the first gift
        Listen(GEventKey.E_ACTIVITY_DATA_CHANGE, _node_tab_frame.ComeBack); // when a feast ends, the next one begins
    }

    /// <param name="value">The tab's number; none for the first.</param>
    public override void Open(object? value)
    {
        base.Open(value);
        if (!_node_tab_frame.IsInit) _node_tab_frame.Init(InitListTab(), NodeTabItem.AnimType.MoveLine);
        if (SaleGoods.Hero is > 0 and var hero)
            _text_title.Content = Config.DLanguage.GetStringFormat("ui_feast_of", Config.DLanguage.GetString(Config.DHero.Info(hero).Name));
        _node_tab_frame.Show(IsComingBack ? _node_tab_frame.CurrentIndex : value is int tab ? tab : 0, reopen: true);
        ShowNews();
    }

    static List<NodeTabFrame.TabEntity> InitListTab()
    {
        Player.DActivity.HeroSellCon.DrawCardOpen(out var draw);
        var costs = draw?.consume ?? [];
        NodeTabFrame.ResourceConfig[] counters = [.. costs.Select(static cost => new NodeTabFrame.ResourceConfig(cost.ID, cost.ID == KnownItem.Diamonds))];
        return
        [
            Tab("PageHeroSellRecruit", "hero_sell_recruit_btn", "xs_1", static () => Player.DActivity.HeroSellCon.DrawCardOpen(out _), counters),
            Tab("PageHeroSellTrial", "hero_sell_trail_btn", "xs_4", static () => IsTrialOpen, []),
            Tab("PageHeroSellGrow", "hero_sell_rise_star_btn", "xs_3", static () => SaleGoods.Stars != null, []),
            Tab("PageHeroSellShop", "hero_sell_pay_gift_btn", "xs_5", static () => SaleGoods.Packs != null, []),
        ];
    }

    static NodeTabFrame.TabEntity Tab(
        string page, string name, string icon, Func<bool> isOpen, NodeTabFrame.ResourceConfig[] counters)
    {
        var tab = new NodeTabFrame.TabEntity { ObjName = page, TabNameKey = name, IconKey = icon, ArrResource = counters };
        tab.SetFuncCheckActive(isOpen);
        return tab;
    }

    void ShowNews()
    {
        if (!IsSelf) return;
        _node_tab_frame.SetRedDot(GrowTab, SaleGoods.IsStarGiftWaiting());
        _node_tab_frame.SetRedDot(ShopTab, SaleGoods.IsFreePackWaiting());
    }
}
