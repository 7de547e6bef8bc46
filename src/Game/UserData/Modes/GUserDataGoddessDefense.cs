/// <summary>The game mode in which the team defends the goddess: numbered levels, and an endless mode that is ranked by waves.</summary>
public class GUserDataGoddessDefense : GUserDataBase
{
    readonly SyncLatest<Response.GoddessDefenseLevelSet> levels;
    readonly SyncLatest<Response.GoddessDefenseRankSet> rank;
    Request.GoddessDefenseRankSet _sync_rank = new();

    public GUserDataGoddessDefense(GUserData root) : base(root)
    {
        levels = new(root, (ok, error) => ServerGoddessDefense.Instance.SetLevel(
            new() { Level = Defence.Level, MaxLevel = Defence.MaxLevel }, ok, error));
        rank = new(root, (ok, error) => ServerGoddessDefense.Instance.SetRank(_sync_rank, ok, error));
    }

    UserData.GoddessDefenseData Defence => Data.GoddessDefense;

    public override void DataClear()
    {
        levels.Clear();
        rank.Clear();
    }

    public override void SyncServer()
    {
        levels.Sync();
        rank.Sync();
    }

    /// <summary>Counts down the seconds until the rankings begin anew.</summary>
    public override void UpdateSecond()
    {
        if (Defence.UpdateTime > 0) Defence.UpdateTime--;
    }

    public override void Slept(int seconds) => Defence.UpdateTime = Math.Max(0, Defence.UpdateTime - seconds);

    public override void NewDay() =>
        Defence.UpdateTime = ZRTool.NextMondayTime(Root.ServerTimestamp) * ZRTool.Day - Root.ServerTimestamp;

    /// <summary>Chooses the level to fight next. The server is told only when it has been won.</summary>
    public void SetLevel(int lv) => Defence.Level = lv;

    /// <summary>Opens the next level, because the chosen one has been won, and takes the ticket. A defeat costs none.</summary>
    public void GoddessDefensePass()
    {
        var parameter = GConfigData.Instance.DParameter;
        Defence.MaxLevel = Math.Min(Math.Max(Defence.MaxLevel, Defence.Level + 1), parameter.GoddessDefenseLevelMax());
        levels.Change();
        Root.DItem.ConsumeItem(parameter.Data.GoddessDefenseItem, 1);
        Root.DTask.TaskEvent(DataTaskTargetType.Dunegeon, (int)DataTaskDunegeonType.GoddessDefenseLevel, 0, 1);
    }

    /// <summary>Reports the result of an endless run. Each one ends in defeat.</summary>
    /// <param name="time">The seconds it took.</param>
    public void GoddessDefenseEndlessPass(int wave, float time)
    {
        Defence.MaxWave = Math.Max(Defence.MaxWave, wave);
        _sync_rank = new() { time = (int)MathF.Floor(time), score = Defence.MaxWave };
        rank.Change();
        Root.DTask.TaskEvent(DataTaskTargetType.Dunegeon, (int)DataTaskDunegeonType.GoddessDefenseEndlessLevel, 0, 1);
    }

    /// <summary>Calls back with the seconds until the player gets new tickets for the defence.</summary>
    public void ItemAddTime(Action<int>? ac) =>
        Root.UpdateServerTimestamp(() => ac?.Invoke(ZRTool.NextDayTimeRemind(Root.ServerTimestamp)));

    public void GetRank(Action<Response.RankData>? success) => Ask<Response.GoddessDefenseRankGet>(
        ServerGoddessDefense.Instance.GetRank, reply => success?.Invoke(reply.data));

    /// <summary>Claims the reward for last week's place in the ranking, and grants it. The list is empty for players who had none.</summary>
    public void GetRankReward(Action<List<UserData.Item>>? success) => Ask<Response.GoddessDefenseRewardGet>(
        ServerGoddessDefense.Instance.GetReward, reply => success?.Invoke(Root.DoReward(reply.list ?? [])), isOverlayFirst: true);
}
