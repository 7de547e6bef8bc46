/// <summary>A monster (<c>Monster</c>, key <c>ID</c>). Its screen template is <c>ui_</c> + PrefabPath.</summary>
public sealed class DataMonsterItem
{
    public int ID;
    public string Name = ""; // language key
    public DataMonsterType Type;
    public string PrefabPath = "";
    public int Lv;
    public int HP;
    public int Damage;
    public int HPGrow;
    public int AtkGrow;
    public int Exp;
    public List<int> Drops = []; // drop ids
    public float SearchRadiu;
    public float MoveSpeed;
    public int AttackId; // skill ids; 0 = none
    public int Skiil1;
    public int Skiil2;
    public string DeathSound = "";
    public List<int> ImmunityBuff = []; // buff ids
}

public enum DataMonsterType
{
    Little = 1,
    Elite = 2,
    BOSS = 3,
    Rare = 4,
}

/// <summary>A map of the world (<c>Map</c>, key <c>ID</c>) with what it pays while the player is away.</summary>
public sealed class DataMapItem
{
    public int ID;
    public string Name = ""; // language key
    public int Power;
    public int BoxGrade;
    public int OfflineExp; // for each hour
    public int OfflineFood; // for each hour
    public int OfflineBox;
}

/// <summary>A tree or an ore vein (<c>MapResouce</c>, key <c>ID</c>).</summary>
public sealed class DataMapResourceItem
{
    public int ID;
    public DataMapResourceType Type;
    public int HP;
    public int Reward; // drop id
    public string PrefabPath = "";
}

public enum DataMapResourceType
{
    Tree = 1,
    Ore = 2,
}

/// <summary>How the player is led to his task: to a place on the map, to a control or by a tip (<c>Path</c>, key <c>ID</c>).</summary>
public sealed class DataPathItem
{
    public int ID;
    public PathType Type;
    public int Value; // the target's id, by type
    public List<float> Pos = []; // x and y on the map: monsters and buildings
    public string Desc = ""; // language key of a tip, or the control to point at; a path to monsters points at it instead while heroes can rise
    public int Revive; // a boss spawn that the task brings back; 0 = none
}

public enum PathType
{
    Monster = 1,
    Building = 2,
    Resources = 3,
    TextPrompts = 4,
    InterfaceGuidance = 5,
    InterfaceGuidanceArrow = 6,
}

/// <summary>A level of the treasure chests that turn up in the world (<c>Treasure</c>, key <c>Level</c>).</summary>
public sealed class DataTreasureItem
{
    public int Level;
    public int Exp; // from the level below to this one
    public List<PlayerRecords.Item> Reward_1 = []; // opening one gives one of these
    public List<PlayerRecords.Item> Reward_2 = []; // watching an advert gives one of these as well
}

/// <summary>A floor of a tower (<c>Tower</c>, key <c>Type</c> + <c>Floor</c>): heroes and monsters in their places.</summary>
public sealed class DataTowerItem
{
    public DataTowerType Type;
    public int Floor;
    public int HeroLevel;
    public List<DataTowerHero> Heros = [];
    public float MonsterAttackScale;
    public float MonsterLifeScale;
    public List<DataTowerMonster> Monsters = [];
    public List<DataReward> Rewards = [];
    public float Time; // seconds
}

public enum DataTowerType
{
    Trial = 1,
    Strength = 2,
    Agility = 3,
    Intelligence = 4,
}

public sealed class DataTowerHero
{
    public int ID;
    public int Pos;
}

public sealed class DataTowerMonster
{
    public int ID;
    public int Pos;
}
