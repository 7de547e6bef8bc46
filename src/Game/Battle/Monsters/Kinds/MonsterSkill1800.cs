using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Astrael is rooted. The dragon lets crystals break out of the ground, and then sweeps it with a beam; behind the two crystals that stay,
/// heroes are safe from it.
/// </summary>
public class MonsterSkill1800 : MonsterSkill<DataSkill, DataSkill>
{
    /// <summary>The life, in seconds, of crystals that are to stay until the beam is over.</summary>
    const float Lasting = 100;

    /// <param name="Delay">Seconds until a warning shows where the crystals will break out.</param>
    /// <param name="Position">Where they break out, from the monster's feet.</param>
    public readonly record struct Skill1BulletInfo(float Delay, Vector2 Position);

    static readonly Skill1BulletInfo[] _s1_bullet_infos =
        [new(0, new(-2.6f, -1.4f)), new(0.3f, new(2.6f, -1.4f)), new(0.6f, new(0, -2.4f))];

    /// <summary>The places of the outer crystals. Two neighbours among them stay until the beam is over, and give the heroes cover.</summary>
    static readonly Skill1BulletInfo[] _s1_bullet2_infos =
        [new(0.9f, new(-3.6f, -3.8f)), new(0.9f, new(-1.2f, -4.6f)), new(0.9f, new(1.2f, -4.6f)), new(0.9f, new(3.6f, -3.8f))];

    readonly List<Monster1800Skill1Bullet> _life_bullet = [];

    [Bound] Template _skill1_bullet = null!;
    [Bound] Monster1800Skill2Bullet _s2_bullet = null!;

    /// <summary>The point that heroes aim at, from the monster's feet.</summary>
    [Bound] Vector2 _hit_point = new(0, 0.6f);
    [Bound] int _bullet_id = 4315;
    [Bound] float _s1_bullet_radiu = 1.1f;

    /// <summary>The direction in which the crystals push heroes.</summary>
    [Bound] Vector2 _s1_repel_dir = new(0, -1);
    [Bound] string _head_bone_name = "head";
    [Bound] int _s1_ani_pre = MonsterSpineAnimation.FirstSkill;
    [Bound] int _s1_ani_use = MonsterSpineAnimation.FirstSkill + 1;
    [Bound] int _s1_ani_end = MonsterSpineAnimation.FirstSkill + 2;
    [Bound] int _s2_ani = MonsterSpineAnimation.FirstSkill + 3;

    public override Vector2 HitPoint => Place + _hit_point;

    public override void Init(MonsterCon monster, DataMonsterItem info)
    {
        base.Init(monster, info);
        monster.Root();
        monster.UI.UpdateHpScale(2);
        monster.Get<CircleCollider>()!.Offset = _hit_point;
        _s2_bullet.Init(Model.SpineAnimation, _head_bone_name, AttackBeam);
    }

    public override bool Attack() => First.IsReady ? Cast(_s1_ani_pre, First) : base.Attack();

    public override void DoAttackEffect(GameActor actor, int damage) =>
        BulletManager.Fire(Shot(_bullet_id, damage, actor.HitPoint, DataBlow.BulletSpeed, DataBlow.BulletLife));

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "Skill_1_pre_end":
                Model.PlaySkill(_s1_ani_use, true);
                LayZones();
                break;
            case "Skill_1_end_end": Model.PlaySkill(_s2_ani, false); break;
            case "Skill_2_efftct_start": _s2_bullet.StartLine(AttackTarget.Alive() ? AttackTarget.HitPoint : Place - Vector2.UnitY); break;
            case "Skill_2_efftct_end": _s2_bullet.EndLine(); break;
            case "Skill_2_end": Interrupt(); break;
        }
    }

    void LayZones()
    {
        foreach (var info in _s1_bullet_infos) Lay(info, Data1.BulletLife);
        int lasting = Runtime.Clock.Random.Next(Math.Max(1, _s1_bullet2_infos.Length - 1));
        float last = 0;
        for (int i = 0; i < _s1_bullet2_infos.Length; i++)
        {
            bool isLasting = i == lasting || i == lasting + 1;
            var zone = Lay(_s1_bullet2_infos[i], isLasting ? Lasting : Data1.BulletLife);
            if (isLasting) _life_bullet.Add(zone);
            last = Math.Max(last, _s1_bullet2_infos[i].Delay);
        }
        Later(EndS1Use, last + Data1.BulletLife);
    }

    Monster1800Skill1Bullet Lay(Skill1BulletInfo info, float life)
    {
        int damage = Damage(Data1.DamageScale);
        var zone = _skill1_bullet.Copy<Monster1800Skill1Bullet>(EffectManager.Instance.Object);
        zone.ActionAttack = hero =>
        {
            if (Monster.Alive() && !Monster.IsDie) DoDamage(hero, damage, false);
        };
        zone.InitData(Place + info.Position, info.Delay, Data1.WarnTime, life, AttackLayer, _s1_bullet_radiu, Aim.Unit(_s1_repel_dir));
        return zone;
    }

    void EndS1Use() => Model.PlaySkill(_s1_ani_end, false);

    void AttackBeam(GameActor hero) => DoDamage(hero, Damage(Data2.DamageScale), false);

    void EndLasting()
    {
        foreach (var zone in _life_bullet)
            if (zone.Alive()) zone.EndLife();
        _life_bullet.Clear();
    }

    public override void Interrupt()
    {
        EndLasting();
        _s2_bullet.EndLine();
        CancelLater(EndS1Use);
        base.Interrupt();
    }

    /// <summary>Does nothing, so that the body stays where it fell.</summary>
    public override void Die() { }

    protected override void Destroyed()
    {
        EndLasting();
        base.Destroyed();
    }
}
