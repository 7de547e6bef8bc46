using System.Numerics;
using Mosslight.Engine;

// What a hero does from frame to frame.
public partial class RoleCon
{
    public enum State
    {
        NONE,

        /// <summary>Is about to appear in a beam of light.</summary>
        INIT,

        /// <summary>Stands with the team and looks for targets.</summary>
        IDLE,

        /// <summary>Goes where the player steers.</summary>
        IN_OPERATION,
        ATTACK,
        GATHER,
        DIE,

        /// <summary>Is on his way to a place to which he was sent.</summary>
        MOVE_TARGET,

        /// <summary>A buff keeps him from acting.</summary>
        CONTROLLED,
        PAUSE,

        /// <summary>Strolls through a village, or hurries after the team that has left it.</summary>
        VILLAGE,
    }

    /// <summary>A rest in a village heals a hundredth of the health every tenth frame.</summary>
    const int HealEvery = 10, HealShare = 100;

    const float StrollPause = 10, FirstStroll = 5, BackInTeam = 3, NearlyBack = 5, HurryBack = 5, LastSteps = 2, WithOthers = 2.4f;

    /// <summary>While a hero strolls: after how many frames he looks whether he gets on, and how many units he must have walked by then.</summary>
    const int LookEvery = 30;
    const float Progress = 0.1f;

    State _role_state = State.IDLE;
    float _village_move_time;

    /// <summary>Where the hero was when he last looked whether his stroll gets on.</summary>
    Vector2 strolled;

    public State RoleState => _role_state;

    /// <summary>Whether the player steers the team.</summary>
    public bool IsInOperation { get; private set; }
    public bool IsInVillage { get; private set; }
    public bool IsAutoFightCheck => _role_state == State.IDLE;

    /// <summary>Whether the hero was sent to a place and has not reached it yet.</summary>
    public bool IsOnWay => _role_state == State.MOVE_TARGET;

    /// <summary>Whether the hero is near enough to the team to stop: at the very middle heroes would only push one another about.</summary>
    bool IsWithOthers => Vector2.Distance(WorldPosition, Team.CheckCenter) < WithOthers;

    /// <summary>Whether the hero looks for targets in this frame; every second one is enough.</summary>
    bool IsUpdateFrame => Runtime.Clock.Frame % 2 == 0;

    public void UpdateState(State state)
    {
        _role_state = state;
        AnimationCon.SetNotAtDestination();
        MoveCon.UpdateSpeedBackScale(1);
        Model!.IsInAttack = false;
    }

    /// <summary>Lets the hero follow the player's steering, or stand with the team again when it has ended.</summary>
    public void OperationState(bool isStart)
    {
        if (!_attribute.IsHero) return;
        IsInOperation = isStart;
        if (_role_state is State.INIT or State.DIE or State.CONTROLLED or State.PAUSE or State.VILLAGE) return;
        if (isStart)
        {
            if (_role_state == State.IN_OPERATION) return;
            Skill!.Interrupt();
            UpdateState(State.IN_OPERATION);
            GoFirst(SteeredPriority);
        }
        else
        {
            UpdateState(State.IDLE);
            if (IsWithOthers) Stand();
            else
            {
                GoToTeam();
                MoveCon.UpdateAvoidancePriority(StandingPriority); // those who stand already need not make room
            }
        }
    }

    /// <summary>Sends the hero to a place, where he posts <see cref="GEventKey.E_HERO_MOVE_TARGET_END"/>.</summary>
    public void MoveToTarget(Vector2 target)
    {
        if (_role_state is State.DIE or State.CONTROLLED) return;
        Skill!.Interrupt();
        UpdateState(State.MOVE_TARGET);
        MoveCon.UpdateTargetForRole(target);
        GoFirst(SentPriority);
    }

    /// <param name="isLeader">Whether he leads the team, and so stays with the player instead of strolling.</param>
    public void VillageIn(bool isLeader)
    {
        IsInVillage = true;
        if (isLeader) return;
        Skill!.Interrupt();
        UpdateState(State.VILLAGE);
        _village_move_time = FirstStroll * (1 + Runtime.Clock.Random.NextSingle());
        Stroll();
        MoveCon.UpdateAvoidancePriority(WanderingPriority);
    }

    /// <summary>Called when the team leaves the village: a hero who was strolling runs after it.</summary>
    public void VillageOut(bool isLeader)
    {
        if (!IsInVillage) return;
        IsInVillage = false;
        if (!isLeader) MoveCon.UpdateSpeedBackScale(HurryBack);
        GoFirst(SteeredPriority);
    }

    public void ClearVillageState() => IsInVillage = false;

    protected override void Step()
    {
        base.Step();
        if (!IsLoad) return;
        if (IsInVillage && Runtime.Clock.Frame % HealEvery == 0 && !UI.IsFullHp) AddHP(UI.HpPecent(HealShare));
        switch (_role_state)
        {
            case State.IDLE:
                if (IsUpdateFrame && !Buff.IsInMetamorphosis) Idle();
                break;
            case State.IN_OPERATION: FollowStick(); break;
            case State.ATTACK or State.GATHER: Fight(); break;
            case State.MOVE_TARGET: GoOn(); break;
            case State.VILLAGE: Village(); break;
            case State.DIE when IsCanRevive: WaitForRevival(); break;
        }
    }

    void Idle()
    {
        Model!.UpdateMove(MoveCon.Velocity);
        if (!_attribute.IsHero)
        {
            SearchTarget();
            return;
        }
        if (Team.IsRoleInEffectRadiu(WorldPosition))
        {
            if (!AnimationCon.IsAtDestination && (IsWithOthers || MoveCon.IsNearDestination())) Stand();
            if (!IsInVillage) SearchTarget();
        }
        else
        {
            GoToTeam();
            AnimationCon.SetNotAtDestination();
        }
        if (!IsAutoFight) KeepUp();
    }

    void FollowStick()
    {
        if (Team.CameraState == CameraFollow.State.FOLLOW) // the camera catches up first
        {
            SkillCon.Move();
            MoveCon.UpdateTargetForRole(Team.CurrentMoveTarget, Team.MoveOrigin);
        }
        Model!.UpdateMove(MoveCon.Velocity);
        KeepUp();
    }

    void Fight()
    {
        Model!.UpdateMove(MoveCon.Velocity);
        if (Model.IsInAttack)
        {
            if (!_attribute.IsHero || Team.IsRoleInEffectRadiu(WorldPosition, isStriking: true)) return;
            Skill!.Interrupt();
            Relax();
            return;
        }
        if (!IsUpdateFrame) return;
        SearchTarget();
        if (SkillCon.AttackTarget is not { IsDie: false } target) Relax();
        else if (MayStrike(target) && SkillCon.Attack())
        {
            MoveCon.StopMove();
            GiveWay(isStriking: true);
        }
        else
        {
            if (MoveCon.IsAtDestination()) MoveCon.Brake(); // he stopped behind others, who may have gone: he must look for a way again
            MoveCon.UpdateTargetForRole(target.HitPoint);
            GiveWay(isStriking: false);
        }
    }

    /// <summary>Lets a hero who strikes or gathers make room for those who still come.</summary>
    void GiveWay(bool isStriking)
    {
        int priority = isStriking ? StrikingPriority : ComingPriority + Team.PlaceInTeam(this);
        MoveCon.UpdateAvoidancePriority(_attribute.IsHero ? priority : priority - FoesFirst);
        MoveCon.UpdateSpeedBackScale(isStriking ? Shuffle : 1);
    }

    void GoOn()
    {
        Model!.UpdateMove(MoveCon.Velocity);
        if (_attribute.IsHero) KeepUp();
        if (!MoveCon.IsNearDestination()) return;
        UpdateState(State.IDLE);
        Stand();
        Post(GEventKey.E_HERO_MOVE_TARGET_END);
    }

    void Village()
    {
        if (IsInVillage && Speech.IsHeard) MoveCon.Brake(); // he listens
        else if (IsInVillage)
        {
            _village_move_time -= Runtime.Clock.Delta;
            if (_village_move_time < 0)
            {
                _village_move_time = StrollPause * (1 + Runtime.Clock.Random.NextSingle());
                Stroll();
            }
            else if (Runtime.Clock.Frame % LookEvery == 0) RestWhenBlocked();
        }
        else if (IsUpdateFrame) HurryAfterTeam();
        Model!.UpdateMove(MoveCon.Velocity);
    }

    /// <summary>Ends a stroll on which somebody stands in the hero's way. He would tread on the spot until the next one.</summary>
    void RestWhenBlocked()
    {
        if (Vector2.Distance(WorldPosition, strolled) < Progress) MoveCon.Brake();
        strolled = WorldPosition;
    }

    void HurryAfterTeam()
    {
        MoveCon.UpdateTargetForRole(Team.MoveOrigin);
        float left = MoveCon.TargetDistance();
        if (left < BackInTeam)
        {
            MoveCon.UpdateSpeedBackScale(1);
            ActionOutVillage?.Invoke(this);
            UpdateState(State.IDLE);
            OperationState(IsInOperation);
        }
        else MoveCon.UpdateSpeedBackScale(left < NearlyBack ? LastSteps : HurryBack);
    }

    void WaitForRevival()
    {
        float wait = GConfigData.Instance.DParameter.HeroRevive;
        _revive_time = MathF.Min(_revive_time + Runtime.Clock.Delta, wait);
        UI.UpdateReviveProgress(_revive_time / wait);
        if (_revive_time >= wait) Revive();
    }

    void SearchTarget()
    {
        if (!SkillCon.SearchAttackTarget()) return;
        var next = SkillCon.AttackTarget!.ActorType == Type.MAP_RESOURCE ? State.GATHER : State.ATTACK;
        if (next != _role_state) UpdateState(next);
    }

    void Relax()
    {
        UpdateState(State.IDLE);
        if (!_attribute.IsHero) return;
        GoToTeam();
        MoveCon.UpdateAvoidancePriority(StandingPriority); // else all others would push him back
    }

    void Stand()
    {
        AnimationCon.AtDestination();
        MoveCon.Brake();
        MoveCon.UpdateAvoidancePriority(StandingPriority);
    }

    void Stroll()
    {
        if (Team.Village is { } village) MoveCon.UpdateTargetForRole(village.RandomPosition());
    }

    /// <summary>Makes those behind the hero in the team give way to him. Of two equals neither would let the other through a narrow way.</summary>
    void GoFirst(int priority) => MoveCon.UpdateAvoidancePriority(priority + Team.PlaceInTeam(this));

    void GoToTeam() => MoveCon.UpdateTargetForRole(Team.CheckCenter);

    /// <summary>Lets the hero run when the others are far ahead.</summary>
    void KeepUp() => MoveCon.CheckBackSpeed(Team.MoveOrigin, Team.CurrentMoveTarget);
}
