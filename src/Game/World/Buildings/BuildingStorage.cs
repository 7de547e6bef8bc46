/// <summary>A storehouse. The higher its level, the more timber and ore the player can keep.</summary>
public class BuildingStorage : BuildingCon
{
    protected override void ClickUnlock() => UIBuildingUpgrade.Show(this);

    protected override void DoUnlock()
    {
        base.DoUnlock();
        DoReward(1);
    }

    public override void DoUpgrade()
    {
        var building = Buildings.GetBuildingData(ID);
        building.Level++;
        Buildings.SaveBuildingData(building, is_unlock: false);
        DoReward(building.Level);
        base.DoUpgrade();
    }

    /// <summary>
    /// Raises the player's limits for timber and ore to those of a level. The table holds each level's whole limit,
    /// so the one of the level before is subtracted.
    /// </summary>
    void DoReward(int level)
    {
        var more = new List<UserData.Item>();
        foreach (var room in Row(level).Expansion) more.Add(new() { ID = room.Item, Value = room.Value });
        if (Config.DBuilding.IsHasData(new(ID, Type, level - 1)))
            foreach (var room in Row(level - 1).Expansion)
                if (more.Find(item => item.ID == room.Item) is { } item) item.Value -= room.Value;
        Items.AddItemMax(more);
    }
}
