using System.Numerics;
using Mosslight.Engine;

// What blows and skills are made of.
public abstract partial class RoleSkill
{
    /// <summary>How far before the weapon somebody must be for a shot from there.</summary>
    const float Nearest = 0.3f;
    const float TouchedBelow = 0.4f;

    /// <summary>What a skill looks like that sends out nothing to be seen: numbers of effects, 0 for none.</summary>
    [Bound] int _skill_1_look, _skill_2_look;

    protected void ShowLook(SkillSlot slot) => ShowLook(slot == First ? _skill_1_look : _skill_2_look, slot.Data?.EffectiveRadiu ?? 0);

    /// <summary>Shows an effect at his feet that looks where he looks, as large as it hits if its drawing has a radius.</summary>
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

    /// <summary>Draws what one hit does.</summary>
    protected int Roll(out bool isCritical) => Role.Attribute.Critical(Atk, out isCritical);

    protected static int Scaled(int damage, float scale) => (int)(damage * scale);

    /// <summary>Hits everybody round the place where a blow lands.</summary>
    protected void Strike(float radius, int damage, bool isCritical, int buff = 0) =>
        CloseAttack(GetCloseAttackPosition(), radius, damage, isCritical, buff);

    /// <summary>The usual blow of those who fight close by.</summary>
    protected void Strike()
    {
        int damage = Roll(out bool isCritical);
        Strike(DataBlow.EffectiveRadiu, damage, isCritical);
    }

    /// <summary>The usual blow of those who shoot.</summary>
    protected void Shoot(int bullet)
    {
        int damage = Roll(out bool isCritical);
        Shoot(bullet, AttackTarget, damage, isCritical, DataBlow);
    }

    /// <summary>Where shots are aimed: however tall somebody is, he is touched near the ground.</summary>
    protected static Vector2 Middle(GameActor target) => target.HitPoint + new Vector2(0, MathF.Min(target.BodyOffset.Y, TouchedBelow));

    /// <summary>A shot from his weapon, or from where the clip that he plays lets it go, at a target.</summary>
    protected BulletManager.BulletInfo Shot(int bullet, GameActor target, int damage, bool isCritical, DataSkill flight)
    {
        Vector2 start = Picture.Muzzle(Picture.CurrentIndex), end = Middle(target);
        // It must not begin behind somebody who stands nearer than the weapon is long.
        if ((end.X - start.X) * Picture.ScaleX < Nearest) start = At + Role.BodyOffset;
        return new()
        {
            ID = bullet, Owner = Role, Damage = damage, IsCritical = isCritical, TargetType = AttackType, Scale = Picture.ScaleLocal,
            Start = start, End = end, Speed = flight.BulletSpeed, Life = flight.BulletLife,
        };
    }

    /// <summary>Lets a plain shot go. For others take <see cref="Shot"/>, change it and <see cref="BulletManager.Fire"/> it.</summary>
    protected void Shoot(int bullet, GameActor? target, int damage, bool isCritical, DataSkill flight, int buff = 0)
    {
        if (target.Alive()) BulletManager.Fire(Shot(bullet, target, damage, isCritical, flight) with { Buff = buff });
    }

    /// <summary>Something that happens at a place. Its <see cref="BulletManager.BulletInfo.ExtraData"/> is for the caller to say.</summary>
    protected BulletManager.BulletInfo Area(int bullet, Vector2 at, int damage, bool isCritical, int buff = 0) => new()
    {
        ID = bullet, Owner = Role, Damage = damage, IsCritical = isCritical, TargetType = AttackType, Scale = Picture.ScaleLocal,
        Start = at, End = at, Buff = buff,
    };

    /// <summary>Strikes all round a place, with a drawing that says when.</summary>
    protected void Burst(int bullet, Vector2 at, float radius, int damage, bool isCritical, int buff = 0) =>
        BulletManager.Fire(Area(bullet, at, damage, isCritical, buff) with { ExtraData = new BulletRangeAttack.Skill { DamageRadiu = radius } });

    /// <summary>Hits them all at once, with a buff if it is above 0.</summary>
    protected void Hit(List<GameActor> foes, int damage, bool isCritical, int buff = 0)
    {
        foreach (var foe in foes) Hit(foe, damage, isCritical, buff);
    }

    protected void Hit(GameActor foe, int damage, bool isCritical, int buff = 0)
    {
        DoDamage(foe, damage, isCritical);
        if (buff > 0) DoBuff(foe, buff, damage);
    }

    /// <summary>Whether somebody carries a buff of the kind of this row.</summary>
    protected static bool IsUnder(GameActor actor, int buff) => buff > 0 && actor.IsHasBuff(GConfigData.Instance.DBuff.Info(buff).Type);

    /// <summary>Whom he can hurt, the nearest first.</summary>
    protected List<GameActor> Foes(float radius) => ActorManager.Instance.NearbyActor(At, radius, AttackLayer, AttackType);

    protected GameActor? NearestFoe(float radius) => ActorManager.Instance.NearestActor(At, radius, AttackLayer, AttackType);

    /// <summary>The nearest whom he would go for.</summary>
    protected GameActor? NearestFoe()
    {
        if (!Role.RoleAttribute.IsHero) return NearestFoe(SearchRadiuAsMonster);
        RoleManager.Instance.FindTargets(candidates, AttackLayer, AttackType);
        return NearestOf(candidates);
    }

    /// <summary>Those on his side, he among them, the nearest first.</summary>
    protected List<GameActor> Allies(float radius) =>
        ActorManager.Instance.NearbyActor(At, radius, GConfig.Instance.AttackActorLayer, Role.ActorType);

    /// <summary>Who of his side needs help most.</summary>
    protected GameActor? WeakestAlly() => Role.RoleAttribute.IsHero
        ? RoleManager.Instance.MinHpRole()
        : ActorManager.Instance.MinHpActor(At, SearchRadiuAsMonster, GConfig.Instance.AttackActorLayer, Role.ActorType);

    /// <summary>Heals, with an effect.</summary>
    protected static void Heal(GameActor? ally, int life, int effect)
    {
        if (!ally.Alive() || ally.IsDie) return;
        ally.AddHP(life);
        ally.AddEffect(effect, Vector2.Zero);
    }
}
