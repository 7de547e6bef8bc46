using Mosslight.Engine;

/// <summary>What each place of a ranking earns, with the player's own marked.</summary>
public class UIRankReward : UIBase
{
    public sealed class OpenInfo
    {
        public DataRankType Type;

        /// <summary>The player's place; nobody's is marked without it.</summary>
        public Response.RankItem? SelfRankData;

        /// <summary>For rankings whose rewards stand in no table.</summary>
        public List<DataRankRewardItem> RankRewardConfigList = [];
    }

    [Bound] CellPool<UIRankRewardItem> _items = null!;
    [Bound] ScrollView _scroll = null!;

    public override void Open(object? value)
    {
        base.Open(value);
        var info = value as OpenInfo ?? new() { Type = DataRankType.GoddessDefense };
        _items.Show(GConfigData.Instance.DRankReward.Info(info.Type) ?? info.RankRewardConfigList,
            (row, band) => row.UpdateData(band, info.SelfRankData?.Rank ?? 0));
        _scroll.VerticalPosition = 1;
    }
}
