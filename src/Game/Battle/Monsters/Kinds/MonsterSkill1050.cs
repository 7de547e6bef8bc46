using System.Numerics;
using Mosslight.Engine;

/// <summary>Sweeps all but its back with one blow, and drinks the life of everybody near.</summary>
public class MonsterSkill1050 : MonsterSkillClose
{
    const int SweepAngle = 270, HealEffect = 1001;

    /// <summary>The longest that it drinks.</summary>
    const float DrainTime = 4;

    /// <summary>The sweep.</summary>
    public sealed class DataSkill1
    {
        public float AttackDistance, BulletLife, CD, EffectiveRadiu, DamageScale, WarnTime;
    }

    /// <summary>The drain.</summary>
    public sealed class DataSkill2
    {
        public float AttackDistance;

        /// <summary>Blows between two drains.</summary>
        public int TriggerCount;

        /// <summary>The share of its health that a hero loses, and the share that the monster wins for it.</summary>
        public int PercentageDamage, PercentageRecovery;
        public float BulletLife;        // not used
        public float BulletSpeed, WarnTime;
    }

    DataSkill1 _data_skill_1 = null!;
    DataSkill2 _data_skill_2 = null!;
    Cooldown _skill_1_cd = null!;
    BloodOrbs xues = null!;
    Vector2 _star_pos, AttackTarget_hit;
    int _skill_2_count;

    [Bound] Template _xue_zhu = null!;
    [Bound] int _bulllet_skill_1_id = 4057;
    [Bound] float Fly_High = 1.6f;

    /// <summary>Where it gathers the orbs, from its feet.</summary>
    [Bound] Vector2 _bullet_offset = new(0.4f, 1);
    [Bound] int _skill_1_ani = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_2_ani_pre = MonsterSpineAnimation.FirstSkill + 1;
    [Bound] int _skill_2_ani_use = MonsterSpineAnimation.FirstSkill + 2;
    [Bound] int _skill_2_ani_end = MonsterSpineAnimation.FirstSkill + 3;

    public override void Init(MonsterCon monster, DataMonsterItem info)
    {
        base.Init(monster, info);
        StandFirm();
        xues = new(_xue_zhu, Fly_High) { Back = DrinkOrb, AllBack = () => Model.PlaySkill(_skill_2_ani_end, false) };
    }

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        base.InitSkill(attack, skill1, skill2);
        _data_skill_1 = Data<DataSkill1>(skill1);
        _data_skill_2 = Data<DataSkill2>(skill2);
        _skill_1_cd = Rests(_data_skill_1.CD);
    }

    protected override void LateStep() => xues.Step(Runtime.Clock.Delta);

    public override bool Attack()
    {
        if (_skill_1_cd.IsReady && IsHitInReach(_data_skill_1.AttackDistance)) return Cast(_skill_1_ani);
        if (_skill_2_count >= _data_skill_2.TriggerCount && IsHitInReach(_data_skill_2.AttackDistance)) return Cast(_skill_2_ani_pre);
        return IsHitInReach(AttackDistance) && Cast(0);
    }

    public override void DoAttackEffect(GameActor actor, int damage)
    {
        _skill_2_count++;
        base.DoAttackEffect(actor, damage);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_start" when AttackTarget.Alive():
                AttackTarget_hit = AttackTarget.HitPoint;
                UpdateDirection();
                Warning.Sector(Place, AttackTarget_hit, SweepAngle, _data_skill_1.EffectiveRadiu, _data_skill_1.WarnTime);
                break;
            case "skill_1_effect": Sweep(); break;
            case "skill_2_pre_end": BeginDrain(); break;
            case "skill_1_end" or "skill_2_end_end": EndCast(); break;
        }
    }

    void Sweep()
    {
        _skill_1_cd.Restart();
        BulletManager.Fire(new()
        {
            ID = _bulllet_skill_1_id, Owner = Monster, Damage = Damage(_data_skill_1.DamageScale), TargetType = AttackType,
            Start = Place, End = AttackTarget_hit, Life = _data_skill_1.BulletLife,
            ExtraData = new BulletRangeAngle.Skill { Angle = SweepAngle, DamageRadiu = _data_skill_1.EffectiveRadiu },
        });
    }

    void BeginDrain()
    {
        Model.PlaySkill(_skill_2_ani_use, true);
        _skill_2_count = 0;
        _star_pos = Place + _bullet_offset * new Vector2(Model.ScaleX, 1);
        Warning.Circle(Place, _data_skill_2.AttackDistance, _data_skill_2.WarnTime, () =>
        {
            if (Monster.Alive() && !Monster.IsDie) Drain();
        });
        Later(CloseSkill2, DrainTime);
    }

    void Drain()
    {
        var heroes = ActorManager.Instance.NearbyActor(_star_pos, _data_skill_2.AttackDistance, AttackLayer, AttackType);
        if (heroes.Count == 0)
        {
            CloseSkill2();
            return;
        }
        xues.Begin(_star_pos, _data_skill_2.BulletSpeed);
        foreach (var hero in heroes)
        {
            xues.Add(hero.HitPoint);
            hero.BeAttackLifePecent(_data_skill_2.PercentageDamage);
        }
    }

    void DrinkOrb()
    {
        Monster.AddHP(Monster.UI.HpPecent(_data_skill_2.PercentageRecovery));
        Monster.AddEffect(HealEffect, Monster.BodyOffset);
    }

    void CloseSkill2() => Model.PlaySkill(_skill_2_ani_end, false);

    public override void Die()
    {
        base.Die();
        CancelLater(CloseSkill2);
        xues.Clear();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        xues?.Clear();
    }
}
