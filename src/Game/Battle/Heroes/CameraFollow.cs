using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Moves the camera. It follows the living heroes, goes where a story or a guide sends it, zooms in on a building, and zooms out for the
/// archer tower and while the team travels.
/// </summary>
public class CameraFollow : GameBehaviour
{
    public enum State
    {
        /// <summary>The camera stays where it is.</summary>
        IDLE,
        FOLLOW,

        /// <summary>The player has begun to steer. The team starts to walk when the camera has caught up with it.</summary>
        OPERATION_MOVE,
        MOVE_TO_TARGET,
        MOVE_TO_TARGET_END,
        BUILDING_START,
        BUILDING_CLOSE,
        ARCHER_TOWER_START,
        ARCHER_TOWER_END,
        TRANSMIT_DOOR_START,
        TRANSMIT_DOOR_END,
    }

    /// <summary>The data of an event that sends the camera to a place, in a straight line. Only the newest event counts.</summary>
    /// <param name="ActionEnd">Called once on arrival.</param>
    /// <param name="Speed">Units a second.</param>
    public readonly record struct CameraData(Vector2 Pos, System.Action? ActionEnd, float Speed);

    /// <summary>The data of an event that lets the camera zoom in on a building.</summary>
    /// <param name="Size">World units from the middle of the view to its upper edge.</param>
    public readonly record struct Building(Vector2 Pos, float Size);

    /// <summary>The share of the remaining way that a zoom or a slide covers in each frame.</summary>
    const float Glide = 0.15f;

    /// <summary>
    /// How much of a change in speed the camera takes over in each frame, as a share, so that it neither starts nor stops with a jerk.
    /// </summary>
    const float Soft = 0.25f;

    /// <summary>
    /// How many units of the view are covered by buttons and counters at its top and at its bottom, and half a body's breadth at its sides.
    /// Heroes don't fight actors who stand there.
    /// </summary>
    const float Above = 2.8f, Below = 2, Beside = 0.6f;

    const float SizeReached = 0.02f, PlaceReached = 0.02f, CaughtUp = 0.5f;

    /// <summary>How many units above a boss the camera looks.</summary>
    static readonly Vector2 overBoss = new(0, 4);

    [Bound] Camera _camera = null!;
    [Bound] MoveTarget _move_target = null!;
    [Bound] float _speed_follow = 5;
    [Bound] float _speed_operation_move = 5;

    /// <summary>The half height of the view in units, from the archer tower and while the team travels.</summary>
    [Bound] float _far_size = 12;
    [Bound] float _camera_size_scale_min = 0.3f, _camera_size_scale_max = 1.5f;

    Vector2 _target, _look, pace;
    float _target_size, _origin_size, _move_target_speed;
    CameraData _camera_data;
    System.Action? _action_back;
    bool _can_adjust_target;

    /// <summary>The state that follows when the zoom is over.</summary>
    State next;

    public State CameraState { get; private set; }

    /// <summary>
    /// Whether the camera was sent somewhere else and has not come back to the team since. What it shows then says nothing about where the
    /// team is.
    /// </summary>
    public bool IsAway { get; private set; }
    public Vector2 ScreenCenter => _camera.View.Centre;

    /// <summary>Whether the camera looks at the team and shows it at its usual size.</summary>
    public bool IsWithTeam => !IsAway && _camera.HalfHeight == _origin_size;

    static RoleManager Team => RoleManager.Instance;

    protected override void Created()
    {
        _origin_size = _target_size = _camera.HalfHeight;
        _look = _camera.Object.WorldPosition - Object.WorldPosition;
        Listen<Building>(GEventKey.E_CAMERA_BUILDING, Frame);
        Listen(GEventKey.E_CAMERA_BUILDING_CLOSE, () => Zoom(State.BUILDING_CLOSE, _origin_size, null));
        Listen<float>(GEventKey.E_CAMERA_SIZE_SCALE, share =>
            _camera.HalfHeight = _target_size = _origin_size * float.Lerp(_camera_size_scale_min, _camera_size_scale_max, Math.Clamp(share, 0, 1)));
        Listen<CameraData>(GEventKey.E_CAMERA_MOVE_TO_TARGET, data =>
        {
            FinishZoom();
            Leave();
            _camera_data = data;
            (_target, _move_target_speed) = (data.Pos, data.Speed);
            CameraState = State.MOVE_TO_TARGET;
        });
        Listen<bool>(GEventKey.E_UI_INTERFSACE_GUID_REFRESH_BOSS_POS, isAllowed => _can_adjust_target = isAllowed);
    }

    /// <summary>
    /// Whether an actor would be in view, and not behind buttons or counters, if the camera stood at another place. What a wide window shows
    /// beyond the design's width doesn't count, nor how near the camera comes in it, or heroes would fight from another distance there.
    /// </summary>
    /// <param name="eye">The place of this object, which carries the camera.</param>
    /// <param name="leeway">How far outside the clear part of the view the actor may be.</param>
    public bool Shows(Vector2 actor, Vector2 eye, float leeway)
    {
        var window = _camera.View.Viewport;
        var away = actor - eye - _look;
        float shape = MathF.Min(window.X / window.Y, Canvas.DesignSize.X / Canvas.DesignSize.Y);
        return MathF.Abs(away.X) <= _origin_size * shape - Beside + leeway
            && away.Y <= _origin_size - Above + leeway && -away.Y <= _origin_size - Below + leeway;
    }

    public void InitPosition(Vector2 position)
    {
        Object.WorldPosition = _target = position;
        pace = Vector2.Zero;
        IsAway = false;
    }

    /// <summary>Lets the camera leave the team, and ends the steering: the player would not see where the team goes.</summary>
    void Leave()
    {
        _move_target.Leave();
        IsAway = true;
    }

    /// <summary>Makes the camera count as being with the team again. If the team is out of view, the camera jumps there.</summary>
    public void Rejoin()
    {
        if (!IsAway) return;
        IsAway = false;
        if (Team.RolesPosition(out var team) && !_camera.View.Bounds.Contains(team)) Object.WorldPosition = team;
    }

    /// <summary>
    /// Lets the camera follow the team when the player takes the stick, and stop when he lets go of it. On its way to another place, or back
    /// from there, it doesn't stop.
    /// </summary>
    public void OperationState(bool isSteering)
    {
        if (isSteering) SetState(State.OPERATION_MOVE);
        else if (!IsAway && CameraState is not (State.MOVE_TO_TARGET or State.MOVE_TO_TARGET_END)) SetState(State.IDLE);
    }

    /// <summary>Changes the state, but not before a zoom is over, since the zoom's callback has to be called.</summary>
    public void SetState(State state)
    {
        if (IsZooming) next = state;
        else CameraState = state;
    }

    bool IsZooming => CameraState
        is State.ARCHER_TOWER_START or State.ARCHER_TOWER_END or State.TRANSMIT_DOOR_START or State.TRANSMIT_DOOR_END;

    public void EnableOperation(bool isEnabled) => _move_target.EnableShow(isEnabled);

    public void ArcherTowerStart(System.Action? done)
    {
        Zoom(State.ARCHER_TOWER_START, _far_size, done);
        EnableOperation(false);
    }

    public void ArcherTowerEnd(System.Action? done) => Zoom(State.ARCHER_TOWER_END, _origin_size, done);

    /// <summary>Zooms out before the team travels. The player can touch nothing until the zoom of <see cref="TransmitDoorEnd"/> is over.</summary>
    public void TransmitDoorStart(System.Action? done)
    {
        Zoom(State.TRANSMIT_DOOR_START, _far_size, done);
        EnableOperation(false);
        TouchBlocker.Instance.Block(this);
    }

    public void TransmitDoorEnd(System.Action? done) => Zoom(State.TRANSMIT_DOOR_END, _origin_size, done);

    void Zoom(State state, float size, System.Action? done)
    {
        FinishZoom();
        (_target_size, _action_back, next) = (size, done, Team.IsInOperation ? State.OPERATION_MOVE : State.IDLE);
        CameraState = state;
    }

    void Frame(Building building)
    {
        EnableOperation(false);
        Leave();
        _target = building.Pos;
        Zoom(State.BUILDING_START, building.Size, null);
        Team.EndOperation();
    }

    /// <summary>Moves the camera late in the frame, when all heroes have moved.</summary>
    protected override void LateStep()
    {
        bool isSized = UpdateTargetSize(); // in every state: who steers at once as a building's window closes would keep the zoomed view
        switch (CameraState)
        {
            case State.IDLE: Drift(Vector2.Zero); break;
            case State.FOLLOW:
                if (AimAtTeam()) Approach(_speed_follow);
                break;
            case State.OPERATION_MOVE:
                if (!AimAtTeam()) break;
                if (IsNear(CaughtUp)) CameraState = Team.IsInOperation ? State.FOLLOW : State.IDLE;
                Approach(_speed_operation_move);
                break;
            case State.MOVE_TO_TARGET: Travel(); break;
            case State.MOVE_TO_TARGET_END:
                CameraState = State.IDLE;
                _camera_data.ActionEnd?.Invoke();
                break;
            case State.BUILDING_START:
                if (isSized) CameraState = State.IDLE;
                Slide();
                break;
            case State.BUILDING_CLOSE:
                if (AimAtTeam())
                {
                    Slide();
                    IsAway = false;
                }
                if (!isSized) break;
                Object.WorldPosition = _target;
                CameraState = State.FOLLOW;
                EnableOperation(true);
                break;
            case State.ARCHER_TOWER_START or State.TRANSMIT_DOOR_START or State.ARCHER_TOWER_END or State.TRANSMIT_DOOR_END:
                if (isSized) EndZoom();
                break;
        }
        if (!IsAway && !Team.IsTravelling && Team.RolesPosition(out _)) Post(GEventKey.E_CAMERA_UPDATE_FOLLOW);
        Post(GEventKey.E_CAMERA_UPDATE);
    }

    /// <summary>Ends a zoom at once, because something else has to be shown.</summary>
    void FinishZoom()
    {
        if (!IsZooming) return;
        _camera.HalfHeight = _target_size;
        EndZoom();
    }

    void EndZoom()
    {
        var zoomed = CameraState;
        CameraState = next; // the callback may choose another
        _action_back?.Invoke();
        if (zoomed == State.ARCHER_TOWER_END) EnableOperation(true);
        if (zoomed == State.TRANSMIT_DOOR_END) TouchBlocker.Instance.Free(this);
    }

    /// <summary>
    /// Moves the camera along with the team. If it was sent to another place, it comes back within half a second, however far that is.
    /// </summary>
    void Approach(float speed)
    {
        IsAway &= !IsNear(CaughtUp);
        if (IsAway) Slide();
        else Drift(Towards(speed));
    }

    void Travel()
    {
        if (IsNear(PlaceReached))
        {
            IsAway &= Vector2.Distance(Team.TeamPosition, _target) > CaughtUp;
            CameraState = State.MOVE_TO_TARGET_END;
            _can_adjust_target = false;
            return;
        }
        if (_can_adjust_target && TaskBoss() is { } boss)
        {
            _can_adjust_target = false;
            _target = boss.HitPoint + overBoss;
            if (Team.RolesPosition(out var team)) Team.ShowPathLine(team, boss.HitPoint, 0);
        }
        Object.WorldPosition += Towards(_move_target_speed);
    }

    /// <summary>The boss whom the player's main task tells him to fight, wherever that boss stands.</summary>
    static GameActor? TaskBoss()
    {
        var config = GConfigData.Instance;
        if (!MonsterManager.IsInitialized || !config.DTask.TryGetInfo(GUserData.Instance.Data.TaskMain.ID, out var task)
            || !config.DataPath.TryGetInfo(task.Path, out var path) || path.Type != PathType.Monster) return null;
        return MonsterManager.Instance.DicTaskBossForRevie.GetValueOrDefault(path.Revive);
    }

    bool AimAtTeam()
    {
        if (!Team.RolesPosition(out var team)) return false;
        _target = team;
        return true;
    }

    bool IsNear(float distance) => Vector2.Distance(Object.WorldPosition, _target) < distance;

    /// <summary>How far the camera moves in this frame on its straight way to the target.</summary>
    Vector2 Towards(float speed)
    {
        var left = _target - Object.WorldPosition;
        float step = speed * Runtime.Clock.Delta, distance = left.Length();
        return distance <= step ? left : left * (step / distance);
    }

    void Drift(Vector2 step)
    {
        pace = Vector2.Lerp(pace, step, Soft);
        if (pace.LengthSquared() < 1e-8f) pace = Vector2.Zero;
        Object.WorldPosition += pace;
    }

    void Slide() => Object.WorldPosition = Vector2.Lerp(Object.WorldPosition, _target, Glide);

    bool UpdateTargetSize()
    {
        float size = float.Lerp(_camera.HalfHeight, _target_size, Glide);
        bool isReached = MathF.Abs(size - _target_size) < SizeReached;
        _camera.HalfHeight = isReached ? _target_size : size;
        return isReached;
    }
}
