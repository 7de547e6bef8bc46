namespace Mosslight.Engine;

/// <summary>
/// A bar that shows which part of the content of the scroll view around it is in sight, and can be dragged to another one. It is hidden while
/// that is all of it.
/// </summary>
public sealed class ScrollMark : Component, IDraggable, IHoverable
{
    float seen, grip;

    /// <summary>The bar along which <see cref="Thumb"/> moves.</summary>
    [Bound] public SceneObject Track { get; set; } = null!;
    [Bound] public SceneObject Thumb { get; set; } = null!;

    ScrollView? View => Object.GetInParents<ScrollView>();

    /// <summary>How far the thumb can move.</summary>
    float Way => Track.Rect!.Height * (1 - seen);

    public void DragStarted(Pointer pointer) => grip = pointer.In(Track).Y - View!.VerticalPosition * Way;
    public void Dragged(Pointer pointer) => View!.VerticalPosition = Math.Clamp((pointer.In(Track).Y - grip) / Way, 0, 1);
    public void DragEnded(Pointer pointer) { }
    public void HoverChanged(bool over) => PressFeedback.Hover(Thumb, over);

    protected override void LateStep()
    {
        if (View is not { } view) return;
        seen = view.Object.Rect!.Height / MathF.Max(1, view.Content.Rect!.Height * view.Content.Scale.Y);
        Track.Active = seen < 0.99f;
        if (!Track.Active) return;
        float low = (1 - seen) * Math.Clamp(view.VerticalPosition, 0, 1);
        Thumb.Rect!.SetAnchors(new(0, low), new(1, low + seen));
    }
}
