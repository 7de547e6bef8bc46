using System.Numerics;
using Mosslight.Engine;

/// <summary>Torvald, the northman: leaps at his foe, and roars at all around, which heals him.</summary>
public sealed class RoleSkill1105 : RoleSkill<DataSkill, RoleSkill1105.DataSkill2>
{
    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>How much the roar heals the hero, as a multiple of the damage that it does to all foes together.</summary>
        public float AddHpScale;
    }

    const float JumpSpeed = 5, ShortestJump = 0.5f;

    readonly Leap leap = new();

    protected override void Blow() => Strike();

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        if (e.Name != "skill_1_1_jump") return;
        var to = AttackTarget.Alive() ? AttackTarget.HitPoint : At;
        leap.Begin(to, MathF.Max(Vector2.Distance(At, to) / JumpSpeed, ShortestJump));
    }

    /// <summary>Hits all foes around the place where the hero lands.</summary>
    protected override bool Skill1()
    {
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        Hit(Foes(Data1.EffectiveRadiu), damage, isCritical, Data1.Buff);
        return true;
    }

    protected override bool Skill2()
    {
        int damage = Scaled(Roll(out bool isCritical), Data2!.DamageScale);
        Role.DoBuff(Data2.Buff, damage);
        var foes = Foes(Data2.EffectiveRadiu);
        Hit(foes, damage, isCritical);
        if (foes.Count > 0) Role.AddHP(Scaled(damage * foes.Count, Data2.AddHpScale));
        return true;
    }

    protected override void Step()
    {
        base.Step();
        if (leap.Step(Role)) NextClip();
    }

    public override void Interrupt()
    {
        leap.End(Role);
        base.Interrupt();
    }
}
