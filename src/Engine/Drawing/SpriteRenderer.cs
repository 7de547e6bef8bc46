using System.Numerics;

namespace Mosslight.Engine;

public enum SpriteMode { Stretched, Sliced, Tiled }

/// <summary>Shows a sprite in the world, at its own size or at any other.</summary>
public class SpriteRenderer : WorldGraphic
{
    [Bound] public Sprite? Sprite { get; set; }

    /// <summary>The sprite's width and height in world units, apart from the object's scale; 0 takes the sprite's own size.</summary>
    [Bound] public Vector2 Size { get; set; }

    /// <summary>How the sprite fills a size that is not its own.</summary>
    [Bound] public SpriteMode Mode { get; set; }

    [Bound] public bool FlipX { get; set; }

    /// <summary>How many degrees of the sprite are shown, from its right-hand side clockwise round the middle; 360 shows all of it.</summary>
    [Bound] public float Sector { get; set; } = 360;

    public override bool Touches(Rect seen)
    {
        if (Sprite is null || Colour.A == 0) return false;
        var m = Object.WorldMatrix;
        var size = Vector2.Max(Size, Sprite.Size / Sprite.PixelsPerUnit);
        // The pivot may lie at any corner, and the object may be turned.
        float reach = size.Length() * MathF.Max(new Vector2(m.M11, m.M12).Length(), new Vector2(m.M21, m.M22).Length());
        return m.M31 + reach >= seen.X && m.M32 + reach >= seen.Y
            && m.M31 - reach <= seen.X + seen.Width && m.M32 - reach <= seen.Y + seen.Height;
    }

    public override void Draw(DrawList list)
    {
        if (Sprite is not { } sprite) return;
        var place = DrawList.WorldScale * Object.WorldMatrix;
        if (FlipX) place = Matrix3x2.CreateScale(-1, 1) * place;
        if (Size == Vector2.Zero && Sector >= 360)
        {
            list.Quad(sprite, place, Colour, Look);
            return;
        }
        var size = new Vector2(
            Size.X == 0 ? sprite.Size.X : Size.X * Sprite.PixelsPerUnit, Size.Y == 0 ? sprite.Size.Y : Size.Y * Sprite.PixelsPerUnit);
        var pivot = new Vector2(sprite.Pivot.X, sprite.Size.Y - sprite.Pivot.Y) / sprite.Size * size;
        var area = new Rect(-pivot.X, -pivot.Y, size.X, size.Y);
        if (Sector < 360)
            list.Filled(sprite, area, FillFrom.Clockwise, Sector / 360, Matrix3x2.CreateRotation(-MathF.PI / 2, area.Centre) * place, Colour, Look);
        else if (Mode == SpriteMode.Sliced) list.Sliced(sprite, area, place, Colour, Look);
        else if (Mode == SpriteMode.Tiled) list.Tiled(sprite, area, place, Colour, Look);
        else list.Stretched(sprite, area, place, Colour, Look);
    }
}
