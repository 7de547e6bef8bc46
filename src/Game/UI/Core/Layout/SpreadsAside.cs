using Mosslight.Engine;

/// <summary>Lets a row that can be scrolled sideways spread to both sides of a wide screen, until all of it can be seen. It lies on this object.</summary>
public class SpreadsAside : Component
{
    [Bound] ScrollView _row = null!;

    /// <summary>The object's width on a screen of the design's width.</summary>
    float least;

    protected override void Created() => least = Object.Rect!.Width;

    protected override void LateStep()
    {
        float frame = Object.Rect!.Width - _row.Object.Rect!.Width;
        float room = Object.GetInParents<Canvas>()!.Object.Rect!.Width - (Canvas.DesignSize.X - least);
        Object.Rect.Width = MathF.Max(least, MathF.Min(room, _row.Content.Rect!.Width + frame));
    }
}
