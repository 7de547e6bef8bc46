using Mosslight.Engine;

/// <summary>The rewards for the places in the arena's ranking, every day and at the season's end.</summary>
public class UIArenaReward : Component
{
    const int Daily = 1, Season = 2;

    [Bound] UINav _tabs = null!;
    [Bound] CellPool<UIRankRewardItem> _items = null!;
    [Bound] ScrollView _scroll = null!;
    [Bound] Text _text_countdown = null!;

    static GUserDataArena Arena => GUserData.Instance.DArena;

    protected override void Created() => _tabs.ActionClick = OnTabClick;

    public void Show()
    {
        Object.Appear();
        _tabs.Clickitems(Daily);
        CancelLater(RefreshTime);
        Every(RefreshTime, 0, 1);
    }

    public void Hide()
    {
        CancelLater(RefreshTime);
        Object.Vanish();
    }

    void OnTabClick(int tab)
    {
        if (tab is not (Daily or Season)) return;
        var type = tab == Daily ? DataRankType.ArenaDaily : DataRankType.ArenaSeason;
        _items.Show(GConfigData.Instance.DRankReward.Info(type) ?? [], static (cell, band) => cell.UpdateData(band, Arena.MyRank));
        _scroll.VerticalPosition = 1;
    }

    void RefreshTime()
    {
        if (!Arena.IsHasSeason) return;
        var language = GConfigData.Instance.DLanguage;
        var left = TimeSpan.FromSeconds(Arena.SeasonEndAt - ZRTool.UTCTimeSecondInt());
        string time = "";
        ReadOnlySpan<int> parts = [left.Days, left.Hours, left.Minutes, left.Seconds];
        for (int i = 0; i < parts.Length; i++)
            if (parts[i] > 0) time += language.GetStringFormat($"time_{i + 1}", parts[i]);
        _text_countdown.Content = left >= TimeSpan.Zero ? language.GetStringFormat("arena_season_reward_tip", time.TrimEnd()) : "";
    }
}
