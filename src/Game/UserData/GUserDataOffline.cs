/// <summary>How long the heroes have explored by themselves.</summary>
public class GUserDataOffline(GUserData root) : GUserDataBase(root)
{
    /// <summary>Seconds since the last reward.</summary>
    public int OfflineTime { get; private set; }

    public override void DataLoad() =>
        Ask<Response.GameOfflineRewardsInfoGet>(ServerUser.Instance.ShowOfflineReward, reply => OfflineTime = reply.time);

    public override void DataClear() => OfflineTime = 0;
    public override void UpdateSecond() => OfflineTime++;
}
