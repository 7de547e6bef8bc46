/// <summary>The buildings of the villages and the world map.</summary>
public class GUserDataBuilding(GUserData root) : GUserDataBase(root)
{
    readonly Dictionary<int, UserData.BuildingData> _dic_building = [];

    public override void DataLoad()
    {
        _dic_building.Clear();
        foreach (var building in Data.BuildingDatas) _dic_building[building.ID] = building;
    }

    public override void DataClear() => _dic_building.Clear();

    public bool IsHasBuilding(int id) => _dic_building.ContainsKey(id);
}
