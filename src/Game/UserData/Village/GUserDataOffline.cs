/// <summary>How long the heroes have explored by themselves, and what they have found. The caller grants it.</summary>
public class GUserDataOffline(GUserData root) : GUserDataBase(root)
{
    /// <summary>Seconds since the last reward.</summary>
    public int OfflineTime { get; private set; }

    public override void DataLoad() => ShowOfflineReward((_, _, _) => Root.DPop.OfflineTimeKnown());
    public override void DataClear() => OfflineTime = 0;
    public override void UpdateSecond() => OfflineTime++;
    public override void Slept(int seconds) => OfflineTime += seconds;

    public override void NewDay() => Data.OfflineExploreNumber = GConfigData.Instance.DParameter.Data.OfflineExploreDiamond.Count;

    /// <summary>Asks what has been found until now.</summary>
    /// <param name="_suc">Is told the finds, the time they took, and after what time nothing more is found.</param>
    public void ShowOfflineReward(Action<List<UserData.Item>, int, int>? _suc) => Ask<Response.GameOfflineRewardsInfoGet>(
        ServerUser.Instance.ShowOfflineReward, reply =>
        {
            OfflineTime = reply.time;
            _suc?.Invoke(UserData.Item.FromNetList(reply.list), reply.time, reply.timeUpperLimit);
        });

    public void GetOfflineReward(Action<List<UserData.Item>>? _suc) => Ask<Response.GameOfflineRewardsGet>(
        ServerUser.Instance.GetOfflineReward, reply =>
        {
            OfflineTime = 0;
            _suc?.Invoke(UserData.Item.FromNetList(reply.list));
        });

    /// <summary>Sends the heroes out for two hours that take no time.</summary>
    /// <param name="_suc">Is told the finds, and how long it would have taken.</param>
    public void GetTwoHoursReward(Action<List<UserData.Item>, int>? _suc)
    {
        Spend<Response.GameTwoHoursRewardGet>(ServerUser.Instance.GetTwoHoursReward, reply =>
        {
            Data.OfflineExploreNumber = reply.OfflineExploreNumber;
            _suc?.Invoke(UserData.Item.FromNetList(reply.list), reply.time);
        }, then: () => Root.DTask.TaskEvent(DataTaskTargetType.Explore, (int)DataTaskExploreType.ExploreNumber, 0, 1));
    }
}
