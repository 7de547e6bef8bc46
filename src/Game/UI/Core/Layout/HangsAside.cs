using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Keeps a part of a window as far from the screen's right edge as it is on a screen of the design's width. Windows stand in the middle, but
/// what the player has is always shown in the same corner, also while a window opens or closes smaller than it is.
/// </summary>
public class HangsAside : Component
{
    /// <summary>Whether the part keeps to the left edge instead.</summary>
    [Bound] bool _left;

    /// <summary>How far the part goes at most, for one that is to come to rest in the middle of a wide screen.</summary>
    [Bound] float _most = float.MaxValue;

    Canvas canvas = null!;
    SceneObject? window;

    /// <summary>How far the part has gone from its place in the window.</summary>
    Vector2 way;

    /// <summary>How far aside the part was to hang, and how large the window was, when it went there.</summary>
    (float Aside, float Size) hung = (0, 1);

    protected override void Shown()
    {
        canvas = Object.GetInParents<Canvas>()!;
        window = Object.GetInParents<UIMotion>()?.Object;
        Hang();
    }

    protected override void LateStep() => Hang();

    void Hang()
    {
        float aside = MathF.Min((canvas.Object.Rect!.Width - Canvas.DesignSize.X) / 2, _most);
        float size = window == null || aside == 0 ? 1 : window.Scale.X;
        if (hung == (aside, size)) return;
        hung = (aside, size);
        var place = (window ?? canvas.Object).ToLocal(Object.WorldPosition) - way;
        var wanted = (place + new Vector2(_left ? -aside : aside, 0)) / size - place;
        Object.Rect!.Offset += wanted - way;
        Object.Scale = new(1 / size);
        way = wanted;
    }
}
