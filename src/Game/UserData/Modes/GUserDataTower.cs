/// <summary>The four towers that the team can climb, and how many floors the player has won in each.</summary>
public class GUserDataTower(GUserData root) : GUserDataBase(root)
{
    readonly Dictionary<DataTowerType, int> _dic_data = [];

    public override void DataLoad()
    {
        _dic_data.Clear();
        foreach (var tower in Data.TowerDatas) _dic_data[tower.Type] = tower.Floor;
    }

    public override void DataClear() => _dic_data.Clear();

    /// <summary>The number of the floor that the team fights on next in a tower.</summary>
    public int TowerFloor(DataTowerType type) => _dic_data.GetValueOrDefault(type) + 1;

    /// <summary>Stores that a floor has been won. It counts as won before the server has answered, so that its prize cannot be won twice.</summary>
    public void TowerPass(DataTowerType type, int floor)
    {
        int before = _dic_data.GetValueOrDefault(type);
        _dic_data[type] = floor;
        Conclude<Response.TowerFloorSet>((ok, error) => ServerTower.Instance.SetFloor(
            new() { Type = type, Floor = _dic_data[type] }, ok, failure =>
            {
                bool isRefused = !StatusCode.IsServersFault(failure.errCode);
                if (isRefused && _dic_data.GetValueOrDefault(type) == floor) _dic_data[type] = before;
                error(failure);
            }), _ =>
            {
                Root.DTask.TaskEvent(DataTaskTargetType.Dunegeon, (int)DataTaskDunegeonType.TowerLevel, (int)type, 1);
                if (type == DataTowerType.Trial) Root.DUnlock.DoUnlockEvent(DataUnlockInfoType.TrialTowerLevel);
            });
    }
}
