/// <summary>A recipe of the alchemy pot (<c>Alchemy</c>, key <c>ID</c>; a potion and a scroll may share one).</summary>
public sealed class DataAlchemyItem
{
    public int ID;
    public AlchemyType Type;
    public List<PlayerRecords.Item> Cost = [];
    public int Rate; // ten-thousandths
    public List<PlayerRecords.Item> Reward = []; // the first one is shown
    public int NeedLv; // level of the pot
    public int Exp;
}

public enum AlchemyType
{
    LowLevelPotion = 1,
    MidLevelPotion = 2,
    HighLevelPotion = 3,
    MagicScroll = 4,
}

/// <summary>A level of the alchemy pot (<c>AlchemyUpgrade</c>, key <c>LV</c>).</summary>
public sealed class DataAlchemyUpgradeItem
{
    public int LV;
    public int Proficiency; // from the level below to this one
    public int AddRate; // ten-thousandths
    public int MagicScroll;
}

/// <summary>A gem (<c>Gem</c>, key <c>ID</c> = its item id).</summary>
public sealed class DataGemItem
{
    public int ID;
    public DataQuality Quality;
    public int Lv;
    public List<DataAttrSimple> Attr = [];
    public int Compose; // the gem of the next level; 0 = none
    public List<PlayerRecords.Item> CostGem = []; // to make this gem from the one below
    public List<PlayerRecords.Item> CostItem = [];
}

public struct DataAttrSimple
{
    public DataAttributeType attr;
    public int val;
}

/// <summary>A place for a gem (<c>GemSlot</c>, key <c>ID</c>).</summary>
public sealed class DataGemSlotItem
{
    public int ID;
    public List<DataQuality> AcceptQuality = [];
    public List<int> Position = []; // x and y on the screen
    public float Scale;
}

/// <summary>A level of a gem skill (<c>GemSkill</c>, key <c>Lv</c>). No rule of the game uses it.</summary>
public sealed class DataGemSkillItem
{
    public int Lv;
    public int SkillLv;
    public int Skill;
}
