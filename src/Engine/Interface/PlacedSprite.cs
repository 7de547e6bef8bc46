using System.Numerics;

namespace Mosslight.Engine;

/// <summary>A drawing in its own size, placed by its own pivot and not by a rectangle: for pictures made of many drawings.</summary>
public sealed class PlacedSprite : Graphic
{
    [Bound] public Sprite Sprite { get; set; } = null!;
    [Bound] public bool Mirrored { get; set; }

    protected override void Draw(DrawList list, in Matrix3x2 place, float opacity) =>
        list.Quad(Sprite, Mirrored ? Matrix3x2.CreateScale(-1, 1) * place : place, Tint(opacity), Look);
}
