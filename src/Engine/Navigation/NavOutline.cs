using System.Numerics;

namespace Mosslight.Engine;

/// <summary>A piece of the map that counts for the mesh: a box, or an outline where one is given.</summary>
public abstract class NavOutline : Component
{
    Vector2 size = Vector2.One;
    Vector2[] outline = [];
    Vector2[]? used;
    bool isStale;

    private protected NavOutline() { }

    [Bound]
    public Vector2 Size
    {
        get => size;
        set { size = value; Moved(); }
    }

    [Bound]
    public Vector2[] Outline
    {
        get => outline;
        set { outline = value; Moved(); }
    }

    private protected abstract void Enter(NavGround ground, Vector2[] corners);
    private protected abstract void Leave(NavGround ground, Vector2[] corners);

    /// <summary>Brings the ground up to date with the object's present place.</summary>
    internal void Refresh(NavGround ground)
    {
        isStale = false;
        var corners = IsShown ? WorldCorners() : null;
        if (used != null && corners != null && used.AsSpan().SequenceEqual(corners)) return;
        if (used != null) Leave(ground, used);
        if (corners != null) Enter(ground, corners);
        used = corners;
    }

    protected override void Shown() => Moved();
    protected override void Hidden() => Moved();

    protected override void Moved()
    {
        if (isStale || Object == null || !IsShown && used == null) return;
        isStale = true;
        Runtime.Navigation.Remember(this);
    }

    Vector2[] WorldCorners()
    {
        var half = size / 2;
        Vector2[] local = outline.Length > 2 ? outline : [-half, new(half.X, -half.Y), half, new(-half.X, half.Y)];
        var matrix = Object.WorldMatrix;
        return Array.ConvertAll(local, corner => Vector2.Transform(corner, matrix));
    }
}

/// <summary>A piece of ground that can be walked on. Pieces that touch are one.</summary>
public sealed class NavArea : NavOutline
{
    private protected override void Enter(NavGround ground, Vector2[] corners) => ground.AddArea(corners);
    private protected override void Leave(NavGround ground, Vector2[] corners) => ground.RemoveArea(corners);
}

/// <summary>Something to walk around, for as long as it is active.</summary>
public sealed class NavObstacle : NavOutline
{
    private protected override void Enter(NavGround ground, Vector2[] corners) => ground.AddObstacle(corners);
    private protected override void Leave(NavGround ground, Vector2[] corners) => ground.RemoveObstacle(corners);
}
