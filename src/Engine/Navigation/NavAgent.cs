using System.Numerics;

namespace Mosslight.Engine;

/// <summary>Walks its object over the mesh of walkable ground. Code may place the object at any time; the agent goes on from there.</summary>
public sealed class NavAgent : Component
{
    readonly NavWalker walker = new();
    Vector2 placed;
    bool isMoved;

    [Bound] public float Speed { get => walker.Speed; set => walker.Speed = value; }
    [Bound] public float Acceleration { get => walker.Acceleration; set => walker.Acceleration = value; }
    [Bound] public float StoppingDistance { get => walker.StoppingDistance; set => walker.StoppingDistance = value; }

    /// <summary>
    /// The radius, in world units, of the room that the agent takes among others. Walls don't need it: the mesh keeps away from
    /// them.
    /// </summary>
    [Bound] public float Radius { get => walker.Radius; set => walker.Radius = value; }
    [Bound] public AvoidanceQuality Avoidance { get => walker.Avoidance; set => walker.Avoidance = value; }

    /// <summary>How much the agent matters, from 0 to 99. Of two that meet, the one with the lower number walks on, the other gives way.</summary>
    [Bound] public int Priority { get => walker.Priority; set => walker.Priority = Math.Clamp(value, 0, 99); }

    /// <summary>Whether the agent stands still for now. It keeps its path.</summary>
    public bool IsStopped { get => walker.IsStopped; set => walker.IsStopped = value; }

    public Vector2 Velocity => walker.Velocity;
    public Vector2 NextPosition => Object.WorldPosition;
    public bool HasPath => walker.HasPath;
    /// <summary>Whether the agent stands at its destination, or as near as others who stand there allow.</summary>
    public bool HasArrived => walker.IsArrived;
    public PathState PathState => walker.PathState;

    /// <summary>
    /// Where the agent is going: the point of the mesh nearest to what was asked. While it is going nowhere, that is its own position.
    /// Setting it does nothing while the agent is off.
    /// </summary>
    public Vector2 Destination
    {
        get
        {
            Follow();
            return walker.Destination;
        }
        set
        {
            if (!IsActive) return;
            Follow();
            Runtime.Navigation.Crowd.SetDestination(walker, value);
        }
    }

    /// <summary>Puts the agent somewhere and drops its path. To stop an agent, put it onto its own position.</summary>
    public void Warp(Vector2 to)
    {
        Object.WorldPosition = to;
        placed = Object.WorldPosition;
        walker.Warp(placed);
    }

    /// <inheritdoc cref="NavWalker.Brake"/>
    public void Brake() => walker.Brake();

    /// <summary>Searches for a path from here without taking it; true when it reaches the target.</summary>
    public bool FindPath(Vector2 to, NavPath path) => Runtime.Navigation.FindPath(Object.WorldPosition, to, path);

    /// <summary>Follows a path that was searched for before.</summary>
    public void Walk(NavPath path)
    {
        if (!IsActive) return;
        Follow();
        walker.SetPath(path);
    }

    /// <summary>Moves the walker to where other code has placed the object.</summary>
    internal void Follow()
    {
        isMoved = false;
        var at = Object.WorldPosition;
        if (at == placed) return;
        placed = at;
        walker.Position = at;
    }

    internal void Place()
    {
        if (walker.Position == placed) return;
        Object.WorldPosition = walker.Position;
        placed = Object.WorldPosition; // a parent's place may round it
    }

    protected override void Moved()
    {
        if (isMoved || !IsShown) return;
        isMoved = true;
        Runtime.Navigation.Remember(this);
    }

    protected override void Shown()
    {
        Follow();
        Runtime.Navigation.Add(this, walker);
    }

    protected override void Hidden()
    {
        Runtime.Navigation.Remove(this, walker);
        walker.Warp(walker.Position);
    }
}
