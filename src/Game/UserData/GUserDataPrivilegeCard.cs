/// <summary>The privilege cards that the player has bought.</summary>
public class GUserDataPrivilegeCard(GUserData root) : GUserDataBase(root)
{
    public const int Forever = -1;

    public Dictionary<int, Response.PrivilegeCardItem> Cards { get; } = [];

    public override void DataClear() => Cards.Clear();

    /// <summary>Whether one of these cards still has today's reward to give.</summary>
    public bool IsPrivilegeDailyRewardCanReceive(params ReadOnlySpan<int> ids)
    {
        foreach (int id in ids)
            if (Cards.TryGetValue(id, out var card) && !card.isReceive && (card.effectiveTime > 0 || card.effectiveTime == Forever)
                && GConfigData.Instance.DPrivilege.Info(id).DayReward.Count > 0) return true;
        return false;
    }
}
