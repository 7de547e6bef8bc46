
/// <summary>
/// A relic (<c>Hallows</c>, key <c>ID</c> = its item id = its <see cref="DataHallowsType"/>). <c>Effect</c> names the effect
/// for each star level from 0. <c>Refinebute</c> holds the attribute that refining raises and its bonus at refine level 0,
/// <c>RefineAttribute</c> the attribute again and what each refine level adds.
/// </summary>
public sealed class DataHallowsItem
{
    public int ID;
    public string Name = ""; // language key
    public string Icon = "";
    public string AttributeDesc = ""; // language key; {0} is the refine value in per cent
    public string EffectDesc = ""; // language key; its numbers come from the effect
    public DataQuality Quality;
    public int UpgradeType; // HallowsDevelop rows that price the stars
    public int RefineType; // HallowsDevelop rows that price refining
    public int[] Refinebute = [];
    public int[] RefineAttribute = [];
    public int[] Effect = [];
    public int EffectTask;
    public int Transform;
}

public enum DataHallowsType
{
    Clover = 6000,
    RabbitFoot = 6001,
    HeavyShipAnchor = 6002,
    VictoryFlag = 6003,
    Bandaids = 6004,
    EvilEyes = 6005,
    Garlic = 6006,
    ScreamingTurkey = 6007,
    IceCream = 6008,
    OceanHorn = 6009,
    Voodoo = 6010,
    TimeHourglass = 6011,
    ThousandYearGinseng = 6012,
    LuckyDice = 6013,
    MagicDragonHorn = 6014,
    HolyCross = 6015,
    PiggyBank = 6016,
    LoveGold = 6017,
    SilverShovel = 6018,
    GoldShovel = 6019,
    FlyingLegBoots = 6020,
    SmartCode = 6021,
    BlessingBranches = 6022,
    WishingLamp = 6023,
    GoddessImprint = 6024,
    GoddessScepter = 6025,
    StrangeStatue = 6026,
}

/// <summary>
/// What a level of a relic costs (<c>HallowsDevelop</c>, key <c>Type</c> + <c>Number</c>). There must be rows of type 1, the refine levels, and of
/// type 2, the stars.
/// </summary>
public sealed class DataHallowsDevelopItem
{
    public int Type;
    public int Number; // the level reached
    public int Consume;
}

/// <summary>The weights by which a relic is picked in divinations (<c>HallowsDivination</c>, key <c>Hallows</c>).</summary>
public sealed class DataHallowsDivinationItem
{
    public int Hallows;
    public int NeedGain;
    public int OrdinaryAppearRate;
    public int SeniorAppearRate;
}

/// <summary>
/// What a relic does at one of its stars (<c>HallowsEffect</c>, key <c>ID</c>). <c>Param3</c> is a JSON object whose members
/// depend on the relic, or an empty text:
/// <list type="bullet">
/// <item>LuckyDice, FlyingLegBoots: <c>{ "Attribute": [ { "Attribute": 1, "Value": 50 } ] }</c></item>
/// <item>Garlic, IceCream, ScreamingTurkey: <c>Probability</c>, <c>BuffType</c></item>
/// <item>Voodoo: <c>Probability</c>, <c>Buff</c></item>
/// <item>PiggyBank: <c>Kill</c>, <c>Coin</c>, <c>Drop</c></item>
/// <item>SmartCode: <c>Attribute</c>, <c>Value</c>, and <c>Professions</c>, which the game ignores</item>
/// <item>TimeHourglass: <c>Time</c>, <c>Attribute</c>, <c>Value</c>, all of which the game ignores</item>
/// <item>EvilEyes, MagicDragonHorn: <c>Time</c>, <c>Monster</c>, <c>Live</c></item>
/// </list>
/// </summary>
public sealed class DataHallowsEffectItem
{
    public int ID;
    public int Type; // the relic: its DataHallowsType less 5999, so 1 to 27
    public float Param;
    public float[] Param2 = [];
    [JsonText] public string Param3 = "";
}

/// <summary>Attribute bonuses of a relic, in <see cref="DataHallowsEffectItem.Param3"/>.</summary>
public sealed class HallowsEffectParame3_Attribute_Sub
{
    public List<BuffAttributeBonus> Attribute = [];
}

/// <summary>A level of a relic's task (<c>HallowsTask</c>, key <c>Type</c> + <c>Level</c>). No rule of the game uses it.</summary>
public sealed class DataHallowsTaskItem
{
    public int Type;
    public int Level;
    public int MaxNumber;
}
