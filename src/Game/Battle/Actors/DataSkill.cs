/// <summary>
/// The values that the tables give for a blow or a skill. A skill with further values has a record derived from this one; the members are named
/// as in the row's <c>Param</c>.
/// </summary>
public class DataSkill
{
    /// <summary>The greatest distance to the target, in units. For a hero, 0 means that it is the same as for his ordinary blow.</summary>
    public float AttackDistance;

    /// <summary>The radius of the area that the skill strikes.</summary>
    public float EffectiveRadiu;
    public float DamageScale = 1;

    /// <summary>How many blows the actor strikes before it uses the skill.</summary>
    public int TriggerCount;

    /// <summary>The skill's cooldown in seconds.</summary>
    public float CD;

    /// <summary>Seconds for which a monster's warning is shown on the ground before the skill strikes.</summary>
    public float WarnTime;

    public float BulletSpeed, BulletLife;

    /// <summary>The id of the buff that victims get; 0 for none.</summary>
    public int Buff;
}
