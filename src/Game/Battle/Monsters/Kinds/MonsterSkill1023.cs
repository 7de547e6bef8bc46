using System.Numerics;
using Mosslight.Engine;

/// <summary>Lord Clatterhorn makes the ground burst where his target stands.</summary>
public class MonsterSkill1023 : MonsterSkillClose
{
    /// <summary>Seconds between two bursts, whatever the table says.</summary>
    const float Rest = 5;

    public sealed class DataSkill1
    {
        public float AttackDistance, AttackRadiu;
        public float CD;        // not used
        public int Buff;
        public float DamageScale;
    }

    DataSkill1 _data_skill1 = null!;
    Cooldown _remind_cd = null!;
    Vector2 _skill1_target_pos;

    [Bound] int _skill_animation_index = MonsterSpineAnimation.FirstSkill;

    /// <summary>As long as the clip takes until the ground bursts.</summary>
    [Bound] float _skill_tip_time = 0.72f;

    protected override void Started() => StandFirm();

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        base.InitSkill(attack, skill1, skill2);
        _data_skill1 = Data<DataSkill1>(skill1);
        _remind_cd = Rests(Rest);
    }

    public override bool Attack()
    {
        if (!_remind_cd.IsReady) return base.Attack();
        if (!IsInReach(_data_skill1.AttackDistance)) return false;
        UpdateDirection();
        _skill1_target_pos = AttackTarget!.WorldPosition;
        Warned = Warning.Circle(_skill1_target_pos, _data_skill1.AttackRadiu, _skill_tip_time);
        return Cast(_skill_animation_index);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "Skill1Effect":
                CloseAttack(_skill1_target_pos, _data_skill1.AttackRadiu, Damage(_data_skill1.DamageScale), false, _data_skill1.Buff);
                ShowBurst(_skill1_target_pos, _data_skill1.AttackRadiu);
                break;
            case "Skill1End":
                _remind_cd.Restart();
                EndCast();
                break;
        }
    }
}
