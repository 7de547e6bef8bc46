using Mosslight.Engine;

/// <summary>Ember, the phoenix witch: fire leaps to all who burn already, and a ring of it goes with her.</summary>
public sealed class RoleSkill1308 : RoleSkill<RoleSkill1308.DataSkill1, RoleSkill1308.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>Who carries it is struck as well. With 0 only the target is.</summary>
        public int ExtraDamageBuff;
    }

    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>Seconds between two hits.</summary>
        public float EffectInterval;
    }

    [Bound] int _bullet_id = 13080, _bullet_id_skill1 = 13081;
    [Bound] RoleSkillZone _skill_2 = null!;

    /// <summary>The ring goes with her, so it does not matter where anybody is.</summary>
    protected override float Reach(SkillSlot slot) => slot == First ? base.Reach(slot) : float.PositiveInfinity;

    protected override void Blow()
    {
        int damage = Roll(out bool isCritical);
        if (AttackTarget.Alive()) BulletManager.Fire(Shot(_bullet_id, AttackTarget, damage, isCritical, DataBlow) with { ExtraData = true });
    }

    /// <summary>A target that burns is struck twice.</summary>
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
