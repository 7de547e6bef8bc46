/// <summary>A fish that can be caught (<c>Fish</c>, key <c>ID</c>). Its template is <c>fish_</c> + ID.</summary>
public sealed class DataFishItem
{
    public int ID;
    public string LangeuageFishName = ""; // language key
    public DataFishType Type;
    public int FishID; // its FishBook row
    public FishQuality Quality;
    public List<PlayerRecords.Item> Sell = []; // what selling one gives; the first is shown
    public int Comfort;
}

public enum DataFishType
{
    AquaticOrganisms = 1,
    Common = 2,
    Curiosity = 3,
    Expensive = 4,
}

public enum FishQuality
{
    C = 1,
    B = 2,
    A = 3,
    S = 4,
    SS = 5,
    SSS = 6,
}

/// <summary>A level of the fish pond (<c>FishPond</c>, key <c>LV</c>, from 1 without gaps).</summary>
public sealed class DataFishPondItem
{
    public int LV;
    public int Produce; // pearls an hour, to which the comfort of the fish adds
    public int NeedComfort;
    public List<FishPondSellItem> Cost = [];
}

public sealed class FishPondSellItem
{
    public int type; // item id
    public int num;
}

/// <summary>The seconds that a team with this number of heroes needs for a cast (<c>FishSpeed</c>, key <c>HeroNum</c>).</summary>
public sealed class DataFishingSpeed
{
    public int HeroNum;
    public float FishingSpeed;
}

/// <summary>A bait (<c>FishBait</c>, key <c>Bait</c>). Chances are ten-thousandths.</summary>
public sealed class FishBaitItem
{
    public int Bait;
    public string LanguageBaitName = ""; // language key
    public int BaitPro;
    public int BaitItem; // item id
    public int TreasurePro;
}

/// <summary>A title for anglers (<c>FishTitle</c>, key <c>TitleID</c>).</summary>
public sealed class DataFishTitleItem
{
    public int TitleID;
    public string LangeuageName = ""; // language key
    public string LangeuageDesc = ""; // language key
    public string Icon = "";
    public List<DataCondition> Condition = [];
    public List<PlayerRecords.Item> Cost = [];
    public int Promote; // ten-thousandths, added to the chance of a catch
    public List<DataWeight> Weight = [];
}

public sealed class DataCondition
{
    public int TaskID;
    public int Num;
}

public sealed class DataWeight
{
    public int Quality;
    public int Weight;
}

/// <summary>A fish's look and way of swimming (<c>FishBook</c>, key <c>FishID</c>).</summary>
public sealed class FishBookItem
{
    public int FishID;
    public DataFishType Type;
    public int Icon;
    public string Spine = ""; // template name
    public float Speed;
    public MoveType RouteType;
    public List<FishPondLayout> HierarchyArea = [];
    public string LanguageFishName = ""; // language key
    public string LanguageTypeName = ""; // language key
}

public enum MoveType
{
    LeftRight = 1,
    UpDown = 2,
}

/// <summary>The layers of the fish pond.</summary>
public enum FishPondLayout
{
    A = 1,
    B = 2,
    C = 3,
    D = 4,
}

/// <summary>A customer's order for fish, which the player fills by catching them (<c>FishOrder</c>, key <c>TaskId</c>).</summary>
public sealed class DataFishOrderItem
{
    public int TaskId;
    public int Star; // 1 to 5
    public int Weight;
    public string LanguageDesc = ""; // language key
    public List<DataFishType> FishType = [];
    public int Need;
    public List<int> Quality = [];
    public List<PlayerRecords.Item> Reward = [];
}
