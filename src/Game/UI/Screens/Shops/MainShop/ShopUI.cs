using Mosslight.Engine;

/// <summary>The shop: gift packs, resources, cards with a gift for every day, and funds that pay back as the player grows.</summary>
public class ShopUI : UIBase
{
    /// <param name="Index">The tab.</param>
    /// <param name="PageParam">What its page is to show; each page says what it understands.</param>
    public readonly record struct Param(int Index = 0, object? PageParam = null);

    const int ResourcesTab = 1, CardsTab = 2, FundsTab = 3;

    [Bound] NodeTabFrame _node_tab_frame = null!;

    static GUserData Player => GUserData.Instance;

    protected override void Started()
    {
        Listen(GEventKey.E_SHOP_DATA_CHANGE, RefreshShopResourceRedPoint);
        Listen(GEventKey.E_PRIVILEGE_CARD_DATA_CHANGE, RefreshPrivilegeCardRedPoint);
        Listen(GEventKey.E_PAY_FUND_DATA_CHANGE, RefreshPayFundRedPoint);
    }

    /// <param name="value">A <see cref="Param"/>; none for the first tab.</param>
    public override void Open(object? value)
    {
        base.Open(value);
        if (!_node_tab_frame.IsInit) _node_tab_frame.Init(InitListTab());
        var param = value is Param wanted ? wanted : default;
        // Anew each time: prices, limits and the language may have changed.
        if (IsComingBack) _node_tab_frame.Show(_node_tab_frame.CurrentIndex, reopen: true);
        else _node_tab_frame.Show(param.Index, param.PageParam, reopen: true);
        RefreshShopResourceRedPoint();
        RefreshPrivilegeCardRedPoint();
        RefreshPayFundRedPoint();
    }

    static List<NodeTabFrame.TabEntity> InitListTab()
    {
        var funds = new NodeTabFrame.TabEntity { ObjName = "UIShopPayFundNode", TabNameKey = "pay_fund_tab", IconKey = "jijin" };
        funds.SetFuncCheckActive(FundSteps.IsAnyLeft);
        return
        [
            new() { ObjName = "UIShopPackageNode", TabNameKey = "shop_ui_gift_text", IconKey = "shop_6" },
            new() { ObjName = "UIShopResNode", TabNameKey = "shop_ui_resources_text", IconKey = "shop_7" },
            new() { ObjName = "UIShopMonthlyNode", TabNameKey = "shop_ui_moon_card", IconKey = "shop_8" },
            funds,
        ];
    }

    void RefreshShopResourceRedPoint() => Mark(ResourcesTab, Player.DShop.IsShopCanFreePurchase(DataShopType.Shop, LabelType.Resources));
    void RefreshPrivilegeCardRedPoint() => Mark(CardsTab, Player.DPrivilegeCard.IsPrivilegeDailyRewardCanReceive(1, 2));
    void RefreshPayFundRedPoint() => Mark(FundsTab, Player.DPayFund.IsGrowFundCanReceive || Player.DPayFund.IsTrialFundCanReceive);

    void Mark(int tab, bool isNews)
    {
        if (_node_tab_frame.IsInit) _node_tab_frame.SetRedDot(tab, isNews);
    }
}
