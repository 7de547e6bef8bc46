/*
 * Runs a Crowd of walkers through staged encounters and checks where they end up, how deeply they
 * overlap and whether they jitter. Add puts a walker into the crowd, with a destination if one is
 * given. Walk then advances the simulation at 60 steps a second and measures it, while tests that
 * must look at each step call crowd.Step themselves. The static mesh is shared by the tests, but
 * xUnit creates a new instance for each test case, so each starts with an empty crowd that the
 * constructor gives the mesh.
 */
using System.Numerics;
using Mosslight.Engine;

namespace Engine.Tests.Navigation;

public class CrowdTests
{
    const float Delta = 1 / 60f;
    /// <summary>
    /// The 0.3 margin is taken off the square on each side, so walkable ground ends at 19.7 and not
    /// at 20; the edge constants below rely on that.
    /// </summary>
    static readonly NavMesh Field = NavMeshBuilder.Build([[new(-20, -20), new(20, -20), new(20, 20), new(-20, 20)]], [], 0.3f);
    readonly Crowd crowd = new();

    public CrowdTests() => crowd.UseMesh(Field);

    NavWalker Add(Vector2 at, Vector2? to = null, int priority = 50)
    {
        var walker = new NavWalker { Position = at, Priority = priority };
        crowd.Add(walker);
        if (to != null) crowd.SetDestination(walker, to.Value);
        return walker;
    }

    /// <summary>Lets everybody walk on, and returns the deepest overlap and how often a walker turned back on itself.</summary>
    (float Overlap, float Turns) Walk(NavWalker[] walkers, float seconds)
    {
        float overlap = 0;
        int turns = 0, moves = 0;
        var before = new Vector2[walkers.Length];
        for (int step = 0; step < seconds * 60; step++)
        {
            // Step changes the velocities in place, so the old ones must be copied first.
            for (int i = 0; i < walkers.Length; i++) before[i] = walkers[i].Velocity;
            crowd.Step(Delta);
            for (int i = 0; i < walkers.Length; i++)
            {
                if (walkers[i].Velocity != default) moves++;
                // A negative dot product means a change of direction of more than 90 degrees
                // within one step. Starting or stopping gives 0 and does not count.
                if (Vector2.Dot(before[i], walkers[i].Velocity) < 0) turns++;
                // Visits each pair once. Centres closer than 0.6 overlap, so a distance of 0.5
                // gives 0.1; pairs farther apart give a negative value, which the starting 0
                // hides.
                for (int j = 0; j < i; j++)
                    overlap = MathF.Max(overlap, 0.6f - Vector2.Distance(walkers[i].Position, walkers[j].Position));
            }
        }
        // The lower bound of 1 keeps a crowd that never moved from dividing by zero.
        return (overlap, turns / (float)Math.Max(1, moves));
    }

    [Theory]
    [InlineData(2, 0)]
    [InlineData(10, 0.02f)]
    [InlineData(40, 0.2f)]
    public void Walkers_who_cross_in_the_middle_get_past_one_another(int count, float mostOverlap)
    {
        // ToArray matters: Select is lazy, and enumerating it again would add the walkers a second
        // time.
        var walkers = Enumerable.Range(0, count).Select(i =>
        {
            // Spaces the walkers evenly on a circle of radius 15, each aiming for the opposite
            // point, so that all straight ways meet at the origin. With two walkers these are (15,
            // 0) and (-15, 0).
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / count);
            return Add(new Vector2(cos, sin) * 15, new Vector2(cos, sin) * -15);
        }).ToArray();
        var (overlap, turns) = Walk(walkers, 25);
        Assert.All(walkers, w => Assert.InRange(Vector2.Distance(w.Position, w.Destination), 0, 0.25f));
        // For two walkers the limit is 0, so they may not even touch; denser crowds are allowed
        // some overlap.
        Assert.InRange(overlap, 0, mostOverlap);
        Assert.InRange(turns, 0, 0.005f);
    }

    [Fact]
    public void Who_has_long_stood_still_notices_whoever_is_put_beside_him_or_walks_up()
    {
        NavWalker resting = Add(default), other = Add(new(10, 0), priority: 10);
        Walk([resting, other], 1);
        // Leaves 0.1 between the centres, an overlap of 0.5 that only a resting walker who reacts,
        // or is moved, can resolve.
        other.Position = new(0.1f, 0);
        Walk([resting, other], 1);
        Assert.InRange(Vector2.Distance(resting.Position, other.Position), 0.5f, 1);
        var before = resting.Position;
        // The goal lies beyond the resting walker on the line through both, ten times their gap
        // away, so the straight way leads right through him.
        crowd.SetDestination(other, before + (before - other.Position) * 10);
        Assert.InRange(Walk([resting, other], 4).Overlap, 0, 0.2f);
        Assert.NotEqual(before, resting.Position);
    }

    [Fact]
    public void Who_brakes_between_others_does_not_press_on_against_them()
    {
        const float edge = -19.7f;
        // Neighbours stand 0.5 apart and so overlap by 0.1 from the start. The first is on the
        // border of the walkable ground and has no room to yield downwards.
        NavWalker first = Add(new(0, edge)), braking = Add(new(0, edge + 0.5f)), last = Add(new(0, edge + 1));
        braking.Velocity = new(0, -braking.Speed);
        Walk([first, braking, last], 0.25f);
        Assert.InRange(braking.Velocity.Length(), 0, 0.3f);
    }

    /// <summary>Whoever is pushed nearer to his goal than he would go himself must still have a position that is a number.</summary>
    [Fact]
    public void Those_who_are_pushed_about_at_their_goal_stay_in_the_world()
    {
        for (int seed = 0; seed < 12; seed++)
        {
            var random = new Random(seed);
            Vector2 Anywhere() => new(random.NextSingle() * 6 - 3, random.NextSingle() * 6 - 3);
            var walkers = Enumerable.Range(0, 8).Select(i =>
            {
                // The first four want to stay at the origin, while the other four have the
                // stronger priority 10 and are sent around among them.
                var walker = Add(Anywhere(), i < 4 ? Vector2.Zero : Anywhere(), i < 4 ? 50 : 10);
                (walker.Radius, walker.StoppingDistance) = (0.35f, 0.1f);
                return walker;
            }).ToArray();
            for (int turn = 0; turn < 6; turn++)
            {
                foreach (var walker in walkers.Skip(4)) crowd.SetDestination(walker, Anywhere());
                Walk(walkers, 1);
            }
            // One sum checks both coordinates, since NaN or infinity in either leaves it not
            // finite.
            Assert.All(walkers, w => Assert.True(float.IsFinite(w.Position.X + w.Position.Y), $"seed {seed}"));
            // The crowd is the same for all seeds, so each round must take its walkers out again.
            foreach (var walker in walkers) crowd.Remove(walker);
        }
    }

    [Fact]
    public void A_crowd_sent_to_one_point_settles_around_it_and_stands_still()
    {
        var random = new Random(4);
        var walkers = Enumerable.Range(0, 30)
            .Select(_ => Add(new(random.NextSingle() * 30 - 15, random.NextSingle() * 30 - 15), Vector2.Zero)).ToArray();
        Walk(walkers, 12);
        Assert.All(walkers, w => Assert.Equal(Vector2.Zero, w.Velocity));
        // Thirty discs of radius 0.3 cover as much as one disc of radius 1.64, so a crowd that
        // ends within 1 would have to be stacked up.
        Assert.InRange(walkers.Max(w => w.Position.Length()), 1, 3.5f);
        // Six more steps measure the overlap of the settled crowd alone, without the crush on the
        // way there.
        Assert.InRange(Walk(walkers, 0.1f).Overlap, 0, 0.05f);
    }

    [Fact]
    public void A_pack_surrounds_its_prey_without_trembling()
    {
        // Integer division makes five columns, x from -10 to -14, of six rows, y from -3 to 2.
        var pack = Enumerable.Range(0, 30).Select(i => Add(new(-10 - i / 6, i % 6 - 3))).ToArray();
        int turns = 0, moves = 0;
        for (int step = 0; step < 900; step++)
        {
            // The prey circles at radius 6 for 600 steps up to an angle of 3 radians, then stands
            // still for the rest so that the pack can close in.
            var (sin, cos) = MathF.SinCos(MathF.Min(step, 600) * 0.005f);
            var prey = new Vector2(cos, sin) * 6;
            // Hunters out of reach get a fresh goal at each step. Those within 1.3 warp to their
            // own position, which ends their path.
            foreach (var hunter in pack)
                if (Vector2.Distance(hunter.Position, prey) > 1.3f) crowd.SetDestination(hunter, prey);
                else if (hunter.HasPath) hunter.Warp(hunter.Position);
            // Taken after the orders, so that only what Step does to a velocity can count as a
            // turn.
            var before = Array.ConvertAll(pack, hunter => hunter.Velocity);
            crowd.Step(Delta);
            for (int i = 0; i < pack.Length; i++)
            {
                if (pack[i].Velocity != default) moves++;
                if (Vector2.Dot(before[i], pack[i].Velocity) < 0) turns++;
            }
        }
        Assert.InRange(turns / (float)moves, 0, 0.005f);
        var end = new Vector2(MathF.Cos(3), MathF.Sin(3)) * 6;
        // The limit is slightly wider than the 1.3 at which hunters stop, so one who is nudged
        // outwards still counts.
        Assert.True(pack.Count(hunter => Vector2.Distance(hunter.Position, end) < 1.4f) > 10);
    }

    [Fact]
    public void The_lower_priority_number_walks_straight_on_and_the_other_gives_way()
    {
        var leader = Add(new(-5, 0), new(5, 0), priority: 10);
        var other = Add(new(5, 0), new(-5, 0), priority: 40);
        float leaderOff = 0, otherOff = 0;
        for (int i = 0; i < 240; i++)
        {
            crowd.Step(Delta);
            leaderOff = MathF.Max(leaderOff, MathF.Abs(leader.Position.Y));
            otherOff = MathF.Max(otherOff, MathF.Abs(other.Position.Y));
        }
        // Exact equality is meant: the leader may not leave his line by even a rounding.
        Assert.Equal(0, leaderOff);
        Assert.True(otherOff > 0.5f);
    }

    [Fact]
    public void Without_avoidance_one_walks_through_everybody()
    {
        var ghost = Add(new(-3, 0), new(3, 0));
        ghost.Avoidance = AvoidanceQuality.None;
        Add(new(0, 0));
        for (int i = 0; i < 120; i++)
        {
            crowd.Step(Delta);
            Assert.Equal(0, ghost.Position.Y);
        }
        Assert.Equal(3, ghost.Position.X, 0.1f);
    }

    [Fact]
    public void Speed_stopping_distance_and_stop_are_kept()
    {
        var walker = Add(new(-10, 0), new(10, 0));
        (walker.Speed, walker.StoppingDistance) = (2, 1);
        Walk([walker], 5);
        Assert.Equal(2, walker.Velocity.X, 0.001f);
        // Five seconds at speed 2 lead from -10 to 0 at best; the 0.2 is room for getting up to
        // speed.
        Assert.InRange(walker.Position.X, -0.2f, 0);
        walker.IsStopped = true;
        Walk([walker], 1);
        Assert.Equal(Vector2.Zero, walker.Velocity);
        // No new destination is set, so the walk can only resume if stopping kept the old one.
        walker.IsStopped = false;
        Walk([walker], 6);
        // The goal at 10 less the stopping distance of 1.
        Assert.Equal(9, walker.Position.X, 0.05f);

        walker.Warp(walker.Position);
        Assert.Equal(walker.Position, walker.Destination);
    }

    /// <summary>The mesh changes under the feet of those who stand there, so that they are a little off it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.01f)]
    [InlineData(0.3f)]
    public void Nobody_is_pushed_farther_off_the_mesh(float off)
    {
        const float edge = 19.7f;
        var walker = Add(new(edge + off, 0));
        // The offset of 0.1 in y gives the push a sideways part, which the check on Y below needs
        // as proof that a push took place.
        var pusher = Add(new(edge - 0.5f, 0.1f), new(edge, 0), priority: 10);
        Walk([walker, pusher], 3);
        Assert.NotEqual(0, walker.Position.Y);
        Assert.InRange(walker.Position.X, edge - 1, edge + off + 0.002f);
    }

    [Fact]
    public void Placed_elsewhere_a_walker_goes_on_from_there_even_from_outside_the_mesh()
    {
        var walker = Add(new(0, 0), new(10, 0));
        Walk([walker], 1);
        walker.Position = new(0, 23);
        crowd.Step(Delta);
        // The point is 3.3 outside the walkable ground. The walker has to walk back from there and
        // must not be snapped to the edge.
        Assert.True(walker.Position.Y > 22.8f);
        Walk([walker], 9);
        Assert.Equal(10, walker.Position.X, 0.1f);
        Assert.Equal(0, walker.Position.Y, 0.1f);
    }

    [Fact]
    public void A_new_obstacle_arrives_at_a_fixed_step_and_is_walked_around()
    {
        var ground = new NavGround();
        ground.AddArea([new(-10, -10), new(10, -10), new(10, 10), new(-10, 10)]);
        // The count is exact on purpose, and the same is expected again once there is an obstacle.
        Assert.Equal(7, StepsUntilNew(ground));
        crowd.UseMesh(ground.Mesh);
        var walker = Add(new(-8, 0), new(8, 0));
        Vector2[] wall = [new(-1, -9), new(1, -9), new(1, 5), new(-1, 5)];
        ground.AddObstacle(wall);
        Assert.Equal(7, StepsUntilNew(ground));
        // The walker already has his destination here, so his way must adapt to the mesh that is
        // swapped in under him.
        crowd.UseMesh(ground.Mesh);
        float highest = 0;
        for (int i = 0; i < 480; i++)
        {
            crowd.Step(Delta);
            highest = MathF.Max(highest, walker.Position.Y);
            // Within the wall's width only the way over its top at y = 5 is accepted; the gap
            // below it would fail too.
            Assert.False(MathF.Abs(walker.Position.X) < 1 && walker.Position.Y < 5);
        }
        Assert.InRange(highest, 5.2f, 6);
        Assert.Equal(8, walker.Position.X, 0.1f);
        ground.RemoveObstacle(wall);
        StepsUntilNew(ground);
        // The origin lay inside the wall, so it is on the mesh only once the obstacle is gone.
        Assert.True(ground.Mesh.Contains(default));
    }

    /// <summary>
    /// Counts the successful call too, so the result is at least 1. The loop ends only when Step
    /// returns true, so call it after a change to the ground.
    /// </summary>
    static int StepsUntilNew(NavGround ground)
    {
        int steps = 1;
        while (!ground.Step()) steps++;
        return steps;
    }
}
