/// <summary>
/// What the heroes find by exploring without the player, and for how long they have done so. The caller grants what they have found.
/// </summary>
public class GUserDataOffline(GUserData root) : GUserDataBase(root)
{
    /// <summary>Seconds since the player last claimed what the heroes have found.</summary>
    public int OfflineTime { get; private set; }

    public override void DataLoad() => ShowOfflineReward((_, _, _) => Root.DPop.OfflineTimeKnown());
    public override void DataClear() => OfflineTime = 0;
    public override void UpdateSecond() => OfflineTime++;
    public override void Slept(int seconds) => OfflineTime += seconds;

    public override void NewDay() => Data.OfflineExploreNumber = GConfigData.Instance.DParameter.Data.OfflineExploreDiamond.Count;

    /// <summary>Asks the server what the heroes have found since the last claim.</summary>
    /// <param name="_suc">
    /// Called with the items, the seconds that finding them took, and the seconds after which the heroes stop finding more.
    /// </param>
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

    /// <summary>Gets at once what the heroes would find in two hours.</summary>
    /// <param name="_suc">Called with the items, and with the seconds that finding them would have taken.</param>
    public void GetTwoHoursReward(Action<List<UserData.Item>, int>? _suc)
    {
        Spend<Response.GameTwoHoursRewardGet>(ServerUser.Instance.GetTwoHoursReward, reply =>
        {
            Data.OfflineExploreNumber = reply.OfflineExploreNumber;
            _suc?.Invoke(UserData.Item.FromNetList(reply.list), reply.time);
        }, then: () => Root.DTask.TaskEvent(DataTaskTargetType.Explore, (int)DataTaskExploreType.ExploreNumber, 0, 1));
    }
}
