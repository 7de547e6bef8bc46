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
        /// <summary>With 1, every hit that the hero evades restarts the count of blows until skill 2.</summary>
        public int EvadeRefresh;
    }

    [Bound] int _bullet_id_skill1 = 12051, _bullet_id_skill2 = 12052;

    /// <summary>Whether a skill may be cast. Skill 1 never is: it takes the place of a blow every few blows.</summary>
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
