using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Keeps a part of a window as far from the screen's right edge as it is on a screen of the design's width. Windows stand in the middle, but
/// what the player has is always shown in the same corner.
/// </summary>
public class HangsAside : Component
{
    /// <summary>Whether the part keeps to the left edge instead.</summary>
    [Bound] bool _left;

    /// <summary>How far the part goes at most, for one that is to come to rest in the middle of a wide screen.</summary>
    [Bound] float _most = float.MaxValue;

    Canvas canvas = null!;

    /// <summary>How far the part has gone from its place in the window.</summary>
    float way;

    protected override void Shown()
    {
        canvas = Object.GetInParents<Canvas>()!;
        Hang();
    }

    protected override void LateStep() => Hang();

    void Hang()
    {
        float now = MathF.Min((canvas.Object.Rect!.Width - Canvas.DesignSize.X) / 2, _most);
        if (now == way) return;
        Object.Rect!.Offset += new Vector2(_left ? way - now : now - way, 0);
        way = now;
    }
}
