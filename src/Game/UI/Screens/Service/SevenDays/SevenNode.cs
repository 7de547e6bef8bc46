using Mosslight.Engine;

/// <summary>Seven days and their gifts. The last one has a large cell to itself.</summary>
public class SevenNode : GameBehaviour
{
    const int LastDay = 7;

    [Bound] CellPool<SevenItem> _lists = null!;
    [Bound] SevenItem sevenitemLast = null!;

    static GUserData Player => GUserData.Instance;

    public void UpdateReward()
    {
        var rows = GConfigData.Instance.DSevenLogin.DicData.Values;
        _lists.Show([.. rows.Where(static row => row.Day != LastDay)], (cell, row) => cell.UpdateData(row, Claim));
        var last = rows.FirstOrDefault(static row => row.Day == LastDay);
        sevenitemLast.Object.Active = last != null;
        if (last != null) sevenitemLast.UpdateData(last, Claim);
    }

    /// <summary>Which day is claimed, the server knows.</summary>
    void Claim() => Player.DPlayer.SevenLogin(rewards =>
    {
        var hero = rewards.Find(static reward =>
            GConfigData.Instance.DItem.Type(reward.ID) == DItemType.Hero && !Player.DHero.IsHasHero(reward.ID));
        foreach (var reward in rewards)
        {
            Player.DItem.SetItemValueDelta(reward.ID, reward.Value, false, true);
            Player.DItem.ItemGetTip(reward.ID, reward.Value);
        }
        if (this.Alive()) UpdateReward();
        if (hero == null) ShowRewards(rewards);
        else UIManager.Instance.OpenUI(
            UIManager.UIName.HeroGet, new UIHeroGet.OpenInfo(hero.ID, () => ShowRewards(rewards)), UIManager.UIOpenMode.Add);
    });

    static void ShowRewards(List<UserData.Item> rewards) =>
        UIManager.Instance.OpenUI(UIManager.UIName.RankRewardGet, new UIRankRewardGet.OpenInfo(rewards), UIManager.UIOpenMode.Add);
}
