using System.Numerics;
using Mosslight.Engine;

/// <summary>Count Morrow sweeps all but the ground behind him with one blow, and drains life from everybody near him.</summary>
public class MonsterSkill1050 : MonsterSkill<DataSkill, MonsterSkill1050.DataSkill2>
{
    const int SweepAngle = 270, HealEffect = 1001;

    /// <summary>Seconds after which the monster ends the draining, even if orbs of life are still flying to it.</summary>
    const float DrainTime = 4;

    /// <summary>The values that the tables give for the draining of life.</summary>
    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>
        /// The share of his present health that each hero loses, and the share of his own full health that the count gains for each, in
        /// ten-thousandths.
        /// </summary>
        public int PercentageDamage, PercentageRecovery;
    }

    BloodOrbs xues = null!;
    Vector2 _star_pos, AttackTarget_hit;

    [Bound] Template _xue_zhu = null!;
    [Bound] int _bulllet_skill_1_id = 4057;
    [Bound] float Fly_High = 1.6f;

    /// <summary>Where the orbs of drained life fly to, from the monster's feet.</summary>
    [Bound] Vector2 _bullet_offset = new(0.4f, 1);
    [Bound] int _skill_1_ani = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_2_ani_pre = MonsterSpineAnimation.FirstSkill + 1;
    [Bound] int _skill_2_ani_use = MonsterSpineAnimation.FirstSkill + 2;
    [Bound] int _skill_2_ani_end = MonsterSpineAnimation.FirstSkill + 3;

    public override void Init(MonsterCon monster, DataMonsterItem info)
    {
        base.Init(monster, info);
        xues = new(_xue_zhu, Fly_High) { Back = DrinkOrb, AllBack = CloseSkill2 };
    }

    protected override void LateStep() => xues.Step(Runtime.Clock.Delta);

    public override bool Attack()
    {
        if (First.IsReady && IsHitInReach(Data1.AttackDistance)) return Cast(_skill_1_ani, First);
        if (Second.Blows >= Data2.TriggerCount && IsHitInReach(Data2.AttackDistance)) return Cast(_skill_2_ani_pre, Second);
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
                Warning.Sector(Place, AttackTarget_hit, SweepAngle, Data1.EffectiveRadiu, Data1.WarnTime).Pace = WarningPace;
                break;
            case "skill_1_effect": Sweep(); break;
            case "skill_2_pre_end": BeginDrain(); break;
        }
    }

    void Sweep()
    {
        StartCooldown();
        BulletManager.Fire(new()
        {
            ID = _bulllet_skill_1_id, Owner = Monster, Damage = Damage(Data1.DamageScale), TargetType = AttackType,
            Start = Place, End = AttackTarget_hit, Life = Data1.BulletLife,
            ExtraData = new BulletRangeAngle.Skill { Angle = SweepAngle, DamageRadiu = Data1.EffectiveRadiu },
        });
    }

    void BeginDrain()
    {
        Model.PlaySkill(_skill_2_ani_use, true);
        _star_pos = Place + _bullet_offset * new Vector2(Model.ScaleX, 1);
        Warning.Circle(Place, Data2.AttackDistance, Data2.WarnTime, () =>
        {
            if (Monster.Alive() && !Monster.IsDie) Drain();
        });
        Later(CloseSkill2, DrainTime);
    }

    void Drain()
    {
        var heroes = ActorManager.Instance.NearbyActor(_star_pos, Data2.AttackDistance, AttackLayer, AttackType);
        if (heroes.Count == 0)
        {
            CloseSkill2();
            return;
        }
        xues.Begin(_star_pos, Data2.BulletSpeed);
        foreach (var hero in heroes)
        {
            xues.Add(hero.HitPoint);
            hero.BeAttackLifePecent(Data2.PercentageDamage);
        }
    }

    void DrinkOrb()
    {
        Monster.AddHP(Monster.UI.HpPecent(Data2.PercentageRecovery));
        Monster.AddEffect(HealEffect, Monster.BodyOffset);
    }

    void CloseSkill2() => PlayNextClip(_skill_2_ani_use, _skill_2_ani_end);

    public override void Die()
    {
        base.Die();
        xues.Clear();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        xues?.Clear();
    }
}
