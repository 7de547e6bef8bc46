public class GDataMap : ConfigTable<int, DataMapItem>
{
    protected override int Key(DataMapItem row) => row.ID;
}

public class GDataMapResource : ConfigTable<int, DataMapResourceItem>
{
    protected override int Key(DataMapResourceItem row) => row.ID;
}

public class GDataPath : ConfigTable<int, DataPathItem>
{
    readonly List<int> _path_boss_list = [];

    protected override int Key(DataPathItem row) => row.ID;

    protected override void Add(DataPathItem row)
    {
        base.Add(row);
        if (row.Revive != 0) _path_boss_list.Add(row.Revive);
    }

    /// <summary>Whether this boss comes back to life when a main task asks the player to beat it.</summary>
    public bool IsContainBoss(int id) => _path_boss_list.Contains(id);
}

public class GDataTreasure : LevelTable<DataTreasureItem>
{
    protected override int Key(DataTreasureItem row) => row.Level;
}
