using System.Numerics;
using Mosslight.Engine;

/// <summary>King Wobble leaps at the place where his target stands and lands on everybody there.</summary>
public class MonsterSkill1009 : MonsterSkill<MonsterSkill1009.DataSkill1, DataSkill>
{
    /// <summary>The share of the remaining way that a leap covers in each frame.</summary>
    const float LeapShare = 0.1f;

    public sealed class DataSkill1 : DataSkill
    {
        public float AttackRadiu;
    }

    Vector2 _target_pos;
    bool _is_in_jump;

    [Bound] int _skill_ani = MonsterSpineAnimation.FirstSkill;

    /// <summary>Seconds of warning before the monster lands: as long as the clip takes until then.</summary>
    [Bound] float _skill_tip_time = 1.38f;

    public override bool Attack()
    {
        if (!First.IsReady) return base.Attack();
        if (!IsInReach(Data1.AttackDistance)) return false;
        UpdateDirection();
        _target_pos = AttackTarget!.WorldPosition;
        Warned = Warning.Circle(_target_pos, Data1.AttackRadiu, _skill_tip_time);
        return Cast(_skill_ani, First);
    }

    protected override void Step()
    {
        if (Monster.IsDie) return;
        base.Step();
        if (_is_in_jump) Monster.MoveCon.SetPosition(Vector2.Lerp(Place, _target_pos, LeapShare));
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "SkillJump": _is_in_jump = true; break;
            case "SkillEffect":
                CloseAttack(_target_pos, Data1.AttackRadiu, Damage(Data1.DamageScale), false, Data1.Buff);
                ShowBurst(_target_pos, Data1.AttackRadiu);
                break;
            case "SkillEnd": Interrupt(); break;
        }
    }

    public override void Interrupt()
    {
        if (_is_in_jump) Monster.MoveCon.Land();
        _is_in_jump = false;
        base.Interrupt();
    }
}
