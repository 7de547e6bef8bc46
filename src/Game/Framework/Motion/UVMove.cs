using System.Numerics;
using Mosslight.Engine;

/// <summary>Fills its rectangle with a repeating picture that drifts: water, clouds, patterns.</summary>
public sealed class UVMove : Graphic
{
    Vector2 delt;

    [Bound] public Texture material { get; set; } = null!;

    /// <summary>How fast the picture drifts to the left, in widths of the picture a second.</summary>
    [Bound] public float SpeedX { get; set; }
    [Bound] public float SpeedY { get; set; }

    protected override void Step() => delt += new Vector2(SpeedX, SpeedY) * Runtime.Clock.Delta;

    protected override void Draw(DrawList list, in Matrix3x2 place, float opacity)
    {
        var area = Object.Rect!.Local;
        var tiles = new Vector2(area.Width / material.Width, area.Height / material.Height);
        var corner = new Vector2(delt.X, -delt.Y);
        list.Quad(material, area.Min, area.Max, corner, corner + tiles, place, Tint(opacity), Look);
    }
}
