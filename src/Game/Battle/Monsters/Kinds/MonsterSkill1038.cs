using System.Numerics;
using Mosslight.Engine;

/// <summary>Silk falls on the target: whoever is caught in it gets a buff, and nobody walks through it.</summary>
public class MonsterSkill1038 : MonsterSkillClose
{
    const float WarnTime = 0.5f;

    public sealed class DataSkill1
    {
        public float CD, BulletLife, DamageScale;

        /// <summary>Not used: the warning is always short.</summary>
        public float WarnTime;
        public int Buff;
    }

    DataSkill1 _data_skill1 = null!;
    Cooldown _remind_cd = null!;

    [Bound] Template _skill1_bullet = null!;
    [Bound] float _s1_bullet_radiu = 1.5f;
    [Bound] int _skill_animation_index = MonsterSpineAnimation.FirstSkill;

    protected override void Started() => StandFirm();

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        base.InitSkill(attack, skill1, skill2);
        _data_skill1 = Data<DataSkill1>(skill1);
        _remind_cd = Rests(_data_skill1.CD);
    }

    public override bool Attack()
    {
        if (!_remind_cd.IsReady) return base.Attack();
        return IsInReach(AttackDistance) && Cast(_skill_animation_index);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_effect" when AttackTarget.Alive():
                _skill1_bullet.Copy<Monster1038Skill1Bullet>(EffectManager.Instance.Object).InitData(
                    AttackTarget.WorldPosition, _data_skill1.BulletLife, AttackLayer, _s1_bullet_radiu, _data_skill1.Buff,
                    Damage(_data_skill1.DamageScale), WarnTime);
                break;
            case "skill_1_end":
                _remind_cd.Restart();
                EndCast();
                break;
        }
    }
}

/// <summary>The silk on the ground.</summary>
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
