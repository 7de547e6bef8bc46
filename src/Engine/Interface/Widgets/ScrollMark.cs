namespace Mosslight.Engine;

/// <summary>A bar that shows which part of the content of the scroll view around it is in sight. It is hidden while that is all of it.</summary>
public sealed class ScrollMark : Component
{
    /// <summary>The bar along which <see cref="Thumb"/> moves.</summary>
    [Bound] public SceneObject Track { get; set; } = null!;
    [Bound] public SceneObject Thumb { get; set; } = null!;

    protected override void LateStep()
    {
        if (Object.GetInParents<ScrollView>() is not { } view) return;
        float seen = view.Object.Rect!.Height / MathF.Max(1, view.Content.Rect!.Height * view.Content.Scale.Y);
        Track.Active = seen < 0.99f;
        if (!Track.Active) return;
        float low = (1 - seen) * Math.Clamp(view.VerticalPosition, 0, 1);
        Thumb.Rect!.SetAnchors(new(0, low), new(1, low + seen));
    }
}
