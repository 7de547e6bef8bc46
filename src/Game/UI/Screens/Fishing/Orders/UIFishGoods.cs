using Mosslight.Engine;

/// <summary>The villagers' orders for fish and other things from the water, with their rewards.</summary>
public class UIFishGoods : UIBase
{
    [Bound] Text _ref_time = null!, _reset_count = null!;
    [Bound] CellPool<UIFishGoodsItem> ui_fish_item = null!;
    [Bound] Button _img_receive = null!, _btn_refresh = null!;
    [Bound] SceneObject _dot = null!;

    int _remaining;
    bool _is_can_receive;

    static GDataLanguage Language => GConfigData.Instance.DLanguage;
    static GUserDataFish Fish => GUserData.Instance.DFish;
    static Response.FishingOrderEnterDataGet Orders => GUserData.Instance.Data.EnterOrderDatas;

    public override void Open(object? value)
    {
        base.Open(value);
        RefOrder();
        CancelLater(RefreshTime);
        Every(RefreshTime, 1, 1);
    }

    public override void TimeHasPassed() => RefOrder();
    protected override void DoClose() => CancelLater(RefreshTime);

    void RefOrder() => Fish.ServerEnterOrder(() =>
    {
        if (this.Alive()) Init();
    });

    void Init()
    {
        _remaining = Math.Max(1, Orders.endTime); // so that the time runs out and asks again, even if the new orders are late
        ShowTime();
        _reset_count.Content = Language.GetString("fish_fresh_left_time") + (Orders.maxRefreshTimes - Orders.refreshTime);
        _btn_refresh.LooksOff = !Orders.canRefresh;
        var orders = Orders.orderData ?? [];
        ui_fish_item.Show(orders, static (cell, order) => cell.Init(order));
        _is_can_receive = orders.Exists(static order => order.canReceive);
        _img_receive.LooksOff = !_is_can_receive;
        _dot.Active = _is_can_receive;
    }

    void ShowTime() => _ref_time.Content = FishTexts.Say("refresh_after_time", ZRTool.TimeText(Math.Max(0, _remaining)));

    void RefreshTime()
    {
        _remaining--;
        ShowTime();
        if (_remaining == 0) RefOrder();
    }

    void OnClickRefreshOrder()
    {
        if (!Orders.canRefresh)
        {
            PlayerTip.Show("fish_ref_tips");
            return;
        }
        int price = Orders.nextRefreshCost?.Value ?? 0;
        Post(GEventKey.E_UI_TIP_CONFIRM, new UIConfirm.Data
        {
            Title = Language.GetString("fish_refresh"),
            Content = price != 0 ? FishTexts.Say("fish_consunmption_or_not", price)
                : FishTexts.Say("resurrection_free", Language.GetString("fish_refresh")),
            ActionConfirm = UIConfirm.IfYes(() => Fish.ServerRefreshOrder(TakeOrders)),
        });
    }

    void TakeOrders(Response.FishingOrderRefresh reply)
    {
        foreach (var item in reply.cost ?? []) GUserData.Instance.DItem.SetItemValue(item.ID, item.Value);
        if (this.Alive()) RefOrder();
    }

    void OnClickReward()
    {
        if (!_is_can_receive)
        {
            PlayerTip.Show("no_reward");
            return;
        }
        Fish.ServerOrderReward(reward =>
        {
            GUserData.Instance.DoReward(reward);
            if (this.Alive()) RefOrder();
        });
    }
}
