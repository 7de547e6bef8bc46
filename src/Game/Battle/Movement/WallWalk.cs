using System.Numerics;
using Mosslight.Engine;

/// <summary>Where a hero goes who is sent through a wall.</summary>
public static class WallWalk
{
    const float AtWall = 0.2f, OffWall = 0.1f;

    /// <summary>Up to the wall first, then along it as long as that leads nearer; null when it does no longer.</summary>
    public static Vector2? Next(Vector2 at, Vector2 target, NavHit wall, float step)
    {
        if (Vector2.Distance(wall.Point, at) >= AtWall) return wall.Point;
        var edge = new Vector2(-wall.Normal.Y, wall.Normal.X);
        var along = edge.LengthSquared() > 0 ? Vector2.Dot(target - at, edge) / edge.LengthSquared() * edge : Vector2.Zero;
        if (along.Length() <= step) return null;
        return wall.Point + OffWall * wall.Normal + Aim.Unit(along) * step;
    }
}
