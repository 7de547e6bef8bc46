
/// <summary>
/// A buff (<c>Buff</c>, key <c>ID</c>). <c>Param</c> is a JSON object whose members depend on <c>Type</c>: see
/// <see cref="DataBuffBurn"/> and the records after it. Kinds without a record take <c>{}</c>.
/// </summary>
public sealed class DataBuffItem
{
    public int ID;
    public string Name = ""; // language key
    public string Desc = ""; // language key
    public DataBuffType Type;
    public DataBuffAddType AddType;
    public int AddNum; // how often it stacks; 0 = without limit
    public float Time; // seconds
    [JsonText] public string Param = "";
    public IsEvaluate IsEvaluate;
}

public enum DataBuffType
{
    Burn = 1,
    Frostbite = 2,
    Frozen = 3,
    Poisoning = 4,
    Vertigo = 5,
    Bleeding = 6,
    Damnation = 7,
    Invincible = 8,
    AttributeChanges = 9,
    ContinuousTreatment = 10,
    Metamorphosis = 11,
    StrikeFly = 12,
    Weakness = 13,
    ReduceDamageHalo = 14,
    Sleep = 15,
    Immune = 16,
    Halt = 17,
    Petrifaction = 18,
    BleedingPercentage = 19,
}

/// <summary>What happens when an actor that carries a buff receives it again.</summary>
public enum DataBuffAddType
{
    Independent = 0, // every application is a buff of its own
    EffectAddTimeUpdate = 1,
    EffectAddTimeAdd = 2,
    TimeUpdate = 3,
    Cover = 4, // effect and time begin anew
}

/// <summary>Whether a buff is good or bad for its target. Immunity can keep off the negative ones.</summary>
public enum IsEvaluate
{
    Neutrality = 0,
    Gain = 1,
    Negative = 2,
}

// The members of DataBuffItem.Param, one record per kind of buff. Damage and Boom are shares of the hit that brought the
// buff, in BleedingPercentage of the actor's full life, in ten-thousandths; intervals and times are seconds.

public sealed class DataBuffBurn
{
    public int Damage;
    public float DamageInterval;
    public int Boom;
    public float BoomRadiu;
}

public sealed class DataBuffFrostbite
{
    public List<BuffAttributeBonus> Attribute = [];
    public int RelationBuff; // a buff id
}

public sealed class DataBuffPoisoning
{
    public int Damage;
    public float DamageInterval;
}

public sealed class DataBuffBleeding
{
    public int Damage;
    public float DamageInterval;
    public int DamageLife;
}

public sealed class DataBuffDamnation
{
    public int TakeDamage;
    public float Time;
    public int DamageLife;
}

public sealed class DataBuffAttributeChanges
{
    public List<BuffAttributeBonus> Attribute = [];
}

public sealed class DataBuffContinuousTreatment
{
    public int Damage;
    public float DamageInterval;
}

public sealed class DataBuffWeakness
{
    public int TakeDamage;
}

public sealed class DataBuffReduceDamageHalo
{
    public int ReduceDamage;
}

public sealed class DataBuffImmune
{
    public int Rate;
}

public sealed class DataBuffBleedingPercentage
{
    public int Damage;
    public float DamageInterval;
}

public sealed class DataBuffFrozen;
public sealed class DataBuffVertigo;
public sealed class DataBuffInvincible;
public sealed class DataBuffMetamorphosis;
public sealed class DataBuffStrikeFly;
public sealed class DataBuffSleep;

/// <summary>A change of one attribute by a buff, a hero's star or a relic.</summary>
public sealed class BuffAttributeBonus
{
    public DataAttributeType Attribute;
    public int Value;
}
