using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// Asks masks only along their edges. Without a graphics card they take time at every place, though they change nothing in their middle.
/// </summary>
public sealed partial class DrawList
{
    /// <summary>The largest upright piece of the viewport in which a mask leaves everything as it is; empty for turned and inverse masks.</summary>
    static PixelRect Untouched(in PixelMask mask, PixelRect clip)
    {
        if (mask.Inverse || MathF.Abs(mask.Right.Y) > 1e-4f) return default;
        // A round corner reaches as far into the rectangle as this from both sides; half a pixel is soft.
        var half = mask.Half - new Vector2(mask.Corner * (1 - MathF.Sqrt(0.5f)) + 0.5f);
        int x = Math.Max(clip.X, (int)MathF.Ceiling(mask.Centre.X - half.X)), y = Math.Max(clip.Y, (int)MathF.Ceiling(mask.Centre.Y - half.Y));
        int right = Math.Min(clip.X + clip.Width, (int)(mask.Centre.X + half.X)), top = Math.Min(clip.Y + clip.Height, (int)(mask.Centre.Y + half.Y));
        return right > x && top > y ? new(x, y, right - x, top - y) : default;
    }

    /// <summary>Draws a large quad once without its mask, in the mask's middle, and once along each side of that.</summary>
    void EmitInParts(Texture? page, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Vector2 uvA, Vector2 uvB, Vector2 uvC, Vector2 uvD, Colour tint, in Look look)
    {
        var (clip, mask, middle) = (windows[depth].Clip, windows[depth].Mask, windows[depth].Untouched);
        int right = middle.X + middle.Width, top = middle.Y + middle.Height;
        foreach (var part in (ReadOnlySpan<PixelRect>)
        [
            middle,
            new(clip.X, clip.Y, clip.Width, middle.Y - clip.Y),
            new(clip.X, top, clip.Width, clip.Y + clip.Height - top),
            new(clip.X, middle.Y, middle.X - clip.X, middle.Height),
            new(right, middle.Y, clip.X + clip.Width - right, middle.Height),
        ])
        {
            Push(part, part != middle, mask);
            Emit(page, a, b, c, d, uvA, uvB, uvC, uvD, tint, look);
            Pop();
        }
    }
}
