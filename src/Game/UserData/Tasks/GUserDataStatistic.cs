/// <summary>
/// Reports beaten monsters and forged equipment to the server, which counts the player's tasks by them. Beaten monsters are summed up between
/// two reports, because there are so many.
/// </summary>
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

    readonly Dictionary<int, int> _dict_monster_id = [], _dict_monster_type = [];
    readonly List<Request.StatisticPoint> _list_statistic = [];

    // They must not count for the player who logs in next.
    public override void DataClear()
    {
        _dict_monster_id.Clear();
        _dict_monster_type.Clear();
        _list_statistic.Clear();
    }

    /// <summary>Counts beaten monsters until the next report. Does nothing for statistics that are not about monsters.</summary>
    /// <param name="target">The monsters' id or their type, depending on <paramref name="point"/>.</param>
    public void StatisticMonsterKill(StatisticPointEnum point, int target, int value)
    {
        var kills = point switch
        {
            StatisticPointEnum.MonsterIdKill => _dict_monster_id,
            StatisticPointEnum.MonsterTypeKill => _dict_monster_type,
            _ => null,
        };
        if (kills != null) kills[target] = kills.GetValueOrDefault(target) + value;
    }

    public override void SyncServer()
    {
        List(StatisticPointEnum.MonsterIdKill, _dict_monster_id);
        List(StatisticPointEnum.MonsterTypeKill, _dict_monster_type);
        if (_list_statistic.Count == 0) return;
        StatisticsPointSet([.. _list_statistic], null);
        _list_statistic.Clear();
    }

    /// <summary>Reports statistics to the server at once.</summary>
    public void StatisticsPointSet(List<Request.StatisticPoint> points, System.Action? suc) => Tell<bool>(
        (success, error) => ServerStatistic.Instance.StatisticsPointSet(points, () => success(true), error),
        _ => suc?.Invoke(), failure =>
        {
            if (StatusCode.IsServersFault(failure.errCode) && failure.errCode != StatusCode.NetError) points.ForEach(CountAgain);
            GUserData.NetErrorTip(failure);
        });

    /// <summary>Takes back what the server could not book through its own fault, for the next report.</summary>
    void CountAgain(Request.StatisticPoint point)
    {
        var kind = (StatisticPointEnum)point.point;
        if (kind is StatisticPointEnum.MonsterIdKill or StatisticPointEnum.MonsterTypeKill) StatisticMonsterKill(kind, point.target, point.value);
        else _list_statistic.Add(point);
    }

    void List(StatisticPointEnum point, Dictionary<int, int> kills)
    {
        foreach (var (target, number) in kills)
            _list_statistic.Add(new() { op = (int)StatisticOpEnum.Add, point = (int)point, target = target, value = number });
        kills.Clear();
    }
}
