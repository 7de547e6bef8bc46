using System.Numerics;
using Mosslight.Engine;

/// <summary>Slams the ground so that rocks fly out all around, and dashes straight through the heroes.</summary>
public class MonsterSkill1042 : MonsterSkillClose
{
    const int RingBullets = 8;

    /// <summary>The slam.</summary>
    public sealed class DataSkill1
    {
        /// <summary>What is announced; the slam itself reaches as far as a plain blow.</summary>
        public float AttackRadiu;
        public float AttackDistance, CD, DamageScale, BulletSpeed, BulletLife;
    }

    /// <summary>The dash.</summary>
    public sealed class DataSkill2
    {
        public float AttackDistance, CD, DamageScale, MoveSpeed, MoveLife;
    }

    DataSkill1 _data_skill1 = null!;
    DataSkill2 _data_skill2 = null!;
    Cooldown _skill_1_cd = null!, _skill_2_cd = null!;
    Vector2 _skill_1_target_pos;
    Charge dash = null!;

    [Bound] MonsterTrigger _skill_2_trigger = null!;
    [Bound] int _bullet_id = 4201;

    /// <summary>How far before it the fists come down.</summary>
    [Bound] float _skill_1_offset = 1.3f;
    [Bound] float _skill_1_warn_time = 0.76f;
    [Bound] int _skill_1_ani_index = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_2_ani_pre_index = MonsterSpineAnimation.FirstSkill + 1;
    [Bound] int _skill_2_ani_use_index = MonsterSpineAnimation.FirstSkill + 2;
    [Bound] int _skill_2_ani_end_index = MonsterSpineAnimation.FirstSkill + 3;

    public override void Init(MonsterCon monster, DataMonsterItem info)
    {
        base.Init(monster, info);
        StandFirm();
        _skill_2_trigger.TriggerEnter = actor => DoDamage(actor, Damage(_data_skill2.DamageScale), false);
        dash = new(monster, _skill_2_trigger);
        dash.End();
    }

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        base.InitSkill(attack, skill1, skill2);
        _data_skill1 = Data<DataSkill1>(skill1);
        _data_skill2 = Data<DataSkill2>(skill2);
        _skill_1_cd = Rests(_data_skill1.CD);
        _skill_2_cd = Rests(_data_skill2.CD);
    }

    protected override void Step()
    {
        if (Monster.IsDie) return;
        base.Step();
        if (dash.IsRunOut(Runtime.Clock.Delta)) Model.PlaySkill(_skill_2_ani_end_index, false);
    }

    /// <summary>A skill that is ready goes before everything else: it comes nearer until it can use it.</summary>
    public override bool Attack()
    {
        if (_skill_1_cd.IsReady)
        {
            UpdateDirection();
            return IsInReach(_data_skill1.AttackDistance) && BeginSlam();
        }
        if (!_skill_2_cd.IsReady) return base.Attack();
        UpdateDirection();
        return IsInReach(_data_skill2.AttackDistance) && Cast(_skill_2_ani_pre_index);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_effect": Slam(); break;
            case "skill_1_end":
                _skill_1_cd.Restart();
                EndCast();
                break;
            case "skill_2_pre_end": BeginDash(); break;
            case "skill_2_end_end":
                _skill_2_cd.Restart();
                EndCast();
                break;
        }
    }

    bool BeginSlam()
    {
        _skill_1_target_pos = Place + new Vector2(Model.ScaleX * _skill_1_offset, 0);
        Warned = Warning.Circle(_skill_1_target_pos, _data_skill1.AttackRadiu, _skill_1_warn_time);
        return Cast(_skill_1_ani_index);
    }

    void Slam()
    {
        int damage = Damage(_data_skill1.DamageScale);
        CloseAttack(Place, _skill_1_target_pos, damage, AttackDistance, _data_attack.EffectiveRadiu, 0);
        for (int i = 0; i < RingBullets; i++)
            BulletManager.Fire(new()
            {
                ID = _bullet_id, Damage = damage, TargetType = AttackType, Speed = _data_skill1.BulletSpeed, Life = _data_skill1.BulletLife,
                Start = _skill_1_target_pos, End = _skill_1_target_pos + Aim.Turn(Vector2.UnitX, 360f / RingBullets * i), ExtraData = true,
            });
    }

    void BeginDash()
    {
        Model.PlaySkill(_skill_2_ani_use_index, true);
        var way = AttackTarget.Alive() ? Aim.Direction(Place, AttackTarget.WorldPosition) : Vector2.Zero;
        dash.Begin(way, _data_skill2.MoveSpeed, _data_skill2.MoveLife);
    }

    public override void Die()
    {
        base.Die();
        dash.End();
    }
}
