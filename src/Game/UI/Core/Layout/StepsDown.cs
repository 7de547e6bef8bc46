using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Lets what stands above the row at the lower edge of the screen down to that edge, as soon as the window has room for it beside the row.
/// </summary>
public class StepsDown : Component
{
    /// <summary>How wide the screen has to be, in units of the design.</summary>
    const float Room = 2560;

    /// <summary>How far it goes down then.</summary>
    [Bound] float _way = 184;

    bool isDown;

    protected override void Shown() => Stand();
    protected override void LateStep() => Stand();

    void Stand()
    {
        if (Object.Parent!.Rect!.Width >= Room == isDown) return;
        isDown = !isDown;
        var (rect, way) = (Object.Rect!, new Vector2(0, isDown ? _way : -_way));
        rect.SizeDelta += way;
        rect.Offset -= way * (Vector2.One - rect.Pivot);
    }
}
