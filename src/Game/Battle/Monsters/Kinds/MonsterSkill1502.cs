using System.Numerics;
using Mosslight.Engine;

/// <summary>Queen Hissara breathes poison over all but what lies behind her.</summary>
public class MonsterSkill1502 : MonsterSkill<DataSkill, DataSkill>
{
    const int BreathAngle = 270, PoisonCloud = 3011;
    const float LongestBreath = 5;

    Vector2 AttackTarget_hit;

    [Bound] int _bulllet_skill_1_id = 4301;
    [Bound] int _skill_1_ani = MonsterSpineAnimation.FirstSkill;

    public override bool Attack()
    {
        if (First.IsReady && IsHitInReach(Data1.AttackDistance)) return Cast(_skill_1_ani, First);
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
                Warned = Warning.Sector(Place, AttackTarget_hit, BreathAngle, Data1.AttackDistance, Data1.WarnTime);
                break;
            case "skill_1_effect": Breathe(); break;
        }
    }

    void Breathe()
    {
        StartCooldown();
        ShowBurst(Place, Data1.AttackDistance, PoisonCloud);
        BulletManager.Fire(new()
        {
            ID = _bulllet_skill_1_id, Owner = Monster, Damage = Damage(Data1.DamageScale), TargetType = AttackType,
            Start = Place, End = AttackTarget_hit, Life = LongestBreath, Buff = Data1.Buff,
            ExtraData = new BulletRangeAngle.Skill { Angle = BreathAngle, DamageRadiu = Data1.AttackDistance },
        });
    }
}
