/// <summary>One reward: <c>num</c> pieces of the item <c>type</c>.</summary>
public sealed class DataReward
{
    public int type;
    public int num;

    public DataReward() { }

    public DataReward(int type, int num)
    {
        this.type = type;
        this.num = num;
    }
}

/// <summary>One item, with its amount, of a cost or a requirement.</summary>
public sealed class DataConsumeItem
{
    public DataConsumeType type;
    public int id; // the item, when type is Item
    public int num;
}

/// <summary>A bonus of one attribute for a group of heroes. Built in code, never read from a table.</summary>
public sealed class DataAttributeBonus
{
    public DataAttributeType Attribute;
    public bool Combat; // counts in fights only, not in the power that is shown
    public DataHeroEffectTarget Occupation;
    public int Value;
}

public enum DataConsumeType
{
    Item = 1,
    PlayerLevel = 2, // the player's level must be at least num
    Building = 3, // part of the data, but never tested
}

/// <summary>Who gains the bonus of a talent or a skill.</summary>
public enum DataHeroEffectTarget
{
    Self = 1,
    Strength = 2,
    Agility = 3,
    Intelligence = 4,
    All = 5,
}

/// <summary>The attributes of heroes and monsters. Tables and messages carry the numbers, gaps included.</summary>
public enum DataAttributeType
{
    None = 0,
    Attack = 1,
    Life = 2,
    MoveSpeed = 3,
    AttackSpeed = 4,
    AttackInterval = 5,
    CoolingTime = 6,
    ReduceDamage = 7,
    ReduceDamagePecent = 8,
    CriticalHitRate = 9,
    CriticalDamage = 10,
    HitRate = 11,
    Evade = 12,
    Bloodsucking = 13,
    AttackPecent = 101,
    LifePecent = 102,
    TakeDamage = 201,
}

public enum DataQuality
{
    White = 1,
    Blue = 2,
    Purple = 3,
    Orange = 4,
}
