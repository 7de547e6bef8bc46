using System.Numerics;
using Clipper2Lib;
using Mosslight.Engine;

/// <summary>Works out the outlines of ground areas: smooth curves, paths of a certain width, and the union of several areas.</summary>
static class GroundShape
{
    const double Grid = 10_000; // whole numbers for a world unit
    const double Corner = 0.45;
    const double RoughStep = 0.06;
    const float CurveStep = 0.2f; // world units between the points of a curve

    /// <summary>The outlines of all areas together. The inside lies on the left of an outline, also at holes.</summary>
    public static Paths64 Union(IReadOnlyList<GroundArea> areas)
    {
        var all = new Paths64();
        foreach (var area in areas)
        {
            var points = ToGrid(area.Sharp ? area.Points : Curve(area.Points, closed: area.Width <= 0));
            if (area.Width <= 0) all.Add(Clipper.IsPositive(points) ? points : Clipper.ReversePath(points));
            else all.AddRange(Clipper.InflatePaths([points], area.Width / 2 * Grid, area.Sharp ? JoinType.Miter : JoinType.Round,
                area.Sharp ? EndType.Butt : EndType.Round, 2, 0.004 * Grid));
        }
        var union = Clipper.Union(all, FillRule.NonZero);
        if (!areas.Any(a => a.Sharp)) // growing and shrinking rounds the corners where ways meet
            union = Grown(Simple(Grown(Simple(union), Corner)), -Corner);
        return Simple(union);
    }

    /// <summary>The outlines without those corners that nobody would see.</summary>
    static Paths64 Simple(Paths64 outlines) => Clipper.SimplifyPaths(outlines, 0.004 * Grid);

    /// <summary>The outlines with few corners, for walking round them.</summary>
    public static Vector2[][] Rough(Paths64 outlines) =>
        [.. Coarse(outlines).Where(path => path.Count > 2 && Clipper.IsPositive(path)).Select(FromGrid)];

    public static Paths64 Coarse(Paths64 outlines) => Clipper.SimplifyPaths(outlines, RoughStep * Grid);

    public static Paths64 Add(Paths64 to, Paths64 outlines) => Clipper.Union(to, outlines, FillRule.NonZero);
    public static Paths64 Take(Paths64 from, Paths64 outlines) => Clipper.Difference(from, outlines, FillRule.NonZero);

    public static Vector2[] FromGrid(Path64 path) => [.. path.Select(p => new Vector2((float)(p.X / Grid), (float)(p.Y / Grid)))];

    public static List<(Vector2 A, Vector2 B, Vector2 C)> Triangles(Paths64 outlines)
    {
        var found = new List<(Vector2, Vector2, Vector2)>();
        if (outlines.Count == 0) return found;
        var mesh = new Triangulation(outlines);
        for (int t = 0; t < mesh.TriangleCount; t++)
            if (mesh.IsInside(t)) found.Add((At(mesh, t * 3), At(mesh, t * 3 + 1), At(mesh, t * 3 + 2)));
        return found;
    }

    static Vector2 At(Triangulation mesh, int edge)
    {
        var p = mesh.Points[mesh.Start(edge)];
        return new((float)(p.X / Grid), (float)(p.Y / Grid));
    }

    /// <summary>The outlines made wider all round, or narrower with a negative distance. Corners get round.</summary>
    public static Paths64 Grown(Paths64 outlines, double by) =>
        Clipper.InflatePaths(outlines, by * Grid, JoinType.Round, EndType.Polygon, 2, 0.004 * Grid);

    static Path64 ToGrid(IEnumerable<Vector2> points) => [.. points.Select(p => new Point64(p.X * Grid, p.Y * Grid))];

    /// <summary>A curve that runs through all points without corners.</summary>
    static List<Vector2> Curve(Vector2[] through, bool closed)
    {
        var curve = new List<Vector2>();
        int n = through.Length;
        if (n < 3) return [.. through];
        Vector2 Point(int i) => closed ? through[(i + n) % n] : through[Math.Clamp(i, 0, n - 1)];
        for (int i = 0; i < (closed ? n : n - 1); i++)
        {
            Vector2 a = Point(i - 1), b = Point(i), c = Point(i + 1), d = Point(i + 2);
            int steps = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(b, c) / CurveStep));
            for (int s = 0; s < steps; s++)
            {
                float t = s / (float)steps;
                curve.Add(0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t));
            }
        }
        if (!closed) curve.Add(through[^1]);
        return curve;
    }
}
