using System.Numerics;
using Mosslight.Engine;

/// <summary>Stormcrest pecks, looses a lightning feather after every few pecks, and calls a thunderstorm over her target.</summary>
public class MonsterSkill1027 : MonsterSkill<MonsterSkill1027.DataSkill1, MonsterSkill1027.DataSkill2>
{
    /// <summary>The values that the tables give for the lightning feather.</summary>
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>1 if the feather also pushes its victims aside, 0 if it only hurts them.</summary>
        public int flag;
    }

    /// <summary>The values that the tables give for the thunderstorm.</summary>
    public sealed class DataSkill2 : DataSkill
    {
        public float TogetherTime, InTerval;
    }

    [Bound] int _bullet_id = 3001;
    [Bound] int _bulllet_skill_1_id = 4006;
    [Bound] int _bulllet_skill_2_id = 4007;
    [Bound] int _skill_1_ani = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_2_ani = MonsterSpineAnimation.FirstSkill + 1;

    /// <summary>Whether the monster's cooldowns run. They do even while it is not fighting.</summary>
    protected override bool IsRecovering => !Monster.IsDie;

    public override bool Attack()
    {
        if (!IsHitInReach(AttackDistance)) return false;
        if (First.Blows >= Data1.TriggerCount)
        {
            float length = Data1.BulletSpeed * Data1.BulletLife;
            Warned = Warning.Strip(Place, AttackTarget!.HitPoint, 1, length, Data1.WarnTime);
            Warned.Target = AttackTarget;
            return Cast(_skill_1_ani, First);
        }
        return Second.IsReady ? Cast(_skill_2_ani, Second) : Cast(0);
    }

    public override void DoAttackEffect(GameActor actor, int damage)
    {
        actor.AddEffect(_bullet_id, actor.HeadTopOffset);
        base.DoAttackEffect(actor, damage);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_effect" when AttackTarget.Alive(): LooseFeather(AttackTarget.HitPoint); break;
            case "skill_2_effect" when AttackTarget.Alive(): CallStorm(AttackTarget); break;
        }
    }

    void LooseFeather(Vector2 target) => BulletManager.Fire(
        Shot(_bulllet_skill_1_id, Damage(Data1.DamageScale), target, Data1.BulletSpeed, Data1.BulletLife, _skill_1_ani) with
        {
            Buff = Data1.Buff,
            Scale = Model.ScaleLocal,
            ExtraData = new BulletDirectPenetration.SKillBullet { Is_In_Together = Data1.flag, FlagDirect = true },
        });

    void CallStorm(GameActor target)
    {
        var data = Data2;
        var place = target.HitPoint;
        int damage = Damage(data.DamageScale);
        StartCooldown();
        Warning.Circle(place, data.EffectiveRadiu, data.WarnTime, () =>
        {
            if (target.Alive())
                BulletManager.Fire(new()
                {
                    ID = _bulllet_skill_2_id, Owner = Monster, Damage = damage, TargetType = AttackType, Start = place, End = place,
                    Life = data.BulletLife, Buff = data.Buff,
                    ExtraData = new BulletSummonTogether.ExtraData
                    {
                        DamageRadiu = data.EffectiveRadiu, TogetherTime = data.TogetherTime, InTerval = data.InTerval, IsTogether = false,
                    },
                });
        });
    }
}
