/// <summary>A player level (<c>PlayerLv</c>, key <c>Lv</c>).</summary>
public sealed class DataPlayerLevelItem
{
    public int Lv;
    public int Exp; // from the level below to this one
    public int DeityHp; // the goddess's life in her defence
    public int Energy; // energy cap
}

/// <summary>When a feature opens (<c>Unlock</c>, key <c>ID</c>): as soon as every condition holds.</summary>
public sealed class DataUnlockItem
{
    public DataUnlockInfoID ID;
    public string Icon = "";
    public string Key = ""; // the place on the screen that the icon flies to
    public List<DataUnlockInfo> Unlock = [];
    public List<int> Days = [];
    public int Show; // 1 = announced in a window
    public string Path = "";
    public string Tips = ""; // language key of what opens it, for a condition without words of its own
    public string Name = ""; // language key
}

public sealed class DataUnlockInfo
{
    public DataUnlockInfoType Type;
    public int Value;
}

public enum DataUnlockInfoType
{
    PlayerLevel = 1,
    TrialTowerLevel = 2, // floor reached
    Builing = 3, // building id
    PubRecruit = 4, // number of takes
    HeroNumber = 5,
    HeroOrangeNumber = 6,
    GuidHeroUpgrade = 7, // value unused
    ActivateTalent = 8, // wish id
    TaskMain = 9, // open once this main task is claimed
    MainStory = 10, // never fulfilled
    GainTaskActivity = 11,
    DungeonWin = 12, // dungeon id; opens other dungeons, but no feature
}

/// <summary>The features that open one by one.</summary>
public enum DataUnlockInfoID
{
    None = 0,
    Tower = 1,
    TowerStrength = 2,
    TowerAgile = 3,
    TowerWisdom = 4,
    TreasureChamber = 5,
    ThunderForest = 6,
    Mine = 7,
    Goddess = 8,
    Abyss = 9,
    Evaluation = 10,
    HeroLists = 11,
    HeroTeam = 12,
    MoreRecruitment = 13,
    Map = 14,
    DailyTasks = 15,
    Shop = 16,
    Return = 17,
    Synthesis = 18,
    Archer = 19,
    Seven = 20,
    Offline = 21,
    Dungeon = 22,
    SevenDayGoal = 23,
    Forge = 24,
    FirstPay = 25,
    Chat = 26,
    Bless = 27,
    Fish = 28,
    FishPond = 29,
    Pass = 30,
    Email = 31,
    Friend = 32,
    AutoFight = 33,
    FishShop = 34,
    Alchemy = 35,
    GoddessWishGem = 36,
    Divine = 37,
    Guild = 38,
    Arena = 39,
    Privilege = 40,
    SeniorRecruit = 41,
    Hallow = 42,
    EasyShop = 43,
    HeroSell = 44,
    Notice = 45,
}
