using System.Numerics;
using Mosslight.Engine;

/// <summary>Velvet Silkmother lets silk fall on her target: whoever is caught in it gets a buff, and nobody walks through it.</summary>
public class MonsterSkill1038 : MonsterSkill<DataSkill, DataSkill>
{
    /// <summary>Seconds of warning before the silk falls, whatever the table says.</summary>
    const float WarnTime = 0.5f;

    [Bound] Template _skill1_bullet = null!;
    [Bound] float _s1_bullet_radiu = 1.5f;
    [Bound] int _skill_animation_index = MonsterSpineAnimation.FirstSkill;

    public override bool Attack()
    {
        if (!First.IsReady) return base.Attack();
        return IsInReach(AttackDistance) && Cast(_skill_animation_index, First);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        if (e.Name == "skill_1_effect" && AttackTarget.Alive())
            _skill1_bullet.Copy<Monster1038Skill1Bullet>(EffectManager.Instance.Object).InitData(
                AttackTarget.WorldPosition, Data1.BulletLife, AttackLayer, _s1_bullet_radiu, Data1.Buff, Damage(Data1.DamageScale), WarnTime);
    }
}

/// <summary>A patch of silk on the ground. It puts a buff on whoever it falls on, and then bars the way.</summary>
public class Monster1038Skill1Bullet : MonsterField
{
    int buff_id, _damage;

    public void InitData(Vector2 at, float life, int layer, float radius, int buff, int damage, float warnTime)
    {
        (buff_id, _damage) = (buff, damage);
        Begin(at, life, layer, radius);
        Announce(warnTime);
    }

    protected override void Hit(GameActor actor) => actor.DoBuff(buff_id, _damage);
}
