using System.Numerics;
using Mosslight.Engine;
using Mosslight.Engine.Sdl;

namespace EndToEnd;

/// <summary>Draws everything the draw list offers into the real window and looks at the pixels.</summary>
[Collection(WindowTests.Name)]
public sealed class DrawingTests
{
    static readonly Colour Ink = Colour.Parse("#43273A"), Grass = Colour.Parse("#8BD048"), Red = new(255, 0, 0);
    static readonly Matrix3x2 Same = Matrix3x2.Identity;

    /// <summary>Draws a frame and returns it as a picture. With MOSSLIGHT_SHOTS set to a folder, the picture is kept there too.</summary>
    static Picture Shot(string name, Action<GameWindow, DrawList> draw)
    {
        Picture? picture = null;
        WindowThread.Run(() =>
        {
            using var window = new GameWindow("Test", 540, 960);
            var list = new DrawList();
            for (int frame = 0; frame < 2; frame++)
            {
                window.Frame(() =>
                {
                    list.Begin(window.Size);
                    draw(window, list);
                    window.Graphics.Draw(list);
                    picture = window.Graphics.Read();
                });
            }
        });
        if (Environment.GetEnvironmentVariable("MOSSLIGHT_SHOTS") is { Length: > 0 } folder) picture!.Save(Path.Combine(folder, name + ".png"));
        return picture!;
    }

    /// <summary>Makes the picture of a panel with round corners and a light edge.</summary>
    static Sprite Panel(IGraphics graphics)
    {
        const int size = 64;
        byte[] pixels = new byte[size * size * 4];
        for (int y = 0; y < size; y++)
        {
            for (int x = 0; x < size; x++)
            {
                var p = Vector2.Abs(new Vector2(x + 0.5f, y + 0.5f) - new Vector2(32)) - new Vector2(32 - 20);
                float distance = Vector2.Max(p, Vector2.Zero).Length() - 20;
                var colour = distance > -5 ? Ink : distance > -9 ? Colour.White : Colour.Parse("#FFF0CE");
                float alpha = Math.Clamp(0.5f - distance, 0, 1);
                int i = (y * size + x) * 4;
                (pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]) =
                    ((byte)(colour.R * alpha), (byte)(colour.G * alpha), (byte)(colour.B * alpha), (byte)(255 * alpha));
            }
        }
        var page = new Texture(size, size);
        graphics.Upload(page, pixels);
        return new()
        {
            Name = "panel", Page = page, UvMin = Vector2.Zero, UvMax = Vector2.One, Size = new(size), Pivot = new(size / 2),
            Border = new(24, 24, 24, 24),
        };
    }

    [Fact]
    public void A_frame_of_sprites_masks_and_texts()
    {
        Sprite? panel = null;
        using var glyphs = new SkiaGlyphs(WindowThread.Content("fonts/MosslightRound-Bold.ttf"), WindowThread.Content("fonts/MosslightRound-ExtraBold.ttf"));
        GlyphAtlas? atlas = null;
        var picture = Shot("drawing", (window, list) =>
        {
            panel ??= Panel(window.Graphics);
            atlas ??= new(window.Graphics, glyphs);
            atlas.BeginFrame();
            list.Box(new(0, 0, 540, 960), Same, Grass);
            list.Sliced(panel, new(20, 700, 500, 240), Same, Colour.White);

            Text("山间旅馆 Mosslight", 46, new(30, 860, 480, 60), Colour.White, 5, TextAlign.Centre);
            Text("等级 30　伤害 <color=red>+1280</color> AVATAR", 28, new(40, 820, 460, 40), Ink, 0, TextAlign.Left);
            Text("苔光村的清晨总是从钟声开始。Every morning in Fernhollow begins with the bells, and “the Hush” is far away；勇士们，出发！",
                22, new(40, 712, 460, 110), Colour.Parse("#8B4F33"), 0, TextAlign.Left);

            list.Quad(panel, Matrix3x2.CreateRotation(0.5f) * Matrix3x2.CreateTranslation(70, 620), Colour.White);
            list.Quad(panel, Matrix3x2.CreateTranslation(160, 620), Colour.White, new(new(255, 255, 255, 200)));
            list.Quad(panel, Matrix3x2.CreateTranslation(250, 620), new(255, 180, 120), Look.Greyed);
            list.Quad(panel, Matrix3x2.CreateTranslation(340, 620), Colour.White.WithAlpha(0.5f));
            list.Quad(panel, Matrix3x2.CreateTranslation(430, 620), new(120, 120, 255), Look.Glow);
            list.Quad(panel, Matrix3x2.CreateScale(-1, 1) * Matrix3x2.CreateTranslation(500, 620), Colour.White, new(default, 0, Blend.Multiply));

            list.Tiled(panel, new(20, 420, 150, 130), Same, Colour.White);
            list.Filled(panel, new(190, 420, 130, 130), FillFrom.Clockwise, 0.7f, Same, Colour.White);
            list.Filled(panel, new(340, 420, 130, 130), FillFrom.Bottom, 0.4f, Same, Colour.White);

            list.PushMask(new(-60, -60, 120, 120), Matrix3x2.CreateRotation(0.4f) * Matrix3x2.CreateTranslation(100, 320), 20);
            list.Box(new(0, 0, 540, 960), Same, Red);
            list.Pop();
            list.PushMask(new(190, 260, 130, 130), Same, 65, inverse: true);
            list.Box(new(180, 250, 340, 150), Same, Ink.WithAlpha(0.65f));
            list.Pop();
            list.PushClip(new(340, 270, 100, 50), Same);
            list.PushClip(new(380, 200, 300, 300), Same);
            list.Box(new(0, 0, 540, 960), Same, Colour.White);
            list.Pop();
            list.Pop();

            list.Line([new(30, 60), new(150, 200), new(260, 80), new(400, 210), new(510, 100)], 24, 6, Same, Ink);
            Text("暴击 9999", 60, new(120, 20, 300, 80), Colour.Parse("#FFE27A"), 6.6f, TextAlign.Centre);

            void Text(string text, float size, Rect box, Colour colour, float outline, TextAlign align)
            {
                var layout = new TextLayout(glyphs);
                layout.Set(text, new() { Size = size, Align = align, Anchor = TextAnchor.Middle }, box.Size);
                layout.Draw(list, atlas!, Matrix3x2.CreateTranslation(box.Min),
                    new(colour) { Outline = Ink, OutlineWidth = outline, Shadow = outline > 0 ? Ink : default, ShadowOffset = new(0, -size * 0.05f) });
            }
        });

        Assert.Equal(Grass, At(10, 10));
        Assert.Equal(Colour.Parse("#FFF0CE"), At(270, 705 + 24)); // the frame's middle, stretched
        Assert.Equal(new Colour(255, 0, 0), At(100, 320));
        Assert.Equal(Grass, At(46, 374));     // outside the turned mask, inside its bounds
        Assert.Equal(Grass, At(255, 325));    // through the hole
        Assert.NotEqual(Grass, At(196, 266)); // beside the hole
        Assert.Equal(Colour.White, At(400, 300));
        Assert.NotEqual(Colour.White, At(360, 300)); // outside the inner clip

        Colour At(int x, int y) => picture[x, picture.Height - 1 - y];
    }

    [Fact]
    public void More_quads_than_one_buffer_holds_all_appear()
    {
        const int across = 200, count = 40_000;
        var picture = Shot("many", (_, list) =>
        {
            for (int i = 0; i < count; i++) list.Box(new(i % across * 2, i / across * 2, 2, 2), Same, i == count - 1 ? Red : Grass);
        });
        Assert.Equal(Red, picture[399, 960 - 399]);
        for (int i = 0; i < 399; i += 7) Assert.Equal(Grass, picture[i, 960 - 1 - i]);
    }

    [Fact]
    public void A_picture_shown_small_keeps_its_thin_lines()
    {
        const int size = 64, every = 8;
        Sprite? lined = null;
        var picture = Shot("small", (window, list) =>
        {
            lined ??= Lined(window.Graphics);
            list.Quad(lined, Matrix3x2.CreateScale(1f / every) * Matrix3x2.CreateTranslation(104, 104), Colour.White);
        });
        for (int i = 0; i < size / every; i++) Assert.InRange(picture[100 + i, 960 - 1 - 104].R, 200, 240);

        static Sprite Lined(IGraphics graphics)
        {
            byte[] pixels = new byte[size * size * 4];
            for (int i = 0; i < pixels.Length; i++) pixels[i] = (byte)(i % 4 == 3 || i / 4 % every != 0 ? 255 : 0);
            var page = new Texture(size, size) { HasCopies = true };
            graphics.Upload(page, pixels);
            return new() { Name = "lined", Page = page, UvMin = Vector2.Zero, UvMax = Vector2.One, Size = new(size), Pivot = new(size / 2) };
        }
    }
}
