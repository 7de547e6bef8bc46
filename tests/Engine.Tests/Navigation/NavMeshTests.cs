/*
 * Checks mesh building, path search, ray casts and nearest points, on small hand-made maps with
 * known numbers and on random maps with fixed seeds. For the random maps the expected results come
 * from slow, plain methods: ShortestWay searches over border corners, IsOpen samples a line, and
 * the nearest point is compared with every border edge. The search and path objects are reused,
 * and each Find overwrites the path, so results are read before the next call.
 */
using System.Numerics;
using Mosslight.Engine;

namespace Engine.Tests.Navigation;

public class NavMeshTests
{
    readonly PathSearch search = new();
    readonly NavPath path = new();

    static Vector2[] Box(float left, float bottom, float right, float top) =>
        [new(left, bottom), new(right, bottom), new(right, top), new(left, top)];

    /// <summary>
    /// A bar 2 * size long and 2 wide, turned freely around a centre in the 40 by 40 square. It may
    /// stick out over the border or overlap others, which the builder must cope with.
    /// </summary>
    static Vector2[] Turned(Random random, float size)
    {
        var (sin, cos) = MathF.SinCos(random.NextSingle() * 7);
        var centre = new Vector2(random.NextSingle(), random.NextSingle()) * 40;
        return Array.ConvertAll(Box(-size, -1, size, 1), p => centre + new Vector2(p.X * cos - p.Y * sin, p.X * sin + p.Y * cos));
    }

    static NavMesh RandomMap(Random random, int obstacles) =>
        NavMeshBuilder.Build([Box(0, 0, 40, 40)], Enumerable.Range(0, obstacles).Select(_ => Turned(random, random.Next(1, 5))).ToArray(), 0.3f);

    // A room 20 x 10 with a wall in the middle that leaves a door at the top.
    static readonly NavMesh Room = NavMeshBuilder.Build([Box(0, 0, 20, 10)], [Box(9, -1, 11, 8)], 0.5f);

    [Fact]
    public void Paths_are_nearly_the_shortest_and_stay_on_the_mesh()
    {
        var random = new Random(11);
        for (int map = 0; map < 6; map++)
        {
            var mesh = RandomMap(random, 12);
            for (int i = 0; i < 6; i++)
            {
                Vector2 from = OnMesh(mesh, random), to = OnMesh(mesh, random);
                search.Find(mesh, from, to, path);
                float shortest = ShortestWay(mesh, from, to);
                // A partial path is right only if the plain search finds no way either.
                if (path.State == PathState.Partial)
                {
                    Assert.Equal(float.PositiveInfinity, shortest);
                    continue;
                }
                // The search may miss the optimum by 15 percent, but a result shorter than the
                // optimum would mean it cut through something.
                Assert.InRange(path.Length, shortest - 0.01f, shortest * 1.15f + 0.01f);
                Assert.Equal((from, to), (path.Corners[0], path.Corners[^1]));
                for (int leg = 1; leg < path.Corners.Count; leg++) Assert.True(IsOpen(mesh, path.Corners[leg - 1], path.Corners[leg]));
            }
        }
    }

    [Fact]
    public void The_free_area_keeps_its_distance_from_edges_and_obstacles()
    {
        // The margin of 0.5 leaves 19 by 9 of the room. It also widens the wall to x from 8.5 to
        // 11.5 and raises it to 8.5, which takes away 3 by 8, so 147 remain.
        Assert.Equal(19 * 9 - 3 * 8, Room.Area, 0.01f);
        Assert.True(Room.Contains(new(10, 9)));
        // Beside the wall, which starts at 9, but inside its margin.
        Assert.False(Room.Contains(new(8.6f, 4)));
        Assert.False(Room.Contains(new(0.4f, 4)));
    }

    [Fact]
    public void Areas_side_by_side_are_one_ground_even_when_mirrored_or_a_rounding_apart()
    {
        // Reversing gives the corners the opposite winding, and the left side misses its neighbour
        // by 0.00002.
        var mirrored = Box(10.00002f, 0, 20, 10).Reverse().ToArray();
        var mesh = NavMeshBuilder.Build([Box(0, 0, 10, 10), mirrored], [], 0.5f);
        search.Find(mesh, new(1, 5), new(19, 5), path);
        // Exactly 18, from x = 1 to 19, so the seam may add no bend.
        Assert.Equal((PathState.Complete, 18f), (path.State, path.Length));
    }

    [Fact]
    public void A_target_out_of_reach_gives_the_way_to_the_nearest_point()
    {
        var mesh = NavMeshBuilder.Build([Box(0, 0, 10, 10), Box(20, 0, 30, 10)], [], 0.5f);
        search.Find(mesh, new(5, 5), new(25, 5), path);
        Assert.Equal(PathState.Partial, path.State);
        // The right side of the first area less the margin, the point there closest to the target.
        Assert.Equal(9.5f, path.Corners[^1].X, 0.001f);
        // This start is 5.5 away from either area. The corners of the path before must be gone as
        // well.
        search.Find(mesh, new(15, 5), new(25, 5), path);
        Assert.Equal((PathState.None, 0), (path.State, path.Corners.Count));
        search.Find(mesh, new(5, 5), new(float.NaN, 5), path);
        Assert.Equal(PathState.None, path.State);
        search.Find(NavMesh.Empty, default, default, path);
        Assert.Equal(PathState.None, path.State);
    }

    [Fact]
    public void A_ray_stops_at_the_edge_with_the_normal_towards_the_mesh()
    {
        Assert.True(Room.RayCast(new(2, 4), new(18, 4), out var hit));
        // The ray meets the wall's margin at 8.5 and not the wall itself, 6.5 from its start.
        Assert.True(Vector2.Distance(hit.Point, new(8.5f, 4)) < 0.001f);
        Assert.True(Vector2.Distance(hit.Normal, new(-1, 0)) < 0.001f);
        Assert.Equal(6.5f, hit.Distance, 0.001f);
        // At y = 9 the ray passes through the door, which is free from 8.5 to 9.5.
        Assert.False(Room.RayCast(new(2, 9), new(18, 9), out _));
        Assert.True(Room.RayCast(new(2, 9), new(2, 12), out hit));
        Assert.Equal(9.5f, hit.Point.Y, 0.001f);
    }

    [Fact]
    public void The_nearest_point_lies_on_the_mesh_and_not_too_far_away()
    {
        // The point is 0.7 inside the blocked zone, so a reach of 1 finds the edge and 0.5 does
        // not.
        Assert.True(Room.TryNearest(new(9.2f, 4), 1, out var nearest));
        Assert.Equal(8.5f, nearest.X, 0.001f);
        Assert.False(Room.TryNearest(new(9.2f, 4), 0.5f, out _));
    }

    [Fact]
    public void The_nearest_point_is_found_from_anywhere()
    {
        var random = new Random(23);
        for (int map = 0; map < 20; map++)
        {
            var mesh = RandomMap(random, 25);
            for (int i = 0; i < 100; i++)
            {
                // Each coordinate runs from -40 to 80, so most points lie well outside the map.
                var point = new Vector2(random.NextSingle() * 3 - 1, random.NextSingle() * 3 - 1) * 40;
                // Even rounds accept any island, written as -1; odd rounds ask for the island of a
                // random triangle.
                int island = i % 2 == 0 ? -1 : mesh.Island(random.Next(mesh.TriangleCount));
                // Triangle t owns the edges 3t to 3t + 2, so edge / 3 is its triangle, and a
                // negative neighbour marks a border. From a point off the wanted ground, the
                // nearest spot must lie on such an edge.
                var border = from edge in Enumerable.Range(0, mesh.TriangleCount * 3)
                             where mesh.Neighbour(edge) < 0 && (island < 0 || mesh.Island(edge / 3) == island)
                             select Vector2.Distance(point, Geometry.NearestOnLine(mesh.Start(edge), mesh.End(edge), point));
                Assert.True(mesh.TryPlace(point, island, out var place));
                // A point that already lies on the wanted ground comes back unchanged and needs no
                // comparison.
                if (place.Point != point) Assert.Equal(border.Min(), Vector2.Distance(point, place.Point), 0.0001f);
                Assert.True(island < 0 || mesh.Island(place.Triangle) == island);
            }
        }
    }

    [Fact]
    public void Building_holds_for_many_random_maps()
    {
        var random = new Random(17);
        for (int i = 0; i < 300; i++)
        {
            var mesh = RandomMap(random, 25);
            Assert.InRange(mesh.Area, 200, 1600);
            // Takes the first edge of each triangle. The cross product must not be negative, which
            // means counterclockwise corners; the small tolerance admits slivers and rounding.
            for (int edge = 0; edge < mesh.TriangleCount * 3; edge += 3)
                Assert.True(Geometry.Cross(mesh.Start(edge + 1) - mesh.Start(edge), mesh.Start(edge + 2) - mesh.Start(edge)) >= -1e-3f);
        }
    }

    static Vector2 OnMesh(NavMesh mesh, Random random)
    {
        // Draws until a point hits free ground, so it needs a mesh with some area inside the 40 by
        // 40 square.
        while (true)
        {
            var point = new Vector2(random.NextSingle(), random.NextSingle()) * 40;
            if (mesh.Contains(point)) return point;
        }
    }

    /// <summary>Whether nothing lies between two points, checked point by point and not by the mesh's own ray cast.</summary>
    static bool IsOpen(NavMesh mesh, Vector2 a, Vector2 b)
    {
        // The added 1 keeps samples less than 0.05 apart and prevents a division by zero when both
        // points are equal. A length of 0.12 gives 3 steps and 4 samples.
        int steps = (int)(Vector2.Distance(a, b) / 0.05f) + 1;
        // Shortest ways run along borders and touch corners, so a sample may be off by a rounding
        // of up to 0.002.
        for (int i = 0; i <= steps; i++)
            if (!mesh.TryNearest(Vector2.Lerp(a, b, i / (float)steps), 0.002f, out _)) return false;
        return true;
    }

    /// <summary>The length of the shortest way, by a plain search over all corners that see one another.</summary>
    static float ShortestWay(NavMesh mesh, Vector2 from, Vector2 to)
    {
        // The order of the two Prepend calls puts from at index 0 and to at index 1, which the
        // search below relies on.
        var points = Enumerable.Range(0, mesh.TriangleCount * 3).Where(e => mesh.Neighbour(e) < 0)
            .Select(mesh.Start).Distinct().Prepend(to).Prepend(from).ToArray();
        float[] cost = Enumerable.Repeat(float.PositiveInfinity, points.Length).ToArray();
        bool[] done = new bool[points.Length];
        cost[0] = 0;
        while (true)
        {
            // Dijkstra's algorithm: picks the open point with the lowest cost, which is final from
            // then on.
            int next = -1;
            for (int i = 0; i < points.Length; i++)
                if (!done[i] && (next < 0 || cost[i] < cost[next])) next = i;
            // Ends when the target is final or only unreachable points remain; in the second case
            // cost[1] is still infinity.
            if (next == 1 || next < 0 || float.IsPositiveInfinity(cost[next])) return cost[1];
            done[next] = true;
            for (int i = 0; i < points.Length; i++)
            {
                float way = cost[next] + Vector2.Distance(points[next], points[i]);
                // IsOpen is by far the dearest test, so it comes last and runs only for a way that
                // would be shorter.
                if (!done[i] && way < cost[i] && IsOpen(mesh, points[next], points[i])) cost[i] = way;
            }
        }
    }
}
