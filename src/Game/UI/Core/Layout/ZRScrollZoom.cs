using System.Numerics;
using Mosslight.Engine;

/// <summary>A view onto something large, such as a map, that two fingers or the wheel bring closer.</summary>
public class ZRScrollZoom : ScrollView
{
    const float WheelStep = 0.1f;

    Vector2 _origin_size;

    /// <summary>How much larger the content gets for every unit that the fingers spread.</summary>
    [Bound] public float ScaleFactor { get; set; } = 0.0025f;

    // Both as multiples of the scale at which the content just covers the view.
    [Bound] public float ScaleMax { get; set; } = 1.5f;
    [Bound] public float ScaleInit { get; set; } = 1.1f;

    public float MinScale { get; set; }
    public float MaxScale { get; set; }
    public float CurrentScale { get; set; }

    /// <summary>Whether the content has been measured. Set to false, the view measures it again when it is next shown.</summary>
    public bool IsInit { get; set; }

    protected override void Shown()
    {
        if (IsInit) return;
        _origin_size = Content.Rect!.Size;
        if (_origin_size is not { X: > 0, Y: > 0 }) return;
        MinScale = MathF.Max(ViewSize.X / _origin_size.X, ViewSize.Y / _origin_size.Y);
        MaxScale = MinScale * ScaleMax;
        IsInit = true;
        SetScale(MinScale * ScaleInit);
    }

    public override void Dragged(Pointer pointer)
    {
        var pointers = Runtime.Service<Pointers>();
        if (pointers.DownCount < 2)
        {
            base.Dragged(pointer);
            return;
        }
        Pointer first = pointers.Get(0), second = pointers.Get(1);
        float before = Vector2.Distance(pointer == first ? first.Position - first.Delta : first.Position,
            pointer == second ? second.Position - second.Delta : second.Position);
        float spread = Vector2.Distance(first.Position, second.Position) - before;
        ScrollZoom(spread / Runtime.Service<Canvases>().ScreenScale);
        base.DragStarted(pointer); // when one finger is lifted, the other drags on from here
    }

    public override bool Wheel(Pointer pointer, Vector2 notches)
    {
        if (!IsInit) return false;
        SetScale(CurrentScale * (1 + notches.Y * WheelStep));
        return true;
    }

    /// <param name="spread">By how much the fingers moved apart, in units of the design.</param>
    public void ScrollZoom(float spread)
    {
        if (IsInit) SetScale(CurrentScale + ScaleFactor * spread);
    }

    /// <summary>Scales the content. What is in the middle of the view stays there.</summary>
    void SetScale(float scale)
    {
        float before = CurrentScale;
        CurrentScale = Math.Clamp(scale, MinScale, MaxScale);
        Content.Scale = new(CurrentScale);
        if (before > 0) Content.Position *= CurrentScale / before;
        UpdateContentPosition();
    }

    /// <summary>Moves the content, if need be, so that it covers the whole view.</summary>
    public void UpdateContentPosition()
    {
        var slack = Vector2.Max(Vector2.Zero, (_origin_size * CurrentScale - ViewSize) / 2);
        Content.Position = Vector2.Clamp(Content.Position, -slack, slack);
        Velocity = Vector2.Zero;
    }
}
