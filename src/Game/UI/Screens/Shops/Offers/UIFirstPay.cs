using Mosslight.Engine;
using State = GUserDataFirstPay.FirstPayType;

/// <summary>The gift for the first purchase: a hero, and something more on each of the next days.</summary>
public class UIFirstPay : UIBase
{
    [Bound] CellPool<UIFirstPayDay> _node_reward_template = null!;
    [Bound] SceneObject _text_tip = null!;
    [Bound] UILanguageTMP _text_hero = null!;
    [Bound] Button _btn_receive = null!;
    [Bound] UIButtonIAP _btn_buy = null!;

    /// <summary>The first day whose gift is not taken; -1 for none.</summary>
    int _next_receive_day = -1;
    System.Action? _action;

    static GUserDataFirstPay FirstPay => GUserData.Instance.DFirstPay;

    protected override void Started()
    {
        Listen<List<UserData.Item>>(GEventKey.E_FIRST_PAY_PURCHASE_FINISH, static gifts =>
        {
            PurchaseGifts.Take(gifts); // these gifts are paid for, whether or not the next request succeeds
            FirstPay.FirstPayEnterDataGet(null);
        });
        Listen(GEventKey.E_FIRST_PAY_DATA_CHANGE, Init);
    }

    /// <param name="value">An action for when the window is closed, or nothing.</param>
    public override void Open(object? value)
    {
        base.Open(value);
        _action = value as System.Action;
        Init();
    }

    public override void Close()
    {
        base.Close();
        var action = _action;
        _action = null;
        action?.Invoke();
    }

    void Init()
    {
        if (IsSelf) FirstPay.IsNeedPop = false;
        var days = FirstPay.ReceivedList;
        _next_receive_day = days.Find(static day => !day.isReceive)?.Day ?? -1;
        _node_reward_template.Show(days, static (row, day) => row.SetData(GConfigData.Instance.DFirstPay.Info(day.Day), day.isReceive));

        bool isNewHero = days.Exists(static day => GConfigData.Instance.DFirstPay.Info(day.Day).Reward.Exists(static gift => Gifts.IsNewHero(gift.ID)));
        _text_hero.SetKey(isNewHero ? "ui_four_magic_balls_and_a" : "ui_four_magic_balls_for_a_friend");
        _text_hero.Refresh();

        bool isBought = FirstPay.Status != State.NotBuy;
        _text_tip.Active = _btn_buy.Object.Active = !isBought;
        _btn_receive.Object.Active = isBought;
        _btn_receive.LooksOff = FirstPay.DayNum < _next_receive_day;
        if (isBought) return;
        _btn_buy.OrderID = GConfigData.Instance.DShop.DicData.Values.FirstOrDefault(static row => row.ShopType == DataShopType.FirstPay)?.OrderID ?? 0;
        _btn_buy.CheckIsHandling();
    }

    void OnReceiveBtnClick()
    {
        if (FirstPay.DayNum < _next_receive_day) PlayerTip.Show("first_pay_receive_tip");
        else FirstPay.FirstPayReceive(_next_receive_day, (isAll, gifts) =>
        {
            if (isAll && this.Alive() && IsSelf) Close();
            ShowReward(UserData.Item.FromNetList(gifts));
        });
    }

    void ShowReward(List<UserData.Item> gifts)
    {
        PurchaseGifts.Take(gifts);
        if (this.Alive()) Init();
    }
}
