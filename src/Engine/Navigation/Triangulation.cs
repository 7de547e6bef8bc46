using Clipper2Lib;

namespace Mosslight.Engine;

/// <summary>
/// Constrained Delaunay triangulation of polygons with holes, exact on whole numbers.
/// Three half-edges in a row are a triangle, counter-clockwise; each knows its first point, and its twin in the next triangle.
/// </summary>
/// <remarks>Clipper's own triangulation won't do: of the main map it covers over 1 % too much, and reports success.</remarks>
public sealed class Triangulation
{
    readonly List<Point64> points = [];
    readonly List<(int From, int To)> outlines = [];
    readonly Stack<int> toCheck = new();
    readonly Queue<(int From, int To)> crossed = new();
    readonly int[] from, twin, leaving;
    readonly bool[] wall, inside;
    int used, latest;

    public Triangulation(Paths64 paths)
    {
        Collect(paths);
        int count = points.Count;
        from = new int[(2 * count + 1) * 3];
        twin = new int[from.Length];
        wall = new bool[from.Length];
        leaving = new int[count + 3];
        inside = new bool[from.Length / 3];
        Array.Fill(twin, -1);

        var bounds = Clipper.GetBounds(paths);
        Surround(bounds);
        foreach (int point in InsertionOrder(bounds, count)) Insert(point);
        foreach (var (a, b) in outlines) Force(a, b);
        Improve();
        FindInside();
    }

    /// <summary>Whether some outlines cross each other; the result is then unusable.</summary>
    public bool HasCrossings { get; private set; }

    public IReadOnlyList<Point64> Points => points;
    public int TriangleCount => used / 3;

    public static int Next(int edge) => edge % 3 == 2 ? edge - 2 : edge + 1;
    static int Previous(int edge) => edge % 3 == 0 ? edge + 2 : edge - 1;

    public bool IsInside(int triangle) => inside[triangle];
    public int Start(int edge) => from[edge];
    public int Twin(int edge) => twin[edge];

    void Collect(Paths64 paths)
    {
        var ids = new Dictionary<Point64, int>();
        foreach (var path in paths)
        {
            int before = IdOf(path[^1]);
            foreach (var point in path)
            {
                int id = IdOf(point);
                if (id != before) outlines.Add((before, id));
                before = id;
            }
        }

        int IdOf(Point64 point)
        {
            if (ids.TryGetValue(point, out int id)) return id;
            ids[point] = points.Count;
            points.Add(point);
            return points.Count - 1;
        }
    }

    /// <summary>Starts with one triangle so large that every point falls into it.</summary>
    void Surround(Rect64 bounds)
    {
        int first = points.Count;
        long far = Math.Max(bounds.Width, bounds.Height) * 4 + 100;
        var middle = bounds.MidPoint();
        points.Add(new(middle.X - far, middle.Y - far));
        points.Add(new(middle.X + far, middle.Y - far));
        points.Add(new(middle.X, middle.Y + far));
        Write(0, first, first + 1, first + 2);
        used = 3;
    }

    /// <summary>Sorts the points by the rows of a coarse grid, to and fro, so that the next one is always near the last.</summary>
    int[] InsertionOrder(Rect64 bounds, int count)
    {
        int rows = (int)Math.Sqrt(count / 4.0) + 1;
        int[] order = new int[count];
        long[] keys = new long[count];
        for (int i = 0; i < count; i++)
        {
            long row = (points[i].Y - bounds.top) * rows / (bounds.Height + 1);
            order[i] = i;
            keys[i] = row << 40 | ((row & 1) == 0 ? points[i].X - bounds.left : bounds.right - points[i].X);
        }
        Array.Sort(keys, order);
        return order;
    }

    /// <summary>Above 0 when c lies to the left of a→b, 0 when on that line.</summary>
    long Side(int a, int b, int c)
    {
        Point64 p = points[a], q = points[b], r = points[c];
        return (q.X - p.X) * (r.Y - p.Y) - (q.Y - p.Y) * (r.X - p.X);
    }

    void Write(int edge, int a, int b, int c)
    {
        from[edge] = a;
        from[edge + 1] = b;
        from[edge + 2] = c;
        leaving[a] = edge;
        leaving[b] = edge + 1;
        leaving[c] = edge + 2;
    }

    void Join(int edge, int other)
    {
        twin[edge] = other;
        if (other >= 0) twin[other] = edge;
    }

    /// <summary>Splits the triangle around the point in three, then flips edges towards Delaunay.</summary>
    void Insert(int point)
    {
        int first = Locate(point), second = used, third = used + 3;
        used += 6;
        int a = from[first], b = from[first + 1], c = from[first + 2];
        int besideAB = twin[first], besideBC = twin[first + 1], besideCA = twin[first + 2];
        Write(first, a, b, point);
        Write(second, b, c, point);
        Write(third, c, a, point);
        Join(first, besideAB);
        Join(second, besideBC);
        Join(third, besideCA);
        Join(first + 1, second + 2);
        Join(second + 1, third + 2);
        Join(third + 1, first + 2);
        latest = first;

        toCheck.Push(first);
        toCheck.Push(second);
        toCheck.Push(third);
        while (toCheck.TryPop(out int edge))
        {
            if (twin[edge] < 0 || !ShouldFlip(edge)) continue;
            int other = twin[edge];
            Flip(edge);
            toCheck.Push(edge);
            toCheck.Push(Previous(other));
        }
    }

    /// <summary>Finds the triangle around a point, on a walk from the last one.</summary>
    int Locate(int point)
    {
        int triangle = latest, turn = 0;
        for (int i = 0; i < 3;)
        {
            int edge = triangle + (i + turn) % 3; // always beginning at the same edge, it could walk in a circle for ever
            if (Side(from[edge], from[Next(edge)], point) >= 0)
            {
                i++;
                continue;
            }
            triangle = twin[edge] / 3 * 3;
            turn++;
            i = 0;
        }
        return triangle;
    }

    /// <summary>Whether the other diagonal is nearer to Delaunay, or repairs a flat triangle.</summary>
    bool ShouldFlip(int edge)
    {
        int a = from[edge], b = from[Next(edge)], c = from[Previous(edge)], d = from[Previous(twin[edge])];
        if (wall[edge] || Side(a, d, c) <= 0 || Side(b, c, d) <= 0) return false;
        if (Side(a, b, c) == 0) return true;

        // Is d inside the circle through a, b and c? Clearly so, or rounding would flip back and forth.
        var centre = points[d];
        double ax = points[a].X - centre.X, ay = points[a].Y - centre.Y;
        double bx = points[b].X - centre.X, by = points[b].Y - centre.Y;
        double cx = points[c].X - centre.X, cy = points[c].Y - centre.Y;
        double aa = ax * ax + ay * ay, bb = bx * bx + by * by, cc = cx * cx + cy * cy;
        double within = aa * (bx * cy - by * cx) - bb * (ax * cy - ay * cx) + cc * (ax * by - ay * bx);
        return within > 1e-9 * (aa + bb + cc) * (aa + bb + cc);
    }

    /// <summary>Turns the shared edge of two triangles into the other diagonal of their four corners.</summary>
    void Flip(int edge)
    {
        int other = twin[edge];
        int edge1 = Next(edge), edge2 = Previous(edge), other1 = Next(other), other2 = Previous(other);
        int a = from[edge], b = from[other], c = from[edge2], d = from[other2];
        int besideBC = twin[edge1], besideAD = twin[other1];
        bool wallBC = wall[edge1], wallAD = wall[other1];
        from[edge] = a;
        from[edge1] = d;
        from[edge2] = c;
        from[other] = b;
        from[other1] = c;
        from[other2] = d;
        leaving[a] = edge;
        leaving[d] = edge1;
        leaving[c] = edge2;
        leaving[b] = other;
        Join(edge, besideAD);
        Join(other, besideBC);
        Join(edge1, other1);
        wall[edge] = wallAD;
        wall[other] = wallBC;
        wall[edge1] = wall[other1] = false;
    }

    int Find(int a, int b)
    {
        // The corners of the surrounding triangle have no full ring of neighbours to walk around.
        if (a >= points.Count - 3) return twin[Find(b, a)];
        int start = leaving[a], edge = start;
        do
        {
            if (from[Next(edge)] == b) return edge;
            edge = twin[Previous(edge)];
        }
        while (edge != start && edge >= 0);
        throw new InvalidOperationException("The triangulation lost an edge");
    }

    /// <summary>Makes a–b an edge, in several parts where it runs through other points, and marks it as a wall.</summary>
    void Force(int a, int b)
    {
        while (a != b)
        {
            int edge = EdgeTowards(a, b, out bool along);
            if (along)
            {
                // Toggled, not set: an outline that comes back on itself encloses nothing there.
                wall[edge] = !wall[edge];
                wall[twin[edge]] = wall[edge];
                a = from[Next(edge)];
                continue;
            }
            int end = CollectCrossed(a, b, edge);
            if (HasCrossings) return;
            FlipCrossed(a, end);
        }
    }

    /// <summary>The edge from a that runs along the way to b, or else the one opposite a that the way crosses.</summary>
    int EdgeTowards(int a, int b, out bool along)
    {
        int start = leaving[a], edge = start;
        along = false;
        do
        {
            int right = from[Next(edge)], left = from[Previous(edge)];
            long side = Side(a, b, right);
            along = right == b || side == 0 && IsAhead(a, b, right);
            if (along) return edge;
            if (side < 0 && Side(a, b, left) > 0) return Next(edge);
            edge = twin[Previous(edge)];
        }
        while (edge != start);
        throw new InvalidOperationException("No way leads out of a point of the triangulation");
    }

    bool IsAhead(int a, int b, int c)
    {
        Point64 p = points[a], q = points[b], r = points[c];
        return (q.X - p.X) * (r.X - p.X) + (q.Y - p.Y) * (r.Y - p.Y) > 0;
    }

    /// <summary>Follows the way from a to b across edges, up to the first point on it, which is returned.</summary>
    int CollectCrossed(int a, int b, int edge)
    {
        crossed.Clear();
        while (true)
        {
            if (wall[edge])
            {
                HasCrossings = true;
                return b;
            }
            crossed.Enqueue((from[edge], from[Next(edge)]));
            int other = twin[edge], point = from[Previous(other)];
            long side = Side(a, b, point);
            if (point == b || side == 0) return point;
            edge = side < 0 ? Previous(other) : Next(other);
        }
    }

    void FlipCrossed(int a, int b)
    {
        while (crossed.TryDequeue(out var pair))
        {
            int edge = Find(pair.From, pair.To);
            int c = from[Previous(edge)], d = from[Previous(twin[edge])];
            if (Side(from[edge], d, c) <= 0 || Side(from[Next(edge)], c, d) <= 0)
            {
                crossed.Enqueue(pair); // not convex yet: its neighbours must turn first
                continue;
            }
            Flip(edge);
            if (c != a && c != b && d != a && d != b && Side(a, b, c) > 0 != Side(a, b, d) > 0) crossed.Enqueue((c, d));
        }
    }

    /// <summary>Flips edges for a few rounds, since the forced ones leave some triangles thin.</summary>
    void Improve()
    {
        bool changed = true;
        for (int round = 0; round < 10 && changed; round++)
        {
            changed = false;
            for (int edge = 0; edge < used; edge++)
            {
                if (twin[edge] <= edge || !ShouldFlip(edge)) continue;
                Flip(edge);
                changed = true;
            }
        }
    }

    /// <summary>Marks the triangles that lie inside: on the way from outside, every wall leads in or out again.</summary>
    void FindInside()
    {
        bool[] seen = new bool[TriangleCount];
        int start = leaving[points.Count - 1] / 3;
        seen[start] = true;
        toCheck.Push(start);
        while (toCheck.TryPop(out int triangle))
            for (int edge = triangle * 3; edge < triangle * 3 + 3; edge++)
            {
                if (twin[edge] < 0) continue;
                int other = twin[edge] / 3;
                if (seen[other]) continue;
                seen[other] = true;
                inside[other] = inside[triangle] ^ wall[edge];
                toCheck.Push(other);
            }
    }
}
