using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Winterfang spits ice, charges through the heroes and throws them aside, and howls, which sends out a ball that bounces off the screen's
/// edges.
/// </summary>
public class MonsterSkill1501 : MonsterSkill<MonsterSkill1501.DataSkill1, DataSkill>
{
    const float WarnTime = 0.6f, ScreenBulletScale = 2;

    /// <summary>The values that the tables give for the charge.</summary>
    public sealed class DataSkill1 : DataSkill
    {
        public float MoveSpeed, MoveLife, RepelDistance;
    }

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
        _skill_1_trigger.TriggerEnter = Ram;
        charge = new(monster, _skill_1_trigger);
        charge.End();
    }

    protected override void Step()
    {
        if (Monster.IsDie) return;
        base.Step();
        if (charge.Advance(Runtime.Clock.Delta)) Model.PlaySkill(_skill_1_ani_end_index, false);
    }

    /// <summary>Begins an attack, with a skill if one is ready. False when the target is too far away for it.</summary>
    public override bool Attack()
    {
        if (First.IsReady)
        {
            UpdateDirection();
            return IsInReach(Data1.AttackDistance) && BeginCharge(AttackTarget!.WorldPosition);
        }
        if (!Second.IsReady) return base.Attack();
        UpdateDirection();
        return IsInReach(Data2.AttackDistance) && Cast(_skill_2_ani_index, Second);
    }

    public override void DoAttackEffect(GameActor actor, int damage) =>
        BulletManager.Fire(Shot(_bullet_id, damage, actor.HitPoint, DataBlow.BulletSpeed, DataBlow.BulletLife));

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_pre_end":
                EndWarning();
                Model.PlaySkill(_skill_1_ani_use_index, true);
                charge.Begin(_skill_1_dir, Data1.MoveSpeed, Data1.MoveLife);
                break;
            case "skill_2_effect" when AttackTarget.Alive():
                var shot = Shot(_skill_2_bullet_id, Damage(Data2.DamageScale), AttackTarget.HitPoint, Data2.BulletSpeed, Data2.BulletLife, _skill_2_ani_index);
                BulletManager.Fire(shot with { Owner = null, Scale = ScreenBulletScale, ExtraData = this });
                break;
        }
    }

    bool BeginCharge(Vector2 target)
    {
        _skill_1_dir = Aim.Direction(Place, target);
        Warned = Warning.Strip(Place, target, 1, Data1.MoveSpeed * Data1.MoveLife, WarnTime);
        return Cast(_skill_1_ani_pre_index, First);
    }

    void Ram(GameActor actor)
    {
        if (actor.IsDie || actor.ActorType != AttackType) return;
        DoDamage(actor, Damage(Data1.DamageScale), false);
        if (actor.IsActorCanMove) actor.Push(actor.WorldPosition + Aim.Direction(Place, actor.WorldPosition) * Data1.RepelDistance);
    }

    public override void Interrupt()
    {
        charge.End();
        base.Interrupt();
    }
}
