using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// What all heroes can do: find a target, strike it, gather, and cast their two skills when these are due. Each hero has a class of his
/// own, <c>RoleSkill</c> with 1000 plus his number, which says what his blow and his skills do.
/// <para>
/// To add a hero (see <see cref="RoleSkill1002"/>, and <see cref="RoleSkill1003"/> for one who strikes):
/// <list type="number">
/// <item>Derive from <see cref="RoleSkill{TSkill1,TSkill2}"/> with the records of both skills, each a <see cref="DataSkill"/> or derived
/// from it. They are read from SkillParam and kept up to date with the levels.</item>
/// <item>Override <see cref="Blow"/> with what a blow does, and <see cref="Skill1"/> and <see cref="Skill2"/> with the skills. They run at
/// the moment when the clip strikes. When they are due follows from the records' TriggerCount and CD.</item>
/// <item>Use <see cref="Roll"/>, <see cref="Strike()"/>, <see cref="Shoot(int)"/>, <see cref="Foes"/>, <see cref="NearestFoe(float)"/> and
/// <see cref="Allies"/> for it.</item>
/// <item>Describe him in content/tables: a row in Hero and in Pub, two in Item for him and his fragments, one in SkillParam for his blow and
/// for each level of his skills, and the texts in Language. Describe his picture in content/art/puppets/heroes.json.</item>
/// <item>Put a template hero_N.xml into content/templates/heroes: <c>HeroModel</c> with the class inside, and on it the numbers of
/// bullets and effects. The clips of skill 1 and 2 are 5 and 6 unless <c>_skill_1_ani</c> and <c>_skill_2_ani</c> say otherwise.</item>
/// </list>
/// For more than that, override <see cref="IsDue"/> if a skill has other conditions, <see cref="IsSkill2First"/> to choose between two
/// skills that are due, <see cref="Prepared"/> and <see cref="Used"/> for skills in three clips, and <see cref="AnimaionEvent"/> for other
/// events of the clips. What lasts longer than the clip must be ended in <see cref="Interrupt"/>. GalleryHeroes shows every hero at work.
/// </para>
/// </summary>
public abstract partial class RoleSkill : ActorSkill
{
    readonly List<GameActor> candidates = [];
    bool isLevelGiven;
    SkillSlot? casting;
    bool hasStruck;

    /// <summary>Seconds until the hero may strike again after a blow that had landed and was then broken off.</summary>
    float recovery;

    [Bound] protected int _skill_1_ani = 5, _skill_2_ani = 6;

    public RoleCon Role { get; private set; } = null!;
    public GameActor? AttackTarget { get; protected set; }

    /// <summary>The damage that the hero does to ore with one stroke of his pick.</summary>
    public int OreDamage { get; protected set; } = 1;
    public int TreeDamage { get; protected set; } = 1;

    /// <summary>How near the target must be for a blow.</summary>
    public float AttackDistance { get; protected set; }

    /// <summary>How far the hero sees foes, in units, when he fights for the monsters.</summary>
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

    /// <summary>Called at the moment when the clip of a blow strikes. Deals the damage, or fires the hero's bullet.</summary>
    protected abstract void Blow();

    /// <summary>Called when skill 1 strikes. False when there is nobody to strike: then the skill is due again at once.</summary>
    protected virtual bool Skill1() => true;

    /// <summary>Called when skill 2 strikes. False when there is nobody to strike, as for <see cref="Skill1"/>.</summary>
    protected virtual bool Skill2() => true;

    protected abstract DataSkill DataBlow { get; }

    /// <summary>Loads the values of the hero's blow from the tables.</summary>
    protected abstract void InitSkill(int blow);

    /// <summary>Loads the values of skill 1 at its present level from the tables.</summary>
    public abstract void Skill1Update();

    /// <summary>Loads the values of skill 2 at its present level from the tables; none while it is locked.</summary>
    public abstract void Skill2Update();

    /// <summary>Whether a skill is ready to be used again. The distance to the target is checked elsewhere.</summary>
    protected virtual bool IsDue(SkillSlot slot) => slot.IsReady;

    /// <summary>Whether the hero takes skill 2 when both are due.</summary>
    protected virtual bool IsSkill2First => false;

    /// <summary>The number of the clip in which the hero uses a skill.</summary>
    protected virtual int ClipOf(SkillSlot slot) => slot == First ? _skill_1_ani : _skill_2_ani;

    /// <summary>How near the target must be for a skill.</summary>
    protected virtual float Reach(SkillSlot slot) => slot.Data is { AttackDistance: > 0 } data ? data.AttackDistance : AttackDistance;

    /// <summary>Called when the first clip of a skill in three clips is over. Plays the second one.</summary>
    protected virtual void Prepared() => NextClip();

    /// <summary>Called when the second clip of a skill in three clips is over. Plays the third one.</summary>
    protected virtual void Used() => NextClip();

    public virtual void JoinTeam() { }
    public virtual void LeaveTeam() { }

    /// <summary>Called in every frame in which the hero walks where the player steers.</summary>
    public virtual void Move() { }

    // Set-up

    public virtual void Init(RoleCon role, DataHeroItem info)
    {
        Role = role;
        Picture.SpineAnimation.Event += AnimaionEvent;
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

    /// <summary>Gives the hero other skill levels than the player's: for heroes who are lent, and for those who fight for the other side.</summary>
    public virtual void SetSkillLevel(int skill1, int skill2)
    {
        isLevelGiven = true;
        (SkillLevel_1, SkillLevel_2) = (skill1, skill2);
        Skill1Update();
        Skill2Update();
    }

    /// <summary>Called when the team has left a village or the archer tower. Restarts the count of blows until each skill.</summary>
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

    /// <summary>Chooses the nearest foe as the target, or without foes the nearest thing to gather. False if there is neither.</summary>
    public virtual bool SearchAttackTarget()
    {
        var team = RoleManager.Instance;
        if (Role.RoleAttribute.IsHero)
        {
            team.FindTargets(candidates, AttackLayer, AttackType);
            AttackTarget = NearestOf(candidates);
        }
        else AttackTarget = team.NearstRole(At, SearchRadiuAsMonster);
        if (AttackTarget != null) return true;
        team.FindTargets(candidates, GConfig.Instance.GatherLayer, GameActor.Type.MAP_RESOURCE);
        AttackTarget = NearestOf(candidates);
        return AttackTarget != null;
    }

    /// <summary>The living actor nearest to the hero, as the crow flies.</summary>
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

    /// <summary>Whether the target is nearer than this distance.</summary>
    protected bool InRange(float distance) => AttackTarget.Alive() && Vector2.Distance(At, AttackTarget.HitPoint) < distance;

    /// <summary>Where a blow lands: on the target, or as far towards it as the hero can reach.</summary>
    protected Vector2 GetCloseAttackPosition() =>
        AttackTarget.Alive() ? CloseAttackPosition(At, AttackTarget.HitPoint, AttackDistance) : At;

    // The decision

    /// <summary>Turns to the target and begins to strike or to gather. False when it is too far away.</summary>
    public bool Attack()
    {
        if (!AttackTarget.Alive() || !Begin(AttackTarget)) return false;
        Picture.UpdateDirection(AttackTarget.HitPoint.X >= At.X); // not before: on his way he looks where he walks
        return true;
    }

    bool Begin(GameActor target)
    {
        bool isNode = target.ActorType == GameActor.Type.MAP_RESOURCE;
        if (recovery > 0) return InRange(isNode ? Config.DParameter.Data.GatherDistance : AttackDistance);
        hasStruck = false;
        return isNode ? Gather() : AttackMonster();
    }

    /// <summary>Casts a skill that is due, or else strikes a blow: the first for which the target is near enough. False if there is none.</summary>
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

    /// <summary>Handles the events of the hero's clips. Classes that override it for events of their own call it for all others.</summary>
    protected virtual void AnimaionEvent(ClipEvent e)
    {
        Notice(e);
        switch (e.Name)
        {
            case "AttackEffect":
                First.BlowsLeft--;
                Second.BlowsLeft--;
                hasStruck = true;
                DoAttackEffect();
                break;
            case "AttackEnd":
                Picture.IsInAttack = false;
                Role.AttackCount++;
                if (Role.RoleAttribute.IsHero) Post(GEventKey.E_HALLOWS_HEACY_SHIP_ANCHOR, Role);
                break;
            case "GatherAttack":
                hasStruck = true;
                DoGather();
                break;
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

    /// <summary>Lets the skill that the hero is casting take effect.</summary>
    protected void SkillEffect()
    {
        if (casting is not { } slot) return;
        if (!(slot == First ? Skill1() : Skill2())) return;
        hasStruck = true;
        slot.Restart();
        ShowLook(slot);
    }

    /// <summary>Whether the hero has to wait for a skill after he has cast it. A relic may spare the player's heroes that.</summary>
    protected bool HasToWait => !Role.RoleAttribute.IsHero || HallowsManager.Coler();

    /// <summary>Ends the skill, so that the hero can choose his next action.</summary>
    protected void SkillEnd()
    {
        Picture.IsInAttack = false;
        Role.AttackCount++;
        if (casting is { } slot && !HasToWait) slot.MakeReady();
        casting = null;
    }

    /// <summary>Hits the target and all other trees and ores close to it with one stroke of the axe or pick.</summary>
    void DoGather()
    {
        if (!AttackTarget.Alive()) return;
        var parameter = Config.DParameter.Data;
        var at = CloseAttackPosition(At, AttackTarget.HitPoint, parameter.GatherDistance);
        ActorManager.Instance.ActorInCircle(candidates, at, parameter.GatherRadiu, GConfig.Instance.GatherLayer, GameActor.Type.MAP_RESOURCE);
        foreach (var node in candidates) node.BeAttack(node.ResourceType == DataMapResourceType.Ore ? OreDamage : TreeDamage, false);
    }

    // What happens to him

    /// <summary>Heals the hero after his hit by a share of the damage, if he has a bonus for it.</summary>
    public override void DamageEffect(int damage) => Role.DamageEffect(damage);

    /// <summary>Breaks off what the hero is doing. If his blow has landed already, he does not strike again any sooner for it.</summary>
    public override void Interrupt()
    {
        if (Picture.IsInAttack && hasStruck) recovery = Picture.BusyFor;
        Picture.IsInAttack = false;
        casting = null;
    }

    public override void Die() => Interrupt();

    protected override void Step()
    {
        float elapsed = Runtime.Clock.Delta;
        if (recovery > 0) recovery -= elapsed;
        if (First.SecondsLeft > 0) First.SecondsLeft -= elapsed;
        if (Second.SecondsLeft > 0) Second.SecondsLeft -= elapsed;
    }
}
