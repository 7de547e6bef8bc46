using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Gruk Chainhook hooks the first hero on the way to the farthest, and lets the ground burst under those who are near, or the nearest two of a crowd.
/// </summary>
public class MonsterSkill1032 : MonsterSkill<MonsterSkill1032.DataSkill1, DataSkill>
{
    /// <summary>How many heroes near the monster are a crowd, and under how many of a crowd the ground bursts.</summary>
    const int Crowd = 4, MarksInCrowd = 2;

    /// <summary>By how much the warning reaches beyond the hook's way, in world units.</summary>
    const float StripMargin = 0.5f;

    /// <summary>
    /// The values that the tables give for the bursts of the ground. Their <see cref="DataSkill.AttackDistance"/> is also how far the monster
    /// looks for heroes to hook.
    /// </summary>
    public sealed class DataSkill1 : DataSkill
    {
        public int Buff2;
        public float BulletCount; // not used
    }

    MonsterSkill2? _hero_skill1032_bullet;
    Vector2 AttackTarget_hit;

    [Bound] Template _hook = null!;
    [Bound] int _bulllet_skill_1_id = 4056;

    /// <summary>The share of his present health that a hooked hero loses, in ten-thousandths. At 0 the hook does ordinary damage.</summary>
    [Bound] int percentage;
    [Bound] int _skill_1_ani = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_2_ani_pre = MonsterSpineAnimation.FirstSkill + 1;
    [Bound] int _skill_2_ani_use = MonsterSpineAnimation.FirstSkill + 2;
    [Bound] int _skill_2_ani_end = MonsterSpineAnimation.FirstSkill + 3;

    public override bool Attack()
    {
        if (First.Blows >= Data1.TriggerCount && IsHitInReach(Data1.AttackDistance))
        {
            MarkHeroes();
            return Cast(_skill_1_ani, First);
        }
        if (Second.IsReady && IsHitInReach(Data2.AttackDistance))
        {
            AimHook();
            return Cast(_skill_2_ani_pre, Second);
        }
        return IsHitInReach(AttackDistance) && Cast(0);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        if (e.Name == "skill_2_pre_end") ThrowHook();
    }

    List<GameActor> NearHeroes() => ActorManager.Instance.NearbyActor(Place, Data1.AttackDistance, AttackLayer, AttackType);

    void MarkHeroes()
    {
        var heroes = NearHeroes();
        int marks = heroes.Count < Crowd ? heroes.Count : MarksInCrowd;
        for (int i = 0; i < marks; i++) Mark(heroes[i].HitPoint, Damage(Data1.DamageScale));
    }

    void Mark(Vector2 place, int damage) => Warning.Circle(place, Data1.EffectiveRadiu, Data1.WarnTime, () => BulletManager.Fire(new()
    {
        ID = _bulllet_skill_1_id, Owner = Monster, Damage = damage, TargetType = AttackType, Start = place, End = place,
        Life = Data1.BulletLife, Buff = Data1.Buff,
        ExtraData = new BulletRangeAttack.Skill { Buff1 = Data1.Buff2, DamageRadiu = Data1.EffectiveRadiu },
    }));

    void AimHook()
    {
        if (NearHeroes() is not [.., var farthest]) return;
        AttackTarget_hit = farthest.HitPoint;
        Model.UpdateDirection(AttackTarget_hit.X >= Place.X);
        Warning.Strip(Place, AttackTarget_hit, 1, Data2.AttackDistance + StripMargin, Data2.WarnTime).Pace = WarningPace;
    }

    void ThrowHook()
    {
        Model.PlaySkill(_skill_2_ani_use, true);
        StartCooldown();
        _hero_skill1032_bullet ??= MakeHook();
        _hero_skill1032_bullet.Init(new(
            Model.Muzzle(_skill_2_ani_use), AttackTarget_hit, AttackType, Data2.BulletSpeed, Data2.AttackDistance));
    }

    MonsterSkill2 MakeHook()
    {
        var hook = _hook.Copy<MonsterSkill2>(EffectManager.Instance.Object);
        hook._is_action_stop = () => PlayNextClip(_skill_2_ani_use, _skill_2_ani_end);
        hook._action_atk = HookHit;
        return hook;
    }

    void HookHit(GameActor actor)
    {
        if (percentage > 0) actor.BeAttackLifePecent(percentage);
        else DoDamage(actor, Damage(Data2.DamageScale), false);
    }

    public override void Interrupt()
    {
        base.Interrupt();
        if (_hero_skill1032_bullet.Alive()) _hero_skill1032_bullet.Object.Active = false;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (_hero_skill1032_bullet.Alive()) _hero_skill1032_bullet.Object.Destroy();
    }
}
