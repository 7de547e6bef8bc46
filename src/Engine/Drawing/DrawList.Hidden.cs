using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// Leaves out what nobody would see, such as the village behind a window that fills the screen. Everything there lives on, and shows again in
/// the picture in which the window lets it.
/// </summary>
public sealed partial class DrawList
{
    /// <summary>Whether a quad covers so much of the viewport that it is worth looking for what it hides.</summary>
    bool IsLarge(Vector2 size) => size.X > 0 && size.Y > 0 && size.X * size.Y >= Size.X * Size.Y / 20;

    /// <summary>Takes back what lies wholly behind a quad that is about to be drawn, if that is large, upright and opaque; says whether it is.</summary>
    bool TakeBackBehind(Texture? page, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Vector2 uvA, Vector2 uvC)
    {
        if (MathF.Abs(a.Y - b.Y) > 0.01f || MathF.Abs(b.X - c.X) > 0.01f || Vector2.Distance(a + c, b + d) > 0.01f || windows[depth].HasMask) return false;
        Vector2 low = Vector2.Max(Vector2.Min(a, c), clipMin), high = Vector2.Min(Vector2.Max(a, c), clipMax), size = high - low;
        if (!IsLarge(size) || page != null && page.Opaque?.Hold(uvA, uvC) != true) return false;
        // Nothing is seen beyond the edges of the viewport.
        if (low.X <= 0) low.X = float.MinValue;
        if (low.Y <= 0) low.Y = float.MinValue;
        if (high.X >= Size.X) high.X = float.MaxValue;
        if (high.Y >= Size.Y) high.Y = float.MaxValue;
        TakeBack(low, high);
        return true;
    }

    void TakeBack(Vector2 low, Vector2 high)
    {
        int kept = 0, keptBatches = 0;
        for (int i = 0; i < batchCount; i++)
        {
            var batch = batches[i];
            int first = kept;
            for (int quad = batch.First; quad < batch.First + batch.Count; quad++)
            {
                var from = corners.AsSpan(quad * 4, 4);
                if (IsInside(from, low, high)) continue;
                if (quad != kept) from.CopyTo(corners.AsSpan(kept * 4));
                kept++;
            }
            stateChanged |= kept == first; // the last batch may be gone
            if (kept == first) continue;
            (batch.First, batch.Count) = (first, kept - first);
            batches[keptBatches++] = batch;
        }
        Array.Clear(batches, keptBatches, batchCount - keptBatches);
        (quads, batchCount) = (kept, keptBatches);
    }

    static bool IsInside(ReadOnlySpan<Vertex> quad, Vector2 low, Vector2 high)
    {
        foreach (ref readonly var corner in quad)
            if (corner.At.X < low.X || corner.At.Y < low.Y || corner.At.X > high.X || corner.At.Y > high.Y) return false;
        return true;
    }
}
