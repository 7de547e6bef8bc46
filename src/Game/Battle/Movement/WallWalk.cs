using System.Numerics;
using Mosslight.Engine;

/// <summary>Works out where a hero goes who is sent to a place behind a wall.</summary>
public static class WallWalk
{
    const float AtWall = 0.2f, OffWall = 0.1f;

    /// <summary>The hero's next goal: up to the wall first, then along it as long as that leads nearer; null when it no longer does.</summary>
    public static Vector2? Next(Vector2 at, Vector2 target, NavHit wall, float step)
    {
        if (Vector2.Distance(wall.Point, at) >= AtWall) return wall.Point;
        var edge = new Vector2(-wall.Normal.Y, wall.Normal.X);
        var along = edge.LengthSquared() > 0 ? Vector2.Dot(target - at, edge) / edge.LengthSquared() * edge : Vector2.Zero;
        if (along.Length() <= step) return null;
        return wall.Point + OffWall * wall.Normal + Aim.Unit(along) * step;
    }
}
