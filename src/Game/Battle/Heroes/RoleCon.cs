using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// A hero on a map: he stands with his team, follows the player, fights, gathers, falls and stands up again. Heroes who fight for the
/// other side are of this class too; ask <see cref="GameActor.ActorType"/> for the side and <see cref="RoleAttribute.IsHero"/> for the
/// player's, own or lent. The file RoleCon.States says what he does from frame to frame.
/// </summary>
public partial class RoleCon : BattleActor
{
    /// <summary>
    /// Who gives way to whom while walking, by what each hero is doing: the one with the lower number goes on. His place in the team is added,
    /// so the numbers lie apart.
    /// </summary>
    const int SteeredPriority = 10, SentPriority = 30, StandingPriority = 40, WanderingPriority = 50, FallenPriority = 99;

    /// <summary>
    /// The same in a fight: who strikes makes room for those who come. Heroes of the other side come before the player's, as monsters do:
    /// else the player's would push their foe about and run after it.
    /// </summary>
    const int ComingPriority = 60, StrikingPriority = 70, FoesFirst = 30;

    /// <summary>The share of his speed with which a hero who strikes makes room. Faster, he would seem to glide.</summary>
    const float Shuffle = 0.15f;

    const float NearTeam = 8, EnemyScale = 1.5f, ArenaSight = 10;

    readonly RoleAttribute _attribute;

    [Bound] RoleTransmit _transmit = null!;

    /// <summary>The hero's body, which is hidden while he travels.</summary>
    [Bound] SceneObject _hero_tran = null!;
    [Bound] SceneObject _tran_shadow = null!;

    /// <summary>The ring under a hero of the other side: the same hero may fight for both.</summary>
    [Bound] SceneObject _foe_ring = null!;

    float _revive_time;

    public RoleCon() => _attribute = new(Buff);

    public RoleAttribute RoleAttribute => _attribute;
    public RoleTransmit RoleTransmit => _transmit;

    /// <summary>The hero's shadow. What lies on the ground around him hangs on it, and so disappears with him when he travels.</summary>
    public SceneObject Shadow => _tran_shadow;
    public RoleSpineAnimation AnimationCon => (RoleSpineAnimation)Model!;
    public RoleSkill SkillCon => (RoleSkill)Skill!;
    public int HeroID => _attribute.ID;
    public int HeroHP => UI.CurrentHP;
    public int HeroFullHP => UI.FullHP;

    /// <summary>Whether the hero has his picture and stands on the ground. Before that he does nothing.</summary>
    public bool IsLoad { get; private set; }
    public bool IsCanMove { get; set; } = true;

    /// <summary>Whether the hero stands up again by himself after a fall.</summary>
    public bool IsCanRevive { get; set; } = true;
    public bool IsAutoFight { get; set; }

    /// <summary>Whether the hero has fallen but is about to stand up again, by the help of a relic.</summary>
    public bool IsRescued { get; set; }

    /// <summary>Called when the hero has caught up with the team after a stay in a village.</summary>
    public Action<RoleCon>? ActionOutVillage { get; set; }

    public override int ConfigID => HeroID;
    protected override string DeathSound => GConfigData.Instance.DHero.DeathSound(HeroID);
    public override ActorAttribute Attribute => _attribute;
    public override bool IsActorCanMove => IsCanMove;

    static RoleManager Team => RoleManager.Instance;

    protected override void Created()
    {
        base.Created();
        _transmit.Role = this;
    }

    /// <summary>Sets up one of the player's heroes, with that hero's level and skills.</summary>
    public void InitData(int hero, Vector2 position, Template model)
    {
        var info = GConfigData.Instance.DHero.Info(hero);
        _attribute.InitAttribute(hero);
        (ActorType, AttackType) = (Type.ROLE, Type.MONSTER);
        AttackLayer = GConfig.Instance.AttackActorLayer;
        AddModel(model);
        SkillCon.Init(this, info);
        Model!.SpineColor.HitColour = GConfig.Instance.BeAttackColorRole;
        MoveCon.UpdateSpeed(info.MoveSpeed);
        InitBattle();
        SetRandomPosition(position);
        MoveCon.EnableAgent(true);
        AnimationCon.AtDestination();
        IsLoad = true;
    }

    /// <summary>Lets the hero appear in a beam of light.</summary>
    /// <param name="delay">Seconds until the beam begins.</param>
    public void InitAni(float delay)
    {
        Model!.IsInAttack = false;
        ShowHeroNode(false);
        UpdateState(State.INIT);
        _transmit.PlayeEnd(delay, Appeared);
        MoveCon.UpdateAvoidancePriority(SteeredPriority);
    }

    void Appeared(RoleCon _)
    {
        ShowHeroNode(true);
        if (IsDie) return;
        Rest();
    }

    /// <summary>Turns the hero against the player's team. He keeps the bonuses of his buffs, but none of the player's.</summary>
    /// <param name="sight">How far he sees heroes.</param>
    public void AsMonster(int level, float sight)
    {
        _attribute.UpdateAttributeAsMonster(level);
        var heroes = GConfigData.Instance.DHero;
        ChangeSides(sight, EnemyScale, heroes.Skill1Level(level), heroes.Skill2Level(level));
    }

    /// <summary>Lets the hero fight for the current arena opponent, as the one with this index in the opponent's team.</summary>
    public void AsArenaEnemyRole(int index)
    {
        _attribute.UpdateAttributeAsArenaEnemyRole(index);
        SkillCon.IsArenaRole = true;
        int[] skills = GConfigData.Instance.DHeroStar.Info(_attribute.StarLevel).Skill;
        ChangeSides(ArenaSight, 1, skills[0], skills[1]);
    }

    void ChangeSides(float sight, float scale, int skill1, int skill2)
    {
        (ActorType, AttackType, IsCanRevive) = (Type.MONSTER, Type.ROLE, false);
        Object.Layer = BattleLayers.Monster;
        SkillCon.SearchRadiuAsMonster = sight;
        SkillCon.SetSkillLevel(skill1, skill2);
        Model!.SetModelScale(scale);
        UI.SetColor(GConfig.Instance.MonsterColor);
        _foe_ring.Active = true;
        InitBattle();
    }

    /// <summary>Works out the hero's values anew from his level, bonuses and buffs. His health follows his life.</summary>
    public override void UpdateAttribute()
    {
        int life = _attribute.Life;
        _attribute.UpdateLevel();
        _attribute.RefreshAttribute();
        if (life > 0) UI.FollowLife(life, _attribute.Life);
        base.UpdateAttribute();
    }

    /// <summary>Gives the hero full health, and a level of his own in place of the one that he has with the player.</summary>
    public void SetLevel(int level)
    {
        _attribute.SetLevel(level);
        UpdateAttribute();
        UpdateForTransmit();
    }

    public void SetHP(int life) => UI.InitHP(life, false);
    public void UpdateForTransmit() => SetHP(_attribute.Life);

    public void ShowHeroNode(bool isShown)
    {
        _hero_tran.Active = isShown;
        _tran_shadow.Active = isShown;
        UI.EnableUI(isShown);
    }

    public bool IsLeader => HeroID == GUserData.Instance.Data.TeamLeader;

    public void BeLeader()
    {
        UpdateState(State.IDLE);
        MoveCon.UpdateAvoidancePriority(StandingPriority);
    }

    public void JoinTeam()
    {
        SkillCon.JoinTeam();
        Post(GEventKey.E_HERO_JOIN_TEAM);
    }

    public void LeaveTeam()
    {
        SkillCon.LeaveTeam();
        Post(GEventKey.E_HERO_LEAVE_TEAM);
    }

    /// <summary>Removes the hero from the map, and ends what his skills do for the team. He must be off the team's list before.</summary>
    public override void Destroy()
    {
        LeaveTeam();
        base.Destroy();
        Object.Destroy();
    }

    public void SetRandomPosition(Vector2 position) => MoveCon.SetRandomPosition(position);

    public override void DamageEffect(int damage) => AddHP(_attribute.BloodsuckingValue(damage));
    protected override bool IsEvade() => _attribute.IsEvade();

    public override void Die()
    {
        if (IsDie) return;
        base.Die();
        UpdateState(State.DIE);
        MoveCon.UpdateObstacleAvoidType(AvoidanceQuality.None);
        MoveCon.UpdateAvoidancePriority(FallenPriority);
        if (IsCanRevive)
        {
            _revive_time = 0;
            UI.ShowRevive();
        }
        if (_attribute.IsHero)
        {
            Post(GEventKey.E_HALLOWS_CROSS, HeroID); // before HeroDie: the team has not fallen as long as one of it stands up again
            Post(GEventKey.E_HALLOWS_VOODOO);
            Team.HeroDie();
        }
        Post(GEventKey.E_HERO_DIE, this);
        ZRAudio.Instance.PlayEffect(DeathSound);
    }

    /// <summary>Lets the hero stand up with full health, near the team.</summary>
    public override void Revive()
    {
        bool wasDead = IsDie;
        UI.HideRevive();
        IsRescued = false;
        base.Revive();
        UpdateForTransmit();
        MoveCon.UpdateObstacleAvoidType(AvoidanceQuality.Low);
        MoveCon.UpdateAvoidancePriority(StandingPriority);
        UpdateState(State.IDLE);
        OperationState(IsInOperation);
        if (_attribute.IsHero)
        {
            if (Vector2.Distance(Team.MoveOrigin, WorldPosition) < NearTeam) GoToTeam();
            else SetRandomPosition(Team.MoveOrigin);
        }
        Post(GEventKey.E_HERO_REVIVE);
        if (!wasDead) return;
        foreach (var potion in GUserData.Instance.DPotion.CurrentPotionBuff.Values) Drink(potion);
    }

    /// <summary>Gives the hero the buff of a potion that the player has used. When the potion ends, it takes the buff away again.</summary>
    public void Drink(PotionBuffEntity potion)
    {
        potion.BuffList.RemoveAll(static buff => !buff.Actor.Alive()); // heroes of scenes that were left
        if (DoBuff(potion.PotionConfig.BuffID, 0) is { } buff) potion.BuffList.Add(buff);
    }

    public override bool IsPaused => _role_state == State.PAUSE;

    public override void Pause()
    {
        if (!IsLoad) return;
        if (!IsDie) Model!.PlayIdle();
        MoveCon.StopMove();
        UpdateState(State.PAUSE);
        Skill!.Interrupt();
    }

    public override void Resume()
    {
        if (!IsPaused) return; // somebody has sent him on his way already
        if (IsDie) UpdateState(State.DIE);
        else if (Buff.IsInControlled) BeControlled();
        else Rest();
    }

    /// <summary>Lets the hero stand, walk or stroll with the team again.</summary>
    void Rest()
    {
        UpdateState(RoleManager.IsInitialized && Team.IsStrolling(this) ? State.VILLAGE : State.IDLE);
        OperationState(IsInOperation);
    }

    void BeControlled()
    {
        MoveCon.StopMove();
        Skill!.Interrupt();
        Model!.Controlled();
        UpdateState(State.CONTROLLED);
    }

    protected override void BuffUpdate()
    {
        if (!IsLoad) return;
        if (!IsDie && _role_state != State.PAUSE)
        {
            if (Buff.IsInControlled && _role_state != State.CONTROLLED) BeControlled();
            else if (!Buff.IsInControlled && _role_state == State.CONTROLLED) Rest();
        }
        bool wasTransformed = Model!.IsInMetamorphosis;
        base.BuffUpdate();
        if (Buff.IsInMetamorphosis) StopWhenTransformed();
        else if (wasTransformed && _role_state == State.IDLE) Rest();
    }

    /// <summary>Breaks off what the hero is doing when he is transformed: then he neither fights nor follows the team.</summary>
    void StopWhenTransformed()
    {
        if (_role_state is not (State.IN_OPERATION or State.ATTACK or State.GATHER)) return;
        MoveCon.StopMove();
        Skill!.Interrupt();
        UpdateState(State.IDLE);
    }
}
