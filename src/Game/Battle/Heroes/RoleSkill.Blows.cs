using System.Numerics;
using Mosslight.Engine;

// What blows and skills are made of.
public abstract partial class RoleSkill
{
    /// <summary>
    /// How many units beyond the weapon the target must be, ahead and above or below taken together. If it is nearer, the shot starts at the
    /// hero's body.
    /// </summary>
    const float Nearest = 0.3f;
    const float TouchedBelow = 0.4f;

    /// <summary>The ids of the effects shown when the hero uses skill 1 or 2, for skills that shoot nothing visible; 0 for none.</summary>
    [Bound] int _skill_1_look, _skill_2_look;

    protected void ShowLook(SkillSlot slot) => ShowLook(slot == First ? _skill_1_look : _skill_2_look, slot.Data?.EffectiveRadiu ?? 0);

    /// <summary>
    /// Shows an effect at the hero's feet, turned to where he looks. If its drawing has a radius, it is scaled to the radius of the hit.
    /// </summary>
    protected void ShowLook(int effect, float radius)
    {
        if (effect == 0 || !EffectManager.IsInitialized) return;
        EffectManager.Instance.GetPrefab(effect, template =>
        {
            var shown = template.Copy();
            var puppet = shown.Get<Skeleton>()!.Puppet!;
            float drawn = puppet.Rig.Radius * puppet.WorldScale, size = radius > 0 && drawn > 0 ? radius / drawn : 1;
            shown.WorldPosition = At;
            shown.Scale = new(size * Picture.ScaleX, size);
        });
    }

    /// <summary>Returns the damage of a hit, and decides by chance whether it is critical.</summary>
    protected int Roll(out bool isCritical) => Role.Attribute.Critical(Atk, out isCritical);

    protected static int Scaled(int damage, float scale) => (int)(damage * scale);

    /// <summary>Hits all foes round the place where a blow lands.</summary>
    protected void Strike(float radius, int damage, bool isCritical, int buff = 0) =>
        CloseAttack(GetCloseAttackPosition(), radius, damage, isCritical, buff);

    /// <summary>Strikes the ordinary blow of a hero who fights at close range.</summary>
    protected void Strike()
    {
        int damage = Roll(out bool isCritical);
        Strike(DataBlow.EffectiveRadiu, damage, isCritical);
    }

    /// <summary>Shoots the ordinary shot of a hero who fights from afar.</summary>
    protected void Shoot(int bullet)
    {
        int damage = Roll(out bool isCritical);
        Shoot(bullet, AttackTarget, damage, isCritical, DataBlow);
    }

    /// <summary>The point of a target at which shots are aimed. It is near the ground, since even a tall target is touched only there.</summary>
    protected static Vector2 AimPoint(GameActor target) => target.HitPoint + new Vector2(0, MathF.Min(target.BodyOffset.Y, TouchedBelow));

    /// <summary>Prepares a bullet that flies from the hero's weapon to a target. <see cref="BulletManager.Fire"/> shoots it.</summary>
    protected BulletManager.BulletInfo Shot(int bullet, GameActor target, int damage, bool isCritical, DataSkill flight)
    {
        Vector2 start = Picture.Muzzle(Picture.CurrentIndex), end = AimPoint(target);
        // It must not begin behind somebody who stands nearer than the weapon is long.
        if ((end.X - start.X) * Picture.ScaleX + MathF.Abs(target.HitPoint.Y - At.Y) < Nearest) start = At + Role.BodyOffset;
        return new()
        {
            ID = bullet, Owner = Role, Damage = damage, IsCritical = isCritical, TargetType = AttackType, Scale = Picture.ScaleLocal,
            Start = start, End = end, Speed = flight.BulletSpeed, Life = flight.BulletLife,
        };
    }

    /// <summary>
    /// Shoots a bullet at a target. If it needs further data, take <see cref="Shot"/>, add them, and call <see cref="BulletManager.Fire"/>.
    /// </summary>
    protected void Shoot(int bullet, GameActor? target, int damage, bool isCritical, DataSkill flight, int buff = 0)
    {
        if (target.Alive()) BulletManager.Fire(Shot(bullet, target, damage, isCritical, flight) with { Buff = buff });
    }

    /// <summary>
    /// Prepares a bullet that stays at a place and works on actors around it. The caller adds its
    /// <see cref="BulletManager.BulletInfo.ExtraData"/> and fires it.
    /// </summary>
    protected BulletManager.BulletInfo Area(int bullet, Vector2 at, int damage, bool isCritical, int buff = 0) => new()
    {
        ID = bullet, Owner = Role, Damage = damage, IsCritical = isCritical, TargetType = AttackType, Scale = Picture.ScaleLocal,
        Start = at, End = at, Buff = buff,
    };

    /// <summary>Strikes all foes round a place once, with a bullet that bursts there.</summary>
    protected void Burst(int bullet, Vector2 at, float radius, int damage, bool isCritical, int buff = 0) =>
        BulletManager.Fire(Area(bullet, at, damage, isCritical, buff) with { ExtraData = new BulletRangeAttack.Skill { DamageRadiu = radius } });

    /// <summary>Hits several foes at once, and puts a buff on them if its number is above 0.</summary>
    protected void Hit(List<GameActor> foes, int damage, bool isCritical, int buff = 0)
    {
        foreach (var foe in foes) Hit(foe, damage, isCritical, buff);
    }

    protected void Hit(GameActor foe, int damage, bool isCritical, int buff = 0)
    {
        DoDamage(foe, damage, isCritical);
        if (buff > 0) DoBuff(foe, buff, damage);
    }

    /// <summary>Whether an actor has a buff of the same kind as the buff with this number.</summary>
    protected static bool IsUnder(GameActor actor, int buff) => buff > 0 && actor.IsHasBuff(GConfigData.Instance.DBuff.Info(buff).Type);

    /// <summary>All foes whom the hero can hurt within a radius, the nearest first.</summary>
    protected List<GameActor> Foes(float radius) => ActorManager.Instance.NearbyActor(At, radius, AttackLayer, AttackType);

    protected GameActor? NearestFoe(float radius) => ActorManager.Instance.NearestActor(At, radius, AttackLayer, AttackType);

    /// <summary>The nearest of the foes that the hero may choose as his target.</summary>
    protected GameActor? NearestFoe()
    {
        if (!Role.RoleAttribute.IsHero) return NearestFoe(SearchRadiuAsMonster);
        RoleManager.Instance.FindTargets(candidates, AttackLayer, AttackType);
        return NearestOf(candidates);
    }

    /// <summary>All who fight on the hero's side within a radius, the nearest first. He is among them.</summary>
    protected List<GameActor> Allies(float radius) =>
        ActorManager.Instance.NearbyActor(At, radius, GConfig.Instance.AttackActorLayer, Role.ActorType);

    /// <summary>The ally with the least health. For a hero who fights for the monsters, it is the one with the least full health.</summary>
    protected GameActor? WeakestAlly() => Role.RoleAttribute.IsHero
        ? RoleManager.Instance.MinHpRole()
        : ActorManager.Instance.MinHpActor(At, SearchRadiuAsMonster, GConfig.Instance.AttackActorLayer, Role.ActorType);

    /// <summary>Heals an ally by some points of health, and shows the effect of this number on him.</summary>
    protected static void Heal(GameActor? ally, int life, int effect)
    {
        if (!ally.Alive() || ally.IsDie) return;
        ally.AddHP(life);
        ally.AddEffect(effect, Vector2.Zero);
    }
}
