/// <summary>An item of any kind: currency, material, box, fragment, equipment … (<c>Item</c>, key <c>ID</c>).</summary>
public sealed class DataItemItem
{
    public int ID;
    public string Name = ""; // language key
    public string Desc = ""; // language key
    public string Icon = "";
    public DItemType Type;
    public DItemLabel Label;
    public DataQuality Quality;
    public bool Show; // in the bag
    public int Use; // Box: the drop inside; MagicScroll: its skill; energy items: the energy they add
    public DataItemPromptType Prompt;
    public DataItemFlyTarget Fly;
    public string Get = ""; // language key: where to find it
}

public enum DItemType
{
    Currency = 1,
    Material = 2,
    Props = 3,
    Fragments = 4,
    Experience = 5,
    Equipped = 6,
    ReelBox = 7,
    Box = 8,
    Exp = 9,
    Fish = 10,
    Rune = 11,
    Potion = 12,
    MagicScroll = 13,
    Hero = 16,
}

/// <summary>The tab of the bag that shows an item.</summary>
public enum DItemLabel
{
    All = 0,
    Prop = 1,
    Material = 2,
    Equip = 3,
}

/// <summary>The tip shown when an item arrives.</summary>
public enum DataItemPromptType
{
    None = 1,
    NoNumber = 2,
    Number = 3,
    PowerUpdate = 101,
}

/// <summary>Where the picture of a gained item flies to.</summary>
public enum DataItemFlyTarget
{
    None = 0,
    Coin = 1,
    Diamond = 2,
    Wood = 3,
    Meat = 4,
    OreBlue = 5,
    TaskBox = 6,
    Exp = 7,
    Bag = 8,
    FishPearl = 9,
}

/// <summary>The buff of a potion (<c>Potion</c>, key <c>ID</c> = its item id). One potion of a group works at a time.</summary>
public sealed class DataPotionItem
{
    public int ID;
    public int Group;
    public int BuffID;
    public int Time; // seconds
}
