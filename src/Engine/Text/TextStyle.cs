using System.Numerics;

namespace Mosslight.Engine;

public enum TextAlign { Left, Centre, Right }

public enum TextAnchor { Top, Middle, Bottom }

public enum TextOverflow
{
    /// <summary>Lines that do not fit into the box are drawn nevertheless.</summary>
    Show,
    /// <summary>Lines that do not fit are left out.</summary>
    Cut,
    /// <summary>Lines that do not fit are left out, and the last one that does ends with "…".</summary>
    Ellipsis,
}

/// <summary>How a text is set. Lengths are in the units of the text size.</summary>
public sealed record TextStyle
{
    public float Size { get; init; } = 32;

    /// <summary>Whether the text is extra bold. From <see cref="TextLayout.HeavyFrom"/> on, every size is.</summary>
    public bool Heavy { get; init; }

    public TextAlign Align { get; init; }
    public TextAnchor Anchor { get; init; }
    public TextOverflow Overflow { get; init; }

    /// <summary>Whether lines break at the width of the box; otherwise only at line breaks in the text.</summary>
    public bool Wraps { get; init; } = true;

    /// <summary>The distance from line to line, as a multiple of a line's height; 1 leaves no gap.</summary>
    public float LineSpacing { get; init; } = 1;

    public float LetterSpacing { get; init; }

    /// <summary>Above 0, a text too large for its box shrinks down to this size.</summary>
    public float MinSize { get; init; }

    /// <summary>Whether tags such as &lt;color=red&gt; work; without, they are shown as they are written.</summary>
    public bool Markup { get; init; } = true;
}

/// <summary>How a laid-out text is painted; may differ from call to call without a new layout.</summary>
public readonly record struct TextPaint(Colour Colour)
{
    public Colour Outline { get; init; }

    /// <summary>The outline's width in the units of the text size; 0 for none.</summary>
    public float OutlineWidth { get; init; }

    public Colour Shadow { get; init; }

    /// <summary>How far the shadow lies to the right and upwards, in the units of the text size.</summary>
    public Vector2 ShadowOffset { get; init; }

    /// <summary>The opacity of letters, outline and shadow together, from 0 to 1; 1 if not given.</summary>
    public float? Opacity { get; init; }

    public Look Look { get; init; }
}
