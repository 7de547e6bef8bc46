using System.Numerics;

namespace Mosslight.Engine;

/// <summary>The widths of a nine-slice frame, in pixels of the drawing.</summary>
public readonly record struct Border(float Left, float Top, float Right, float Bottom)
{
    /// <summary>The width of left and right together, and the height of top and bottom.</summary>
    public Vector2 Size => new(Left + Right, Top + Bottom);

    public bool IsEmpty => Left == 0 && Top == 0 && Right == 0 && Bottom == 0;
}

/// <summary>
/// A drawing on an atlas page. Size, pivot and border are in pixels of the drawing (100 to a world unit),
/// whatever resolution the page holds it in.
/// </summary>
public sealed class Sprite
{
    public const float PixelsPerUnit = 100;

    /// <summary>The catalogue key: the path of the drawing without its ending, such as "ui/btn_primary".</summary>
    public required string Name { get; init; }
    public required Texture Page { get; init; }

    /// <summary>Where the drawing lies on its page: 0 to 1 from the page's upper left corner.</summary>
    public required Vector2 UvMin { get; init; }
    public required Vector2 UvMax { get; init; }

    public required Vector2 Size { get; init; }

    /// <summary>The drawing's origin, from its upper left corner, rightwards and downwards.</summary>
    public Vector2 Pivot { get; init; }
    public Border Border { get; init; }

    public override string ToString() => Name;
}
