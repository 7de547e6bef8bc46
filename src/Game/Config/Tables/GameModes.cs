using System.Diagnostics.CodeAnalysis;

public class GDataTower : ConfigTable<GDataTower.DataKey, DataTowerItem>
{
    public readonly record struct DataKey(DataTowerType Type, int Floor);

    readonly Dictionary<DataTowerType, int> _dic_tower_max = [];

    protected override DataKey Key(DataTowerItem row) => new(row.Type, row.Floor);

    protected override void Add(DataTowerItem row)
    {
        base.Add(row);
        _dic_tower_max[row.Type] = Math.Max(row.Floor, _dic_tower_max.GetValueOrDefault(row.Type, int.MinValue));
    }

    public DataTowerItem Info(DataTowerType type, int floor) => Info(new DataKey(type, floor));
    public int MaxFloor(DataTowerType type) => _dic_tower_max[type];
}

public class GDataDailyChallenge : ConfigTable<GDataDailyChallenge.DataKey, DataDailyChallengeItem>
{
    public readonly record struct DataKey(DataDailyChallengeType Type, int Level);

    readonly Dictionary<DataDailyChallengeType, int> _dic_max = [];

    protected override DataKey Key(DataDailyChallengeItem row) => new(row.Type, row.Level);

    protected override void Add(DataDailyChallengeItem row)
    {
        base.Add(row);
        _dic_max[row.Type] = Math.Max(row.Level, _dic_max.GetValueOrDefault(row.Type, int.MinValue));
    }

    public DataDailyChallengeItem Info(DataDailyChallengeType type, int level) => Info(new DataKey(type, level));
    public int MaxLevel(DataDailyChallengeType type) => _dic_max[type];
}

/// <summary>
/// The dungeons, found by id, by the ticket that opens them, or by series and difficulty. Series 1 belongs to the story and
/// is left out of <see cref="DungeonSeriesList"/>.
/// </summary>
public class GDataDungeon : ConfigTable<int, DataDungeonItem>
{
    const int StorySeries = 1;

    public readonly record struct DungeonKey(int Series, int Difficulty);

    readonly Dictionary<int, int> _dic_item = [];
    readonly List<int> _list_dungeon_series = [];
    readonly Dictionary<DungeonKey, DataDungeonItem> _dict_dungeon = [];

    protected override int Key(DataDungeonItem row) => row.ID;

    protected override void Add(DataDungeonItem row)
    {
        base.Add(row);
        if (row.Cost.Count > 0) _dic_item[row.Cost[0].ID] = row.ID;
        if (row.Series != StorySeries && !_list_dungeon_series.Contains(row.Series)) _list_dungeon_series.Add(row.Series);
        if (row.Difficulty > 0) _dict_dungeon.TryAdd(new DungeonKey(row.Series, row.Difficulty), row);
    }

    /// <summary>The id of the dungeon that a ticket opens.</summary>
    public int ItemToDungeon(int item) => _dic_item[item];

    /// <summary>The ids of all items that open a dungeon.</summary>
    public List<int> AllItems() => [.. _dic_item.Keys];

    public List<int> DungeonSeriesList => _list_dungeon_series;

    public bool TryGetInfo(int series, int difficulty, [MaybeNullWhen(false)] out DataDungeonItem row) =>
        _dict_dungeon.TryGetValue(new DungeonKey(series, difficulty), out row);
}

public class GDataDungeonScore : ConfigTable<int, DataDungeonScoreItem>
{
    public int MaxTarget { get; private set; }
    public List<DataDungeonScoreItem> DataList => _list_data;

    protected override int Key(DataDungeonScoreItem row) => row.Target;
    protected override bool RefusesRepeats => true;

    protected override void Add(DataDungeonScoreItem row)
    {
        base.Add(row);
        MaxTarget = Math.Max(MaxTarget, row.Target);
    }
}

public class GDataAbyss : ConfigTable<int, DataAbyssItem>
{
    protected override int Key(DataAbyssItem row) => row.Wave;
    public int LayerMaxCount => Count;
}

public class GDataAbyssShop : ConfigTable<int, DataAbyssShopItem>
{
    protected override int Key(DataAbyssShopItem row) => row.ID;
    public int LayerMaxCount => Count;
}
