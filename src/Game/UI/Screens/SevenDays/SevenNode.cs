using Mosslight.Engine;

/// <summary>The log-in gifts of the first seven days. The last one has a large cell to itself.</summary>
public class SevenNode : GameBehaviour
{
    const int LastDay = 7;

    [Bound] CellPool<SevenItem> _lists = null!;
    [Bound] SevenItem sevenitemLast = null!;
    [Bound] UILanguageTMP _text_greeting = null!;

    static GUserData Player => GUserData.Instance;

    protected override void Created() => Listen(GEventKey.E_SEVEN_LOGIN_GET, () =>
    {
        if (Object.ActiveInTree) UpdateReward();
    });

    public void UpdateReward()
    {
        var rows = GConfigData.Instance.DSevenLogin.DicData.Values;
        _lists.Show([.. rows.Where(static row => row.Day != LastDay)], (cell, row) => cell.UpdateData(row, Claim));
        var last = rows.FirstOrDefault(static row => row.Day == LastDay);
        sevenitemLast.Object.Active = last != null;
        if (last != null) sevenitemLast.UpdateData(last, Claim);
        _text_greeting.SetKey(last != null && Gifts.IsNewHero(last.Reward[0].id) ? "ui_come_by_every_day_and" : "ui_come_by_every_day_for");
        _text_greeting.Refresh();
    }

    /// <summary>Claims the gift of the day. Which day that is, the server knows.</summary>
    void Claim() => Player.DPlayer.SevenLogin(rewards =>
    {
        int hero = Gifts.NewHero(rewards);
        foreach (var reward in rewards)
        {
            Player.DItem.SetItemValueDelta(reward.ID, reward.Value, false, true);
            Player.DItem.ItemGetTip(reward.ID, reward.Value);
        }
        Gifts.Show(rewards, hero);
    });
}
