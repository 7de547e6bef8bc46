using System.Numerics;
using Mosslight.Engine;

namespace Engine.Tests.Physics;

public class OverlapWorldTests
{
    const uint All = uint.MaxValue;
    readonly OverlapWorld world = new();
    readonly PhysicsShape[] found = new PhysicsShape[100];
    readonly List<string> told = [];

    public OverlapWorldTests() => world.Contact = (shape, other, touch) =>
    {
        if (shape.Id < other.Id) told.Add($"{shape.Owner}{other.Owner} {touch}");
    };

    PhysicsShape Show(PhysicsShape shape, string name, Vector2 at = default, int layer = 0)
    {
        shape.Owner = name;
        shape.Layer = layer;
        shape.Place(at);
        world.Show(shape);
        return shape;
    }

    string[] Step()
    {
        told.Clear();
        world.Step();
        return [.. told];
    }

    [Fact]
    public void Queries_and_contacts_agree_with_a_test_of_all_pairs_while_shapes_move_and_hide()
    {
        var random = new Random(5);
        var shapes = Enumerable.Range(0, 150).Select(i => RandomShape(random, i)).ToArray();
        shapes[0].Radius = 200; // too wide for the grid
        var touching = new HashSet<(int, int)>();
        world.Contact = (a, b, touch) => Assert.True(a.Id > b.Id || touch switch
        {
            Touch.Enter => touching.Add((a.Id, b.Id)),
            Touch.Stay => touching.Contains((a.Id, b.Id)),
            _ => touching.Remove((a.Id, b.Id)),
        }, $"{touch} of {a.Id} and {b.Id} out of turn");

        foreach (var shape in shapes) world.Show(shape);
        var shown = new HashSet<PhysicsShape>(shapes);
        for (int step = 0; step < 150; step++)
        {
            foreach (var shape in shapes)
            {
                if (random.Next(10) < 7) shape.Place(RandomPoint(random), random.Next(360));
                if (random.Next(20) != 0) continue;
                if (shown.Remove(shape)) world.Hide(shape);
                else
                {
                    shown.Add(shape);
                    world.Show(shape);
                }
            }
            world.Step();
            var expected = from a in shown from b in shown where a.Id < b.Id && a.Touches(b) select (a.Id, b.Id);
            Assert.Equal(expected.Order(), touching.Order());

            var probe = RandomShape(random, 0);
            int count = world.Overlap(probe, 0b0101, found);
            Assert.Equal(shown.Where(s => s.Layer is 0 or 2 && s.Touches(probe)).OrderBy(s => s.Id), found[..count]);
            int few = world.Overlap(probe, 0b0101, found.AsSpan(0, 3));
            Assert.Equal(found[..Math.Min(count, 3)], found[..few]);
        }
    }

    [Fact]
    public void Line_casts_meet_the_first_shape_at_the_point_where_it_begins()
    {
        var random = new Random(6);
        for (int i = 0; i < 100; i++) world.Show(RandomShape(random, i));
        for (int i = 0; i < 300; i++)
        {
            Vector2 from = RandomPoint(random), to = RandomPoint(random);
            bool met = world.LineCast(from, to, All, out var hit);
            // The same by a circle that wanders along the line, too tiny to graze what stands beside it.
            float reached = 0, length = Vector2.Distance(from, to);
            while (reached <= length && world.OverlapCircle(Vector2.Lerp(from, to, reached / length), 0.00002f, All, found) == 0) reached += 0.01f;
            if (!met)
            {
                Assert.True(reached > length - 0.02f);
                continue;
            }
            // The wanderer may step over a corner that is thinner than its steps, but never meets anything earlier.
            Assert.InRange(hit.Distance, 0, reached + 0.02f);
            Assert.True(Vector2.Distance(hit.Shape.ClosestPoint(hit.Point), hit.Point) < 0.001f);
            Assert.True(Vector2.Dot(hit.Normal, to - from) <= 0);
        }
    }

    [Fact]
    public void Changes_count_in_the_next_query_without_a_step()
    {
        var circle = Show(PhysicsShape.Circle(1), "a", new(10, 0));
        var box = Show(PhysicsShape.Box(new(2, 2)), "b", new(-10, 0));
        Assert.Equal(0, world.OverlapCircle(default, 1, All, found));
        circle.Place(new(1.5f, 0));
        Assert.Equal(1, world.OverlapCircle(default, 1, All, found));
        circle.Offset = new(3, 0);
        Assert.Equal(0, world.OverlapCircle(default, 1, All, found));
        circle.Radius = 4;
        box.Size = new(20, 1);
        Assert.Equal(2, world.OverlapBox(default, Vector2.One, 45, All, found));
    }

    [Fact]
    public void A_turned_box_is_met_where_it_stands_and_not_in_its_bounds()
    {
        Show(PhysicsShape.Box(new(10, 0.2f)), "a").Place(default, 45);
        Assert.Equal(1, world.OverlapCircle(new(3, 3), 0.1f, All, found));
        Assert.Equal(0, world.OverlapCircle(new(3, -3), 0.1f, All, found));
        Assert.Equal(0, world.OverlapCircle(new(3, 0), 1, All, found));

        Show(PhysicsShape.Box(new(6, 4)), "b", new(50, 0));
        Assert.All([new(52.9f, 1.9f), new(47.1f, 1.9f), new(47.1f, -1.9f), new Vector2(52.9f, -1.9f)],
            corner => Assert.Equal(1, world.OverlapCircle(corner, 0.01f, All, found)));
    }

    [Fact]
    public void Contacts_tell_enter_stay_and_exit_oldest_first()
    {
        var a = Show(PhysicsShape.Circle(1), "a");
        Show(PhysicsShape.Circle(1), "b", new(1, 0));
        Show(PhysicsShape.Circle(1), "c", new(1, 1));
        Assert.Equal(["ab Enter", "ac Enter", "bc Enter"], Step());
        a.Place(new(9, 0));
        Assert.Equal(["ab Exit", "ac Exit", "bc Stay"], Step());
        Assert.Equal(["bc Stay"], Step());
    }

    [Fact]
    public void Hiding_ends_contacts_at_once_and_showing_again_is_an_enter()
    {
        var a = Show(PhysicsShape.Circle(1), "a");
        var b = Show(PhysicsShape.Circle(1), "b");
        Step();
        told.Clear();
        world.Hide(b);
        Assert.Equal(["ab Exit"], told);
        world.Show(b);
        Assert.Equal(["ab Enter"], Step());

        Show(PhysicsShape.Circle(1), "c");
        told.Clear();
        world.Hide(a);
        Assert.Equal(["ab Exit"], told); // c's enter was never told, so it has no exit
    }

    [Fact]
    public void A_contact_may_hide_both_shapes_and_show_others()
    {
        var a = Show(PhysicsShape.Circle(1), "a");
        Show(PhysicsShape.Circle(1), "b");
        Show(PhysicsShape.Circle(1), "c");
        var late = PhysicsShape.Circle(1);
        world.Contact += (_, other, touch) =>
        {
            if (touch != Touch.Enter || other.Owner as string != "b") return;
            world.Hide(a);
            world.Hide(other);
            Show(late, "d");
        };
        Assert.Equal(["ab Enter", "ab Exit"], Step());
        Assert.Equal(["cd Enter"], Step());
    }

    [Fact]
    public void A_side_that_never_heard_of_a_touch_hears_of_no_end()
    {
        var heard = new List<string>();
        var a = Show(PhysicsShape.Circle(1), "a");
        Show(PhysicsShape.Circle(1), "b");
        world.Contact = (shape, _, touch) =>
        {
            heard.Add($"{shape.Owner} {touch}");
            if (touch == Touch.Enter) world.Hide(a);
        };
        world.Step();
        Assert.Equal(["a Enter", "a Exit"], heard);
    }

    [Fact]
    public void Layers_decide_who_meets_whom()
    {
        world.Layers[3, 4] = false;
        Show(PhysicsShape.Circle(1), "a", layer: 3);
        Show(PhysicsShape.Circle(1), "b", layer: 4);
        Assert.Empty(Step());
        world.Layers[4, 3] = true;
        Assert.Equal(["ab Enter"], Step());
        Assert.Equal(1, world.OverlapCircle(default, 1, 1 << 4, found));
    }

    [Fact]
    public void Shapes_wider_than_the_grid_and_broken_places_do_no_harm()
    {
        var wide = Show(PhysicsShape.Box(new(1e7f, 1e7f)), "a");
        var lost = Show(PhysicsShape.Circle(1), "b", new(float.NaN, float.PositiveInfinity));
        Assert.Equal(1, world.OverlapCircle(new(5000, 5000), 1, All, found));
        Assert.Empty(Step());
        lost.Place(new(7, 7));
        Assert.Equal(["ab Enter"], Step());
        wide.Size = Vector2.One;
        Assert.Equal(["ab Exit"], Step());
    }

    static Vector2 RandomPoint(Random random) => new(random.NextSingle() * 30 - 15, random.NextSingle() * 30 - 15);

    static PhysicsShape RandomShape(Random random, int number)
    {
        float size = 0.3f + random.NextSingle() * 3;
        var shape = (number % 3) switch
        {
            0 => PhysicsShape.Circle(size / 2),
            1 => PhysicsShape.Box(new(size, 0.5f)),
            _ => PhysicsShape.Polygon([new(0, 0), new(size, -1), new(0, size), new(0.3f, 0.2f)]), // concave
        };
        shape.Layer = number % 4;
        shape.Place(RandomPoint(random), random.Next(360));
        return shape;
    }
}
