using Mosslight.Engine;

/// <summary>What each place of a ranking earns, with the player's own marked.</summary>
public class UIRankReward : UIBase
{
    public sealed class OpenInfo
    {
        public DataRankType Type;

        /// <summary>The player's own place, which is marked. Null marks none.</summary>
        public Response.RankItem? SelfRankData;

        /// <summary>The rewards of a ranking, if they stand in no table.</summary>
        public List<DataRankRewardItem> RankRewardConfigList = [];
    }

    [Bound] CellPool<UIRankRewardItem> _items = null!;
    [Bound] ScrollView _scroll = null!;
    [Bound] UILanguageTMP _when = null!;

    public override void Open(object? value)
    {
        base.Open(value);
        var info = value as OpenInfo ?? new() { Type = DataRankType.GoddessDefense };
        _items.Show(GConfigData.Instance.DRankReward.Info(info.Type) ?? info.RankRewardConfigList,
            (row, band) => row.UpdateData(band, info.SelfRankData?.Rank ?? 0));
        _scroll.VerticalPosition = 1;
        // The vigil and the abyss hand the rewards over when the player next opens their windows.
        _when.SetKey(info.Type == DataRankType.LimitActivityTrial ? "ui_gifts_arrive_by_mail_when" : "ui_gifts_await_your_next_visit");
        _when.Refresh();
    }
}
