using Mosslight.Engine;

/// <summary>Gideon, the iron giant: strikes back at all around when he has been hit often enough, and draws all foes to him.</summary>
public sealed class RoleSkill1211 : RoleSkill<RoleSkill1211.DataSkill1, RoleSkill1211.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>How many hits the hero takes before he strikes back.</summary>
        public int BeAttackCount;
    }

    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>Seconds for which the foes are drawn to the hero.</summary>
        public float TogetherTime;
    }

    /// <summary>The number of the effect that is shown while foes are drawn to the hero.</summary>
    [Bound] int _pull_look = 3048;

    readonly Pull pull = new();
    BuffBase? _buffbase;
    int _skill_1_count;

    protected override bool IsDue(SkillSlot slot) => slot == First ? _skill_1_count >= Data1.BeAttackCount : base.IsDue(slot);

    /// <summary>How near a target must be for a skill: for both as near as for a blow.</summary>
    protected override float Reach(SkillSlot slot) => AttackDistance;

    public override void BeAttack(int damage, bool isMiss) => _skill_1_count++;

    protected override void Blow() => Strike();

    protected override bool Skill1()
    {
        _skill_1_count = 0;
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        Hit(Foes(Data1.EffectiveRadiu), damage, isCritical, Data1.Buff);
        return true;
    }

    protected override void Prepared()
    {
        base.Prepared();
        Second.Restart(); // an interrupted pull counts as used
        pull.Begin(Foes(Data2!.EffectiveRadiu), At, Data2.TogetherTime);
        ShowLook(_pull_look, Data2.EffectiveRadiu);
        _buffbase ??= Role.DoBuff(Data2.Buff, 0);
    }

    protected override bool Skill2()
    {
        int damage = Scaled(Roll(out bool isCritical), Data2!.DamageScale);
        Hit(Foes(Data2.EffectiveRadiu), damage, isCritical);
        return true;
    }

    protected override void Used()
    {
        base.Used();
        EndGuard();
    }

    protected override void Step()
    {
        base.Step();
        pull.Step(Runtime.Clock.Delta);
    }

    public override void Interrupt()
    {
        EndGuard();
        base.Interrupt();
    }

    void EndGuard()
    {
        Role.DeleteBuff(_buffbase);
        _buffbase = null;
    }
}
