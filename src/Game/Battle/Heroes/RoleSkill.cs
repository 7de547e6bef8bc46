using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// What all heroes can do: find a target, strike it, gather, and cast their two skills when these are due. Each hero has a class of his
/// own, <c>RoleSkill</c> with 1000 and his number, which says what his blow and his skills do.
/// <para>
/// To add a hero (see <see cref="RoleSkill1002"/>, and <see cref="RoleSkill1003"/> for one who strikes):
/// <list type="number">
/// <item>Derive from <see cref="RoleSkill{TSkill1,TSkill2}"/> with the records of both skills, each a <see cref="DataSkill"/> or derived
/// from it. They are read from SkillParam and kept up to date with the levels.</item>
/// <item>Override <see cref="Blow"/> with what a blow does, and <see cref="Skill1"/> and <see cref="Skill2"/> with the skills. They run at
/// the moment when the clip strikes. When they are due follows from the records' TriggerCount and CD.</item>
/// <item>Use <see cref="Roll"/>, <see cref="Strike()"/>, <see cref="Shoot(int)"/>, <see cref="Foes"/>, <see cref="NearestFoe"/> and
/// <see cref="Allies"/> for it.</item>
/// <item>Put a template hero_N.xml into content/templates/heroes: <c>HeroModel</c> with the class inside, and on it the numbers of
/// bullets and effects. The clips of skill 1 and 2 are 5 and 6 unless <c>_skill_1_ani</c> and <c>_skill_2_ani</c> say otherwise.</item>
/// </list>
/// For more than that: <see cref="IsDue"/> lets a skill come for other reasons, <see cref="IsSkill2First"/> chooses between two that are,
/// <see cref="Prepared"/> and <see cref="Used"/> are for skills in three clips, <see cref="AnimaionEvent"/> hears all that the clips tell,
/// the step counts time. Whatever goes on after the clip ends in <see cref="Interrupt"/>. GalleryHeroes shows every hero at work.
/// </para>
/// </summary>
public abstract class RoleSkill : ActorSkill
{
    static readonly Dictionary<string, string> sounds = new()
    {
        ["attack"] = "swing", ["thrust"] = "thrust", ["shoot"] = "bow", ["cast"] = "staff", ["gun"] = "gun", ["claw"] = "claw",
        ["throw"] = "throw", ["strum"] = "strum",
    };

    /// <summary>How far before the weapon somebody must be for a shot from there.</summary>
    const float Nearest = 0.3f;
    const float TouchedBelow = 0.4f;

    readonly List<GameActor> candidates = [];
    string sound = "";
    bool isLevelGiven;
    SkillSlot? casting;

    [Bound] protected int _skill_1_ani = 5, _skill_2_ani = 6;

    public RoleCon Role { get; private set; } = null!;
    public GameActor? AttackTarget { get; protected set; }

    /// <summary>What a stroke of his pick and of his axe does.</summary>
    public int OreDamage { get; protected set; } = 1;
    public int TreeDamage { get; protected set; } = 1;

    /// <summary>How near the target must be for a blow.</summary>
    public float AttackDistance { get; protected set; }

    /// <summary>How far he sees when he fights for the monsters.</summary>
    public float SearchRadiuAsMonster { get; set; }

    public bool IsArenaRole { get; set; }

    public SkillSlot First { get; } = new();
    public SkillSlot Second { get; } = new();
    public int SkillLevel_1 { get => First.Level; set => First.Level = value; }
    public int SkillLevel_2 { get => Second.Level; set => Second.Level = value; }
    public bool IsUnlockSkill2 => Second.IsUnlocked;

    protected RoleSpineAnimation Picture => Role.AnimationCon;
    protected Vector2 At => Role.MoveCon.WorldPosition;
    protected int Atk => Role.Attribute.Atk;

    static GConfigData Config => GConfigData.Instance;

    // What a hero's class says.

    /// <summary>A blow lands.</summary>
    protected abstract void Blow();

    /// <summary>Skill 1 strikes. False when there is nobody to strike: then it is due at once again.</summary>
    protected virtual bool Skill1() => true;

    /// <summary>Skill 2 strikes, likewise.</summary>
    protected virtual bool Skill2() => true;

    protected abstract DataSkill DataBlow { get; }

    /// <summary>Reads what the tables say about the blow.</summary>
    protected abstract void InitSkill(int blow);

    /// <summary>Reads skill 1 at its present level.</summary>
    public abstract void Skill1Update();

    /// <summary>Reads skill 2 at its present level, also when that is 0.</summary>
    public abstract void Skill2Update();

    /// <summary>Whether a skill may come now, leaving the distance aside.</summary>
    protected virtual bool IsDue(SkillSlot slot) => slot.IsReady;

    /// <summary>Which skill he takes when both are due.</summary>
    protected virtual bool IsSkill2First => false;

    /// <summary>The clip of a skill, by its number.</summary>
    protected virtual int ClipOf(SkillSlot slot) => slot == First ? _skill_1_ani : _skill_2_ani;

    /// <summary>How near the target must be for a skill.</summary>
    protected virtual float Reach(SkillSlot slot) => slot.Data is { AttackDistance: > 0 } data ? data.AttackDistance : AttackDistance;

    /// <summary>Of a skill in three clips, the first is over.</summary>
    protected virtual void Prepared() => NextClip();

    /// <summary>And the second.</summary>
    protected virtual void Used() => NextClip();

    public virtual void JoinTeam() { }
    public virtual void LeaveTeam() { }

    /// <summary>Every frame in which the player steers the team.</summary>
    public virtual void Move() { }

    // Set-up

    public virtual void Init(RoleCon role, DataHeroItem info)
    {
        Role = role;
        Picture.SpineAnimation.Event += AnimaionEvent;
        string clip = Picture.SpineAnimation.Puppet!.Recipe.Animations.GetValueOrDefault("attack", "attack");
        if (sounds.TryGetValue(clip, out var name)) sound = "attack_" + name;
        First.Init(info.Skill1);
        Second.Init(info.Skill2);
        InitSkill(info.BaseAtk);
        SkillLevel_1 = PlayerLevel(isSkill1: true);
        SkillLevel_2 = PlayerLevel(isSkill1: false);
        Skill1Update();
        Skill2Update();
        Listen<bool>(GEventKey.E_HERO_SKILL_UPGRADE, Upgraded);
        Listen(GEventKey.E_HERO_SKILL_RESECT_CD, SetCdData);
    }

    /// <summary>Gives him other skills than the player's: for heroes who are lent, and for those who fight for the other side.</summary>
    public virtual void SetSkillLevel(int skill1, int skill2)
    {
        isLevelGiven = true;
        (SkillLevel_1, SkillLevel_2) = (skill1, skill2);
        Skill1Update();
        Skill2Update();
    }

    /// <summary>The team has rested: the way to the next skills begins anew.</summary>
    public virtual void SetCdData()
    {
        First.RestartCount();
        Second.RestartCount();
    }

    int PlayerLevel(bool isSkill1) => GUserData.Instance.DHero.HeroSkillLevel(Role.HeroID, isSkill1);

    void Upgraded(bool isSkill1)
    {
        if (isLevelGiven) return;
        var slot = isSkill1 ? First : Second;
        int level = PlayerLevel(isSkill1);
        if (slot.Level == level) return;
        slot.Level = level;
        if (isSkill1) Skill1Update();
        else Skill2Update();
    }

    // Targets

    /// <summary>Looks for somebody to fight, else for something to gather.</summary>
    public virtual bool SearchAttackTarget()
    {
        var team = RoleManager.Instance;
        if (Role.RoleAttribute.IsHero)
        {
            team.InCheckRadiuMonster(candidates, AttackLayer, AttackType);
            AttackTarget = NearestOf(candidates);
        }
        else AttackTarget = team.NearstRole(At, SearchRadiuAsMonster);
        if (AttackTarget != null) return true;
        team.InCheckRadiuResource(candidates);
        AttackTarget = NearestOf(candidates);
        return AttackTarget != null;
    }

    /// <summary>The nearest in a straight line; the first of two at one distance.</summary>
    GameActor? NearestOf(List<GameActor> actors)
    {
        GameActor? nearest = null;
        float best = float.MaxValue;
        foreach (var actor in actors)
        {
            float distance = Vector2.DistanceSquared(actor.HitPoint, At);
            if (!actor.IsDie && distance < best) (nearest, best) = (actor, distance);
        }
        return nearest;
    }

    /// <summary>Whether the target is nearer than so far.</summary>
    protected bool InRange(float distance) => AttackTarget.Alive() && Vector2.Distance(At, AttackTarget.HitPoint) < distance;

    /// <summary>Where a blow lands: on the target, or as far towards it as he can reach.</summary>
    protected Vector2 GetCloseAttackPosition() =>
        AttackTarget.Alive() ? CloseAttackPosition(At, AttackTarget.HitPoint, AttackDistance) : At;

    // The decision

    /// <summary>Turns to the target and begins to strike or to gather. False when it is too far away.</summary>
    public bool Attack()
    {
        if (!AttackTarget.Alive()) return false;
        Picture.UpdateDirection(AttackTarget.HitPoint.X >= At.X);
        return AttackTarget.ActorType == GameActor.Type.MAP_RESOURCE ? Gather() : AttackMonster();
    }

    /// <summary>A skill if it is due, else the other, else a blow: the first for which the target is near enough.</summary>
    protected virtual bool AttackMonster()
    {
        var (one, other) = IsSkill2First ? (Second, First) : (First, Second);
        if (IsDue(one) && InRange(Reach(one))) return Cast(one);
        if (IsDue(other) && InRange(Reach(other))) return Cast(other);
        if (!InRange(AttackDistance)) return false;
        Picture.Attack();
        return true;
    }

    protected bool Cast(SkillSlot slot)
    {
        casting = slot;
        Picture.PlaySkill(ClipOf(slot), false);
        return true;
    }

    protected void NextClip(bool isLoop = false) => Picture.PlaySkill(Picture.CurrentIndex + 1, isLoop);

    bool Gather()
    {
        if (!InRange(Config.DParameter.Data.GatherDistance)) return false;
        Picture.Gather(AttackTarget!.ResourceType);
        return true;
    }

    // What the clips tell

    /// <summary>Classes that override it for events of their own call it for all others.</summary>
    protected virtual void AnimaionEvent(ClipEvent e)
    {
        switch (e.Name)
        {
            case "AttackStart":
                if (sound != "") ZRAudio.Instance.PlayEffect(sound);
                break;
            case "AttackEffect":
                First.BlowsLeft--;
                Second.BlowsLeft--;
                DoAttackEffect();
                break;
            case "AttackEnd":
                Picture.IsInAttack = false;
                Role.AttackCount++;
                Post(GEventKey.E_HALLOWS_HEACY_SHIP_ANCHOR, Role);
                break;
            case "Audio": ZRAudio.Instance.PlayEffect(e.Text); break;
            case "GatherAttack": DoGather(); break;
            case "GatherEnd":
                Picture.IsInAttack = false;
                SearchAttackTarget();
                break;
            default:
                if (!e.Name.StartsWith("skill_", StringComparison.Ordinal)) break;
                if (e.Name.EndsWith("_effect", StringComparison.Ordinal)) SkillEffect();
                else if (e.Name.EndsWith("_pre_end", StringComparison.Ordinal)) Prepared();
                else if (e.Name.EndsWith("_use_end", StringComparison.Ordinal)) Used();
                else if (e.Name.EndsWith("_end", StringComparison.Ordinal)) SkillEnd();
                break;
        }
    }

    public sealed override void DoAttackEffect() => Blow();

    /// <summary>The skill strikes that is being cast.</summary>
    protected void SkillEffect()
    {
        if (casting is not { } slot) return;
        if (slot == First ? Skill1() : Skill2()) slot.Restart();
    }

    /// <summary>He can decide anew. A relic may let him have the skill again at once.</summary>
    protected void SkillEnd()
    {
        Picture.IsInAttack = false;
        Role.AttackCount++;
        if (casting is { } slot && !HallowsManager.Coler()) slot.MakeReady();
        casting = null;
    }

    /// <summary>A stroke takes from all that grows or lies together.</summary>
    void DoGather()
    {
        if (!AttackTarget.Alive()) return;
        var parameter = Config.DParameter.Data;
        var at = CloseAttackPosition(At, AttackTarget.HitPoint, parameter.GatherDistance);
        ActorManager.Instance.ActorInCircle(candidates, at, parameter.GatherRadiu, GConfig.Instance.GatherLayer, GameActor.Type.MAP_RESOURCE);
        foreach (var node in candidates) node.BeAttack(node.ResourceType == DataMapResourceType.Ore ? OreDamage : TreeDamage, false);
    }

    // What blows and skills are made of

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

    /// <summary>The nearest whom he can see.</summary>
    protected GameActor? NearestFoe() =>
        NearestFoe(Role.RoleAttribute.IsHero ? RoleManager.Instance.RoleSearchRadiu() : SearchRadiuAsMonster);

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

    // What happens to him

    /// <summary>His hits may heal him.</summary>
    public override void DamageEffect(int damage) => Role.DamageEffect(damage);

    public override void Interrupt()
    {
        Picture.IsInAttack = false;
        casting = null;
    }

    public override void Die() => Interrupt();

    protected override void Step()
    {
        float elapsed = Runtime.Clock.Delta;
        if (First.SecondsLeft > 0) First.SecondsLeft -= elapsed;
        if (Second.SecondsLeft > 0) Second.SecondsLeft -= elapsed;
    }
}

/// <summary>A hero's skills with the records that the tables fill; see <see cref="RoleSkill"/>.</summary>
/// <typeparam name="TSkill1">What the tables say about skill 1.</typeparam>
/// <typeparam name="TSkill2">And about skill 2.</typeparam>
public abstract class RoleSkill<TSkill1, TSkill2> : RoleSkill where TSkill1 : DataSkill where TSkill2 : DataSkill
{
    DataSkill? blow;

    static GDataSkill Table => GConfigData.Instance.DSkill;

    /// <summary>What the tables say about the blow. Some heroes have none of their own: their first skill is a blow.</summary>
    protected override DataSkill DataBlow => blow ?? Data1;
    protected TSkill1 Data1 => (TSkill1)First.Data!;

    /// <summary>Null while the skill is locked.</summary>
    protected TSkill2? Data2 => (TSkill2?)Second.Data;

    protected override void InitSkill(int id)
    {
        if (First.Has(id)) return;
        blow = Table.GetSkillData<DataSkill>(id);
        AttackDistance = blow.AttackDistance;
    }

    public override void Skill1Update()
    {
        First.Use(Table.GetSkillData<TSkill1>(First.ID));
        if (blow == null) AttackDistance = Data1.AttackDistance;
    }

    public override void Skill2Update() => Second.Use(IsUnlockSkill2 ? Table.GetSkillData<TSkill2>(Second.ID) : null);
}
