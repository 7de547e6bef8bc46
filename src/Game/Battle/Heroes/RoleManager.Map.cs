using System.Numerics;

// Where the team goes: steered by the player, by itself, sent to another place, into villages and up the archer tower.
public partial class RoleManager
{
    const float AutoFightRadius = 40, AutoFightPeriod = 0.1f, SameCentre = 0.5f;
    const float NextLeaves = 0.15f, ArrivalDelay = 0.2f;

    /// <summary>Whether the team looks for enemies by itself.</summary>
    public bool IsAutoFight { get; private set; }
    public bool IsAutoFightPause { get; private set; }

    /// <summary>Whether the player steers the team.</summary>
    public bool IsInOperation { get; private set; }

    /// <summary>Whether the team is up on the archer tower.</summary>
    public bool IsInArcherTower { get; private set; }

    public bool IsInVillage { get; private set; }

    /// <summary>Whether the team is disappearing here to appear at a far place. Nobody may send it elsewhere meanwhile.</summary>
    public bool IsTravelling { get; private set; }

    public MapVillageItem? Village { get; private set; }

    void ListenToMap()
    {
        Listen<Vector2>(GEventKey.E_HERO_MOVE_TARGET, SendHeroes);
        Listen(GEventKey.E_ARCHER_TOWER_START, StartArcherTower);
        Listen(GEventKey.E_ARCHER_TOWER_END, EndArcherTower);
        Listen(GEventKey.E_VILLAGE_IN, () =>
        {
            IsInVillage = IsCanReviveByDiamond = true;
            Post(GEventKey.E_HALLOWS_CALL_MOSTER_DESTORY);
        });
        Listen<MapVillageItem>(GEventKey.E_VILLAGE_IN, InVillage);
        Listen(GEventKey.E_VILLAGE_OUT, () =>
        {
            IsInVillage = false;
            OutVillage();
            Post(GEventKey.E_HERO_SKILL_RESECT_CD);
        });
    }

    // The check centre

    /// <summary>The usual value of the part of <see cref="RoleSearchRadiu"/> that can grow with the number of heroes, in units.</summary>
    public float CheckRadiuNormal() => float.Lerp(_check_radiu_min, _check_radiu_max,
        Math.Clamp(Player.DHero.TeamHeroNumber(UserData.TeamType.World) / (float)FullTeam, 0, 1));

    public void UpdateCheckRadiu(float radius)
    {
        CheckRadiu = radius;
        _check_tip.SetPosition(MoveOrigin);
    }

    public void SetAutoFightCheckPosition(Vector2 position)
    {
        if (!_check_tip.IsNearPosition(position, SameCentre)) _check_tip.SetPosition(position);
    }

    public void SetInitTranPosition(Vector2 position) => _init_pos_tran.WorldPosition = position;

    void SendHeroes(Vector2 target)
    {
        _move_target.Leave();
        _check_tip.Show(target);
        foreach (var role in _roles) role.MoveToTarget(target);
        Post(GEventKey.E_CAMERA_MOVE_TO_TARGET, new CameraFollow.CameraData(target, null, 5));
        _camera_follow.Rejoin();
    }

    // The stick

    public void UpdateOperation(bool isSteering)
    {
        IsInOperation = isSteering;
        _camera_follow.OperationState(isSteering);
        if (isSteering) PauseAutoFight();
        else
        {
            _check_tip.SetPosition(CurrentMoveTarget);
            ResumeAutoFight();
        }
        OperateHeroes(isSteering);
    }

    /// <summary>Ends the steering, because the player cannot steer for now.</summary>
    public void EndOperation()
    {
        IsInOperation = false;
        OperateHeroes(false);
    }

    void OperateHeroes(bool isSteering)
    {
        foreach (var role in AllRoles) role.OperationState(isSteering);
    }

    // The auto-fight

    public void StartAutoFight()
    {
        IsAutoFightPause = false;
        _camera_follow.SetState(CameraFollow.State.FOLLOW);
        SetAutoFightState(true);
        CancelLater(CheckAutoFight);
        Every(CheckAutoFight, AutoFightPeriod, AutoFightPeriod);
    }

    public void EndAutoFight()
    {
        CancelLater(CheckAutoFight);
        SetAutoFightState(false);
        if (RolesPosition(out var team)) _check_tip.SetPosition(team);
        _camera_follow.SetState(CameraFollow.State.IDLE);
    }

    public void PauseAutoFight() => IsAutoFightPause |= IsAutoFight;

    public void ResumeAutoFight()
    {
        if (!IsAutoFight) return;
        IsAutoFightPause = false;
        _camera_follow.SetState(CameraFollow.State.FOLLOW);
    }

    public void SetAutoFightState(bool isFighting)
    {
        IsAutoFight = isFighting;
        foreach (var role in AllRoles) role.IsAutoFight = isFighting;
    }

    /// <summary>Sends the team to the nearest enemy, or without enemies to the nearest thing to gather, once all heroes stand idle.</summary>
    public void CheckAutoFight()
    {
        if (IsAutoFightPause) return;
        RoleCon? first = null;
        foreach (var role in _roles)
        {
            if (role.IsDie) continue;
            if (!role.IsAutoFightCheck) return;
            first ??= role;
        }
        foreach (var role in _role_village)
            if (!role.IsAutoFightCheck) return;
        if (first == null) return;
        var target = ActorManager.Instance.NearestActor(CheckCenter, AutoFightRadius, first.AttackLayer, GameActor.Type.MONSTER)
            ?? ActorManager.Instance.NearestActor(CheckCenter, AutoFightRadius, GConfig.Instance.GatherLayer, GameActor.Type.MAP_RESOURCE);
        if (target != null) SetAutoFightCheckPosition(target.WorldPosition);
    }

    // Travelling to far places

    /// <summary>Lets the whole team disappear and appear at another place, however far away.</summary>
    /// <param name="isHealed">Whether everybody arrives with full health.</param>
    public void TransmitHeros(Vector2 position, System.Action? done, bool isHealed)
    {
        IsTravelling = true;
        _camera_follow.Rejoin();
        foreach (var role in _role_village) role.ClearVillageState();
        _roles.AddRange(_role_village);
        _role_village.Clear();
        var travellers = _roles.FindAll(role => IsCanRevive || !role.IsDie);
        ActorManager.Instance.PauseActorInFarScreen(ScreenCenter, this);
        _camera_follow.TransmitDoorStart(() => Leave(travellers, () => Arrive(travellers, position, isHealed, done)));
        PauseAutoFight(); // only after the stick was let go, since that resumes it
    }

    static void Leave(List<RoleCon> travellers, System.Action then)
    {
        if (travellers.Count == 0) then();
        for (int i = 0; i < travellers.Count; i++)
            travellers[i].RoleTransmit.PlayStart(i * NextLeaves, i == travellers.Count - 1 ? _ => then() : null);
    }

    void Arrive(List<RoleCon> travellers, Vector2 position, bool isHealed, System.Action? done)
    {
        _camera_follow.InitPosition(position);
        _check_tip.SetPosition(position);
        if (travellers.Count == 0) EndTransmit(done);
        for (int i = 0; i < travellers.Count; i++)
        {
            var role = travellers[i];
            bool isLast = i == travellers.Count - 1;
            if (role.IsDie) role.Revive();
            role.SetRandomPosition(position);
            role.UpdateState(RoleCon.State.IDLE);
            if (isHealed) role.UpdateForTransmit();
            role.RoleTransmit.PlayeEnd(ArrivalDelay + i * NextLeaves, arrived =>
            {
                arrived.ShowHeroNode(true);
                if (isLast) EndTransmit(done);
            });
        }
        if (_ahead != Vector2.Zero) Formation.Take(travellers, position, _ahead);
        Later(PauseThere, ArrivalDelay);
    }

    void PauseThere() => ActorManager.Instance.PauseActorInFarScreen(MoveOrigin, this);

    void EndTransmit(System.Action? done) => _camera_follow.TransmitDoorEnd(() =>
    {
        IsTravelling = false;
        ActorManager.Instance.ResumeActorInFarScreen(this);
        Post(GEventKey.E_CHECK_VILLAGE);
        Post(GEventKey.E_TRANSMIT_END);
        Post(GEventKey.E_UI_OPERATION_SHOW, true);
        Post(GEventKey.E_MAIN_STORY_DUNGEON_HERO_SUPPORT_NEXT_STEP, 1);
        ResumeAutoFight();
        Post(GEventKey.E_HALLOWS_CALL_MOSTER_DESTORY);
        done?.Invoke();
    });

    /// <summary>Takes the team back to its village with full health or, while it has none, to where the player began.</summary>
    public void ReviveAllRoleInVillage() =>
        TransmitHeros((Player.DBuilding.IsVillageUnLock() ? _tran_revive : _init_pos_tran).WorldPosition, null, isHealed: true);

    // Villages

    /// <summary>Lets the team enter a village. The leader stays with the player, the others stroll.</summary>
    public void InVillage(MapVillageItem village)
    {
        Village = village;
        for (int i = _roles.Count - 1; i >= 0; i--)
        {
            var role = _roles[i];
            if (role.IsDie)
            {
                role.Revive();
                role.SetRandomPosition(MoveOrigin);
            }
            if (role.IsLeader)
            {
                role.VillageIn(true);
                continue;
            }
            _roles.RemoveAt(i);
            _role_village.Add(role);
        }
        foreach (var role in _role_village) role.VillageIn(false);
        foreach (var actor in ActorManager.Instance.ActorInFarScreen(MoveOrigin)) (actor as MonsterCon)?.LossTarget();
    }

    public void OutVillage()
    {
        foreach (var role in _roles) role.VillageOut(true);
        foreach (var role in _role_village) role.VillageOut(false);
    }

    /// <summary>Takes a hero who was strolling back into the team, as soon as he has caught up with it.</summary>
    public void RoleOutVillage(RoleCon role)
    {
        _role_village.Remove(role);
        if (!_roles.Contains(role)) _roles.Add(role);
    }

    // The archer tower

    void StartArcherTower()
    {
        IsInArcherTower = true;
        _camera_follow.Rejoin();
        UpdateCheckRadiu(_check_radiu_archer_tower);
        _camera_follow.ArcherTowerStart(() => Post(GEventKey.E_UI_MAIN_SHOW_BOTTOM_TOWER_BTNS, true));
        Post(GEventKey.E_HALLOWS_CALL_MOSTER_DESTORY);
    }

    void EndArcherTower()
    {
        UpdateCheckRadiu(CheckRadiuNormal());
        UpdateOperation(false);
        _camera_follow.ArcherTowerEnd(() =>
        {
            Post(GEventKey.E_UI_MAIN_SHOW_BOTTOM_BTNS, true);
            UIManager.Instance.OpenUI(UIManager.UIName.ArcherTowerFinish);
            IsInArcherTower = false;
        });
        Post(GEventKey.E_HERO_SKILL_RESECT_CD);
    }
}
