using Mosslight.Engine;

/// <summary>Ember, the phoenix witch: fire bursts on her target and on every burning foe near it, and a ring of fire goes with her.</summary>
public sealed class RoleSkill1308 : RoleSkill<RoleSkill1308.DataSkill1, RoleSkill1308.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>The id of a buff: fire also bursts on foes who have one of its kind. With 0 it hits the target alone.</summary>
        public int ExtraDamageBuff;
    }

    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>Seconds between two hits of the ring of fire.</summary>
        public float EffectInterval;
    }

    [Bound] int _bullet_id = 13080, _bullet_id_skill1 = 13081;
    [Bound] RoleSkillZone _skill_2 = null!;

    /// <summary>How near a target must be. For the ring it may be anywhere, since the ring goes with the hero.</summary>
    protected override float Reach(SkillSlot slot) => slot == First ? base.Reach(slot) : float.PositiveInfinity;

    protected override void Blow()
    {
        int damage = Roll(out bool isCritical);
        if (AttackTarget.Alive()) BulletManager.Fire(Shot(_bullet_id, AttackTarget, damage, isCritical, DataBlow) with { ExtraData = true });
    }

    /// <summary>
    /// Lets fire burst on the target, and once more on everybody near it who burns already, the target too. Each burst hits all foes around it.
    /// </summary>
    protected override bool Skill1()
    {
        if (!AttackTarget.Alive()) return false;
        Flame(AttackTarget);
        if (Data1.ExtraDamageBuff == 0) return true;
        foreach (var foe in ActorManager.Instance.ActorInCircle(AttackTarget.WorldPosition, Data1.EffectiveRadiu, AttackLayer, AttackType))
            if (IsUnder(foe, Data1.ExtraDamageBuff)) Flame(foe);
        return true;
    }

    void Flame(GameActor foe)
    {
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        BulletManager.Fire(Area(_bullet_id_skill1, foe.HitPoint, damage, isCritical) with
        {
            ExtraData = new BulletRangeAttack.Skill
            {
                DamageRadiu = Data1.EffectiveRadiu, IsRange = Data1.ExtraDamageBuff > 0, AttackTarget = foe,
            },
        });
    }

    protected override bool Skill2()
    {
        _skill_2.Show(Data2!.EffectiveRadiu, Data2.BulletLife, Data2.EffectInterval, BurnAround);
        return true;
    }

    void BurnAround()
    {
        int damage = Scaled(Atk, Data2!.DamageScale);
        foreach (var foe in Foes(Data2.EffectiveRadiu))
        {
            foe.BeAttack(damage, false);
            foe.DoBuff(Data2.Buff, damage);
        }
    }

    public override void Die()
    {
        base.Die();
        _skill_2.Hide();
    }

    public override void LeaveTeam() => _skill_2.Hide();
}
