using System.Numerics;
using Mosslight.Engine;

/// <summary>Winterfang spits ice, charges through the heroes and throws them aside, and howls up a ball that bounces about.</summary>
public class MonsterSkill1501 : MonsterSkill
{
    const float WarnTime = 0.6f, ScreenBulletScale = 2;

    public sealed class DataSkillBullet1
    {
        public float AttackDistance, BulletSpeed, BulletLife;
    }

    /// <summary>The charge.</summary>
    public sealed class DataSkill1
    {
        public float AttackDistance, CD, DamageScale, MoveSpeed, MoveLife, RepelDistance;
    }

    /// <summary>The ball.</summary>
    public sealed class DataSkill2
    {
        public float AttackDistance, CD, DamageScale, BulletSpeed, BulletLife;
    }

    DataSkillBullet1 _data_bullet = null!;
    DataSkill1 _data_skill1 = null!;
    DataSkill2 _data_skill2 = null!;
    Cooldown _skill_1_cd = null!, _skill_2_cd = null!;
    Vector2 _skill_1_dir;
    Charge charge = null!;

    [Bound] MonsterTrigger _skill_1_trigger = null!;
    [Bound] int _bullet_id = 4302;
    [Bound] int _skill_2_bullet_id = 4303;
    [Bound] int _skill_1_ani_pre_index = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_1_ani_use_index = MonsterSpineAnimation.FirstSkill + 1;
    [Bound] int _skill_1_ani_end_index = MonsterSpineAnimation.FirstSkill + 2;
    [Bound] int _skill_2_ani_index = MonsterSpineAnimation.FirstSkill + 3;

    public override void Init(MonsterCon monster, DataMonsterItem info)
    {
        base.Init(monster, info);
        StandFirm();
        _skill_1_trigger.TriggerEnter = Ram;
        charge = new(monster, _skill_1_trigger);
        charge.End();
    }

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        _data_bullet = Data<DataSkillBullet1>(attack);
        _data_skill1 = Data<DataSkill1>(skill1);
        _data_skill2 = Data<DataSkill2>(skill2);
        AttackDistance = _data_bullet.AttackDistance;
        _skill_1_cd = Rests(_data_skill1.CD);
        _skill_2_cd = Rests(_data_skill2.CD);
    }

    protected override void Step()
    {
        if (Monster.IsDie) return;
        base.Step();
        if (charge.IsRunOut(Runtime.Clock.Delta)) Model.PlaySkill(_skill_1_ani_end_index, false);
    }

    /// <summary>A skill that is ready goes before everything else: he comes nearer until he can use it.</summary>
    public override bool Attack()
    {
        if (_skill_1_cd.IsReady)
        {
            UpdateDirection();
            return IsInReach(_data_skill1.AttackDistance) && BeginCharge(AttackTarget!.WorldPosition);
        }
        if (!_skill_2_cd.IsReady) return base.Attack();
        UpdateDirection();
        return IsInReach(_data_skill2.AttackDistance) && Cast(_skill_2_ani_index);
    }

    public override void DoAttackEffect(GameActor actor, int damage) =>
        BulletManager.Fire(Shot(_bullet_id, damage, actor.HitPoint, _data_bullet.BulletSpeed, _data_bullet.BulletLife));

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_pre_end":
                EndWarning();
                Model.PlaySkill(_skill_1_ani_use_index, true);
                charge.Begin(_skill_1_dir, _data_skill1.MoveSpeed, _data_skill1.MoveLife);
                break;
            case "skill_1_end_end":
                _skill_1_cd.Restart();
                EndCast();
                break;
            case "skill_2_effect" when AttackTarget.Alive():
                BulletManager.Fire(Shot(_skill_2_bullet_id, Damage(_data_skill2.DamageScale), AttackTarget.HitPoint, _data_skill2.BulletSpeed,
                    _data_skill2.BulletLife, _skill_2_ani_index) with { Owner = null, Scale = ScreenBulletScale, ExtraData = this });
                break;
            case "skill_2_end":
                _skill_2_cd.Restart();
                EndCast();
                break;
        }
    }

    bool BeginCharge(Vector2 target)
    {
        _skill_1_dir = Aim.Direction(Place, target);
        Warned = Warning.Strip(Place, target, 1, _data_skill1.MoveSpeed * _data_skill1.MoveLife, WarnTime);
        return Cast(_skill_1_ani_pre_index);
    }

    void Ram(GameActor actor)
    {
        if (actor.IsDie || actor.ActorType != AttackType) return;
        DoDamage(actor, Damage(_data_skill1.DamageScale), false);
        if (actor.IsActorCanMove) actor.Push(actor.WorldPosition + Aim.Direction(Place, actor.WorldPosition) * _data_skill1.RepelDistance);
    }

    public override void Die()
    {
        base.Die();
        charge.End();
    }
}
