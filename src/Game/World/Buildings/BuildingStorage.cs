/// <summary>The more it grows, the more timber and ore the player can keep.</summary>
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

    /// <summary>Rows hold the whole room of a level; the player gets what it has more than the one before.</summary>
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
