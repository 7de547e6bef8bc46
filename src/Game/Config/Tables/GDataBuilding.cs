public class GDataBuilding : ConfigTable<GDataBuilding.DataKey, DataBuildingItem>
{
    public readonly record struct DataKey(int ID, DataBuildingType Type, int Level);

    protected override DataKey Key(DataBuildingItem row) => new(row.ID, row.BulidingID, row.Lv);

    /// <summary>Whether the table has a row for this level of a building.</summary>
    public bool IsHasData(DataKey key) => _dic_data.ContainsKey(key);
}
