using System.Numerics;

namespace Mosslight.Engine;

/// <summary>Where a line met the edge of the mesh; the normal points back onto the mesh.</summary>
public readonly record struct NavHit(Vector2 Point, Vector2 Normal, float Distance);

/// <summary>A point on the mesh and the triangle it lies in.</summary>
readonly record struct NavPlace(int Triangle, Vector2 Point);

/// <summary>
/// Triangles that can be walked on. Never changes once built, so it may be made on any thread.
/// Edge e starts at a corner, belongs to triangle e / 3, and has the triangle on its left.
/// </summary>
public sealed class NavMesh
{
    const float CellSize = 2;

    // How far rounding may take a point off the mesh.
    const float Slack = 0.001f;

    public static readonly NavMesh Empty = new([], [], []);

    readonly Vector2[] corners;
    readonly int[] starts, neighbours, islands;
    readonly int[] cellStarts = [], cellTriangles = [], borderStarts = [], cellBorders = [];
    readonly Vector2 origin;
    readonly int columns, rows;

    internal NavMesh(Vector2[] corners, int[] starts, int[] neighbours)
    {
        this.corners = corners;
        this.starts = starts;
        this.neighbours = neighbours;
        islands = FindIslands();
        if (TriangleCount == 0) return;

        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (int corner in starts)
        {
            min = Vector2.Min(min, corners[corner]);
            max = Vector2.Max(max, corners[corner]);
        }
        origin = min - new Vector2(Slack);
        (columns, rows) = Cell(max + new Vector2(Slack));
        columns++;
        rows++;
        cellStarts = new int[columns * rows + 1];
        cellTriangles = FillCells(cellStarts, VisitTriangles);
        borderStarts = new int[columns * rows + 1];
        cellBorders = FillCells(borderStarts, VisitBorder);
    }

    public int TriangleCount => starts.Length / 3;

    public float Area
    {
        get
        {
            float area = 0;
            for (int edge = 0; edge < starts.Length; edge += 3)
                area += Geometry.Cross(Start(edge + 1) - Start(edge), Start(edge + 2) - Start(edge)) / 2;
            return area;
        }
    }

    internal int Neighbour(int edge) => neighbours[edge];
    internal int Island(int triangle) => islands[triangle];
    internal Vector2 Start(int edge) => corners[starts[edge]];
    internal Vector2 End(int edge) => corners[starts[edge % 3 == 2 ? edge - 2 : edge + 1]];

    public bool Contains(Vector2 point) => Find(point) >= 0;

    /// <summary>The point of the mesh nearest to this one; false when there is none within the distance.</summary>
    public bool TryNearest(Vector2 point, float within, out Vector2 nearest)
    {
        nearest = point;
        if (!TryPlace(point, -1, out var place)) return false;
        nearest = place.Point;
        return Vector2.DistanceSquared(point, nearest) <= within * within;
    }

    /// <summary>Walks straight from one point towards another; true when an edge of the mesh is in the way.</summary>
    public bool RayCast(Vector2 from, Vector2 to, out NavHit hit)
    {
        hit = default;
        if (!TryPlace(from, -1, out var place)) return false;
        var start = place.Point;
        var way = to - start;
        int triangle = place.Triangle, came = -1;
        for (int steps = 0; steps <= TriangleCount; steps++)
        {
            int exit = Exit(triangle, came, start, way, out float share);
            if (exit < 0 || share > 1) return false;
            if (neighbours[exit] < 0)
            {
                var edge = Vector2.Normalize(End(exit) - Start(exit));
                hit = new NavHit(start + way * share, new(-edge.Y, edge.X), share * way.Length());
                return true;
            }
            came = triangle;
            triangle = neighbours[exit];
        }
        return false;
    }

    /// <summary>The edge by which a line leaves the triangle, and after which share of the line.</summary>
    int Exit(int triangle, int came, Vector2 start, Vector2 way, out float share)
    {
        int exit = -1;
        share = float.MaxValue;
        for (int edge = triangle * 3; edge < triangle * 3 + 3; edge++)
        {
            if (came >= 0 && neighbours[edge] == came) continue;
            var along = End(edge) - Start(edge);
            float outwards = Geometry.Cross(way, along);
            if (outwards <= 0) continue;
            float at = MathF.Max(0, Geometry.Cross(Start(edge) - start, along) / outwards);
            if (at >= share) continue;
            share = at;
            exit = edge;
        }
        return exit;
    }

    /// <summary>The point itself when on the mesh, else the nearest one, if need be on one island only (-1 for any).</summary>
    internal bool TryPlace(Vector2 point, int island, out NavPlace place)
    {
        int triangle = Find(point);
        if (triangle >= 0 && (island < 0 || islands[triangle] == island))
        {
            place = new NavPlace(triangle, point);
            return true;
        }
        place = NearestOnBorder(point, island);
        return place.Triangle >= 0;
    }

    /// <summary>
    /// Finds the point of the mesh's border nearest to this one. Looks through the cells in squares round the point, until all
    /// others are farther away than what was found. Of edges that are equally near, as two that meet in a corner, the first one
    /// counts.
    /// </summary>
    NavPlace NearestOnBorder(Vector2 point, int island)
    {
        var (place, shortest, first) = (new NavPlace(-1, point), float.MaxValue, -1);
        if (columns == 0 || !float.IsFinite(point.X + point.Y)) return place;
        var (x, y) = Cell(point);
        (x, y) = (Math.Clamp(x, 0, columns - 1), Math.Clamp(y, 0, rows - 1));
        for (int ring = 0; ring < Math.Max(columns, rows); ring++)
        {
            float near = (ring - 1) * CellSize - Slack;
            if (near > 0 && near * near > shortest) break;
            for (int row = Math.Max(0, y - ring); row <= Math.Min(rows - 1, y + ring); row++)
            {
                bool isWhole = ring == 0 || row == y - ring || row == y + ring; // else only its two ends belong to the square
                for (int column = x - ring; column <= x + ring; column += isWhole ? 1 : 2 * ring)
                    if (column >= 0 && column < columns) Look(row * columns + column);
            }
        }
        return place;

        void Look(int cell)
        {
            for (int i = borderStarts[cell]; i < borderStarts[cell + 1]; i++)
            {
                int edge = cellBorders[i];
                if (island >= 0 && islands[edge / 3] != island) continue;
                var nearest = Geometry.NearestOnLine(Start(edge), End(edge), point);
                float distance = Vector2.DistanceSquared(nearest, point);
                if (distance > shortest || distance == shortest && edge >= first) continue;
                (place, shortest, first) = (new(edge / 3, nearest), distance, edge);
            }
        }
    }

    int Find(Vector2 point)
    {
        if (!float.IsFinite(point.X + point.Y)) return -1;
        var (x, y) = Cell(point);
        if (x < 0 || y < 0 || x >= columns || y >= rows) return -1;
        int close = -1;
        for (int i = cellStarts[y * columns + x]; i < cellStarts[y * columns + x + 1]; i++)
        {
            int triangle = cellTriangles[i];
            if (IsInside(triangle, point, 0)) return triangle;
            if (close < 0 && IsInside(triangle, point, Slack)) close = triangle;
        }
        return close;
    }

    bool IsInside(int triangle, Vector2 point, float slack)
    {
        for (int edge = triangle * 3; edge < triangle * 3 + 3; edge++)
        {
            var along = End(edge) - Start(edge);
            float side = Geometry.Cross(along, point - Start(edge));
            if (side < 0 && side * side > slack * slack * along.LengthSquared()) return false;
        }
        return true;
    }

    int[] FindIslands()
    {
        int[] found = new int[TriangleCount];
        Array.Fill(found, -1);
        var open = new Stack<int>();
        for (int first = 0, island = 0; first < found.Length; first++)
        {
            if (found[first] >= 0) continue;
            found[first] = island;
            open.Push(first);
            while (open.TryPop(out int triangle))
                for (int edge = triangle * 3; edge < triangle * 3 + 3; edge++)
                {
                    int next = neighbours[edge];
                    if (next < 0 || found[next] >= 0) continue;
                    found[next] = island;
                    open.Push(next);
                }
            island++;
        }
        return found;
    }

    (int X, int Y) Cell(Vector2 point) =>
        ((int)MathF.Floor((point.X - origin.X) / CellSize), (int)MathF.Floor((point.Y - origin.Y) / CellSize));

    /// <summary>
    /// Puts the triangles or edges of each cell into a single list, cell after cell; <paramref name="starts"/> gets where each
    /// cell begins.
    /// </summary>
    static int[] FillCells(int[] starts, Action<Action<int, int>> visitAll)
    {
        visitAll((_, cell) => starts[cell]++);
        for (int i = 1; i < starts.Length; i++) starts[i] += starts[i - 1];
        int[] items = new int[starts[^1]];
        visitAll((item, cell) => items[--starts[cell]] = item);
        return items;
    }

    void VisitTriangles(Action<int, int> visit)
    {
        for (int triangle = 0; triangle < TriangleCount; triangle++)
        {
            Vector2 a = Start(triangle * 3), b = Start(triangle * 3 + 1), c = Start(triangle * 3 + 2);
            VisitCells(triangle, Vector2.Min(a, Vector2.Min(b, c)), Vector2.Max(a, Vector2.Max(b, c)), visit);
        }
    }

    void VisitBorder(Action<int, int> visit)
    {
        for (int edge = 0; edge < starts.Length; edge++)
            if (neighbours[edge] < 0) VisitCells(edge, Vector2.Min(Start(edge), End(edge)), Vector2.Max(Start(edge), End(edge)), visit);
    }

    void VisitCells(int item, Vector2 min, Vector2 max, Action<int, int> visit)
    {
        var (left, bottom) = Cell(min - new Vector2(Slack));
        var (right, top) = Cell(max + new Vector2(Slack));
        for (int y = Math.Max(bottom, 0); y <= top; y++)
            for (int x = Math.Max(left, 0); x <= right; x++) visit(item, y * columns + x);
    }
}
