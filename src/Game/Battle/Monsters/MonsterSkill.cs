using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// How one kind of monster fights. The monster asks it for a target and for attacks, and the clips of its picture tell it when a blow
/// lands.
/// <para>
/// To add a kind, with <see cref="MonsterSkill1009"/> as the example:
/// <list type="number">
/// <item>Derive from <see cref="MonsterSkill{TSkill1, TSkill2}"/> in the folder Kinds, and name the class after the monster's id.</item>
/// <item>Say with the two types what the table SkillParam knows about its skills: <see cref="DataSkill"/>, or a nested record that derives
/// from it. Records are shared by all monsters of a kind: never write into them.</item>
/// <item>Each skill has a <see cref="Cooldown"/>; <see cref="AddCooldown"/> gives you more. It begins when the cast ends, however that comes.
/// Whoever overrides <see cref="Step"/>, <see cref="Interrupt"/> or <see cref="Revive"/> calls the base, which sees to the rest.</item>
/// <item>In <see cref="Attack"/>, <see cref="Cast"/> the clip of a skill that is ready and in reach (true), let the monster come
/// nearer (false), or leave it to the base.</item>
/// <item>Answer the clip's own events in <see cref="AnimaionEvent"/>, after the base. The last one is skill_1_end, or skill_1_end_end if
/// there are several clips. If yours has another name, call <see cref="EndCast"/> there, or the monster stands for ever.</item>
/// <item>Announce attacks with <see cref="Warning"/> and keep what it returns in <see cref="Warned"/>. Strike with
/// <see cref="ActorSkill.CloseAttack(Vector2, float, int, bool, int)"/> or <see cref="ActorManager"/>, shoot with <see cref="Shot"/>.
/// What must not outlive the cast ends in <see cref="Interrupt"/>, and what must not outlive the monster in <see cref="Die"/>.</item>
/// <item>Make what stays on the field a child of the <see cref="EffectManager"/>: there it waits while the fight is paused, like the skill itself
/// (see <see cref="FrozenActions"/>).</item>
/// <item>Describe it in content/tables: a row in Monster, one in SkillParam for its plain attack and for each skill, and its name in Language.
/// Describe its picture in content/art/puppets/monsters.json.</item>
/// <item>Write content/templates/monsters/monster_ID.xml: the template MonsterModel with the puppet and the class. The scene
/// GalleryMonsters shows it fighting: <c>./play --scene GalleryMonsters</c>.</item>
/// </list>
/// </para>
/// </summary>
public abstract class MonsterSkill : ActorSkill
{
    const float Everywhere = 60;

    /// <summary>Seconds in which a fallen monster fades away.</summary>
    const float FadeTime = 0.3f;

    /// <summary>The id of the effect that shows a heavy blow.</summary>
    const int Dust = 3014;

    readonly List<Cooldown> cooldowns = [];

    /// <summary>The actors around, during a search for a target.</summary>
    static readonly List<GameActor> found = [];

    public MonsterCon Monster { get; private set; } = null!;

    /// <summary>The foe that the last search has found.</summary>
    public GameActor? AttackTarget { get; protected set; }

    /// <summary>How near the monster must come for its plain attack.</summary>
    public float AttackDistance { get; protected set; }

    public float OriginSearchRadiu { get; private set; }
    public float SearchRadiu { get; set; }

    /// <summary>Where the monster is hit, and where its loot appears.</summary>
    public virtual Vector2 HitPoint => Monster.WorldPosition;

    /// <summary>The warning of the blow to come, if it is to vanish when the monster falls or is interrupted.</summary>
    protected WarnTip? Warned { get; set; }

    /// <summary>How fast the blow to come draws near, where 1 is the usual speed: frost slows it, and fury hastens it.</summary>
    protected virtual float WarningPace => Monster.Attribute.AttackSpeed;

    protected MonsterSpineAnimation Model => Monster.AnimationCon;

    /// <summary>The cooldown that begins when the present cast ends.</summary>
    protected Cooldown? Casting { get; set; }

    /// <summary>Where the monster stands.</summary>
    protected Vector2 Place => Monster.WorldPosition;

    protected bool IsFighting => !Monster.IsDie && Monster.MonsterState == MonsterCon.State.ATTACK;

    public virtual void Init(MonsterCon monster, DataMonsterItem info)
    {
        Monster = monster;
        Model.SpineAnimation.Event += AnimaionEvent;
        Model.SpineAnimation.Completed += AnimaionComplete;
        OriginSearchRadiu = SearchRadiu = info.SearchRadiu;
        InitSkill(info.AttackId, info.Skiil1, info.Skiil2);
    }

    /// <summary>Loads the values of the monster's attack and skills from the rows with these ids.</summary>
    protected virtual void InitSkill(int attack, int skill1, int skill2) { }

    /// <summary>Adds a cooldown, which for most kinds runs only in a fight, and begins anew when the monster comes back to life.</summary>
    protected Cooldown AddCooldown(float seconds)
    {
        var cooldown = new Cooldown(seconds);
        cooldowns.Add(cooldown);
        return cooldown;
    }

    /// <summary>Whether the cooldowns run.</summary>
    protected virtual bool IsRecovering => IsFighting;

    protected override void Step()
    {
        if (Warned.Alive() && !Warned.IsSignal) Warned.Pace = WarningPace;
        if (!IsRecovering) return;
        foreach (var cooldown in cooldowns) cooldown.Run(Runtime.Clock.Delta);
    }

    protected static T Data<T>(int id) => GConfigData.Instance.DSkill.GetSkillData<T>(id);

    public void SetSearchRadiuScale(float scale) => SearchRadiu = OriginSearchRadiu * scale;

    /// <summary>Looks for the nearest foe, and tells whether there is one. While the team is in a village it finds nobody.</summary>
    public virtual bool SearchAttackTarget()
    {
        AttackTarget = null;
        var team = RoleManager.Current;
        if (team is { IsInVillage: true }) return false;
        AttackTarget = NearestInSight(team?.RoleSearchRadiu() ?? SearchRadiu);
        if (Monster.AttackType == GameActor.Type.ROLE && team?.NearstRole(Place, SearchRadiu) is { } near
            && (AttackTarget == null || DistanceTo(near) < DistanceTo(AttackTarget))) AttackTarget = near;
        return AttackTarget != null;
    }

    /// <param name="longestWay">A foe who can only be reached by a longer way does not count.</param>
    GameActor? NearestInSight(float longestWay)
    {
        GameActor? nearest = null;
        float best = float.MaxValue;
        ActorManager.Instance.ActorInCircle(found, Place, Math.Min(SearchRadiu, longestWay), Monster.AttackLayer, Monster.AttackType);
        foreach (var actor in found)
        {
            if (actor.IsInFog || Vector2.Distance(actor.WorldPosition, Place) >= SearchRadiu || DistanceTo(actor) >= best) continue;
            if (!Monster.MoveCon.TargetPathDistance(actor.WorldPosition, out float way) || way <= longestWay)
                (nearest, best) = (actor, DistanceTo(actor));
        }
        found.Clear();
        return nearest;
    }

    float DistanceTo(GameActor actor) => Vector2.Distance(actor.HitPoint, Place);

    public virtual void UpdateDirection()
    {
        if (AttackTarget != null) Model.UpdateDirection(AttackTarget.HitPoint.X >= Place.X);
    }

    /// <summary>Begins an attack if the target is in reach. True when the monster is to stand still, false when it is to come nearer.</summary>
    public virtual bool Attack()
    {
        if (AttackTarget == null) return false;
        UpdateDirection();
        if (!IsInReach(AttackDistance)) return false;
        Model.Attack();
        return true;
    }

    protected bool IsInReach(float distance) => AttackTarget.Alive() && Vector2.Distance(AttackTarget.WorldPosition, Place) < distance;

    /// <summary>Whether the target is in reach, measured to the point where it is hit.</summary>
    protected bool IsHitInReach(float distance) => AttackTarget.Alive() && Vector2.Distance(AttackTarget.HitPoint, Place) < distance;

    /// <summary>
    /// Plays the clip of a skill, during which the monster neither walks nor attacks, until <see cref="EndCast"/> or <see cref="Interrupt"/>.
    /// </summary>
    /// <param name="rest">The cooldown that begins when the cast ends.</param>
    /// <returns>Always true, for <see cref="Attack"/> to return.</returns>
    protected bool Cast(int clip, Cooldown? rest = null)
    {
        Casting = rest;
        Model.PlaySkill(clip, false);
        Monster.MoveCon.StopMove();
        return true;
    }

    /// <summary>Plays the next clip of a cast, unless the one before has been broken off.</summary>
    protected void PlayNextClip(int clip, int next)
    {
        if (Model.CurrentIndex == clip) Model.PlaySkill(next, false);
    }

    /// <summary>Starts the skill's cooldown now, and not at the end of its clip.</summary>
    protected void StartCooldown()
    {
        Casting?.Use();
        Casting = null;
    }

    protected void EndCast()
    {
        StartCooldown();
        Model.IsInAttack = false;
    }

    /// <summary>The living foes around, the nearest first; without a radius all that there are.</summary>
    protected List<GameActor> Foes(float radius = Everywhere) => ActorManager.Instance.NearbyActor(Place, radius, AttackLayer, AttackType);

    /// <summary>The damage of a skill: the monster's attack times its factor.</summary>
    protected int Damage(float scale) => (int)(Monster.Attribute.Atk * scale);

    /// <summary>Describes a bullet of this monster. Complete the description and hand it to <see cref="BulletManager.Fire"/>.</summary>
    /// <param name="clip">The number of the attack's clip, which decides where the bullet starts.</param>
    protected BulletManager.BulletInfo Shot(int id, int damage, Vector2 target, float speed, float life, int clip = 0) => new()
    {
        ID = id, Owner = Monster, Damage = damage, TargetType = AttackType,
        Start = Model.Muzzle(clip), End = target, Speed = speed, Life = life,
    };

    /// <summary>Shows that a blow has come down on the ground, as wide as it reaches.</summary>
    protected static void ShowBurst(Vector2 at, float radius, int effect = Dust)
    {
        if (!EffectManager.IsInitialized) return;
        EffectManager.Instance.GetPrefab(effect, template =>
        {
            var burst = template.Copy(EffectManager.Instance.Object);
            var puppet = burst.Get<Skeleton>()!.Puppet!;
            burst.WorldPosition = at;
            if (puppet.Rig.Radius > 0) burst.Scale = new(radius / (puppet.Rig.Radius * puppet.WorldScale));
        });
    }

    protected virtual void AnimaionEvent(ClipEvent e)
    {
        Notice(e);
        switch (e.Name)
        {
            case "AttackStart": DoAttackStart(); break;
            case "AttackEffect":
                if (!AttackTarget.Alive()) break;
                foreach (var cooldown in cooldowns) cooldown.Blows++;
                DoAttackEffect(AttackTarget, Monster.Attribute.Atk);
                break;
            case "AttackEnd":
                DoAttackEnd();
                EndCast();
                break;
            case "skill_1_end" or "skill_1_end_end" or "skill_2_end" or "skill_2_end_end": EndCast(); break;
        }
    }

    /// <summary>Called each time that a clip comes to its end, also if it begins again.</summary>
    protected virtual void AnimaionComplete(string clip) { }

    /// <summary>Breaks off a cast, as for a stun, a pause, the way home or the monster's fall. The skill's cooldown begins all the same.</summary>
    public override void Interrupt()
    {
        EndWarning();
        EndCast();
    }

    /// <summary>The monster lies there for a moment when it has fallen, and fades away.</summary>
    public override void Die()
    {
        Later(Hide, Model.DieDuration + 1);
        Run(Fade());
    }

    IEnumerator<Wait> Fade()
    {
        yield return Wait.Seconds(Model.DieDuration + 1 - FadeTime);
        for (float left = FadeTime; left > 0; left -= Runtime.Clock.Delta)
        {
            Model.SetAlpha(left / FadeTime);
            yield return Wait.Frame;
        }
    }

    public override void Revive()
    {
        CancelLater(Hide);
        StopRoutine(nameof(Fade));
        Model.SetAlpha(1);
        foreach (var cooldown in cooldowns) cooldown.Revive();
    }

    protected override void Destroyed()
    {
        EndWarning();
        base.Destroyed();
    }

    protected void EndWarning()
    {
        if (Warned.Alive()) Warned.DestroyBullet();
    }

    protected virtual void Hide() => Monster.EnableShow(false);

    /// <summary>Pauses the monster and the heroes. Called only for kinds that listen to <see cref="GEventKey.E_UI_DUNGEON_FINISH"/>.</summary>
    protected virtual void GameFinish()
    {
        Monster.Pause();
        if (RoleManager.Current is not { } team) return;
        foreach (var role in team.AliveRoles) role.Pause();
    }
}
