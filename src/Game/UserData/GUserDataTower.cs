/// <summary>The four towers and how far the player has come in them.</summary>
public class GUserDataTower(GUserData root) : GUserDataBase(root)
{
    readonly Dictionary<DataTowerType, int> _dic_data = [];

    public override void DataLoad()
    {
        _dic_data.Clear();
        foreach (var tower in Data.TowerDatas) _dic_data[tower.Type] = tower.Floor;
    }

    public override void DataClear() => _dic_data.Clear();

    /// <summary>The floor to fight next.</summary>
    public int TowerFloor(DataTowerType type) => _dic_data.GetValueOrDefault(type) + 1;
}
