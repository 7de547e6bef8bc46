using System.Numerics;
using Mosslight.Engine;

/// <summary>Lord Clatterhorn makes the ground burst where his target stands.</summary>
public class MonsterSkill1023 : MonsterSkill<MonsterSkill1023.DataSkill1, DataSkill>
{
    /// <summary>Seconds between two bursts, whatever the table says.</summary>
    const float RestsFor = 5;

    public sealed class DataSkill1 : DataSkill
    {
        public float AttackRadiu;
    }

    Cooldown burst = null!;
    Vector2 _skill1_target_pos;

    [Bound] int _skill_animation_index = MonsterSpineAnimation.FirstSkill;

    /// <summary>Seconds of warning before the ground bursts: as long as the clip takes until then.</summary>
    [Bound] float _skill_tip_time = 1.38f;

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        base.InitSkill(attack, skill1, skill2);
        burst = AddCooldown(RestsFor);
    }

    public override bool Attack()
    {
        if (!burst.IsReady) return base.Attack();
        if (!IsInReach(Data1.AttackDistance)) return false;
        UpdateDirection();
        _skill1_target_pos = AttackTarget!.WorldPosition;
        Warned = Warning.Circle(_skill1_target_pos, Data1.AttackRadiu, _skill_tip_time);
        return Cast(_skill_animation_index, burst);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "Skill1Effect":
                CloseAttack(_skill1_target_pos, Data1.AttackRadiu, Damage(Data1.DamageScale), false, Data1.Buff);
                ShowBurst(_skill1_target_pos, Data1.AttackRadiu);
                break;
            case "Skill1End": EndCast(); break;
        }
    }
}
