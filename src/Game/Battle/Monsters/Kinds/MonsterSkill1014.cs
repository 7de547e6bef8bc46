using System.Numerics;
using Mosslight.Engine;

/// <summary>Rosalba Briarqueen lets thorns grow again and again on one spot, where her target stood at first.</summary>
public class MonsterSkill1014 : MonsterSkill<MonsterSkill1014.DataSkill1, DataSkill>
{
    public sealed class DataSkill1 : DataSkill
    {
        public float AttackRadiu;
    }

    Vector2 Atk_v3;
    bool flag_use;

    [Bound] Template _skill1_bullet = null!;

    /// <summary>Seconds from one field of thorns to the next.</summary>
    [Bound] float _skill_cycle = 1.3f;
    [Bound] int _s1_ani_pre = MonsterSpineAnimation.FirstSkill;
    [Bound] int _s1_ani_use = MonsterSpineAnimation.FirstSkill + 1;
    [Bound] int _s1_ani_end = MonsterSpineAnimation.FirstSkill + 2;

    public override bool Attack()
    {
        if (!First.IsReady) return base.Attack();
        if (!IsInReach(AttackDistance)) return false;
        UpdateDirection();
        return Cast(_s1_ani_pre, First);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        if (e.Name == "skill_1_pre_end") Begin();
    }

    void Begin()
    {
        if (AttackTarget.Alive()) Atk_v3 = AttackTarget.WorldPosition;
        flag_use = true;
        Model.PlaySkill(_s1_ani_use, true);
        Every(StartCyCle, 0, _skill_cycle);
        Later(EndS1Use, Data1.BulletLife);
    }

    void StartCyCle()
    {
        int damage = Damage(Data1.DamageScale);
        _skill1_bullet.Copy<Monster1014Skill1Bullet>(EffectManager.Instance.Object).InitData(
            Atk_v3, Data1.BulletLife, AttackLayer, Data1.AttackRadiu, Data1.WarnTime, flag_use,
            actor => { if (!Monster.IsDie) DoDamage(actor, damage, false); });
        flag_use = false;
    }

    void EndS1Use()
    {
        CancelLater(StartCyCle);
        PlayNextClip(_s1_ani_use, _s1_ani_end);
    }

    public override void Die()
    {
        base.Die();
        CancelLater(StartCyCle);
        CancelLater(EndS1Use);
    }
}
