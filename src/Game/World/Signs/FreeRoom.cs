using System.Numerics;
using Mosslight.Engine;

/// <summary>Finds room on the screen for something that has to be read.</summary>
public static class FreeRoom
{
    /// <summary>The gap that is left between a sign and what lies beside it, in world units.</summary>
    const float Gap = 0.08f;

    /// <summary>
    /// How much the distance from the sign's present place counts against a new one. It keeps signs from
    /// hopping to and fro between two places that are nearly as good.
    /// </summary>
    const float Staying = 0.25f;

    /// <summary>Finds out how far a sign has to move to be seen whole and to cover none of the taken areas.</summary>
    /// <param name="now">How far the sign has moved from its place already.</param>
    /// <param name="reach">How far the sign may move from its place.</param>
    /// <returns>The way to move the sign; null where there is no room.</returns>
    public static Vector2? Shift(Rect sign, Rect view, List<Rect> taken, Vector2 now, float reach)
    {
        Span<float> across = stackalloc float[2 * taken.Count + 3], up = stackalloc float[2 * taken.Count + 3];
        int count = 3;
        (across[0], across[1], across[2]) = (0, view.Min.X - sign.Min.X, view.Max.X - sign.Max.X);
        (up[0], up[1], up[2]) = (0, view.Min.Y - sign.Min.Y, view.Max.Y - sign.Max.Y);
        foreach (var other in taken)
        {
            (across[count], across[count + 1]) = (other.Min.X - sign.Max.X - Gap, other.Max.X - sign.Min.X + Gap);
            (up[count], up[count + 1]) = (other.Min.Y - sign.Max.Y - Gap, other.Max.Y - sign.Min.Y + Gap);
            if (IsNear(across[count], across[count + 1]) && IsNear(up[count], up[count + 1])) count += 2;
        }

        Vector2? best = null;
        float least = float.MaxValue;
        for (int x = 0; x < count; x++)
            for (int y = 0; y < count; y++)
            {
                var shift = new Vector2(across[x], up[y]);
                float cost = shift.Length() + Staying * Vector2.Distance(shift, now);
                if (cost < least && shift.Length() <= reach && IsFree(sign, shift, view, taken)) (best, least) = (shift, cost);
            }
        return best;

        bool IsNear(float toLow, float toHigh) => toLow < reach && toHigh > -reach;
    }

    public static bool IsFree(Rect sign, Vector2 shift, Rect view, List<Rect> taken)
    {
        const float rounding = 0.001f;
        Vector2 min = sign.Min + shift, max = sign.Max + shift;
        if (min.X < view.Min.X - rounding || min.Y < view.Min.Y - rounding || max.X > view.Max.X + rounding || max.Y > view.Max.Y + rounding) return false;
        foreach (var other in taken)
            if (min.X < other.Max.X && max.X > other.Min.X && min.Y < other.Max.Y && max.Y > other.Min.Y) return false;
        return true;
    }
}
