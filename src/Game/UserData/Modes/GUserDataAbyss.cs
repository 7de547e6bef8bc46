/// <summary>The abyss, a game mode of levels with one boss or two each, and a ranking of how deep the players have come.</summary>
public class GUserDataAbyss : GUserDataBase
{
    readonly SyncLatest<Response.AbyssRankSet> rank;
    Request.AbyssRankSet _sync_rank = new();

    public GUserDataAbyss(GUserData root) : base(root) =>
        rank = new(root, (ok, error) => ServerAbyss.Instance.SetRank(_sync_rank, ok, error));

    static int Levels => GConfigData.Instance.DAbyss.LayerMaxCount;

    public override void DataClear() => rank.Clear();
    public override void SyncServer() => rank.Sync();

    public void SetLevel(int lv)
    {
        Data.Abyss.Level = Math.Min(lv, Levels);
        ServerAbyss.Instance.SetLevel(Data.Abyss.Level, null, null);
    }

    /// <summary>Lets the player choose the next level of the abyss, as he has won this one, and reports the result for the ranking.</summary>
    /// <param name="time">The seconds that the fight took.</param>
    public void LevelPass(float time)
    {
        var abyss = Data.Abyss;
        abyss.MaxLevel = Math.Min(Math.Max(abyss.MaxLevel, abyss.Level + 1), Levels);
        _sync_rank = new() { time = (int)MathF.Floor(time), score = abyss.MaxLevel - 1 };
        rank.Change();
        Root.DTask.TaskEvent(DataTaskTargetType.Dunegeon, (int)DataTaskDunegeonType.AbyssLevel, 0, 1);
    }

    /// <summary>How often an article of the abyss shop may be bought, -1 for one that is not there.</summary>
    public int GetBuyMaxNumber(int id) => Data.AbyssShop.Find(article => article.Id == id)?.MaxCostCount ?? -1;

    public void GetRank(Action<Response.RankData>? success) =>
        Ask<Response.AbyssRankGet>(ServerAbyss.Instance.GetRank, reply => success?.Invoke(reply.data));

    /// <summary>Claims the reward for last week's place in the ranking, and grants it. The list is empty for players who had none.</summary>
    public void GetRankReward(Action<List<UserData.Item>>? success) =>
        Ask<Response.AbyssRewardGet>(ServerAbyss.Instance.GetReward, reply => success?.Invoke(Root.DoReward(reply.list ?? [])), isOverlayFirst: true);
}
