using Mosslight.Engine;

/// <summary>Saffron, the dancer: throws rings that come back, now and then one for each foe, or a great one.</summary>
public sealed class RoleSkill1205 : RoleSkill<RoleSkill1205.DataSkill1, RoleSkill1205.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>How many foes get a ring of their own.</summary>
        public int BulletCount;
    }

    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>1: whoever she evades makes her count anew.</summary>
        public int EvadeRefresh;
    }

    [Bound] int _bullet_id_skill1 = 12051, _bullet_id_skill2 = 12052;

    /// <summary>The first skill is a blow like others.</summary>
    protected override bool IsDue(SkillSlot slot) => slot == Second && base.IsDue(slot);

    protected override void Blow()
    {
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        if (First.BlowsLeft > 0)
        {
            Throw(_bullet_id_skill1, AttackTarget, damage, isCritical, Data1, isTurning: true);
            return;
        }
        First.Restart();
        foreach (var foe in Foes(Data1.AttackDistance).Take(Data1.BulletCount))
            Throw(_bullet_id_skill1, foe, damage, isCritical, Data1, isTurning: true);
    }

    protected override bool Skill2()
    {
        if (!AttackTarget.Alive()) return false;
        int damage = Scaled(Roll(out bool isCritical), Data2!.DamageScale);
        Throw(_bullet_id_skill2, AttackTarget, damage, isCritical, Data2, isTurning: false);
        return true;
    }

    public override void Evade()
    {
        if (Data2?.EvadeRefresh == 1) Second.RestartCount();
    }

    void Throw(int bullet, GameActor? target, int damage, bool isCritical, DataSkill data, bool isTurning)
    {
        if (!target.Alive()) return;
        BulletManager.Fire(Shot(bullet, target, damage, isCritical, data) with
        {
            Buff = data.Buff,
            ExtraData = new BulletCircleRoundAndRound.Skill
            {
                GetActor = Role, IsPenetrate = true, IsRoud = isTurning, AttackDistance = data.AttackDistance,
            },
        });
    }
}
