using System.Numerics;

namespace Mosslight.Engine;

/// <summary>Finds paths over a mesh: first through which triangles, then the shortest line inside them.</summary>
sealed class PathSearch
{
    /// <summary>How far a point may lie off the mesh and still count as on it, in world units: actors stand a little over the edge.</summary>
    public const float Reach = 0.5f;

    struct Visit
    {
        public float Cost;
        public Vector2 At;
        public int Through; // the edge by which the search came
        public int Search;  // the number of the search that was here last
        public bool Done;
    }

    readonly PriorityQueue<int, float> open = new();
    readonly List<int> crossed = [];
    Visit[] visits = [];
    int search;

    public void Find(NavMesh mesh, Vector2 from, Vector2 to, NavPath path)
    {
        path.Clear();
        if (!mesh.TryPlace(from, -1, out var start) || Vector2.Distance(start.Point, from) > Reach) return;
        // No way leads to another island: the nearest point on this one is the goal instead.
        if (!mesh.TryPlace(to, mesh.Island(start.Triangle), out var goal)) return;
        path.State = Vector2.Distance(goal.Point, to) <= Reach ? PathState.Complete : PathState.Partial;
        FindTriangles(mesh, start, goal);
        Straighten(mesh, start.Point, goal.Point, path);
    }

    void FindTriangles(NavMesh mesh, NavPlace start, NavPlace goal)
    {
        if (visits.Length < mesh.TriangleCount) visits = new Visit[mesh.TriangleCount];
        crossed.Clear();
        open.Clear();
        search++;
        visits[start.Triangle] = new Visit { At = start.Point, Through = -1, Search = search };
        open.Enqueue(start.Triangle, 0);
        while (open.TryDequeue(out int triangle, out _))
        {
            ref var visit = ref visits[triangle];
            if (visit.Done) continue;
            visit.Done = true;
            if (triangle == goal.Triangle) break;
            for (int edge = triangle * 3; edge < triangle * 3 + 3; edge++) Open(mesh, visit, edge, goal.Point);
        }
        for (int edge = visits[goal.Triangle].Through; edge >= 0; edge = visits[edge / 3].Through) crossed.Add(edge);
        crossed.Reverse();
    }

    void Open(NavMesh mesh, in Visit visit, int edge, Vector2 goal)
    {
        int next = mesh.Neighbour(edge);
        if (next < 0) return;
        ref var known = ref visits[next];
        if (known.Search == search && known.Done) return;
        var at = Crossing(visit.At, goal, mesh.Start(edge), mesh.End(edge));
        float cost = visit.Cost + Vector2.Distance(visit.At, at);
        if (known.Search == search && known.Cost <= cost) return;
        known = new Visit { Cost = cost, At = at, Through = edge, Search = search };
        open.Enqueue(next, cost + Vector2.Distance(at, goal));
    }

    /// <summary>Where the straight way to the goal cuts the edge, else the point of the edge nearest to where that way begins.</summary>
    static Vector2 Crossing(Vector2 from, Vector2 goal, Vector2 a, Vector2 b)
    {
        Vector2 way = goal - from, edge = b - a;
        float turn = Geometry.Cross(way, edge);
        if (turn == 0 || Geometry.Cross(a - from, edge) / turn < 0) return Geometry.NearestOnLine(a, b, from);
        return a + edge * Math.Clamp(Geometry.Cross(a - from, way) / turn, 0, 1);
    }

    /// <summary>
    /// Finds the shortest line through the crossed edges, as if a string were pulled tight. The funnel from the last corner
    /// narrows with every edge; when one side passes over the other, that other side is the next corner.
    /// </summary>
    void Straighten(NavMesh mesh, Vector2 from, Vector2 to, NavPath path)
    {
        path.Add(from);
        Vector2 corner = from, left = from, right = from;
        int leftAt = 0, rightAt = 0;
        for (int i = 0; i <= crossed.Count; i++)
        {
            Vector2 newRight = i == crossed.Count ? to : mesh.Start(crossed[i]);
            Vector2 newLeft = i == crossed.Count ? to : mesh.End(crossed[i]);
            if (Geometry.Cross(right - corner, newRight - corner) >= 0)
            {
                if (corner != right && Geometry.Cross(left - corner, newRight - corner) >= 0)
                {
                    path.Add(left);
                    corner = right = left;
                    i = rightAt = leftAt;
                    continue;
                }
                right = newRight;
                rightAt = i;
            }
            if (Geometry.Cross(left - corner, newLeft - corner) <= 0)
            {
                if (corner != left && Geometry.Cross(right - corner, newLeft - corner) <= 0)
                {
                    path.Add(right);
                    corner = left = right;
                    i = leftAt = rightAt;
                    continue;
                }
                left = newLeft;
                leftAt = i;
            }
        }
        path.Add(to);
    }
}
