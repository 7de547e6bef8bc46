using System.Numerics;
using Mosslight.Engine;

namespace Engine.Tests;

public class DrawListTests
{
    static readonly Matrix3x2 Same = Matrix3x2.Identity;
    readonly DrawList list = new();

    public DrawListTests() => list.Begin(new(100, 200));

    static Sprite Square(Texture? page = null) => new()
    {
        Name = "square", Page = page ?? new(64, 64), UvMin = new(0.25f, 0.5f), UvMax = new(0.5f, 1), Size = new(20, 10), Pivot = new(5, 8),
        Border = new(4, 2, 4, 2),
    };

    Vector2[] Corners(int quad = 0) => [.. list.Vertices.Slice(quad * 4, 4).ToArray().Select(v => v.At)];

    [Fact]
    public void A_sprite_stands_around_its_pivot_with_its_upper_edge_on_top()
    {
        list.View = Matrix3x2.CreateTranslation(50, 50);
        list.Quad(Square(), Matrix3x2.CreateScale(2), Colour.White);
        Assert.Equal([new(40, 46), new(80, 46), new(80, 66), new(40, 66)], Corners());
        Assert.Equal(new Vector2(0.25f, 1), list.Vertices[0].Uv);
        Assert.Equal(new Vector2(0.5f, 0.5f), list.Vertices[2].Uv);
    }

    [Fact]
    public void Four_pages_share_a_batch_and_only_real_changes_begin_another()
    {
        Texture[] pages = [.. Enumerable.Range(0, 5).Select(_ => new Texture(8, 8))];
        list.Box(new(0, 0, 5, 5), Same, Colour.White);
        for (int i = 0; i < 12; i++) list.Quad(Square(pages[i % 4]), Matrix3x2.CreateTranslation(50, 50), Colour.White, new(default, 0, i % 2 == 0 ? Blend.Normal : Blend.Add));
        list.Box(new(0, 0, 5, 5), Same, Colour.White);
        Assert.Equal(1, list.Batches.Length);
        var first = list.Batches[0];
        Assert.Equal(pages[..4], [first.Page0!, first.Page1!, first.Page2!, first.Page3!]);
        list.Quad(Square(pages[4]), Matrix3x2.CreateTranslation(50, 50), Colour.White);
        Assert.Equal(2, list.Batches.Length);
        list.PushClip(new(0, 0, 10, 10), Same);
        list.Pop();
        list.PushClip(new(0, 0, 60, 60), Same);
        list.Quad(Square(pages[4]), Matrix3x2.CreateTranslation(50, 50), Colour.White);
        Assert.Equal(3, list.Batches.Length);
        Assert.Equal(16, list.Batches.ToArray().Sum(b => b.Count));
    }

    [Fact]
    public void Colours_are_premultiplied_and_light_has_no_cover()
    {
        list.Box(new(0, 0, 5, 5), Same, new(200, 100, 0, 128));
        list.Box(new(0, 0, 5, 5), Same, new(200, 100, 0, 128), Look.Glow);
        Assert.Equal(0x80003264u, list.Vertices[0].Tint);
        Assert.Equal(0x00003264u, list.Vertices[4].Tint);
    }

    [Fact]
    public void Clips_narrow_each_other_and_drop_what_lies_outside()
    {
        list.PushClip(new(10, 10, 50, 50), Same);
        list.PushClip(new(-20, 0, 40, 500), Matrix3x2.CreateTranslation(20, 20));
        list.Box(new(0, 0, 100, 200), Same, Colour.White);
        list.Box(new(70, 10, 20, 20), Same, Colour.White);
        list.Pop();
        list.Pop();
        list.Box(new(70, 10, 20, 20), Same, Colour.White);
        Assert.Equal(new PixelRect(10, 20, 30, 40), list.Batches[0].Clip);
        Assert.Equal(new PixelRect(0, 0, 100, 200), list.Batches[1].Clip);
        Assert.Equal(2, list.QuadCount);
        Assert.Throws<InvalidOperationException>(list.Pop);
    }

    [Theory]
    [InlineData(0, 50, 50, true)]
    [InlineData(0, 69, 50, true)]
    [InlineData(0, 69, 59, false)] // the corner is round
    [InlineData(90, 50, 69, true)]
    [InlineData(90, 69, 50, false)]
    public void Masks_turn_and_are_round_and_the_inverse_kind_is_their_hole(float degrees, float x, float y, bool inside)
    {
        var place = Matrix3x2.CreateRotation(degrees * MathF.PI / 180) * Matrix3x2.CreateTranslation(50, 50);
        Assert.Equal(inside, PixelMask.Over(new(-20, -10, 40, 20), place, 10).Shows(new(x, y)));
        Assert.Equal(!inside, PixelMask.Over(new(-20, -10, 40, 20), place, 10, inverse: true).Shows(new(x, y)));
    }

    [Fact]
    public void A_frame_keeps_its_corners_and_shrinks_them_when_there_is_no_room()
    {
        list.Sliced(Square(), new(0, 0, 20, 10), Same, Colour.White);
        Assert.All(list.Vertices.ToArray(), v => Assert.Equal(new Vector2(0.25f + v.At.X / 20 * 0.25f, 1 - v.At.Y / 10 * 0.5f), v.Uv)); // as it was drawn
        list.Begin(new(100, 200));
        list.Sliced(Square(), new(0, 0, 80, 60), Same, Colour.White);
        Assert.Equal(9, list.QuadCount);
        Assert.Equal([new(0, 58), new(4, 58), new(4, 60), new(0, 60)], Corners());
        list.Begin(new(100, 200));
        list.Sliced(Square(), new(0, 0, 4, 60), Same, Colour.White);
        Assert.Equal((6, 1), (list.QuadCount, list.Batches.Length));
        Assert.Equal(2, Corners()[1].X);
    }

    [Fact]
    public void A_line_keeps_its_width_in_a_bend()
    {
        list.Line([new(0, 0), new(10, 0), new(10, 10)], 2, 2, Same, Colour.White);
        Assert.Equal([new(0, -1), new(11, -1), new(9, 1), new(0, 1)], Corners().Select(Vector2.Round));
        Assert.Equal([new(11, -1), new(11, 10), new(9, 10), new(9, 1)], Corners(1).Select(Vector2.Round));
        list.Line([new(0, 20), new(10, 20)], 2, 6, Same, Colour.White);
        Assert.Equal([new(0, 19), new(10, 17), new(10, 23), new(0, 21)], Corners(2));
    }

    [Theory]
    [InlineData(FillFrom.Left, 0.3f, 10, 25)]
    [InlineData(FillFrom.Right, 0.3f, 40, 25)]
    [InlineData(FillFrom.Top, 0.6f, 25, 45)]
    [InlineData(FillFrom.Bottom, 0.6f, 25, 5)]
    [InlineData(FillFrom.Clockwise, 0.2f, 35, 45)]
    [InlineData(FillFrom.Counterclockwise, 0.2f, 15, 45)]
    [InlineData(FillFrom.Counterclockwise, 0.75f, 15, 25)]
    [InlineData(FillFrom.Clockwise, 1, 25, 25)]
    public void A_filled_sprite_covers_its_share(FillFrom from, float share, float x, float y)
    {
        list.Filled(Square(), new(0, 0, 50, 50), from, share, Same, Colour.White);
        double area = 0;
        bool covers = false;
        for (int q = 0; q < list.QuadCount; q++)
        {
            var c = Corners(q);
            for (int i = 0; i < 4; i++) area += (c[i].X * c[(i + 1) % 4].Y - c[(i + 1) % 4].X * c[i].Y) / 2;
            covers |= Enumerable.Range(0, 4).Select(i => Side(c[i], c[(i + 1) % 4])).Where(side => side != 0).Distinct().Count() == 1;
        }
        Assert.True(covers);
        Assert.All(list.Vertices.ToArray(), v => Assert.Equal(0, // each corner shows its own place of the picture
            Vector2.Distance(v.Uv, new(0.25f + v.At.X / 50 * 0.25f, 1 - v.At.Y / 50 * 0.5f)), 0.001f));
        // Round the middle, the share of the turn is not quite that of the area.
        Assert.Equal(share, Math.Abs(area) / 2500, from is FillFrom.Clockwise or FillFrom.Counterclockwise ? 0.03 : 0.001);

        int Side(Vector2 a, Vector2 b) => MathF.Sign((b.X - a.X) * (y - a.Y) - (b.Y - a.Y) * (x - a.X));
    }

    [Fact]
    public void Tiles_are_cut_at_the_edge()
    {
        list.Tiled(Square(), new(0, 0, 50, 15), Same, Colour.White);
        Assert.Equal(6, list.QuadCount);
        Assert.Equal(new Vector2(50, 15), Corners(5)[2]);
        Assert.Equal(new Vector2(0.375f, 0.75f), new Vector2(list.Vertices[22].Uv.X, list.Vertices[22].Uv.Y));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(16, false)]
    [InlineData(40, false)]
    [InlineData(16, true)]
    public void A_mask_is_asked_only_along_its_edge(float corner, bool inverse)
    {
        Rect area = new(10.3f, 20.6f, 80, 120);
        list.PushMask(area, Same, corner, inverse);
        list.Box(new(-10, -10, 120, 220), Same, Colour.White);
        var parts = list.Batches.ToArray();
        Assert.Equal(!inverse, Array.Exists(parts, static part => !part.HasMask));
        var mask = PixelMask.Over(area, Same, corner, inverse);
        for (int y = 0; y < 200; y++)
            for (int x = 0; x < 100; x++)
            {
                var here = Array.FindAll(parts, part => x >= part.Clip.X && x < part.Clip.X + part.Clip.Width && y >= part.Clip.Y && y < part.Clip.Y + part.Clip.Height);
                Assert.InRange(here.Length, mask.Shows(new(x + 0.5f, y + 0.5f)) ? 1 : 0, 1); // twice would be seen in what lets light through
                if (here is [{ HasMask: false }])
                    for (int i = 0; i < 4; i++) Assert.True(mask.Shows(new(x + i % 2, y + i / 2)));
            }

        list.Box(new(40, 60, 10, 10), Same, Colour.White);
        Assert.Equal(inverse ? 0u : 2, list.Vertices[^1].Look >> 24);
        list.Box(new(10, 20, 10, 10), Same, Colour.White); // in the corner
        Assert.Equal(0u, list.Vertices[^1].Look >> 24);
    }

    [Theory]
    [InlineData("a window that fills the screen", 0)]
    [InlineData("a picture without gaps", 0)]
    [InlineData("a frame in the middle", 2)]
    [InlineData("a curtain that lets light through", 3)]
    [InlineData("a picture with gaps", 3)]
    [InlineData("a glow", 3)]
    [InlineData("a round hole's cover", 3)]
    [InlineData("a turned sheet", 3)]
    [InlineData("half a sheet, cut from corner to corner", 3)]
    public void What_nobody_can_see_behind_something_is_not_drawn(string cover, int seen)
    {
        byte[] pixels = new byte[64 * 64 * 4];
        Array.Fill(pixels, (byte)255);
        var whole = new OpaqueParts(64, 64, pixels);
        pixels[(40 * 64 + 20) * 4 + 3] = 254; // where the square of the sprite lies
        var holed = new OpaqueParts(64, 64, pixels);
        Rect screen = new(-10, -10, 120, 220);

        list.Box(new(-5, 5, 20, 20), Same, Colour.White);
        list.PushClip(new(0, 0, 60, 200), Same);
        list.Quad(Square(), Matrix3x2.CreateTranslation(50, 100), Colour.White);
        list.Pop();
        list.Quad(Square(), Matrix3x2.CreateTranslation(50, 180), Colour.White);
        switch (cover)
        {
            case "a window that fills the screen": list.Box(screen, Same, Colour.White); break;
            case "a picture without gaps": list.Stretched(Square(new(64, 64) { Opaque = whole }), screen, Same, Colour.White); break;
            case "a frame in the middle": list.Box(new(20, 50, 60, 100), Same, Colour.White); break;
            case "a curtain that lets light through": list.Box(screen, Same, Colour.White.WithAlpha(0.99f)); break;
            case "a picture with gaps": list.Stretched(Square(new(64, 64) { Opaque = holed }), screen, Same, Colour.White); break;
            case "a glow": list.Box(screen, Same, Colour.White, Look.Glow); break;
            case "a turned sheet": list.Box(screen, Matrix3x2.CreateRotation(0.1f, new(50, 100)), Colour.White); break;
            case "half a sheet, cut from corner to corner":
                list.Quad(null, screen.Min, new(screen.Max.X, screen.Y), screen.Max, screen.Max, default, default, default, default, Same, Colour.White);
                break;
            default:
                list.PushMask(screen, Same, corner: 30, inverse: true);
                list.Box(screen, Same, Colour.White);
                list.Pop();
                break;
        }
        Assert.Equal(seen + 1, list.QuadCount);
        Assert.Equal(seen < 3, list.Vertices[seen * 4].Look >> 24 == 1); // only what hides something is drawn without mixing colours
        list.Box(new(0, 0, 5, 5), Same, Colour.White); // whatever comes after it goes on
        Assert.Equal(seen + 2, list.Batches.ToArray().Sum(static batch => batch.Count));
        int next = 0;
        foreach (var batch in list.Batches) Assert.Equal(next, (batch.First, next += batch.Count).First);
    }

    [Fact]
    public void A_turned_camera_leads_there_and_back()
    {
        var view = new CameraView(new(3, -4), 9.6f, new(540, 960), 30);
        Assert.Equal(50, view.PixelsPerUnit, 0.001);
        Assert.Equal(new(270, 480), Vector2.Round(view.ToScreen(new(3, -4))));
        var point = view.ToWorld(view.ToScreen(new(7, 1)));
        Assert.Equal(0, Vector2.Distance(point, new(7, 1)), 0.001);
        Assert.True(view.Bounds.Contains(view.ToWorld(new(539, 959))));
        Assert.Equal(new Vector2(1, 2), Vector2.Round(view.ToLocal(view.ToScreen(new(12, 4)), Matrix3x2.CreateScale(2) * Matrix3x2.CreateTranslation(10, 0))));
        Assert.Equal(Vector2.Zero, view.ToLocal(new(5, 5), Matrix3x2.CreateScale(0)));
    }
}
