/// <summary>What is counted for the whole game.</summary>
public class GUserDataStatistic(GUserData root) : GUserDataBase(root)
{
    public enum StatisticOpEnum
    {
        Add = 0,
        Set = 1,
    }

    public enum StatisticPointEnum
    {
        MonsterIdKill = 20011,
        MonsterTypeKill = 20012,
        GainProp = 20013,
        EquipCompose = 20023,
        EquipSuccinct = 20024,
        Camp = 20031,
        NPC = 20033,
    }

    /// <summary>Reports points at once.</summary>
    public void StatisticsPointSet(List<Request.StatisticPoint> points, System.Action? suc) => Tell<bool>(
        (success, error) => ServerStatistic.Instance.StatisticsPointSet(points, () => success(true), error),
        _ => suc?.Invoke(), GUserData.NetErrorTip);
}
