using System.Numerics;

/// <summary>Works out points on Bézier curves. Each is given by the curve's parameter, from 0 at the start to 1 at the end.</summary>
public static class ZRBezier
{
    public static Vector2 Bezier(Vector2 p0, Vector2 p1, float t) => p1 * t + p0 * (1 - t);

    public static Vector2 Bezier(Vector2 p0, Vector2 p1, Vector2 p2, float t) => Bezier(Bezier(p0, p1, t), Bezier(p1, p2, t), t);

    public static Vector2 Bezier(Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3, float t) =>
        Bezier(Bezier(p0, p1, p2, t), Bezier(p1, p2, p3, t), t);

    /// <summary>The point on a curve with any number of control points, at least one. The list stays as it is.</summary>
    public static Vector2 Bezier(float t, IReadOnlyList<Vector2> p)
    {
        var points = p.ToArray();
        for (int count = points.Length; count > 1; count--)
            for (int i = 0; i < count - 1; i++) points[i] = Bezier(points[i], points[i + 1], t);
        return points[0];
    }
}
