using System.Numerics;
using Mosslight.Engine;

/// <summary>How an actor walks: what the engine's agent does, with this game's speeds and the heroes' way along walls.</summary>
public class NavMoveCon : Component
{
    /// <summary>Nearer than this to where it goes already, a hero needs no new way.</summary>
    const float SameTarget = 0.2f;

    /// <summary>How far along a wall he goes at a time. Who is sent nearly straight at it stays where he is.</summary>
    const float Slide = 1.2f;

    const float FarthestLeap = 8;

    /// <summary>Exactly at a wall, rounding would decide whether one still stands on the ground, and with that whether walls hold.</summary>
    const float FromWall = 0.01f;

    const float Scatter = 0.25f, Arrived = 0.25f, Near = 1;

    /// <summary>How much longer than the straight way one may be that does not even lead there, and how much nearer it must lead.</summary>
    const float Detour = 1.3f, Progress = 0.3f;

    readonly NavPath path = new();

    /// <summary>Where he was sent last, as long as he is on his way there.</summary>
    Vector2? asked;

    [Bound] NavAgent _agent = null!;
    [Bound] float _origin_speed = 2;

    float _speed_scale = 1, _speed_back_scale = 1;

    public Vector2 WorldPosition => Object.WorldPosition;
    public Vector2 Velocity => _agent.Velocity;

    /// <summary>It stands still for now, and keeps its way.</summary>
    public bool IsStop { get => _agent.IsStopped; set => _agent.IsStopped = value; }

    public void EnableAgent(bool isEnable) => _agent.Enabled = isEnable;
    public void UpdateObstacleAvoidType(AvoidanceQuality quality) => _agent.Avoidance = quality;

    /// <summary>0 to 99; the lower one walks on.</summary>
    public void UpdateAvoidancePriority(int priority) => _agent.Priority = priority;

    public void SetPosition(Vector2 position)
    {
        asked = null;
        _agent.Warp(position);
    }

    /// <summary>Thrusts it straight there, or as far as the ground goes: nobody is pushed over a wall or off the map.</summary>
    public void Push(Vector2 position)
    {
        var ground = Runtime.Navigation.Mesh;
        if (ground.Contains(WorldPosition) && ground.RayCast(WorldPosition, position, out var wall))
            position = Vector2.Lerp(WorldPosition, wall.Point, MathF.Max(0, 1 - FromWall / wall.Distance));
        SetPosition(position);
    }

    /// <summary>Brings it back to where one can walk, after a leap that did not ask for that.</summary>
    public void Land()
    {
        if (!Runtime.Navigation.Mesh.Contains(WorldPosition) && Runtime.Navigation.Mesh.TryNearest(WorldPosition, FarthestLeap, out var ground))
            SetPosition(ground);
    }

    /// <summary>Somewhere near a place, on the ground.</summary>
    public void SetRandomPosition(Vector2 position)
    {
        SetPosition(position + Scatter * Aim.InCircle(Runtime.Clock.Random));
        Land();
    }

    /// <summary>Stands still at once.</summary>
    public void StopMove() => SetPosition(WorldPosition);

    /// <summary>Comes to a stand in a few steps.</summary>
    public void Brake()
    {
        asked = null;
        _agent.Brake();
    }

    /// <summary>Walks there, or as near as it can.</summary>
    public void UpdateTarget(Vector2 position)
    {
        if (!_agent.IsActive) return;
        asked = null;
        _agent.Destination = position;
    }

    /// <summary>
    /// Walks there. Where no way leads, he goes as near as he can without a long way round, else up to the wall and then along it.
    /// </summary>
    public void UpdateTargetForRole(Vector2 position)
    {
        if (!_agent.IsActive || Vector2.Distance(_agent.Destination, position) < SameTarget) return;
        if (asked is { } before && Vector2.Distance(before, position) < SameTarget) return;
        asked = position;
        if (_agent.FindPath(position, path) || IsNearEnough(position)) _agent.Walk(path);
        else if (Runtime.Navigation.Mesh.RayCast(WorldPosition, position, out var wall)
            && WallWalk.Next(WorldPosition, position, wall, Slide) is { } next)
        {
            _agent.Destination = next;
            asked = null;       // each step along the wall shows the next one
        }
    }

    /// <summary>Whether the way that ends too early still leads well towards the target.</summary>
    bool IsNearEnough(Vector2 target)
    {
        if (path.State != PathState.Partial) return false;
        float straight = Vector2.Distance(WorldPosition, target);
        return path.Length < straight * Detour && Vector2.Distance(path.Corners[^1], target) < straight - Progress;
    }

    public float DestinationDistance(Vector2 position) => Vector2.Distance(_agent.Destination, position);
    public float TargetDistance() => Vector2.Distance(WorldPosition, _agent.Destination);

    /// <summary>How long the way there is; false where none leads.</summary>
    public bool TargetPathDistance(Vector2 position, out float distance) =>
        Runtime.Navigation.TryPathLength(WorldPosition, position, out distance);

    public bool IsAtDestination() => IsWithin(Arrived) || _agent.HasArrived;

    /// <summary>As near as a place allows that others stand on.</summary>
    public bool IsNearDestination() => IsWithin(Near);

    /// <summary>Another speed to begin with. The factors count again with their next change.</summary>
    public void UpdateSpeed(float speed) => _agent.Speed = _origin_speed = speed;

    public void UpdateSpeed() => _agent.Speed = _speed_back_scale * (_speed_scale * _origin_speed);

    /// <summary>The actor's attribute.</summary>
    public void UpdateSpeedScale(float scale)
    {
        _speed_scale = scale;
        UpdateSpeed();
    }

    /// <summary>How much faster it runs to catch up.</summary>
    public void UpdateSpeedBackScale(float scale)
    {
        _speed_back_scale = scale;
        UpdateSpeed();
    }

    /// <summary>Lets a hero who has fallen behind run.</summary>
    /// <param name="team">Where the team is.</param>
    /// <param name="target">Where it goes.</param>
    public void CheckBackSpeed(Vector2 team, Vector2 target) => UpdateSpeedBackScale(CatchUp.Factor(WorldPosition, team, target));

    bool IsWithin(float distance) => Vector2.Distance(_agent.Destination, _agent.NextPosition) <= _agent.StoppingDistance + distance;
}
