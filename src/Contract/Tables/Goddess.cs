/// <summary>A lasting bonus that the player can buy and raise at the Wishing Tree (<c>GoddessWish</c>, key <c>ID</c>).</summary>
public sealed class DataGoddessWishItem
{
    public int ID;
    public DataGoddessWishWishType WishType;
    public int PlayerLevel;
    public List<DataGoddessWishPreCondition> PreCondition = [];
    public string Desc = ""; // language key
    public string Name = ""; // language key
    public string Icon = "";
    public int Level; // the highest level
    public DataGoddessWishRewardType RewardType;
    public int Param_1; // Attribute: the attribute
    public int Param_2; // what one level gives
    public List<DataGoddessWishCost> Cost = []; // for each level
}

public enum DataGoddessWishWishType
{
    Normal = 1,
    Advanced = 2,
}

public enum DataGoddessWishRewardType
{
    Return = 1,
    ArcherTower = 2,
    Attribute = 3,
    DailyTreasure = 4,
    Exp = 5,
    PubUpdate = 6,
    TeamNumber = 7,
    TreasureDiamond = 8,
    SacredVessels = 9,
}

/// <summary>A condition of a wish: another wish must have reached a certain level.</summary>
public sealed class DataGoddessWishPreCondition
{
    public int ID;
    public int LV;
}

public sealed class DataGoddessWishCost
{
    public int type; // item id
    public int num;
}

/// <summary>A wave of the goddess defence (<c>GoddessDefense</c>, key <c>Wave</c>, from 1).</summary>
public sealed class DataGoddessDefenseItem
{
    public int Wave;
    public int Type;
    public float CD; // seconds until the next wave
    public List<DataGoddessDefenseMonster> Monsters = [];
}

/// <summary><c>Num</c> monsters at each of the spawn points <c>pos</c>.</summary>
public sealed class DataGoddessDefenseMonster
{
    public int ID;
    public int Num;
    public List<int> pos = [];
}

/// <summary>A level of the goddess statue (<c>GoddessUpgrade</c>, key <c>Level</c>).</summary>
public sealed class DataGoddessUpgradeItem
{
    public int Level;
    public int TeamPowerNeed;
    public List<PlayerRecords.Item> Cost = [];
    public int EquipMaxLv; // highest strengthening level of equipment
    public int EquipAttr; // bonus on all equipment attributes, ten-thousandths
}
