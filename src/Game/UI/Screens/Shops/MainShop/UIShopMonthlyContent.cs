using Mosslight.Engine;

/// <summary>A card that brings a gift every day: what the player gets at once and daily, and how long it lasts.</summary>
public class UIShopMonthlyContent : Component
{
    const int ForEver = -1;

    [Bound] SceneObject _node_lock = null!;
    [Bound] SceneObject _node_remain_day = null!;
    [Bound] Text _text_remain_day = null!;
    [Bound] UIRewardItem _reward_at_once = null!;
    [Bound] CellPool<UIRewardItem> _reward_item = null!;
    [Bound] UIButtonIAP _btn_pay = null!;
    [Bound] SceneObject _btn_reward = null!;

    Response.PrivilegeCardItem _shop_item = null!;

    static GUserDataPrivilegeCard Cards => GUserData.Instance.DPrivilegeCard;

    public void Init(Response.PrivilegeCardItem card)
    {
        _shop_item = card;
        Object.Active = true;
        var row = GConfigData.Instance.DPrivilege.Info(card.ID);
        _reward_at_once.UpdateData(row.Reward[0].ID, row.Reward[0].Value);
        _reward_item.Show(row.DayReward, static (cell, gift) => cell.UpdateData(gift.ID, gift.Value));
        ShowButton(row.OrderId);
        _node_lock.Active = card.effectiveTime == 0;
        _node_remain_day.Active = card.effectiveTime > 0;
        _text_remain_day.Content = GConfigData.Instance.DLanguage.GetStringFormat("privilege_title_2", card.effectiveTime);
    }

    public void Close() => Object.Active = false;

    /// <summary>Shows the button for today's gift, or the one for buying the card when there is no gift to take.</summary>
    /// <param name="order">The ID by which the card is bought.</param>
    void ShowButton(int order)
    {
        bool isWaiting = _shop_item.effectiveTime is > 0 or ForEver && !_shop_item.isReceive;
        _btn_reward.Active = isWaiting;
        _btn_pay.Object.Active = !isWaiting;
        bool isSold = _shop_item.canPurchaseNum < 1;
        _btn_pay.SetText(isSold ? GConfigData.Instance.DLanguage.GetString("reached_limit") : null);
        _btn_pay.OrderID = order;
        if (isSold) _btn_pay.Disable("not_purchase_times");
        else _btn_pay.Enable();
        _btn_pay.CheckIsHandling();
    }

    void OnClickReward() => Cards.PrivilegeCardDailyRewardGet(_shop_item.ID, static reply =>
    {
        GUserData.Instance.DoReward(reply.Reward ?? []);
        Cards.UpdateDataPrivilegeCard(null);
    });
}
