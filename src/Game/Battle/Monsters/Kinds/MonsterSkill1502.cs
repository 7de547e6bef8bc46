using System.Numerics;
using Mosslight.Engine;

/// <summary>Queen Hissara breathes poison over all but what lies behind her.</summary>
public class MonsterSkill1502 : MonsterSkillClose
{
    const int BreathAngle = 270, PoisonCloud = 3011;
    const float LongestBreath = 5;

    public sealed class DataSkill1
    {
        public float AttackDistance, CD;
        public int Buff;
        public float DamageScale, WarnTime;
    }

    DataSkill1 _data_skill_1 = null!;
    Cooldown _skill_1_cd = null!;
    Vector2 AttackTarget_hit;

    [Bound] int _bulllet_skill_1_id = 4301;
    [Bound] int _skill_1_ani = MonsterSpineAnimation.FirstSkill;

    protected override void Started() => StandFirm();

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        base.InitSkill(attack, skill1, skill2);
        _data_skill_1 = Data<DataSkill1>(skill1);
        _skill_1_cd = Rests(_data_skill_1.CD);
    }

    public override bool Attack()
    {
        if (_skill_1_cd.IsReady && IsHitInReach(_data_skill_1.AttackDistance)) return Cast(_skill_1_ani);
        return IsHitInReach(AttackDistance) && Cast(0);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_start" when AttackTarget.Alive():
                AttackTarget_hit = AttackTarget.HitPoint;
                UpdateDirection();
                Warned = Warning.Sector(Place, AttackTarget_hit, BreathAngle, _data_skill_1.AttackDistance, _data_skill_1.WarnTime);
                break;
            case "skill_1_effect": Breathe(); break;
            case "skill_1_end": EndCast(); break;
        }
    }

    void Breathe()
    {
        _skill_1_cd.Restart();
        ShowBurst(Place, _data_skill_1.AttackDistance, PoisonCloud);
        BulletManager.Fire(new()
        {
            ID = _bulllet_skill_1_id, Owner = Monster, Damage = Damage(_data_skill_1.DamageScale), TargetType = AttackType,
            Start = Place, End = AttackTarget_hit, Life = LongestBreath, Buff = _data_skill_1.Buff,
            ExtraData = new BulletRangeAngle.Skill { Angle = BreathAngle, DamageRadiu = _data_skill_1.AttackDistance },
        });
    }
}
