// Every task states its goal in four columns: TargetType says what is counted, TargetSubType picks the kind from the
// enumeration that belongs to the type (DataTaskMonsterType for Monster …), TargetKey is the object counted (0 where the
// kind needs none) and TargetValue the amount.

/// <summary>A task of the main chain (<c>TaskMain</c>, key <c>ID</c>).</summary>
public sealed class DataTaskMainItem
{
    public int ID;
    public int NextID; // 0 = the last one
    public string Icon = "";
    public string Desc = ""; // language key
    public int Show; // 1 = progress is shown as 3/10
    public DataTaskTargetType TargetType;
    public int TargetSubType;
    public int TargetKey;
    public int TargetValue;
    public List<DataReward> Reward = [];
    public int Path; // Path id
}

/// <summary>A daily or weekly task (<c>TaskDaily</c>, key <c>ID</c>).</summary>
public sealed class DataTaskDailyItem
{
    public int ID;
    public DataTaskDailyType Type;
    public string Desc = ""; // language key
    public DataTaskTargetType TargetType;
    public int TargetSubType;
    public int TargetKey;
    public int TargetValue;
    public int Score; // activity points
    public int Path; // Path id
    public DataUnlockInfoID Unlock; // locked until this feature is open; 0 = never locked
    public string Tips = ""; // language key; unused, because the feature's own conditions say what opens it
}

/// <summary>A reward box that opens at a number of activity points (<c>TaskScore</c>, key <c>ID</c>).</summary>
public sealed class DataTaskScoreItem
{
    public int ID;
    public DataTaskDailyType Type;
    public int Target;
    public List<DataReward> Reward = [];
}

/// <summary>A task of the seven-day goals (<c>SevenDayTarget</c>, key <c>ID</c>).</summary>
public sealed class DataTaskSevenTargetItem
{
    public int ID;
    public int Day; // 1 to 7
    public string Desc = ""; // language key
    public DataTaskTargetType TargetType;
    public int TargetSubType;
    public int TargetKey;
    public int TargetValue;
    public int Path; // Path id
    public DataUnlockInfoID Unlock;
    public string Tips = ""; // language key
    public List<DataReward> Reward = [];
}

/// <summary>A reward box that opens at a number of points from the seven-day goals (<c>SevenDayTargetScore</c>, key <c>ID</c>).</summary>
public sealed class DataTaskSevenTargetScoreItem
{
    public int ID;
    public int Target;
    public List<DataReward> Reward = [];
}

public enum DataTaskDailyType
{
    Daily = 1,
    Week = 2,
}

public enum DataTaskTargetType
{
    Monster = 1,
    Item = 2,
    Pub = 3,
    ArcherTower = 4,
    Hero = 5,
    Talent = 6,
    TreasureBox = 7,
    Login = 8,
    Dunegeon = 9,
    Building = 10,
    PlayerLevel = 11,
    Equip = 12,
    Explore = 13,
}

public enum DataTaskMonsterType
{
    ID = 1, // key: monster id
    Type = 2, // key: a DataMonsterType
    All = 3,
}

public enum DataTaskItemType
{
    ID = 1,
    GatherResource = 2,
    GatherResourceID = 3,
}

public enum DataTaskPubType
{
    Recruit = 1,
    Update = 2,
}

public enum DataTaskArcherTowerType
{
    Use = 1,
    Time = 2,
}

public enum DataTaskHeroType
{
    Upgrade = 1,
    Unlock = 2,
}

public enum DataTaskTalentType
{
    Upgrade = 1,
}

public enum DataTaskTreasureBoxType
{
    Open = 1,
}

public enum DataTaskLoginType
{
    Number = 1,
}

public enum DataTaskDunegeonType
{
    Dungeon = 1,
    Tower = 2,
    TowerType = 3,
    TowerLevel = 4,
    Abyss = 5,
    AbyssLevel = 6,
    GoddessDefense = 7,
    GoddessDefenseLevel = 8,
    GoddessDefenseEndless = 9,
    GoddessDefenseEndlessLevel = 10,
    DailyChallenge = 11,
    DailyChallengeType = 12,
    DailyChallengeLevel = 13,
}

public enum DataTaskBuildingType
{
    Unlcok = 1,
    Upgrade = 2,
    Level = 3,
}

public enum DataTaskPlayerLevelType
{
    Upgrade = 1,
    MaxLevel = 2,
}

public enum DataTaskEquipType
{
    Decompose = 1,
    Compose = 2,
}

public enum DataTaskExploreType
{
    Time = 1,
    ExploreNumber = 2,
}
