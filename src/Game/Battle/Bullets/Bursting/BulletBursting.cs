/// <summary>What a burst does and how far it reaches. The flying bullet carries this record and hands it on to the burst.</summary>
public class BurstData
{
    /// <summary>The number of the burst's row in GAAConfig's Bullets.</summary>
    public int BulletId;
    public float DamageRadiu;

    /// <summary>An extra effect on the victims: 1 hits those who are burning two more times, 5 stuns all; any other number does nothing.</summary>
    public int Buff;

    /// <summary>Whether the burst heals, which it does above 0, or hurts. The amount is the bullet's damage either way.</summary>
    public float AddHpScale;

    /// <summary>Whether the victims are drawn to the middle of the burst: 1 for yes.</summary>
    public int IsFlag;

    /// <summary>Seconds for which the victims are drawn to the middle.</summary>
    public float TogetherTime;
}

/// <summary>
/// A bullet that hurts nobody itself, but bursts where it ends: it fires a <see cref="BulletRangAttackYc"/> that does its damage.
/// </summary>
public abstract class BulletBursting : BulletBase
{
    /// <summary>Seconds after which a bullet that has hit nothing is removed.</summary>
    protected const float Lost = 10;

    protected BurstData _skill_Bullet { get; private set; } = null!;

    protected override void InitExtraData(object? data) =>
        _skill_Bullet = data as BurstData ?? throw new ArgumentException($"{this} was not told how to burst");

    protected void AddBullet(int damage) => BulletManager.Fire(new()
    {
        ID = _skill_Bullet.BulletId, Owner = _ower, IsCritical = _is_critical, TargetType = _target_type, Buff = _buff_id, Damage = damage,
        End = Object.WorldPosition, Scale = _skill_Bullet.DamageRadiu, ExtraData = _skill_Bullet,
    });

    protected virtual void DoAttack()
    {
        AddBullet(_damage);
        End();
    }
}
