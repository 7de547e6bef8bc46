using System.Numerics;
using Mosslight.Engine;
using Mosslight.Engine.Sdl;

/// <summary>Tests what maps are made of: paths and water, plants, walls, and the clouds around the open land.</summary>
public sealed class GroundTests : IDisposable
{
    const float Zoom = 50;

    /// <summary>The corners of something round with a radius of 3.</summary>
    const string Round = "3,0 2.12,2.12 0,3 -2.12,2.12 -3,0 -2.12,-2.12 0,-3 2.12,-2.12";

    readonly EngineHost host = new(Devices.None(), new ContentStore(Repository.BuiltContent));
    readonly DrawList list = new();

    public GroundTests()
    {
        host.Runtime.Use<IPictureReader>(new PictureReader());
        list.Begin(new(2000));
        list.View = Matrix3x2.CreateScale(Zoom) * Matrix3x2.CreateTranslation(1000, 1000);
    }

    public void Dispose() => host.Dispose();

    static Vector2[] Points(string written) => [.. written.Split(' ').Select(static corner => corner.Split(',')).Select(static xy => new Vector2(
        float.Parse(xy[0], System.Globalization.CultureInfo.InvariantCulture), float.Parse(xy[1], System.Globalization.CultureInfo.InvariantCulture)))];

    static T Add<T>(T part) where T : Component
    {
        new SceneObject(typeof(T).Name).Add(part);
        return part;
    }

    static Ground Paint(string on, params GroundArea[] areas) => Add(new Ground { Base = on, Bounds = new(-20, -20, 40, 40), Areas = [.. areas] });

    /// <summary>Waits until the ground to walk on is built.</summary>
    void Settle() => new Driver(host).Step(30);

    Sprite Picture(string name) => host.Runtime.Service<Assets>().Load<Sprite>(name);

    /// <summary>The corners of all that has been drawn, in world units.</summary>
    IEnumerable<Vector2[]> Drawn() => Enumerable.Range(0, list.QuadCount)
        .Select(quad => Array.ConvertAll(list.Vertices.Slice(quad * 4, 4).ToArray(), static corner => (corner.At - new Vector2(1000)) / Zoom));

    [Theory]
    [InlineData("-5,0 5,0", 2, false, 10 * 2 + MathF.PI)]
    [InlineData("-5,0 5,0", 2, true, 10 * 2)]
    [InlineData("0,0 4,0 4,3 0,3", 0, true, 4 * 3)]
    [InlineData(Round, 0, false, MathF.PI * 3 * 3)]
    public void An_area_covers_what_its_corners_and_its_width_say(string points, float width, bool isSharp, float size)
    {
        Paint("", new GroundArea { Kind = "water", Points = Points(points), Width = width, Sharp = isSharp }).Draw(list);
        float drawn = 0;
        foreach (var c in Drawn().Where(static corners => corners[2] == corners[3])) // the area itself consists of triangles, its rim does not
            drawn += MathF.Abs((c[1].X - c[0].X) * (c[2].Y - c[0].Y) - (c[1].Y - c[0].Y) * (c[2].X - c[0].X)) / 2;
        Assert.Equal(size, drawn, size * 0.02f);
    }

    [Fact]
    public void Nobody_walks_on_water_but_over_the_bridge()
    {
        Add(new NavArea { Outline = Points("-9,-9 9,-9 9,9 -9,9") });
        var river = new GroundArea { Kind = "water", Points = Points("0,-12 0,12"), Width = 3 };
        var ground = Paint("grass", river);
        Assert.Equal(("water", "grass"), (ground.KindAt(new(1.3f, 0)), ground.KindAt(new(1.7f, 0))));
        ground.Draw(list);
        Assert.Equal([new(-20), new(20, -20), new(20), new(-20, 20)], Drawn().First()); // grass lies everywhere below
        Settle();
        Assert.True(Runtime.Current.Navigation.TryPathLength(new(-5, 0), new(-5, 5), out _));
        Assert.False(Runtime.Current.Navigation.TryPathLength(new(-5, 0), new(5, 0), out _));
        ground.Areas.Add(new() { Kind = "planks", Points = Points("-3,6 3,6"), Width = 2 });
        ground.Build();
        Settle();
        Assert.Equal("planks", ground.KindAt(new(0, 6)));
        Assert.True(Runtime.Current.Navigation.TryPathLength(new(-5, 0), new(5, 0), out float way));
        Assert.InRange(way, 14, 16);
    }

    [Fact]
    public void Plants_stand_all_over_their_region_but_neither_on_a_path_nor_before_it_nor_at_a_place_to_avoid()
    {
        const float tall = 2;
        var ground = Paint("grass", new GroundArea { Points = Points("-12,0 12,0"), Width = 2 });
        var grove = Add(new Grove
        {
            Plants = [Picture("world/tree_pine")], Region = Points("-9,-9 9,-9 9,9 -9,9"), Spacing = 1, Ground = ground, Tall = tall, Avoid = [new(5, 5)],
        });
        var plants = Enumerable.Range(0, grove.Object.ChildCount).Select(i => grove.Object.Child(i).Position).ToList();
        Assert.All(plants, plant => Assert.False(plant.Y is > -1 - tall and < 1 || Vector2.Distance(plant, new(5, 5)) < 2.5f));
        for (int x = -8; x <= 8; x += 2)
            foreach (int y in (int[])[-8, -6, -4]) Assert.Contains(plants, plant => Vector2.Distance(plant, new(x, y)) < 1.3f);
    }

    /// <summary>Whether a place lies on the same side of all edges.</summary>
    static bool Holds(Vector2[] corners, Vector2 place)
    {
        var sides = Enumerable.Range(0, corners.Length).Select(i => (Edge: corners[(i + 1) % corners.Length] - corners[i], Way: place - corners[i]))
            .Select(static way => way.Edge.X * way.Way.Y - way.Edge.Y * way.Way.X).ToList();
        return sides.TrueForAll(static side => side >= 0) || sides.TrueForAll(static side => side <= 0);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Clouds_lie_all_around_the_open_land_where_heroes_walk(bool isWalkable)
    {
        var fog = Add(new FogBank
        {
            Region = new(-12, -12, 24, 24), Open = Array.ConvertAll(Points(Round), static corner => corner * 2), Puff = Picture("world/fog"), Rim = Picture("world/fog_cloud"),
            Walkable = isWalkable,
        });
        fog.Touches(new(-20, -20, 40, 40));
        fog.Draw(list);
        var clouds = Drawn().ToList();
        var floor = clouds.FindAll(static corners => corners[2] == corners[3]); // clouds have gaps
        static bool IsUnder(List<Vector2[]> clouds, Vector2 place) => clouds.Exists(cloud => Holds(cloud, place));
        for (float turn = 0; turn < MathF.Tau; turn += 0.2f)
        {
            var way = new Vector2(MathF.Cos(turn), MathF.Sin(turn));
            Assert.False(IsUnder(clouds, way * 3));
            Assert.True(IsUnder(clouds, way * 6));
            for (float far = 7; far < 12; far += 0.5f) Assert.True(IsUnder(floor, way * far), $"{way * far}");
        }
        Settle();
        Assert.Equal(isWalkable, Runtime.Current.Navigation.Mesh.Contains(new(2, 0)));
        Assert.False(Runtime.Current.Navigation.Mesh.Contains(new(7, 0)));
    }

    [Fact]
    public void Villagers_go_to_and_fro_and_move_their_legs_all_the_way()
    {
        var written = host.Runtime.Templates.Source;
        host.Runtime.Templates.Source = name =>
            name == "Village" ? (name, """<object><use template="Villager" what="npc_elder" way="3 0" /></object>""") : written(name);
        var villager = host.Runtime.Templates.Get("Village").Copy().Child(0);
        var body = villager.GetInChildren<Skeleton>()!;
        int strides = 0;
        body.Completed += clip => strides += clip == "move" ? 1 : 0;
        foreach (float goal in (float[])[3, 0])
        {
            strides = 0;
            Assert.True(new Driver(host).Until(() => villager.Position.X == goal, 20));
            Assert.Equal("idle", body.Current);
            Assert.InRange(strides, 3, 9);
        }
    }

    [Fact]
    public void Walls_close_a_room_on_all_sides_and_leave_no_gap_to_the_dark_rooms_beside_it()
    {
        const float width = 10, depth = 13;
        var all = Parts(Add(new RoomWalls { Kind = "cave", Width = width, Depth = depth }));
        Assert.Equal((-4 * width, 5 * width), Across(all.FindAll(static part => part.Object.Name == "wall_cave")));
        var walls = all.FindAll(static part => part.Fill.A == 0);
        foreach (var (name, y) in (ReadOnlySpan<(string, float)>)[("wall_cave", 0), ("wall_cave_front", -depth)])
            Assert.Equal((0, width), Across(walls.FindAll(part => part.Object.Name == name && part.Object.Position.Y == y)));
        foreach (float x in (float[])[0, width])
        {
            var side = walls.FindAll(part => part.Object.Name == "wall_cave_side" && part.Object.Position.X == x);
            Assert.All(side, part => Assert.Equal(x > 0, part.FlipX));
            Assert.Equal([(0, 4), (-4, 4), (-8, 4), (-12, 1)], side.Select(static part => (part.Object.Position.Y, part.Sprite!.Size.Y / Sprite.PixelsPerUnit)));
        }
        Assert.Equal(4, walls.Count(static part => part.Object.Name == "wall_cave_post"));
    }

    [Fact]
    public void A_cliff_is_as_wide_as_its_pieces_and_has_two_equal_sides()
    {
        var parts = Parts(Add(new Cliff { Kind = "meadow", Pieces = 2, Depth = 3 }));
        Assert.Equal((0, 2 * 2 + 2 * 0.68f), Across(parts.FindAll(static part => part.Object.Position.Y == 0)));
        Assert.Equal(["left", "rim_left", "rim_left", "rim_left", "end_left"], Side("left"));
        Assert.Equal(Side("left"), Side("right").Select(static name => name.Replace("right", "left", StringComparison.Ordinal)));

        IEnumerable<string> Side(string end) => from part in parts
                                                where part.Object.Name.EndsWith(end, StringComparison.Ordinal)
                                                orderby part.Object.Position.Y
                                                select part.Object.Name["cliff_meadow_".Length..];
    }

    static List<SpriteRenderer> Parts(Component built)
    {
        var parts = new List<SpriteRenderer>();
        built.Object.GetAll(parts);
        return parts;
    }

    /// <summary>From where to where drawings reach that stand side by side without a gap.</summary>
    static (float Left, float Right) Across(List<SpriteRenderer> parts)
    {
        var left = parts.ConvertAll(static part => part.Object.Position.X - part.Sprite!.Pivot.X / Sprite.PixelsPerUnit);
        var right = parts.ConvertAll(static part => part.Object.Position.X + (part.Sprite!.Size.X - part.Sprite.Pivot.X) / Sprite.PixelsPerUnit);
        Assert.Equal(left.Order().Skip(1), right.Order().SkipLast(1), static (a, b) => MathF.Abs(a - b) < 0.01f);
        return (MathF.Round(left.Min(), 2), MathF.Round(right.Max(), 2));
    }
}
