/// <summary>A buff that does something in regular intervals, such as hurt or heal.</summary>
public abstract class BuffPeriodic : BuffBase
{
    float _effect_time;

    protected abstract float Interval { get; }
    protected abstract void DoPeriod();

    public override void UpdateTime(float seconds)
    {
        _effect_time += seconds;
        if (_effect_time >= Interval)
        {
            _effect_time = 0;
            DoPeriod();
        }
        base.UpdateTime(seconds);
    }
}

/// <summary>
/// Burns the actor. When it is stacked as high as it goes, it ends in a burst of flames that also hurts those on his side around him.
/// </summary>
public sealed class BuffBurn : BuffPeriodic
{
    int share, _f_damage, _boom_damage;

    protected override float Interval => Param<DataBuffBurn>().DamageInterval;
    protected override void DoPeriod() => Actor.BeAttack(_f_damage, false, HitMark.Nothing);

    protected override void DoEffectData(bool isAdd, int damage)
    {
        var data = Param<DataBuffBurn>();
        share = isAdd ? share + data.Damage : data.Damage;
        _f_damage += Share(damage, share);
        _boom_damage = Share(damage, data.Boom);
        if (!IsAtLimit) return;
        foreach (var actor in ActorManager.Instance.ActorInCircle(Actor.HitPoint, data.BoomRadiu))
            if (actor.ActorType != AttackType) actor.BeAttack(_boom_damage, false);
        DoEnd();
    }
}

/// <summary>
/// Poison: hurts the actor by a share of the latest hit that applied it. The share grows with every application if the buff's row says so.
/// </summary>
public sealed class BuffPoisoning : BuffPeriodic
{
    int share, _f_damage;

    protected override float Interval => Param<DataBuffPoisoning>().DamageInterval;
    protected override void DoPeriod() => Actor.BeAttack(_f_damage, false, HitMark.Nothing);

    protected override void DoEffectData(bool isAdd, int damage)
    {
        int own = Param<DataBuffPoisoning>().Damage;
        share = isAdd ? share + own : own;
        _f_damage = Share(damage, share);
    }
}

/// <summary>
/// Hurts the actor by a share of every hit that applied it. Stacked as high as it goes, it costs him a share of the health he has left, and
/// ends.
/// </summary>
public sealed class BuffBleeding : BuffPeriodic
{
    int share, _f_damage;

    protected override float Interval => Param<DataBuffBleeding>().DamageInterval;
    protected override void DoPeriod() => Actor.BeAttack(_f_damage, false, HitMark.Nothing);

    protected override void DoEffectData(bool isAdd, int damage)
    {
        var data = Param<DataBuffBleeding>();
        share = isAdd ? share + data.Damage : data.Damage;
        _f_damage += Share(damage, share);
        if (!IsAtLimit) return;
        Actor.BeAttackLifePecent(data.DamageLife);
        DoEnd();
    }
}

/// <summary>Bleeding that costs the actor a share of his full health at a time, however hard the hit was that applied it.</summary>
public sealed class BuffBleedingPercentage : BuffPeriodic
{
    int share, _f_damage_percentage;

    protected override float Interval => Param<DataBuffBleedingPercentage>().DamageInterval;
    protected override void DoPeriod() => Actor.BeAttackFullLifePecent(_f_damage_percentage);

    protected override void DoEffectData(bool isAdd, int damage)
    {
        int own = Param<DataBuffBleedingPercentage>().Damage;
        share = isAdd ? share + own : own;
        _f_damage_percentage += share;
    }
}

public sealed class BuffContinuousTreatment : BuffPeriodic
{
    int share, _f_damage;

    protected override float Interval => Param<DataBuffContinuousTreatment>().DamageInterval;
    protected override void DoPeriod() => Actor.AddHP(_f_damage);

    protected override void DoEffectData(bool isAdd, int damage)
    {
        int own = Param<DataBuffContinuousTreatment>().Damage;
        share = isAdd ? share + own : own;
        _f_damage += Share(damage, share);
    }
}
