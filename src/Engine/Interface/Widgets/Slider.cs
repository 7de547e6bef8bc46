namespace Mosslight.Engine;

/// <summary>A value between two ends, dragged along a bar.</summary>
public sealed class Slider : Component, IPressable, IDraggable
{
    float value;

    [Bound("changed")] public Signal<float> Changed = new();
    [Bound] public float Min { get; set; }
    [Bound] public float Max { get; set; } = 1;
    [Bound] public bool WholeNumbers { get; set; }
    [Bound] public bool Usable { get; set; } = true;
    [Bound] public Image? Fill { get; set; }

    /// <summary>The object that stands on the bar at the value; its anchor is moved.</summary>
    [Bound] public SceneObject? Handle { get; set; }

    [Bound]
    public float Value
    {
        get => value;
        set
        {
            float fits = Math.Clamp(WholeNumbers ? MathF.Round(value) : value, Min, MathF.Max(Min, Max));
            if (fits == this.value) return;
            this.value = fits;
            if (Object == null!) return;
            Show();
            Changed.Invoke(fits);
        }
    }

    public float Share => Max > Min ? (value - Min) / (Max - Min) : 0;

    protected override void Created() => Show();

    public void PointerDown(Pointer pointer) => Follow(pointer);
    public void PointerUp(Pointer pointer) { }
    public void DragStarted(Pointer pointer) => Follow(pointer);
    public void Dragged(Pointer pointer) => Follow(pointer);
    public void DragEnded(Pointer pointer) { }

    void Follow(Pointer pointer)
    {
        if (!Usable || Object.Rect is not { } rect) return;
        var local = rect.Local;
        Value = Min + (pointer.In(Object).X - local.X) / MathF.Max(1, local.Width) * (Max - Min);
    }

    void Show()
    {
        if (Fill != null) Fill.Share = Share;
        Handle?.Rect?.SetAnchors(new(Share, 0.5f), new(Share, 0.5f));
    }
}
