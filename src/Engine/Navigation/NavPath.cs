using System.Numerics;

namespace Mosslight.Engine;

public enum PathState
{
    /// <summary>There is no ground to walk on near the start.</summary>
    None,

    /// <summary>Leads as near to the target as one can get.</summary>
    Partial,

    Complete,
}

/// <summary>The answer to a path query; use one again and again to save memory.</summary>
public sealed class NavPath
{
    internal readonly List<Vector2> Points = [];

    public PathState State { get; internal set; }
    public float Length { get; internal set; }

    /// <summary>From the start to the end of the path, both included; empty when there is none.</summary>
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
