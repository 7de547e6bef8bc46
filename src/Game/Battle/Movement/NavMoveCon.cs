using System.Numerics;
using Mosslight.Engine;

/// <summary>Lets an actor walk. It sends the engine's agent on its way, sets its speed, and leads heroes along walls.</summary>
public class NavMoveCon : Component
{
    /// <summary>How many units a new target must be from a hero's present one for him to look for a new way.</summary>
    const float SameTarget = 0.2f;

    /// <summary>How many units along a wall a hero is sent at a time. If his target lies nearly straight behind it, he stays where he is.</summary>
    const float Slide = 1.2f;

    const float FarthestLeap = 8;

    /// <summary>How far from a wall a push ends. Exactly at the wall, rounding would decide whether the actor still stands on the ground.</summary>
    const float FromWall = 0.01f;

    /// <summary>How far off the ground an actor may be and still count as standing on it: a tree may have grown at his feet.</summary>
    const float Beside = 0.5f;

    const float Scatter = 0.25f, Arrived = 0.25f, Near = 1;

    /// <summary>
    /// What makes it worth walking a path that ends before the target: its greatest length as a multiple of the straight way, and how many
    /// units nearer it must lead.
    /// </summary>
    const float Detour = 1.3f, Progress = 0.3f;

    /// <summary>The greatest length of a way round something on which the player steers his heroes, as a multiple of the straight way.</summary>
    const float SteeredDetour = 3;

    readonly NavPath path = new();

    /// <summary>Where the hero was sent last; null when the way there has to be looked for anew.</summary>
    Vector2? asked;

    [Bound] NavAgent _agent = null!;
    [Bound] float _origin_speed = 2;

    float _speed_scale = 1, _speed_back_scale = 1;

    public Vector2 WorldPosition => Object.WorldPosition;
    public Vector2 Velocity => _agent.Velocity;

    /// <summary>Whether the actor is halted for now. It keeps its path, to walk on later.</summary>
    public bool IsStop { get => _agent.IsStopped; set => _agent.IsStopped = value; }

    public void EnableAgent(bool isEnable) => _agent.Enabled = isEnable;
    public void UpdateObstacleAvoidType(AvoidanceQuality quality) => _agent.Avoidance = quality;

    /// <summary>Says who gives way to whom, 0 to 99: the one with the lower number walks on.</summary>
    public void UpdateAvoidancePriority(int priority) => _agent.Priority = priority;

    public void SetPosition(Vector2 position)
    {
        asked = null;
        _agent.Warp(position);
    }

    /// <summary>Pushes the actor straight to a place, or as far as the ground goes: nobody is pushed over a wall or off the map.</summary>
    public void Push(Vector2 position)
    {
        var ground = Runtime.Navigation.Mesh;
        if (ground.TryNearest(WorldPosition, Beside, out var from) && ground.RayCast(from, position, out var wall))
            position = Vector2.Lerp(from, wall.Point, MathF.Max(0, 1 - FromWall / wall.Distance));
        SetPosition(position);
    }

    /// <summary>Moves an actor who stands where nobody can walk, for example after a leap, to the nearest ground.</summary>
    public void Land()
    {
        if (!Runtime.Navigation.Mesh.Contains(WorldPosition) && Runtime.Navigation.Mesh.TryNearest(WorldPosition, FarthestLeap, out var ground))
            SetPosition(ground);
    }

    /// <summary>Puts the actor on the ground somewhere near a place.</summary>
    public void SetRandomPosition(Vector2 position)
    {
        SetPosition(position + Scatter * Aim.InCircle(Runtime.Clock.Random));
        Land();
    }

    /// <summary>Stops the actor at once.</summary>
    public void StopMove() => SetPosition(WorldPosition);

    /// <summary>Stops the actor within a few steps.</summary>
    public void Brake()
    {
        asked = null;
        _agent.Brake();
    }

    /// <summary>Sends the actor to a place, or as near to it as it can walk.</summary>
    public void UpdateTarget(Vector2 position)
    {
        if (!_agent.IsActive) return;
        asked = null;
        _agent.Destination = position;
    }

    /// <summary>
    /// Sends a hero to a place. If no path leads there, he goes as near as he can without a long detour, or else up to the wall and then along
    /// it.
    /// </summary>
    /// <param name="team">
    /// Where the team is, if the player steers it. With the stick towards a river he doesn't mean the bridge far away. What is far is measured
    /// from there: if each hero judged for himself, some would set out for the bridge and leave the others behind.
    /// </param>
    public void UpdateTargetForRole(Vector2 position, Vector2? team = null)
    {
        if (!_agent.IsActive || Vector2.Distance(_agent.Destination, position) < SameTarget) return;
        if (asked is { } before && Vector2.Distance(before, position) < SameTarget) return;
        asked = position;
        bool isReached = _agent.FindPath(position, path) && !(team is { } start && IsFarRound(start, position));
        if (isReached || IsNearEnough(position)) _agent.Walk(path);
        else if (Runtime.Navigation.Mesh.RayCast(WorldPosition, position, out var wall)
            && WallWalk.Next(WorldPosition, position, wall, Slide) is { } next)
        {
            _agent.Destination = next;
            asked = null; // each step along the wall shows the next one
        }
    }

    /// <summary>Whether the way to a target leads far round: from the team, or from the hero himself if the middle of the team is over water.</summary>
    bool IsFarRound(Vector2 start, Vector2 target)
    {
        if (!Runtime.Navigation.TryPathLength(start, target, out float way)) (start, way) = (WorldPosition, path.Length);
        return way > SteeredDetour * Vector2.Distance(start, target);
    }

    /// <summary>Whether a path that ends before the target is worth walking.</summary>
    bool IsNearEnough(Vector2 target)
    {
        if (path.State != PathState.Partial) return false;
        float straight = Vector2.Distance(WorldPosition, target);
        return path.Length < straight * Detour && Vector2.Distance(path.Corners[^1], target) < straight - Progress;
    }

    public float DestinationDistance(Vector2 position) => Vector2.Distance(_agent.Destination, position);
    public float TargetDistance() => Vector2.Distance(WorldPosition, _agent.Destination);

    /// <summary>Measures the way to a place. False when none leads there.</summary>
    public bool TargetPathDistance(Vector2 position, out float distance) =>
        Runtime.Navigation.TryPathLength(WorldPosition, position, out distance);

    public bool IsAtDestination() => IsWithin(Arrived) || _agent.HasArrived;

    /// <summary>Whether the actor is as near to its destination as it can be when others stand there.</summary>
    public bool IsNearDestination() => IsWithin(Near);

    /// <summary>Sets the speed at which the actor walks. Factors, such as that of its buffs, apply again only when one of them is next set.</summary>
    public void UpdateSpeed(float speed) => _agent.Speed = _origin_speed = speed;

    public void UpdateSpeed() => _agent.Speed = _speed_back_scale * (_speed_scale * _origin_speed);

    /// <summary>Sets the factor that the actor's attributes put on its speed.</summary>
    public void UpdateSpeedScale(float scale)
    {
        _speed_scale = scale;
        UpdateSpeed();
    }

    /// <summary>Sets the factor by which the actor runs faster to catch up.</summary>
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
