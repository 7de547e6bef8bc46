using System.Numerics;

namespace Mosslight.Engine;

/// <summary>How hard an agent works at not running into others; more looks better in dense crowds.</summary>
public enum AvoidanceQuality { None, Low, Medium, Good, High }

/// <summary>An actor that walks over the mesh to a destination. Its crowd moves it.</summary>
public sealed class NavWalker
{
    // A target that moved by less needs no new way: callers shake theirs a little every frame.
    const float SameTarget = 0.01f;

    readonly NavPath path = new();
    Vector2 position, target, restingPlace;
    int corner;
    bool hasTarget;

    public float Speed { get; set; } = 3.5f;
    public float Acceleration { get; set; } = 30;
    public float StoppingDistance { get; set; }
    public float Radius { get; set => Change(ref field, value); } = 0.3f;
    public AvoidanceQuality Avoidance { get; set => Change(ref field, value); } = AvoidanceQuality.Low;

    /// <summary>How much the walker matters, from 0 to 99. Of two that meet, the one with the lower number walks on, the other gives way.</summary>
    public int Priority { get; set => Change(ref field, value); } = 50;

    /// <summary>Whether the walker stands still for now. It keeps its path.</summary>
    public bool IsStopped { get; set => Change(ref field, value); }

    public Vector2 Velocity { get; internal set; }

    /// <summary>
    /// The end of the path, which is as near to what was asked as the mesh allows; the walker's own position when it is going
    /// nowhere.
    /// </summary>
    public Vector2 Destination => path.Points.Count > 0 ? path.Points[^1] : hasTarget ? target : position;

    public PathState PathState => path.State;
    public bool HasPath => path.Points.Count > 0;

    /// <summary>Where the walker stands. Setting it puts the walker elsewhere, and it goes on to its destination from there.</summary>
    public Vector2 Position
    {
        get => position;
        set
        {
            if (position == value) return;
            position = value;
            IsLost = true;
            IsAtRest = false;
        }
    }

    internal NavMesh Mesh { get; private set; } = NavMesh.Empty;
    internal bool IsArrived { get; private set; }
    internal bool IsIdle => IsStopped || IsArrived || !HasPath;

    /// <summary>Whether the path no longer begins where the walker stands.</summary>
    internal bool IsLost { get; private set; }

    /// <summary>
    /// Whether the walker stands still, is going nowhere and is pushed by nobody: unless somebody comes near or it is told
    /// something, nothing will change. Most of a map is at rest, and costs next to nothing.
    /// </summary>
    internal bool IsAtRest { get; private set; }

    /// <summary>Marks the walker as at rest if nothing has happened to it in a step.</summary>
    /// <param name="before">Where the walker stood before the step.</param>
    internal void Settle(Vector2 before) => IsAtRest = position == before && Velocity == default && IsIdle && !IsLost;

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        IsAtRest = false;
    }

    /// <summary>Puts the walker somewhere and drops its path. To stop a walker, put it onto its own position.</summary>
    public void Warp(Vector2 to)
    {
        IsAtRest &= position == to;
        position = to;
        Velocity = default;
        ForgetPath();
        hasTarget = false;
    }

    /// <summary>Drops the path and slows down, as fast as the walker can.</summary>
    public void Brake()
    {
        ForgetPath();
        hasTarget = false;
    }

    internal void SetDestination(Vector2 to, PathSearch search)
    {
        bool same = HasPath && !IsLost && Vector2.DistanceSquared(to, target) < SameTarget * SameTarget;
        if (same) return;
        target = to;
        hasTarget = true;
        FindWay(search);
    }

    /// <summary>Follows a path that was searched for before.</summary>
    internal void SetPath(NavPath way)
    {
        way.CopyTo(path);
        hasTarget = HasPath;
        target = Destination;
        corner = 0;
        IsArrived = IsLost = IsAtRest = false;
    }

    internal void EnterMesh(NavMesh mesh)
    {
        Mesh = mesh;
        IsLost = true;
        IsAtRest = false;
    }

    internal void FindWay(PathSearch search)
    {
        IsLost = IsAtRest = false;
        if (!hasTarget) return;
        ForgetPath();
        // A walker off the mesh first goes to its nearest point. One that lives in closed land, with its goal nearer than that, stays.
        if (Mesh.TryPlace(position, -1, out var start) && Vector2.Distance(position, start.Point) <= Vector2.Distance(position, target))
            search.Find(Mesh, start.Point, target, path);
    }

    /// <summary>The velocity at which the walker would walk if nobody else were there.</summary>
    internal Vector2 PreferredVelocity(float delta)
    {
        if (IsStopped || !HasPath) return default;
        float near = MathF.Max(0.05f, Speed * delta);
        while (corner < path.Points.Count - 1 && Vector2.DistanceSquared(position, path.Points[corner]) <= near * near) corner++;

        var way = path.Points[corner] - position;
        float distance = way.Length(), speed = Speed;
        // Once there, a nudge is no reason to walk again.
        if (IsArrived) IsArrived = Vector2.DistanceSquared(position, restingPlace) <= Radius * Radius / 2;
        else if (corner == path.Points.Count - 1 && distance <= StoppingDistance + 0.005f) Rest();
        if (IsArrived || distance == 0) return default;
        if (corner == path.Points.Count - 1)
        {
            float left = MathF.Max(0, distance - StoppingDistance); // it may have been pushed nearer than it would go
            speed = MathF.Min(speed, MathF.Min(MathF.Sqrt(2 * Acceleration * left), left / delta));
        }
        return way * (speed / distance);
    }

    /// <summary>Counts the walker as arrived where it stands: at its destination, or as near as others who stand there allow.</summary>
    internal void Rest()
    {
        if (IsArrived) return;
        IsArrived = true;
        restingPlace = position;
    }

    internal void Move(Vector2 wanted, float delta)
    {
        var change = wanted - Velocity;
        float most = Acceleration * delta, size = change.Length();
        var velocity = size <= most ? wanted : Velocity + change * (most / size);
        if (velocity == default)
        {
            Velocity = default;
            return;
        }
        var before = position;
        Shift(velocity * delta);
        Velocity = (position - before) / delta;
    }

    /// <summary>Moves the walker aside for others, no faster than it walks.</summary>
    internal void Push(Vector2 by, float delta)
    {
        if (by == default) return;
        float most = Speed * delta, size = by.Length();
        Shift(size > most ? by * (most / size) : by);
    }

    void Shift(Vector2 by)
    {
        var next = position + by;
        // A walker slides along the edges of the mesh. One that stands off the mesh may walk back onto it, but no farther away.
        if (!Mesh.Contains(next) && Mesh.TryPlace(next, -1, out var edge) && Mesh.TryPlace(position, -1, out var ground))
        {
            float off = Vector2.Distance(position, ground.Point), nextOff = Vector2.Distance(next, edge.Point);
            if (nextOff > off) next = Vector2.Lerp(edge.Point, next, off / nextOff);
        }
        IsAtRest &= next == position;
        position = next;
    }

    void ForgetPath()
    {
        path.Clear();
        corner = 0;
        IsArrived = IsLost = false;
    }
}
