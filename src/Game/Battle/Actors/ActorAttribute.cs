/// <summary>
/// What an actor is worth in a fight, and the rules that follow from it. Heroes and monsters derive from it and fill the values from
/// their tables and buffs. Shares are parts of the parameter <c>Percentage</c>.
/// </summary>
public class ActorAttribute
{
    public int Atk, Life;

    /// <summary>1 is as fast as the table says.</summary>
    public float MoveSpeed = 1, AttackSpeed = 1;

    public int CriticalHitRate;

    /// <summary>What a critical hit does, as a share of the plain one: one and a half times Percentage is half as much again.</summary>
    public int CriticalDamage;

    public int Evade;

    /// <summary>The share of dealt damage that heals the attacker.</summary>
    public int Bloodsucking;

    public int ReduceDamage, ReduceDamagePecent, TakeDamagePecent;

    static GDataParameter Parameter => GConfigData.Instance.DParameter;

    /// <summary>Draws whether an attack is critical, and says what it does. One hit in <c>Percentage</c> is, even at a rate of 0.</summary>
    public int Critical(int atk, out bool isCritical)
    {
        isCritical = CriticalHitRate >= Draw();
        return isCritical ? Parameter.IntByPecent(atk, CriticalDamage) : atk;
    }

    public bool IsEvade() => Evade >= 1 && Evade >= Draw();

    public int BloodsuckingValue(int damage) => Parameter.IntByPecent(damage, Bloodsucking);

    /// <summary>What is left of a hit when it has passed the actor's defence.</summary>
    public int FinalHurt(int damage) =>
        Math.Max(0, damage + Parameter.IntByPecent(damage, TakeDamagePecent - ReduceDamagePecent) - ReduceDamage);

    /// <summary>A table value with the flat and then the proportional bonuses of buffs.</summary>
    protected static int WithBonus(int value, int flat, int share) => value + flat + Parameter.IntByPecent(value + flat, share);

    static int Draw() => GConfigData.Instance.Random.Range(0, Parameter.Data.Percentage);
}
