/// <summary>A buff that does something again and again.</summary>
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

/// <summary>Burns, and bursts into flames around when it is stacked as high as it goes.</summary>
public sealed class BuffBurn : BuffPeriodic
{
    int share, _f_damage, _boom_damage;

    protected override float Interval => Param<DataBuffBurn>().DamageInterval;
    protected override void DoPeriod() => Actor.BeAttack(_f_damage, false);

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

/// <summary>Hurts for the latest hit only; the share of it grows.</summary>
public sealed class BuffPoisoning : BuffPeriodic
{
    int share, _f_damage;

    protected override float Interval => Param<DataBuffPoisoning>().DamageInterval;
    protected override void DoPeriod() => Actor.BeAttack(_f_damage, false);

    protected override void DoEffectData(bool isAdd, int damage)
    {
        int own = Param<DataBuffPoisoning>().Damage;
        share = isAdd ? share + own : own;
        _f_damage = Share(damage, share);
    }
}

/// <summary>The wounds add up; the last one costs a share of the health that is left.</summary>
public sealed class BuffBleeding : BuffPeriodic
{
    int share, _f_damage;

    protected override float Interval => Param<DataBuffBleeding>().DamageInterval;
    protected override void DoPeriod() => Actor.BeAttack(_f_damage, false);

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

/// <summary>Costs a share of full health, whatever brought it.</summary>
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
