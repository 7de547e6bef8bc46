/// <summary>One level of a daily challenge (<c>DailyChallenge</c>, key <c>Type</c> + <c>Level</c>).</summary>
public sealed class DataDailyChallengeItem
{
    public int Level;
    public DataDailyChallengeType Type;
    public string Desc1 = "";
    public string Desc2 = "";
    public int Target;
    public int HpLose; // the boss's life falls in this many parts; each one lost rolls Reward
    public int Reward; // drop id
    public List<RewardItem> DropDisplay = []; // the first one is shown
}

public enum DataDailyChallengeType
{
    Treasure = 1,
    Forest = 2,
    MineCave = 3,
}

public sealed class RewardItem
{
    public int type; // item id
    public int num;
}

/// <summary>
/// A dungeon (<c>Dungeon</c>, key <c>ID</c>). Dungeons of one <c>Series</c> differ in <c>Difficulty</c>; a difficulty of 0
/// keeps a dungeon out of the list.
/// </summary>
public sealed class DataDungeonItem
{
    public int ID;
    public string Name = ""; // language key
    public int Series;
    public List<PlayerRecords.Item> Cost = []; // the first one is the ticket
    public List<DataUnlockInfo> Unlock = [];
    public string MapIcon = "";
    public List<DataDungeonPrefab> Prefab = []; // the stages in order
    public int Difficulty;
    public List<int> Show = []; // item ids
    public int Score;
    public List<int> Sweep = [];
    public List<DataDungeonMonsterConf> MonsterConf = [];
    public List<DataDungeonHeroSupport> HeroSupport = [];
}

/// <summary>One stage of a dungeon: a map is picked from these templates.</summary>
public sealed class DataDungeonPrefab
{
    public List<string> Map = [];
}

public sealed class DataDungeonMonsterConf
{
    public int type; // monster id
    public float attribute; // factor on its attack and life
    public int drop; // drop id
}

/// <summary>A hero who helps in a dungeon. <c>value</c> is the ID of the hero. No rule of the game uses it.</summary>
public sealed class DataDungeonHeroSupport
{
    public int type;
    public int value;
    public int lv;
    public int skill_1_level;
    public int skill_2_level;
}

/// <summary>A reward box that opens at a number of points won in dungeons (<c>DungeonScore</c>, key <c>Target</c>).</summary>
public sealed class DataDungeonScoreItem
{
    public int ID;
    public int Target;
    public List<PlayerRecords.Item> Reward = []; // the first one is paid
}

/// <summary>One level of the abyss (<c>Abyss</c>, key <c>Wave</c>, from 1 without gaps).</summary>
public sealed class DataAbyssItem
{
    public int Wave;
    public List<int> Boss = []; // monster ids
    public string Name = ""; // language key
    public int Money;
    public int Drop; // drop id
    public List<int> Show = []; // item ids
    public float Time; // seconds
}

/// <summary>The abyss level that opens an offer of the abyss shop (<c>AbyssShop</c>, key <c>ID</c> = the shop row's).</summary>
public sealed class DataAbyssShopItem
{
    public int ID;
    public List<DataShopReward> Goods = [];
    public int BuyLimit;
    public List<DataShopReward> Cost = [];
    public int Unlock; // abyss level
}
