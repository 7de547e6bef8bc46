using System.Numerics;
using Mosslight.Engine;

namespace Engine.Tests;

public class WorldRendererTests : RuntimeTest
{
    sealed class Dot : WorldGraphic
    {
        public static readonly List<string> Drawn = [];
        public override void Draw(DrawList list) => Drawn.Add(Object.Name);
    }

    readonly DrawList list = new();

    public WorldRendererTests() => Runtime.Use(new Cameras(new NoWindow()));

    static Dot Add(string name, float y, int order = 0, int layer = 0, SceneObject? parent = null)
    {
        var dot = new SceneObject(name, parent) { Position = new(0, y) }.Add<Dot>();
        (dot.SortingOrder, dot.SortingLayer) = (order, layer);
        return dot;
    }

    string Drawn()
    {
        Dot.Drawn.Clear();
        list.Begin(new(1080, 1920));
        WorldRenderer.Of(Runtime).Draw(list);
        return string.Join(" ", Dot.Drawn);
    }

    [Fact]
    public void Layer_then_order_then_who_stands_lower_comes_in_front()
    {
        new SceneObject("camera").Add<Camera>();
        Add("near", -2);
        Add("sky", 0, -5, layer: 1);
        Add("far", 3.5f);
        Add("middle", 0);
        var raised = Add("raised", 9, order: 1);
        Add("ground", -9, order: -1);
        Assert.Equal("ground far middle near raised sky", Drawn());
        raised.Enabled = false;
        Assert.Equal("ground far middle near sky", Drawn());
    }

    [Fact]
    public void Nothing_comes_between_the_parts_of_a_group()
    {
        new SceneObject("camera").Add<Camera>();
        var actor = new SceneObject("actor");
        actor.Add<SortingGroup>();
        Add("hat", 2, order: 1, parent: actor);
        Add("body", 0, parent: actor);
        Add("tree", 1);
        Add("bush", -1);
        Assert.Equal("tree body hat bush", Drawn());
    }

    [Fact]
    public void Cameras_see_their_own_layers_one_after_another()
    {
        var high = new SceneObject("high").Add<Camera>();
        (high.Order, high.Layers) = (1, 1 << 5);
        new SceneObject("low").Add<Camera>().Layers = ~(1 << 5);
        Add("effect", 0).Object.Layer = 5;
        Add("hero", 0);
        Assert.Equal("hero effect", Drawn());
        Assert.NotSame(high, Runtime.Service<Cameras>().Main);
    }

    [Fact]
    public void A_grey_camera_takes_the_colours_of_its_own_picture_only()
    {
        var grey = new SceneObject("grey").Add<Camera>();
        (grey.Grey, grey.Background) = (1, Colour.White);
        var plain = new SceneObject("plain").Add<Camera>();
        (plain.Order, plain.Background) = (1, Colour.White.WithAlpha(0.5f));
        Drawn();
        Assert.Equal([255u, 0], Enumerable.Range(0, list.QuadCount).Select(i => list.Vertices[i * 4].Look & 0xFF));
    }

    [Fact]
    public void A_canvas_in_the_world_is_drawn_among_its_things()
    {
        new SceneObject("camera").Add<Camera>();
        var label = new SceneObject("label") { Position = new(0, 1), Scale = new(0.01f) };
        label.Add<Canvas>().Kind = CanvasKind.World;
        label.Active = false;
        label.Active = true;
        label.Rect!.Size = new(100, 20);
        label.Add<Image>().Colour = new(1, 2, 3);
        new SceneObject("front") { Position = new(0, -1) }.Add<LineRenderer>().SetPoints([new(0, 0), new(1, 0)]);
        new SceneObject("behind") { Position = new(0, 2) }.Add<LineRenderer>().SetPoints([new(0, 0), new(1, 0)]);
        Drawn();
        Assert.Equal(list.Vertices[0].At.Y, list.Vertices[1].At.Y); // the line is as wide at its end
        Assert.Equal([uint.MaxValue, 0xFF030201, uint.MaxValue], Enumerable.Range(0, list.QuadCount).Select(i => list.Vertices[i * 4].Tint));
        label.Active = false;
        Drawn();
        Assert.Equal(2, list.QuadCount);
    }

    [Theory]
    [InlineData(false, 540 + 100)]
    [InlineData(true, 540 + 100 * 2 + 300)]
    public void A_line_lies_in_the_world_or_moves_with_its_object(bool isLocal, float end)
    {
        new SceneObject("camera").Add<Camera>();
        var line = new SceneObject("line") { Position = new(3, 0), Scale = new(2) }.Add<LineRenderer>();
        line.Local = isLocal;
        line.SetPoints([new(0, 0), new(0.5f, 0)]);
        line.SetPoint(1, new(1, 0));
        Drawn();
        Assert.Equal(end, list.Vertices[1].At.X, 0.1f);
    }

    [Fact]
    public void A_sprite_takes_any_size_and_is_left_out_when_it_is_not_seen()
    {
        new SceneObject("camera").Add<Camera>();
        var sprite = new Sprite { Name = "a", Page = new(8, 8), UvMin = default, UvMax = Vector2.One, Size = new(100, 50), Pivot = new(0, 50) };
        var renderer = new SceneObject("sprite") { Scale = new(2, 2) }.Add<SpriteRenderer>();
        renderer.Sprite = sprite;
        Drawn();
        Assert.Equal(new Vector2(740, 1060), list.Vertices[2].At); // 2 x 1 units from the middle
        renderer.Size = new(0.5f, 2);
        renderer.FlipX = true;
        Drawn();
        Assert.Equal(new Vector2(440, 1360), list.Vertices[2].At);
        (renderer.Size, renderer.FlipX, renderer.Sector) = (new(2, 2), false, 90); // of the circle in it, the lower right quarter
        Drawn();
        var corners = list.Vertices[4..].ToArray().Select(v => Vector2.Round(v.At)).ToList();
        Assert.Equal((new Vector2(740, 960), new Vector2(940, 1160)), (corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max)));
        // Whatever reaches into the picture over one of its edges is drawn.
        var view = new Rect(-5.4f, -9.6f, 10.8f, 19.2f);
        foreach (var (place, isSeen) in ((Vector2, bool)[])[(new(6, 0), true), (new(-6, 0), true), (new(0, 10), true), (new(0, -10), true),
            (new(30, 0), false), (new(-30, 0), false), (new(0, 30), false), (new(0, -30), false)])
        {
            renderer.Object.Position = place;
            Assert.Equal((place, isSeen), (place, renderer.Touches(view)));
        }
    }

    [Fact]
    public void A_map_in_the_interface_shows_its_piece_of_the_world()
    {
        new SceneObject("thing") { Position = new(11, 0) }.Add<SpriteRenderer>().Sprite =
            new Sprite { Name = "a", Page = new(8, 8), UvMin = default, UvMax = Vector2.One, Size = new(100), Pivot = new(0, 100) };
        var map = new SceneObject("map");
        map.AddRect().Size = new(300);
        var view = map.Add<WorldView>();
        (view.Centre, view.Zoom) = (new(10, 0), 30);
        list.Begin(new(1080, 1920));
        list.View = Matrix3x2.CreateTranslation(500, 500);
        view.RunDraw(list, 1);
        Assert.Equal((new Vector2(530, 500), new Vector2(560, 530)), (Vector2.Round(list.Vertices[0].At), Vector2.Round(list.Vertices[2].At)));
        Assert.Equal(Matrix3x2.CreateTranslation(500, 500), list.View);
    }

    [Fact]
    public void Between_two_steps_the_world_and_the_camera_are_shown_on_their_way()
    {
        var eye = new SceneObject("camera").Add<Camera>().Object;
        var sprite = new Sprite { Name = "a", Page = new(8, 8), UvMin = default, UvMax = Vector2.One, Size = new(100, 100) };
        SceneObject Show(string name)
        {
            var shown = new SceneObject(name);
            shown.Add<SpriteRenderer>().Sprite = sprite;
            return shown;
        }
        SceneObject tree = Show("tree"), follower = Show("follower"), jumper = Show("jumper");
        Assert.Equal((540, 540, 540), Places(0.25f));
        Runtime.StepOnce();
        eye.Position = follower.Position = new(0.4f, 0);
        jumper.Position = new(2.1f, 0);
        Assert.Equal((530, 540, 740), Places(0.25f));
        Assert.Equal((500, 540, 710), Places(1));
        Runtime.StepOnce();
        Runtime.StepOnce(); // the monitor has missed a picture
        eye.Position = follower.Position = new(1.2f, 0);
        Assert.Equal((450, 540, 660), Places(0.25f));

        (float, float, float) Places(float share)
        {
            list.Begin(new(1080, 1920));
            WorldRenderer.Of(Runtime).Draw(list, share);
            return (At(0), At(1), At(2));
        }
        float At(int quad) => MathF.Round(list.Vertices[quad * 4].At.X);
    }

    [Fact]
    public void Drawing_a_settled_world_makes_no_garbage()
    {
        new SceneObject("camera").Add<Camera>();
        var sprite = new Sprite { Name = "a", Page = new(8, 8), UvMin = default, UvMax = Vector2.One, Size = new(100, 50) };
        for (int i = 0; i < 500; i++) new SceneObject("s") { Position = new(0, i * 0.01f) }.Add<SpriteRenderer>().Sprite = sprite;
        for (int i = 0; i < 3; i++) Drawn();
        long before = GC.GetAllocatedBytesForCurrentThread();
        list.Begin(new(1080, 1920));
        WorldRenderer.Of(Runtime).Draw(list);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(500, list.QuadCount);
    }
}
