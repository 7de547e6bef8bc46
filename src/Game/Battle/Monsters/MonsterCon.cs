using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// A monster: strolls round its home, goes for heroes that come near, and returns when it was led too far. How it fights is the
/// business of its <see cref="MonsterSkill"/>, which comes with its picture. <see cref="MonsterManager"/> makes them.
/// </summary>
public partial class MonsterCon : BattleActor
{
    public enum State { IDLE, ATTACK, DIE, BACK_ORIGIN, CONTROLLED, PAUSE, SPRINT, IN_OPERATION }

    /// <summary>Monsters look for heroes once in this many frames, since there may be a crowd of them.</summary>
    const int SearchEvery = 4;

    const float WaitForLostTarget = 3;

    /// <summary>The share of its full health that a boss regains each second without a fight, and whenever it appears, in ten-thousandths.</summary>
    const int BossRest = 2000, BossWhole = 10000;

    /// <summary>How little a monster that has joined the heroes matters on their way: it makes room for all of them.</summary>
    const int AllyPriority = 80;

    readonly MonsterAttribute _attribute = new();
    MonsterStroll? stroll;
    State _state;
    float _blood_return_time;
    bool isRooted;

    [Bound] CircleCollider _circle_collider = null!;
    [Bound] SceneObject _tran_shadow = null!;

    /// <summary>The monster's number among those of its spawn point, from 1 on.</summary>
    public int InstanceIndex { get; set; }

    /// <summary>Whether the monster can follow heroes and be pushed away. If not, it may still stroll and move by its skills.</summary>
    public bool IsCanMove { get; set; } = true;

    public bool IsInit { get; private set; }
    public Action<MonsterCon>? OnDie { get; set; }

    /// <summary>The ids of the drops that the monster leaves when it falls. A change to this list doesn't affect other monsters.</summary>
    public List<int> DropList { get; } = [];

    public DataMonsterItem Info { get; private set; } = null!;
    public State MonsterState => _state;
    public MonsterSpineAnimation AnimationCon => (MonsterSpineAnimation)Model!;
    public MonsterSkill SkillCon => (MonsterSkill)Skill!;
    public MonsterAttribute MonsterAttribute => _attribute;
    public bool IsBoss => Info.Type == DataMonsterType.BOSS;

    /// <summary>Whether the monster is an elite or a boss, with whom a fight lasts a while.</summary>
    public bool IsGreat => Info.Type != DataMonsterType.Little;

    public override ActorAttribute Attribute => _attribute;
    public override int ConfigID => _attribute.ID;
    protected override string DeathSound => Info.DeathSound;
    public override Vector2 HitPoint => Skill.Alive() ? SkillCon.HitPoint : WorldPosition;
    public override bool IsActorCanMove => IsCanMove;

    MonsterStroll Stroll => stroll ??= new(Runtime.Clock.Random);
    bool IsSearchFrame => Runtime.Clock.Frame % SearchEvery == 0;

    protected override void Created()
    {
        base.Created();
        ActorType = Type.MONSTER;
    }

    public void Init(int id, Vector2 position, Template model)
    {
        Info = GConfigData.Instance.DMonster.Info(id);
        _attribute.InitAttribute(Info, Buff);
        Stroll.Home = position;
        MoveCon.SetPosition(position);
        MoveCon.EnableAgent(true);
        MoveCon.UpdateSpeed(Info.MoveSpeed);
        DropList.AddRange(Info.Drops);
        Buff.ImmunityBuff = Info.ImmunityBuff;

        AddModel(model);
        AnimationCon.SpineColor.HitColour = GConfig.Instance.BeAttackColorMonster;
        SkillCon.Init(this, Info);
        InitBattle(IsBoss);
        UI.SetColor(GConfig.Instance.MonsterColor);
        _tran_shadow.Scale = new(AnimationCon.EffectScale);
        IsInit = true;
        UpdateState(State.IDLE);
    }

    /// <summary>Lets the monster change sides: it fights other monsters, and its fall brings the player nothing.</summary>
    public void JoinHeroes()
    {
        (ActorType, AttackType, IsSummon) = (Type.ROLE, Type.MONSTER, true);
        Object.Layer = BattleLayers.Role;
        AttackLayer = BattleLayers.Mask(BattleLayers.Monster);
        InitBattle(IsBoss);
        UI.SetColor(GConfig.Instance.RoleColor);
        MoveCon.UpdateAvoidancePriority(AllyPriority);
    }

    /// <summary>Sets how far and how often the monster strolls.</summary>
    public void InitMove(float radius, float minSeconds, float maxSeconds) => Stroll.InitMove(radius, minSeconds, maxSeconds);

    public override void UpdateAttribute()
    {
        _attribute.UpdateAttribute();
        base.UpdateAttribute();
    }

    public void UpdateState(State state)
    {
        _state = state;
        if (state == State.IDLE) AnimationCon.PlayIdle();
        if (state != State.ATTACK) SkillCon.Interrupt();
        if (state is not (State.IDLE or State.BACK_ORIGIN)) _blood_return_time = 0;
    }

    /// <summary>Puts a racing monster into the state <see cref="State.SPRINT"/> or out of it, and sends it to the target if there is one.</summary>
    public void UpdateSprint(State state, Vector2? target = null)
    {
        UpdateState(state);
        if (target is { } place) MoveCon.UpdateTarget(place);
    }

    /// <summary>Stops the monster when the heroes have gone into a village, where it cannot attack them.</summary>
    public void LossTarget()
    {
        if (IsDie) return;
        MoveCon.StopMove();
        UpdateState(State.IDLE);
    }

    /// <summary>Sends the monster home, unless it is dead, paused or held by a buff.</summary>
    public void SetToOrigin()
    {
        if (IsDie || _state is State.PAUSE or State.CONTROLLED) return;
        UpdateState(State.BACK_ORIGIN);
        MoveCon.UpdateTarget(Stroll.Home);
    }

    /// <summary>Keeps the monster at its place in all its lives: it does not even stroll.</summary>
    public void Root()
    {
        isRooted = true;
        IsCanMove = false;
        MoveCon.EnableAgent(false);
    }

    public void EnableShow(bool isShow) => Object.Active = isShow;
    public void EnableCollider(bool isEnable) => _circle_collider.Enabled = isEnable;

    /// <summary>Tells the monster whether the fog hides it. In the fog it cannot be hit, and looks for nobody.</summary>
    public void InOutFog(bool isInFog)
    {
        IsInFog = isInFog;
        EnableCollider(!isInFog);
    }

    public void SetSearchRadiuScale(float scale) => SkillCon.SetSearchRadiuScale(scale);

    /// <summary>Whether the monster is paused or dead.</summary>
    public override bool IsPaused => _state == State.PAUSE || IsDie;

    public override void Pause()
    {
        if (IsDie || !IsInit) return;
        AnimationCon.PlayIdle();
        MoveCon.StopMove();
        UpdateState(State.PAUSE);
    }

    public override void Resume()
    {
        if (IsDie || _state != State.PAUSE) return;
        if (Buff.IsInControlled) BeControlled();
        else UpdateState(State.IDLE);
    }

    void BeControlled()
    {
        MoveCon.StopMove();
        AnimationCon.Controlled();
        UpdateState(State.CONTROLLED);
    }

    public override void SetPosition(Vector2 position)
    {
        if (IsCanMove) MoveCon.SetPosition(position);
    }

    public override void Push(Vector2 position)
    {
        if (IsCanMove) MoveCon.Push(position);
    }

    public override void Land()
    {
        if (IsCanMove) MoveCon.Land();
    }

    /// <summary>Heals the monster, and shows the amount even if its health was full.</summary>
    public override void AddHP(int hp)
    {
        if (hp <= 0 || IsDie || DisableAddHp) return;
        UI.AddHp(hp);
        TextTip(TipInSceneType.AddHp, hp, BodyOffset.Y);
    }

    protected override int HealthCost(int hurt) => GGameGloble.Instance.IsOneHitKill ? int.MaxValue : hurt;

    protected override void BuffUpdate()
    {
        if (!IsPaused && Buff.IsInControlled != (_state == State.CONTROLLED))
        {
            if (Buff.IsInControlled) BeControlled();
            else UpdateState(State.IDLE);
        }
        if (Buff.IsInMetamorphosis && !AnimationCon.IsInMetamorphosis) SkillCon.Interrupt(); // nothing else ends the cast now
        base.BuffUpdate();
        if (!IsPaused && Buff.IsInMetamorphosis && _state is not (State.ATTACK or State.CONTROLLED)) UpdateState(State.IDLE);
    }

    protected override void Shown()
    {
        if (!IsInit || !IsBoss || IsDie) return;
        UI.AddHpPecent(BossWhole);
        _blood_return_time = 0;
    }

    protected override void Step()
    {
        if (!IsInit) return;
        base.Step();
        switch (_state)
        {
            case State.IDLE: Idle(); break;
            case State.ATTACK: Fight(); break;
            case State.BACK_ORIGIN: GoHome(); break;
            case State.IN_OPERATION: Follow(); break;
        }
        AnimationCon.UpdateMove(MoveCon.Velocity);
    }

    void Idle()
    {
        DoBossBloodReturning();
        if (AnimationCon.IsInMetamorphosis) return;
        if (Stroll.Wait(Runtime.Clock.Delta, out var target)) MoveCon.UpdateTarget(target);
        bool isHarmless = Info.Damage <= 0 && !IsBoss;
        if (!IsInFog && !isHarmless && IsSearchFrame) Search();
    }

    bool Search()
    {
        if (!SkillCon.SearchAttackTarget()) return false;
        _state = State.ATTACK; // the clip goes on
        _blood_return_time = 0;
        return true;
    }

    void Fight()
    {
        if (AnimationCon.IsInAttack || !IsSearchFrame) return;
        if (!SkillCon.SearchAttackTarget() || SkillCon.AttackTarget is not { IsDie: false } target) UpdateState(State.IDLE);
        else if (MayStrike(target) && SkillCon.Attack())
        {
            if (IsCanMove) MoveCon.StopMove();
        }
        else if (IsCanMove) MoveCon.UpdateTarget(target.WorldPosition);
        else UpdateState(State.IDLE);
    }

    void GoHome()
    {
        DoBossBloodReturning();
        if (!IsSearchFrame) return;
        if (IsBoss)
        {
            MoveCon.SetPosition(Stroll.Home);
            UpdateState(State.IDLE);
        }
        else if (MoveCon.IsAtDestination()) UpdateState(State.IDLE);
        else if (SkillCon.AttackTarget is { } last && last.Alive()) LookBack(last);
    }

    /// <summary>On the way home: attacks again if the last opponent is near, and else stands for some seconds before it walks on.</summary>
    void LookBack(GameActor last)
    {
        float distance = Vector2.Distance(last.HitPoint, WorldPosition);
        if (distance < SkillCon.SearchRadiu)
        {
            if (Search()) CancelLater(SetToOrigin);
        }
        else
        {
            MoveCon.StopMove();
            if (!IsWaiting(SetToOrigin)) Later(SetToOrigin, WaitForLostTarget);
        }
    }

    /// <summary>Lets an ally of the heroes go where the player steers the team. Afterwards it strolls around them.</summary>
    void Follow()
    {
        if (!IsCanMove || RoleManager.Current is not { CameraState: CameraFollow.State.FOLLOW } team) return;
        Stroll.Home = team.MoveOrigin;
        MoveCon.UpdateTarget(team.CurrentMoveTarget);
    }

    void DoBossBloodReturning()
    {
        if (!IsBoss || (_blood_return_time += Runtime.Clock.Delta) < 1) return;
        _blood_return_time = 0;
        UI.AddHpPecent(BossRest);
    }
}
