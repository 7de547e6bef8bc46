/// <summary>
/// An actor's values in a fight, such as attack and health, and the rules that compute with them. The classes of heroes and monsters derive
/// from it and fill in the values from their tables and buffs. Chances and shares are in ten-thousandths.
/// </summary>
public class ActorAttribute
{
    public int Atk, Life;

    /// <summary>What the actor's walking and attack speeds are multiplied by; 1 is the usual speed.</summary>
    public float MoveSpeed = 1, AttackSpeed = 1;

    public int CriticalHitRate;

    /// <summary>The damage of a critical hit, in ten-thousandths of an ordinary hit's: 15000 is one and a half times as much.</summary>
    public int CriticalDamage;

    public int Evade;

    /// <summary>The share of dealt damage that heals the attacker.</summary>
    public int Bloodsucking;

    public int ReduceDamage, ReduceDamagePecent, TakeDamagePecent;

    static GDataParameter Parameter => GConfigData.Instance.DParameter;

    /// <summary>
    /// Decides by chance whether an attack is critical, and returns its damage. Even at a rate of 0, one hit in 10,000 is critical.
    /// </summary>
    public int Critical(int atk, out bool isCritical)
    {
        isCritical = CriticalHitRate >= Draw();
        return isCritical ? Parameter.IntByPecent(atk, CriticalDamage) : atk;
    }

    public bool IsEvade() => Evade >= 1 && Evade >= Draw();

    public int BloodsuckingValue(int damage) => Parameter.IntByPecent(damage, Bloodsucking);

    /// <summary>The damage of a hit after the actor's defence and buffs have changed it.</summary>
    public int FinalHurt(int damage) =>
        Math.Max(0, damage + Parameter.IntByPecent(damage, TakeDamagePecent - ReduceDamagePecent) - ReduceDamage);

    /// <summary>Adds bonuses to a value from the table: first the fixed amount, then a share of the sum.</summary>
    protected static int WithBonus(int value, int flat, int share) => value + flat + Parameter.IntByPecent(value + flat, share);

    static int Draw() => GConfigData.Instance.Random.Range(0, Parameter.Data.Percentage);
}
