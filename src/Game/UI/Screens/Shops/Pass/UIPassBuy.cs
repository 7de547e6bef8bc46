using Mosslight.Engine;

/// <summary>Sells the season pass: what it brings over the whole season, and its price.</summary>
public class UIPassBuy : GameBehaviour
{
    [Bound] CellPool<UIPassBuyItem> _node_reward_template = null!;
    [Bound] ScrollView _scroll_rect_reward = null!;
    [Bound] UIHeroFigure _node_hero_art_parent = null!;
    [Bound] UIButtonIAP _btn_pay = null!;

    /// <summary>Called with whether the payment went through.</summary>
    public Action<bool>? ActionBuy;

    static GUserDataPass Season => GUserData.Instance.DPass;

    protected override void Created() => ServerOrder.Instance.OnWarOrderPurchaseReceive += OnWarOrderPurchaseReceive;

    protected override void Destroyed()
    {
        ServerOrder.Instance.OnWarOrderPurchaseReceive -= OnWarOrderPurchaseReceive;
        base.Destroyed();
    }

    public void Open()
    {
        Object.Appear();
        _btn_pay.OrderID = GConfigData.Instance.DShop.DicData.Values.FirstOrDefault(static row => row.ShopType == DataShopType.WarOrder)?.OrderID ?? 0;
        _btn_pay.CheckIsHandling();
        _node_hero_art_parent.Object.Active = Season.Hero != 0;
        if (Season.Hero != 0) _node_hero_art_parent.UpdateHero(Season.Hero);
        _node_reward_template.Show(Season.GetBuyPassItems(), static (row, gift) => row.SetData(gift));
        _scroll_rect_reward.VerticalPosition = 1;
    }

    public void Close()
    {
        if (Object.Active) Object.Vanish();
    }

    void OnWarOrderPurchaseReceive(object? sender, Response.WarOrderPurchaseReceive receipt)
    {
        ActionBuy?.Invoke(receipt.result);
        Close();
        PVManager.Instance.Report.Purchase(0);
    }
}
