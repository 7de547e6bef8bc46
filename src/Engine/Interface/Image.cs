using System.Numerics;

namespace Mosslight.Engine;

public enum ImageMode
{
    /// <summary>The picture is drawn as a frame if it has borders, else stretched.</summary>
    Auto,
    Stretched,
    /// <summary>The picture is drawn as large as fits, with its own proportions.</summary>
    Fitted,
    Tiled,
    /// <summary>Only a part of the picture is drawn, as large as <see cref="Image.Share"/> says.</summary>
    Filled,
    /// <summary>A frame is drawn whole, but only as long as <see cref="Image.Share"/> says: for progress bars with round ends.</summary>
    Bar,
}

/// <summary>A picture in its rectangle, or a plain area where it has no sprite.</summary>
public class Image : Graphic
{
    [Bound] public Sprite? Sprite { get; set; }
    [Bound] public ImageMode Mode { get; set; }
    [Bound] public FillFrom FillFrom { get; set; }
    [Bound] public float Share { get; set; } = 1;

    /// <summary>Whether the picture is mirrored from left to right.</summary>
    [Bound] public bool Mirrored { get; set; }

    /// <summary>Gives the object the size of its picture.</summary>
    public void SetNativeSize()
    {
        if (Sprite != null && Object.Rect is { } rect) rect.Size = Sprite.Size;
    }

    protected override void Draw(DrawList list, in Matrix3x2 place, float opacity)
    {
        var area = Object.Rect!.Local;
        var tint = Tint(opacity);
        var at = Mirrored ? Matrix3x2.CreateScale(-1, 1, area.Centre) * place : place;
        if (Sprite == null)
        {
            list.Box(Mode is ImageMode.Filled or ImageMode.Bar ? area with { Width = area.Width * Math.Clamp(Share, 0, 1) } : area, at, tint, Look);
            return;
        }
        switch (Mode)
        {
            case ImageMode.Auto: list.Sliced(Sprite, area, at, tint, Look); break;
            case ImageMode.Tiled: list.Tiled(Sprite, area, at, tint, Look); break;
            case ImageMode.Filled: list.Filled(Sprite, area, FillFrom, Share, at, tint, Look); break;
            case ImageMode.Fitted: list.Stretched(Sprite, Fit(Sprite.Size, area), at, tint, Look); break;
            case ImageMode.Bar:
                if (Share > 0) list.Sliced(Sprite, Part(area), at, tint, Look);
                break;
            default: list.Stretched(Sprite, area, at, tint, Look); break;
        }
    }

    Rect Part(Rect area)
    {
        float share = Math.Clamp(Share, 0, 1);
        return FillFrom switch
        {
            FillFrom.Right => area with { X = area.X + area.Width * (1 - share), Width = area.Width * share },
            FillFrom.Bottom => area with { Height = area.Height * share },
            FillFrom.Top => area with { Y = area.Y + area.Height * (1 - share), Height = area.Height * share },
            _ => area with { Width = area.Width * share },
        };
    }

    static Rect Fit(Vector2 size, Rect area)
    {
        float scale = MathF.Min(area.Width / MathF.Max(size.X, 0.001f), area.Height / MathF.Max(size.Y, 0.001f));
        size *= scale;
        return new(area.Centre.X - size.X / 2, area.Centre.Y - size.Y / 2, size.X, size.Y);
    }
}
