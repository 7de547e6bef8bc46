namespace Mosslight.Engine;

public enum MaskShape
{
    Rectangle,
    /// <summary>A rectangle whose shorter sides are half circles; a circle if it is square.</summary>
    Round,
}

/// <summary>
/// Shows only what lies inside the object's rectangle; taps outside miss. The inverse kind cuts a hole into the object and
/// its children instead, and lets taps through it.
/// </summary>
public sealed class Mask : Component
{
    [Bound] public MaskShape Shape { get; set; }
    [Bound] public bool Inverse { get; set; }

    /// <summary>The radius of a rectangle's corners.</summary>
    [Bound] public float Corner { get; set; }

    /// <summary>Where the mask lies, if not on the object itself.</summary>
    [Bound] public SceneObject? Area { get; set; }

    float Radius(Rect area) => Shape == MaskShape.Round ? MathF.Min(area.Width, area.Height) / 2 : Corner;

    internal bool Shows(System.Numerics.Vector2 canvasPoint)
    {
        var o = Area ?? Object;
        return PixelMask.Over(o.Rect!.Local, o.WorldMatrix, Radius(o.Rect.Local), Inverse).Shows(canvasPoint);
    }

    internal void Push(DrawList list)
    {
        var o = Area ?? Object;
        var local = o.Rect!.Local;
        float radius = Radius(local);
        if (!Inverse && radius == 0 && o.WorldRotation % 90 == 0) list.PushClip(local, o.WorldMatrix);
        else list.PushMask(local, o.WorldMatrix, radius, Inverse);
    }
}
