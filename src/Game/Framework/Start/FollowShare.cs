using System.Numerics;
using Mosslight.Engine;

/// <summary>Keeps its object at the tip of a progress bar, as the small figure that runs along with the download.</summary>
public sealed class FollowShare : Component
{
    [Bound] Image Bar = null!;

    protected override void LateStep()
    {
        float width = Bar.Object.Rect!.Width, left = (Object.Parent!.Rect!.Width - width) / 2;
        Object.Rect!.Offset = new Vector2(left + width * Bar.Share, Object.Rect.Offset.Y);
    }
}
