/// <summary>The privilege cards that players can buy. Each brings a gift at once, another one every day, and privileges while it lasts.</summary>
public class GUserDataPrivilegeCard(GUserData root) : GUserDataBase(root)
{
    readonly Countdowns<int> _dict_privilege_card_timer = new();

    public Dictionary<int, Response.PrivilegeCardItem> DictPrivilegeCardData { get; } = [];

    public override void DataLoad()
    {
        UpdateDataPrivilegeCard(null);
        ServerOrder.Instance.OnPrivilegeCardPurchaseReceive -= OnPrivilegeCardPurchaseReceive; // an earlier load may have broken off
        ServerOrder.Instance.OnPrivilegeCardPurchaseReceive += OnPrivilegeCardPurchaseReceive;
    }

    public override void DataClear()
    {
        ServerOrder.Instance.OnPrivilegeCardPurchaseReceive -= OnPrivilegeCardPurchaseReceive;
        DictPrivilegeCardData.Clear();
        _dict_privilege_card_timer.Clear();
    }

    public override void NewDay() => UpdateDataPrivilegeCard(null);
    public override void Slept(int seconds) => UpdateDataPrivilegeCard(null);

    public override void UpdateSecond()
    {
        foreach (int card in _dict_privilege_card_timer.Tick())
        {
            Post(GEventKey.E_PRIVILEGE_CARD_DATA_CHANGE);
            // It can be bought again now. A card that the player never had ends at once, with 0 seconds left.
            if (DictPrivilegeCardData[card].remainTime > 0) Root.InBackground(() => UpdateDataPrivilegeCard(null));
        }
    }

    public void UpdateDataPrivilegeCard(System.Action? success) => Ask<Response.PrivilegeCardEnterDataGet>(
        ServerPrivilegeCard.Instance.PrivilegeCardEnterDataGet, reply =>
        {
            foreach (var card in reply.privilegeCardItems ?? [])
            {
                DictPrivilegeCardData[card.ID] = card;
                _dict_privilege_card_timer.Set(card.ID, card.remainTime);
            }
            Post(GEventKey.E_PRIVILEGE_CARD_DATA_CHANGE);
            success?.Invoke();
        }, isOverlayFirst: true);

    /// <summary>Claims a card's reward for today. The caller grants it and fetches the cards anew.</summary>
    public void PrivilegeCardDailyRewardGet(int id, Action<Response.PrivilegeCardDailyRewardGet>? success) =>
        Ask<Response.PrivilegeCardDailyRewardGet>(
            (ok, error) => ServerPrivilegeCard.Instance.PrivilegeCardDailyRewardGet(id, ok, error),
            reply => success?.Invoke(reply), isOverlayFirst: true);

    /// <summary>Whether one of these cards still has today's reward to give.</summary>
    public bool IsPrivilegeDailyRewardCanReceive(params ReadOnlySpan<int> ids)
    {
        foreach (int id in ids)
            if (DictPrivilegeCardData.TryGetValue(id, out var card) && !card.isReceive
                && card.effectiveTime is > 0 or Countdowns<int>.Forever
                && GConfigData.Instance.DPrivilege.TryGetInfo(id, out var row) && row.DayReward.Count > 0) return true;
        return false;
    }

    /// <summary>Grants what a bought card brings, and fetches anew the cards and how many chests may be opened today.</summary>
    public void OnPrivilegeCardPurchaseReceive(object? sender, Response.PrivilegeCardPurchaseReceive receipt)
    {
        Root.DPrivilegeFunction.AddPrivilege(receipt.Privileges ?? []);
        Root.DoReward(receipt.Reward ?? []);
        UpdateDataPrivilegeCard(null);
        Root.DTreasure.UpdateData(null);
        PVManager.Instance.Report.Purchase(0);
    }
}
