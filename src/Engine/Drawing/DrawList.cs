using System.Numerics;
using System.Runtime.InteropServices;

namespace Mosslight.Engine;

/// <summary>A corner of a quad, as the graphics device reads it; the tint is premultiplied.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct Vertex
{
    public Vector2 At;
    public Vector2 Uv;
    public uint Tint;
    public uint Fill;
    /// <summary>
    /// Four packed bytes: how grey the corner is, which page of the batch it shows, 4 for none (plain white), how often the copy of that
    /// page is halved, and the sum of 1 if the quad hides all that lies behind it and 2 if the batch's mask leaves it as it is.
    /// </summary>
    public uint Look;
}

/// <summary>An upright piece of the viewport in whole pixels from its lower left corner.</summary>
public readonly record struct PixelRect(int X, int Y, int Width, int Height);

/// <summary>
/// A turned, rounded or inverse mask in viewport pixels. A point is inside when
/// the rounded box around <see cref="Centre"/> holds it, measured along the axes <see cref="Right"/> and <see cref="Up"/>.
/// </summary>
public readonly record struct PixelMask(Vector2 Centre, Vector2 Half, Vector2 Right, Vector2 Up, float Corner, bool Inverse)
{
    /// <summary>
    /// The mask over an area of local units; corner is the radius of its corners in those units
    /// (half the smaller side makes it round).
    /// </summary>
    public static PixelMask Over(Rect area, in Matrix3x2 toPixels, float corner = 0, bool inverse = false)
    {
        var right = Vector2.TransformNormal(Vector2.UnitX, toPixels);
        var up = Vector2.TransformNormal(Vector2.UnitY, toPixels);
        float wide = MathF.Max(right.Length(), 1e-6f), high = MathF.Max(up.Length(), 1e-6f);
        var half = area.Size / 2 * new Vector2(wide, high);
        float radius = MathF.Min(corner * MathF.Min(wide, high), MathF.Min(half.X, half.Y));
        return new(Vector2.Transform(area.Centre, toPixels), half, right / wide, up / high, radius, inverse);
    }

    /// <summary>Whether the mask leaves this point visible, so that it can be tapped, too.</summary>
    public bool Shows(Vector2 pixel)
    {
        var d = pixel - Centre;
        var p = Vector2.Abs(new(Vector2.Dot(Right, d), Vector2.Dot(Up, d))) - Half + new Vector2(Corner);
        float distance = Vector2.Max(p, Vector2.Zero).Length() + MathF.Min(MathF.Max(p.X, p.Y), 0) - Corner;
        return distance <= 0 != Inverse;
    }
}

/// <summary>Quads that are drawn with one call: same pages, blending, clip and mask.</summary>
public struct DrawBatch
{
    public int First, Count;
    public Texture? Page0, Page1, Page2, Page3;
    public bool Multiplies;
    public PixelRect Clip;
    public bool HasMask;
    public PixelMask Mask;
}

/// <summary>
/// Everything one frame shows, as one array of corners and a few batches.
/// <para>
/// <b>Units.</b> What is drawn stands in local units with y up. <c>place</c> is the transform from there to the units of
/// <see cref="View"/>, and View the one to viewport pixels, counted from the lower left corner with y up. For a
/// <see cref="Sprite"/>, local units are pixels of the drawing around its pivot. So the interface, whose unit is such a pixel,
/// passes its matrices as they are; in the world a unit has 100 of them, and place begins with
/// <see cref="WorldScale"/>.
/// </para>
/// <para>Corners of quads run: lower left, lower right, upper right, upper left.</para>
/// </summary>
public sealed partial class DrawList
{
    /// <summary>The transform from pixels of a drawing to world units.</summary>
    public static readonly Matrix3x2 WorldScale = Matrix3x2.CreateScale(1 / Sprite.PixelsPerUnit);

    /// <summary>How often the smallest copy of a page is halved. In still smaller ones, the pictures on it would run into each other.</summary>
    public const int MostHalvings = 2;

    const int NoPage = 4;

    struct Window
    {
        public PixelRect Clip;
        public bool HasMask;
        public PixelMask Mask;
        public PixelRect Untouched;
    }

    Vertex[] corners = new Vertex[4 * 1024];
    DrawBatch[] batches = new DrawBatch[64];
    Window[] windows = new Window[16];
    int quads, batchCount, depth;
    bool stateChanged;
    Vector2 clipMin, clipMax;

    /// <summary>The transform to viewport pixels for everything that is drawn from now on. Changing it costs nothing.</summary>
    public Matrix3x2 View { get; set; } = Matrix3x2.Identity;

    /// <summary>A colour laid over everything that is drawn from now on, unless it has a fill of its own; the alpha is the strength.</summary>
    public Colour Light { get; set; }

    /// <summary>How much of its colours everything loses that is drawn from now on: 0 leaves them, 1 takes them all away.</summary>
    public float Grey { get; set; }

    /// <summary>The viewport in pixels.</summary>
    public Vector2 Size { get; private set; }

    public int QuadCount => quads;
    public ReadOnlySpan<Vertex> Vertices => corners.AsSpan(0, quads * 4);
    public ReadOnlySpan<DrawBatch> Batches => batches.AsSpan(0, batchCount);

    /// <summary>Empties the list for a frame of this size. One view unit is one pixel until <see cref="View"/> is set.</summary>
    public void Begin(Vector2 viewport)
    {
        Size = viewport;
        View = Matrix3x2.Identity;
        Light = default;
        Grey = 0;
        quads = 0;
        Array.Clear(batches, 0, batchCount); // lets go of freed textures
        batchCount = 0;
        depth = 0;
        windows[0] = new() { Clip = new(0, 0, (int)MathF.Ceiling(viewport.X), (int)MathF.Ceiling(viewport.Y)) };
        WindowChanged();
    }

    /// <summary>Shows only what lies inside an area, and inside all clips pushed before. Turned areas count by their bounds.</summary>
    public void PushClip(Rect area, in Matrix3x2 place) => Push(Narrowed(area, place * View), windows[depth].HasMask, windows[depth].Mask);

    /// <summary>
    /// Shows only what lies inside an area that may be turned or have round corners, or, inverse, only what lies outside.
    /// One mask works at a time: a mask inside another one replaces it, and of the outer one only its bounds go on clipping.
    /// </summary>
    public void PushMask(Rect area, in Matrix3x2 place, float corner = 0, bool inverse = false)
    {
        var toPixels = place * View;
        var clip = inverse ? windows[depth].Clip : Narrowed(area, toPixels);
        Push(clip, true, PixelMask.Over(area, toPixels, corner, inverse));
    }

    /// <summary>Takes back the last <see cref="PushClip"/> or <see cref="PushMask"/>.</summary>
    public void Pop()
    {
        if (depth == 0) throw new InvalidOperationException("No clip or mask is left to end.");
        depth--;
        WindowChanged();
    }

    /// <summary>Draws a sprite at its own size.</summary>
    public void Quad(Sprite sprite, in Matrix3x2 place, Colour tint, in Look look = default)
    {
        var min = new Vector2(-sprite.Pivot.X, sprite.Pivot.Y - sprite.Size.Y);
        Quad(sprite.Page, min, min + sprite.Size, sprite.UvMin, sprite.UvMax, place, tint, look);
    }

    /// <summary>
    /// Draws a part of a texture over a rectangle of local units. uvMin is the part's upper left corner.
    /// Without a texture the rectangle is plain.
    /// </summary>
    public void Quad(Texture? page, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax,
        in Matrix3x2 place, Colour tint, in Look look = default)
    {
        var m = place * View;
        var origin = new Vector2(min.X * m.M11 + min.Y * m.M21 + m.M31, min.X * m.M12 + min.Y * m.M22 + m.M32);
        var right = new Vector2(m.M11, m.M12) * (max.X - min.X);
        var up = new Vector2(m.M21, m.M22) * (max.Y - min.Y);
        Emit(page, origin, origin + right, origin + right + up, origin + up,
            new(uvMin.X, uvMax.Y), uvMax, new(uvMax.X, uvMin.Y), uvMin, tint, look);
    }

    /// <summary>Draws an area with any four corners, in local units; give the last one twice for a triangle.</summary>
    public void Quad(Texture? page, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Vector2 uvA, Vector2 uvB, Vector2 uvC, Vector2 uvD,
        in Matrix3x2 place, Colour tint, in Look look = default)
    {
        var m = place * View;
        Emit(page, Vector2.Transform(a, m), Vector2.Transform(b, m), Vector2.Transform(c, m), Vector2.Transform(d, m),
            uvA, uvB, uvC, uvD, tint, look);
    }

    void Emit(Texture? page, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Vector2 uvA, Vector2 uvB, Vector2 uvC, Vector2 uvD,
        Colour tint, in Look look)
    {
        if (tint.A == 0) return;
        var low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        if (high.X <= clipMin.X || high.Y <= clipMin.Y || low.X >= clipMax.X || low.Y >= clipMax.Y) return;

        bool isWhole = false; // whether a mask changes nothing
        if (windows[depth].HasMask)
        {
            var middle = windows[depth].Untouched;
            Vector2 from = Vector2.Max(low, new(middle.X, middle.Y)), to = Vector2.Min(high, new(middle.X + middle.Width, middle.Y + middle.Height));
            isWhole = from == low && to == high;
            if (!isWhole && IsLarge(to - from)) { EmitInParts(page, a, b, c, d, uvA, uvB, uvC, uvD, tint, look); return; }
        }
        bool hides = tint.A == 255 && look.Blend == Blend.Normal && TakeBackBehind(page, a, b, c, d, uvA, uvC);
        var cover = look.Fill.A != 0 ? look.Fill : Light;
        float grey = MathF.Max(look.Grey, Grey);
        bool coloured = cover.A != 0 || grey > 0;
        uint slot = (uint)Slot(page, look.Blend == Blend.Multiply);
        if (quads * 4 == corners.Length) Array.Resize(ref corners, corners.Length * 2);

        uint colour = Premultiplied(tint);
        if (look.Blend == Blend.Add) colour &= 0xFFFFFF; // a premultiplied colour without alpha is added to what lies below
        uint fill = 0, mode = slot << 8 | (hides ? 1u << 24 : 0) | (isWhole ? 2u << 24 : 0);
        if (page is { HasCopies: true } && ((uvC - uvA) * page.Size).LengthSquared() > (c - a).LengthSquared() * 9)
            mode |= Halvings(page, b - a, d - a, uvB - uvA, uvD - uvA) << 16;
        if (coloured)
        {
            fill = cover.R | (uint)cover.G << 8 | (uint)cover.B << 16 | (uint)cover.A << 24;
            mode |= (uint)(Math.Clamp(grey, 0, 1) * 255 + 0.5f);
        }
        var quad = corners.AsSpan(quads * 4, 4);
        quad[3] = new() { At = d, Uv = uvD, Tint = colour, Fill = fill, Look = mode };
        quad[2] = new() { At = c, Uv = uvC, Tint = colour, Fill = fill, Look = mode };
        quad[1] = new() { At = b, Uv = uvB, Tint = colour, Fill = fill, Look = mode };
        quad[0] = new() { At = a, Uv = uvA, Tint = colour, Fill = fill, Look = mode };
        quads++;
        batches[batchCount - 1].Count++;
    }

    /// <summary>
    /// How often the copy of a page is halved that shows a picture best: not at all down to a third of its size, where the whole page is
    /// sharper. The less shrunk side counts, so that all pieces of a frame are equally sharp.
    /// </summary>
    static uint Halvings(Texture page, Vector2 right, Vector2 up, Vector2 uvRight, Vector2 uvUp)
    {
        float width = (uvRight * page.Size).LengthSquared(), shownWidth = right.LengthSquared();
        if (width <= shownWidth * 9) return 0;
        float height = (uvUp * page.Size).LengthSquared(), shownHeight = up.LengthSquared();
        if (height <= shownHeight * 9) return 0;
        return width <= shownWidth * 36 || height <= shownHeight * 36 ? 1u : MostHalvings;
    }

    static uint Premultiplied(Colour c)
    {
        if (c.A == 255) return c.R | (uint)c.G << 8 | (uint)c.B << 16 | 0xFF000000;
        uint a = c.A;
        return (c.R * a + 127) / 255 | (c.G * a + 127) / 255 << 8 | (c.B * a + 127) / 255 << 16 | a << 24;
    }

    /// <summary>The page's number in the current batch; begins a new batch where this one cannot take the quad.</summary>
    int Slot(Texture? page, bool multiplies)
    {
        if (batchCount > 0 && !stateChanged)
        {
            ref var batch = ref batches[batchCount - 1];
            if (batch.Multiplies == multiplies)
            {
                int slot = Place(ref batch, page);
                if (slot >= 0) return slot;
            }
        }
        stateChanged = false;
        if (batchCount == batches.Length) Array.Resize(ref batches, batchCount * 2);
        ref var window = ref windows[depth];
        batches[batchCount++] = new()
        {
            First = quads, Page0 = page, Multiplies = multiplies,
            Clip = window.Clip, HasMask = window.HasMask, Mask = window.Mask,
        };
        return page is null ? NoPage : 0;
    }

    static int Place(ref DrawBatch batch, Texture? page)
    {
        if (page is null) return NoPage;
        if (batch.Page0 == page) return 0;
        if (batch.Page0 is null) { batch.Page0 = page; return 0; }
        if (batch.Page1 == page) return 1;
        if (batch.Page1 is null) { batch.Page1 = page; return 1; }
        if (batch.Page2 == page) return 2;
        if (batch.Page2 is null) { batch.Page2 = page; return 2; }
        if (batch.Page3 == page) return 3;
        if (batch.Page3 is null) { batch.Page3 = page; return 3; }
        return -1;
    }

    PixelRect Narrowed(Rect area, in Matrix3x2 toPixels)
    {
        var outer = windows[depth].Clip;
        Vector2 a = Vector2.Transform(area.Min, toPixels), b = Vector2.Transform(area.Max, toPixels);
        Vector2 c = Vector2.Transform(new(area.X, area.Y + area.Height), toPixels), d = a + b - c;
        var low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        int x = Math.Max(outer.X, (int)MathF.Round(low.X)), y = Math.Max(outer.Y, (int)MathF.Round(low.Y));
        int right = Math.Min(outer.X + outer.Width, (int)MathF.Round(high.X));
        int top = Math.Min(outer.Y + outer.Height, (int)MathF.Round(high.Y));
        return new(x, y, Math.Max(0, right - x), Math.Max(0, top - y));
    }

    void Push(PixelRect clip, bool hasMask, PixelMask mask)
    {
        if (++depth == windows.Length) Array.Resize(ref windows, depth * 2);
        windows[depth] = new() { Clip = clip, HasMask = hasMask, Mask = mask, Untouched = hasMask ? Untouched(mask, clip) : default };
        WindowChanged();
    }

    void WindowChanged()
    {
        stateChanged = true;
        var clip = windows[depth].Clip;
        clipMin = new(clip.X, clip.Y);
        clipMax = new(clip.X + clip.Width, clip.Y + clip.Height);
    }
}
