using System.Numerics;
using System.Runtime.CompilerServices;
using Clipper2Lib;

namespace Mosslight.Engine;

/// <summary>Makes a mesh of everything walkable that keeps a radius away from edges and obstacles.</summary>
public static class NavMeshBuilder
{
    // Clipper works on whole numbers. This scale keeps the triangulation exact on maps of up to 2,000 units.
    const double Scale = 100_000;

    // Areas that lie side by side count as one, though their corners may be a rounding apart.
    const double Seam = 0.001;

    const int Attempts = 8;

    // Obstacles that are grown by the radius already: of thousands only a few change from one mesh to the next.
    static readonly ConditionalWeakTable<Vector2[], GrownWall> grownWalls = new();

    public static NavMesh Build(IReadOnlyList<Vector2[]> walkable, IReadOnlyList<Vector2[]> blocked, float radius)
    {
        var ground = ToPaths(walkable);
        for (int attempt = 0; attempt < Attempts; attempt++)
        {
            // Rounding can leave outlines that cross by a hair; a slightly different radius does away with them.
            var free = FreeArea(ground, blocked, radius + attempt * 0.003);
            if (free.Count == 0) return NavMesh.Empty;
            var triangles = new Triangulation(free);
            if (!triangles.HasCrossings) return ToMesh(triangles);
        }
        throw new InvalidOperationException("The walkable area can't be divided into triangles");
    }

    static Paths64 FreeArea(Paths64 ground, IReadOnlyList<Vector2[]> blocked, double radius)
    {
        var joined = Grow(ground, Seam);
        return Clipper.Difference(Grow(joined, -radius - Seam), GrowWalls(blocked, radius), FillRule.NonZero);
    }

    static Paths64 GrowWalls(IReadOnlyList<Vector2[]> blocked, double radius)
    {
        var all = new Paths64(blocked.Count);
        foreach (var outline in blocked)
        {
            if (!grownWalls.TryGetValue(outline, out var wall) || wall.Radius != radius)
                grownWalls.AddOrUpdate(outline, wall = new(radius, Grow([ToPath(outline)], radius)));
            all.AddRange(wall.Paths);
        }
        return all;
    }

    static Paths64 Grow(Paths64 paths, double by) =>
        Clipper.InflatePaths(paths, by * Scale, JoinType.Miter, EndType.Polygon, 2);

    static Paths64 ToPaths(IReadOnlyList<Vector2[]> outlines)
    {
        var paths = new Paths64(outlines.Count);
        foreach (var outline in outlines) paths.Add(ToPath(outline));
        return paths;
    }

    static Path64 ToPath(Vector2[] outline)
    {
        var path = new Path64(outline.Length);
        foreach (var corner in outline) path.Add(new Point64(Math.Round(corner.X * Scale), Math.Round(corner.Y * Scale)));
        if (!Clipper.IsPositive(path)) path.Reverse(); // the outline of a mirrored object runs backwards, and would shrink
        return path;
    }

    static NavMesh ToMesh(Triangulation source)
    {
        var corners = new Vector2[source.Points.Count];
        for (int i = 0; i < corners.Length; i++)
            corners[i] = new((float)(source.Points[i].X / Scale), (float)(source.Points[i].Y / Scale));

        int[] numbers = new int[source.TriangleCount];
        int count = 0;
        for (int i = 0; i < numbers.Length; i++) numbers[i] = source.IsInside(i) ? count++ : -1;

        int[] starts = new int[count * 3], neighbours = new int[count * 3];
        for (int edge = 0; edge < numbers.Length * 3; edge++)
        {
            int triangle = numbers[edge / 3];
            if (triangle < 0) continue;
            int twin = source.Twin(edge), to = triangle * 3 + edge % 3;
            starts[to] = source.Start(edge);
            neighbours[to] = twin < 0 ? -1 : numbers[twin / 3];
        }
        return new NavMesh(corners, starts, neighbours);
    }

    sealed record GrownWall(double Radius, Paths64 Paths);
}
