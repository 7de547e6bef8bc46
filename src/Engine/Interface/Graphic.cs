using System.Numerics;

namespace Mosslight.Engine;

/// <summary>Something that an interface object shows inside its rectangle.</summary>
public abstract class Graphic : Component, ITinted
{
    [Bound] public Colour Colour { get; set; } = Colour.White;

    /// <summary>Whether the graphic catches taps. If not, they reach what lies behind it.</summary>
    [Bound] public bool Catches { get; set; }

    /// <summary>0 keeps the colours, 1 takes them all away.</summary>
    [Bound] public float Grey { get; set; }

    /// <summary>A colour laid over the picture; its alpha is the strength.</summary>
    [Bound] public Colour Fill { get; set; }

    [Bound] public Blend Blend { get; set; }

    protected Look Look => new(Fill, Grey, Blend);

    /// <summary>Draws in the object's own units. The list's view is already set; the opacity is that of all groups above.</summary>
    protected abstract void Draw(DrawList list, in Matrix3x2 place, float opacity);

    internal void RunDraw(DrawList list, float opacity)
    {
        if (opacity > 0 && Colour.A > 0) Draw(list, Object.WorldMatrix, opacity);
    }

    /// <summary>Whether a point, given in the object's own units, belongs to the graphic.</summary>
    public virtual bool Contains(Vector2 point) => Object.Rect is { } rect && rect.Local.Contains(point);

    protected Colour Tint(float opacity) => opacity >= 1 ? Colour : Colour.WithAlpha(Colour.A / 255f * opacity);
}
