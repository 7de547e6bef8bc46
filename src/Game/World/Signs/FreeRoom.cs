using System.Numerics;
using Mosslight.Engine;

/// <summary>Finds the room for something that has to be read.</summary>
public static class FreeRoom
{
    /// <summary>What is left between two things.</summary>
    const float Gap = 0.08f;

    /// <summary>Between two places that are nearly as good, the one nearer to the present one, so that nothing hops to and fro.</summary>
    const float Staying = 0.25f;

    /// <summary>How far the sign has to move to be seen whole and to touch nothing that is taken.</summary>
    /// <param name="now">How far it has moved already.</param>
    /// <param name="reach">How far it may go.</param>
    /// <returns>Null where there is no room.</returns>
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
