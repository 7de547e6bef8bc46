/// <summary>What a burst is to be. The bullet that carries it hands it on to the burst as it is.</summary>
public class BurstData
{
    /// <summary>The burst's row among GAAConfig's Bullets.</summary>
    public int BulletId;
    public float DamageRadiu;

    /// <summary>1 hits those who burn twice more, 5 stuns.</summary>
    public int Buff;

    /// <summary>Above 0 the burst heals in place of hurting.</summary>
    public float AddHpScale;

    /// <summary>1 draws the victims to the middle.</summary>
    public int IsFlag;

    /// <summary>Seconds of the pull.</summary>
    public float TogetherTime;
}

/// <summary>Hurts nobody itself: where it ends it asks for a <see cref="BulletRangAttackYc"/> with its own damage.</summary>
public abstract class BulletBursting : BulletBase
{
    /// <summary>Who flies past everything is gone after so many seconds.</summary>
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
