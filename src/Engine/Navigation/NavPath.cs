using System.Numerics;

namespace Mosslight.Engine;

public enum PathState
{
    /// <summary>No path was searched for, or there is no ground to walk on near the start.</summary>
    None,

    /// <summary>The path ends as near to the target as one can get.</summary>
    Partial,

    Complete,
}

/// <summary>The path that a search has found; use one object again and again to save memory.</summary>
public sealed class NavPath
{
    internal readonly List<Vector2> Points = [];

    public PathState State { get; internal set; }
    public float Length { get; internal set; }

    /// <summary>
    /// The points of the path from its start to its end, both included; empty when there is none. The end may fall short of the target, see
    /// <see cref="State"/>.
    /// </summary>
    public IReadOnlyList<Vector2> Corners => Points;

    public void Clear()
    {
        Points.Clear();
        State = PathState.None;
        Length = 0;
    }

    internal void CopyTo(NavPath other)
    {
        other.Clear();
        other.Points.AddRange(Points);
        other.State = State;
        other.Length = Length;
    }

    internal void Add(Vector2 corner)
    {
        if (Points.Count > 0) Length += Vector2.Distance(Points[^1], corner);
        Points.Add(corner);
    }
}
