using System.Numerics;

/// <summary>Finds the place at the screen's edge for a mark that points at something outside.</summary>
public static class ScreenEdge
{
    /// <summary>Whether a point lies in the screen. The edges count as inside.</summary>
    public static bool IsInScreen(Vector2 point, Vector2 screen) =>
        point.X >= 0 && point.X <= screen.X && point.Y >= 0 && point.Y <= screen.Y;

    /// <summary>Degrees from the right, counter-clockwise, in which a point lies as seen from the middle.</summary>
    public static float Direction(Vector2 point, Vector2 screen)
    {
        var way = point - screen / 2;
        return way == Vector2.Zero ? 0 : MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
    }

    public static Vector2 Clamp(Vector2 point, Vector2 screen, Vector2 margin) =>
        Vector2.Clamp(point, margin, Vector2.Max(margin, screen - margin));
}
