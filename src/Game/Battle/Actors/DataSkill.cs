/// <summary>
/// What the tables say about a blow or a skill. A hero's or monster's class derives its own record when its skill knows more; the members
/// are the names in the row's <c>Param</c>.
/// </summary>
public class DataSkill
{
    /// <summary>How near the target must be; 0 is as near as for a blow.</summary>
    public float AttackDistance;

    /// <summary>The size of what it strikes.</summary>
    public float EffectiveRadiu;
    public float DamageScale = 1;

    /// <summary>It comes after so many blows.</summary>
    public int TriggerCount;

    /// <summary>It comes after so many seconds.</summary>
    public float CD;

    /// <summary>For so long monsters announce it.</summary>
    public float WarnTime;

    public float BulletSpeed, BulletLife;

    /// <summary>What the victims get; none at 0.</summary>
    public int Buff;
}
