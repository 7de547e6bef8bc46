using Mosslight.Engine;

/// <summary>The card that makes much of the game easier for some days: what it does, what it brings at once, and today's gift.</summary>
public class UIPrivilege : UIBase
{
    [Bound] int _privilege_id = 3;
    [Bound] Text _text_title = null!;
    [Bound] CellPool<UIPrivilegeLine> _node_desc_template = null!;
    [Bound] CellPool<UIRewardItemPlus> _node_reward_template = null!;
    [Bound] UIButtonIAP _btn_pay = null!;
    [Bound] Button _btn_receive = null!;
    [Bound] Text _text_receive = null!;

    static GConfigData Config => GConfigData.Instance;
    static GUserDataPrivilegeCard Cards => GUserData.Instance.DPrivilegeCard;

    DataPrivilegeItem Row => Config.DPrivilege.Info(_privilege_id);

    protected override void Started()
    {
        Listen(GEventKey.E_PRIVILEGE_CARD_DATA_CHANGE, () =>
        {
            if (IsSelf) Refresh();
        });
        _node_desc_template.Show(Row.Privilege, static (line, privilege) => line.SetData(Config.DPrivilegeFunction.Info(privilege)));
    }

    public override void Open(object? value)
    {
        base.Open(value);
        _btn_pay.OrderID = Row.OrderId;
        Refresh();
    }

    void Refresh()
    {
        // A card that the server does not sell cannot be bought.
        var card = Cards.DictPrivilegeCardData.GetValueOrDefault(_privilege_id) ?? new();
        bool isActive = card.effectiveTime is > 0 or Countdowns<int>.Forever;
        _text_title.Content = isActive
            ? Config.DLanguage.GetStringFormat("privilege_title_2", card.effectiveTime)
            : Config.DLanguage.GetStringFormat("privilege_title_1", Row.Duration);
        var status = isActive ? UIRewardItemPlus.RewardStatusType.Received : UIRewardItemPlus.RewardStatusType.NotAchieved;
        _node_reward_template.Show(Row.Reward, (cell, gift) => cell.SetData(gift.ID, gift.Value, status, null));

        bool isForSale = card.canPurchaseNum > 0, isGift = isActive && IsGiftWaiting(card);
        _btn_receive.Object.Active = isGift || isActive && !isForSale;
        _btn_receive.LooksOff = !isGift;
        _text_receive.Content = Config.DLanguage.GetString(isGift ? "shop_claim" : "privilege_btn_text");
        _btn_pay.Object.Active = isForSale && !isGift;
        _btn_pay.CheckIsHandling();
    }

    bool IsGiftWaiting(Response.PrivilegeCardItem card) => !card.isReceive && Row.DayReward.Count > 0;

    void OnReceiveBtnClick()
    {
        if (!Cards.DictPrivilegeCardData.TryGetValue(_privilege_id, out var card) || !IsGiftWaiting(card)) return;
        Cards.PrivilegeCardDailyRewardGet(_privilege_id, reply =>
        {
            GUserData.Instance.DoReward(reply.Reward ?? []);
            Cards.UpdateDataPrivilegeCard(() =>
            {
                if (this.Alive() && IsSelf) Close();
            });
        });
    }
}
