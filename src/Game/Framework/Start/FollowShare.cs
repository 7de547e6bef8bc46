using System.Numerics;
using Mosslight.Engine;

/// <summary>Keeps its object at the tip of a bar: the runner who brings the download.</summary>
public sealed class FollowShare : Component
{
    [Bound] Image Bar = null!;

    protected override void LateStep()
    {
        float width = Bar.Object.Rect!.Width, left = (Object.Parent!.Rect!.Width - width) / 2;
        Object.Rect!.Offset = new Vector2(left + width * Bar.Share, Object.Rect.Offset.Y);
    }
}
