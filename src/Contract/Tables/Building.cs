/// <summary>One level of one building (<c>Building</c>, key <c>ID</c> + its kind <c>BulidingID</c> + <c>Lv</c>).</summary>
public sealed class DataBuildingItem
{
    public int ID;
    public DataBuildingType BulidingID; // the kind of building
    public string Name = ""; // language key
    public List<DataBuilingPrecondition> Preconditions = []; // read from the row of level 1
    public int Lv;
    public List<DataConsumeItem> Consume = [];
    public List<DataReward> Reward = []; // the row of level 1 pays when the building is unlocked
    public bool Disappear;
    public List<DataBuildingInfo> Produce = []; // of gold, ore or timber: the amount made at a time, the most it holds, the seconds between
    public List<DataBuildingInfo> Expansion = []; // storehouses: the extra room for each item, with that of the levels below
    public List<int> Param = []; // depend on the kind; the first is a camp's hero, a dungeon's id, the seconds until a herb grows again
}

public sealed class DataBuilingPrecondition
{
    public DataBuilingPreconditionType type;
    public int id; // TaskMain: locked as long as the current main task is not past this one
    public int value; // PlayerLevel: the level needed
}

public sealed class DataBuildingInfo
{
    public string Icon = "";
    public string Txt = ""; // language key
    public int Item;
    public int Value;
}

public enum DataBuildingType
{
    Node = 0,
    MagicCircle = 101,
    VillageElf = 201,
    Training = 202,
    Pub = 203,
    Board = 204,
    Portal = 205,
    Goddess = 206,
    GoddessWish = 207,
    Forge = 208,
    FishPond = 209,
    AlchemicPot = 210,
    FishShop = 211,
    Offline = 212,
    Tower = 213,
    Union = 214,
    Teleport = 301,
    Storage = 401,
    Gold = 501,
    Tree = 601,
    Mine = 701,
    Camp = 801,
    WorldDungeon = 901,
    Herb = 1001,
    FishPoint = 1101,
    Ore = 1201,
}

public enum DataBuilingPreconditionType
{
    Prop = 1, // part of the data, but never tested
    PlayerLevel = 2,
    Building = 3, // part of the data, but never tested
    TaskMain = 4,
}
