using System.Numerics;
using Mosslight.Engine;

/// <summary>Gruk Chainhook drags the farthest hero to himself, and lets the ground burst under those who are near.</summary>
public class MonsterSkill1032 : MonsterSkillClose
{
    /// <summary>Against a crowd he marks fewer heroes than against a few.</summary>
    const int Crowd = 4, MarksInCrowd = 2;

    /// <summary>The marks.</summary>
    public sealed class DataSkill1
    {
        /// <summary>How far he looks for heroes, for both skills.</summary>
        public float AttackDistance;

        /// <summary>Blows between two uses.</summary>
        public int TriggerCount;
        public int Buff, Buff2;
        public float DamageScale;
        public float BulletCount;       // not used
        public float BulletLife, WarnTime, EffectiveRadiu;
    }

    /// <summary>The hook.</summary>
    public sealed class DataSkill2
    {
        public float AttackDistance;
        public int CD;
        public float DamageScale, BulletSpeed;
        public float BulletLife;        // not used: the hook always comes back
        public float WarnTime;
    }

    DataSkill1 _data_skill_1 = null!;
    DataSkill2 _data_skill_2 = null!;
    Cooldown _skill_2_cd = null!;
    MonsterSkill2? _hero_skill1032_bullet;
    Vector2 AttackTarget_hit;
    int _skill_1_count;

    [Bound] Template _hook = null!;
    [Bound] int _bulllet_skill_1_id = 4056;

    /// <summary>The hook takes this share of the victim's health; at 0 it does damage.</summary>
    [Bound] int percentage;
    [Bound] int _skill_1_ani = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_2_ani_pre = MonsterSpineAnimation.FirstSkill + 1;
    [Bound] int _skill_2_ani_use = MonsterSpineAnimation.FirstSkill + 2;
    [Bound] int _skill_2_ani_end = MonsterSpineAnimation.FirstSkill + 3;

    protected override void Started() => StandFirm();

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        base.InitSkill(attack, skill1, skill2);
        _data_skill_1 = Data<DataSkill1>(skill1);
        _data_skill_2 = Data<DataSkill2>(skill2);
        _skill_2_cd = Rests(_data_skill_2.CD);
    }

    public override bool Attack()
    {
        if (_skill_1_count >= _data_skill_1.TriggerCount && IsHitInReach(_data_skill_1.AttackDistance))
        {
            MarkHeroes();
            return Cast(_skill_1_ani);
        }
        if (_skill_2_cd.IsReady && IsHitInReach(_data_skill_2.AttackDistance))
        {
            AimHook();
            return Cast(_skill_2_ani_pre);
        }
        return IsHitInReach(AttackDistance) && Cast(0);
    }

    public override void DoAttackEffect(GameActor actor, int damage)
    {
        _skill_1_count++;
        base.DoAttackEffect(actor, damage);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_effect": _skill_1_count = 0; break;
            case "skill_2_pre_end": ThrowHook(); break;
            case "skill_1_end" or "skill_2_end_end": EndCast(); break;
        }
    }

    List<GameActor> NearHeroes() => ActorManager.Instance.NearbyActor(Place, _data_skill_1.AttackDistance, AttackLayer, AttackType);

    void MarkHeroes()
    {
        var heroes = NearHeroes();
        int marks = heroes.Count < Crowd ? heroes.Count : MarksInCrowd;
        for (int i = 0; i < marks; i++) Mark(heroes[i].HitPoint, Damage(_data_skill_1.DamageScale));
    }

    void Mark(Vector2 place, int damage) => Warning.Circle(place, _data_skill_1.EffectiveRadiu, _data_skill_1.WarnTime, () => BulletManager.Fire(new()
    {
        ID = _bulllet_skill_1_id, Owner = Monster, Damage = damage, TargetType = AttackType, Start = place, End = place,
        Life = _data_skill_1.BulletLife, Buff = _data_skill_1.Buff,
        ExtraData = new BulletRangeAttack.Skill { Buff1 = _data_skill_1.Buff2, DamageRadiu = _data_skill_1.EffectiveRadiu },
    }));

    void AimHook()
    {
        if (NearHeroes() is not [.., var farthest]) return;
        AttackTarget_hit = farthest.HitPoint;
        Model.UpdateDirection(AttackTarget_hit.X >= Place.X);
        Warning.Strip(Place, AttackTarget_hit, 1, _data_skill_2.AttackDistance, _data_skill_2.WarnTime);
    }

    void ThrowHook()
    {
        Model.PlaySkill(_skill_2_ani_use, true);
        _skill_2_cd.Restart();
        _hero_skill1032_bullet ??= MakeHook();
        _hero_skill1032_bullet.Init(new(
            Model.Muzzle(_skill_2_ani_use), AttackTarget_hit, AttackType, _data_skill_2.BulletSpeed, _data_skill_2.AttackDistance));
    }

    MonsterSkill2 MakeHook()
    {
        var hook = _hook.Copy<MonsterSkill2>(EffectManager.Instance.Object);
        hook._is_action_stop = () =>
        {
            if (Monster.Alive() && !Monster.IsDie) Model.PlaySkill(_skill_2_ani_end, false);
        };
        hook._action_atk = HookHit;
        return hook;
    }

    void HookHit(GameActor actor)
    {
        if (percentage > 0) actor.BeAttackLifePecent(percentage);
        else DoDamage(actor, Damage(_data_skill_2.DamageScale), false);
    }

    public override void Die()
    {
        base.Die();
        if (_hero_skill1032_bullet.Alive()) _hero_skill1032_bullet.Object.Active = false;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (_hero_skill1032_bullet.Alive()) _hero_skill1032_bullet.Object.Destroy();
    }
}
