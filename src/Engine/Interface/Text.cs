using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// A text in its rectangle. Its measures are known as soon as it is set, in a window or without one.
/// </summary>
public class Text : Graphic, ITappable
{
    TextLayout? layout;
    TextStyle style = new() { Align = TextAlign.Centre, Anchor = TextAnchor.Middle };
    string content = "";
    Vector2 laidOutFor;
    bool stale = true;

    /// <summary>The text as it is written, tags and all. Setting the same text again costs nothing.</summary>
    [Bound("text")]
    public string Content
    {
        get => content;
        set
        {
            if (content == value) return;
            content = value ?? "";
            Restyled();
        }
    }

    [Bound] public float Size { get => style.Size; set => Style = style with { Size = value }; }
    [Bound] public bool Heavy { get => style.Heavy; set => Style = style with { Heavy = value }; }
    [Bound] public TextAlign Align { get => style.Align; set => Style = style with { Align = value }; }
    [Bound] public TextAnchor Anchor { get => style.Anchor; set => Style = style with { Anchor = value }; }
    [Bound] public TextOverflow Overflow { get => style.Overflow; set => Style = style with { Overflow = value }; }
    [Bound] public bool Wraps { get => style.Wraps; set => Style = style with { Wraps = value }; }
    [Bound] public float LineSpacing { get => style.LineSpacing; set => Style = style with { LineSpacing = value }; }

    /// <summary>Above 0, a text too large for its box shrinks down to this size.</summary>
    [Bound] public float MinSize { get => style.MinSize; set => Style = style with { MinSize = value }; }
    [Bound] public bool Markup { get => style.Markup; set => Style = style with { Markup = value }; }

    [Bound] public Colour Outline { get; set; } = new(0x43, 0x27, 0x3A);

    /// <summary>The outline's width as a share of the text size; 0 for none.</summary>
    [Bound] public float OutlineWidth { get; set; }

    /// <summary>
    /// Whether the text is written as the interface does it on coloured ground: with an outline, and a shadow of that a little
    /// lower.
    /// </summary>
    [Bound]
    public bool Outlined
    {
        get => OutlineWidth > 0;
        set
        {
            OutlineWidth = value ? 0.11f : 0;
            Shadow = value ? Outline : Colour.Clear;
            ShadowOffset = value ? new(0, -0.05f) : default;
        }
    }

    [Bound] public Colour Shadow { get; set; }

    /// <summary>How far the shadow lies to the right and upwards, as a share of the text size.</summary>
    [Bound] public Vector2 ShadowOffset { get; set; }

    /// <summary>Called with the target of a link when the player taps it. The text has to catch taps.</summary>
    [Bound("link")] public Signal<string> LinkTapped = new();

    public TextStyle Style
    {
        get => style;
        set
        {
            if (style == value) return;
            style = value;
            Restyled();
        }
    }

    /// <summary>How many characters are shown: for texts that are typed before the reader's eyes.</summary>
    public int VisibleCharacters { get; set; } = int.MaxValue;
    public int CharacterCount => Layout.CharacterCount;

    /// <summary>The text's width when only its own line breaks count, and its height at the width of the object.</summary>
    public Vector2 PreferredSize => new(Layout.PreferredWidth, Layout.PreferredHeight);

    /// <summary>The height the text takes at a width.</summary>
    public float HeightAt(float width)
    {
        var probe = new TextLayout(Runtime.Service<IGlyphs>());
        probe.Set(content, style, new(width, 0));
        return probe.Size.Y;
    }

    public TextLayout Layout
    {
        get
        {
            var size = Object.Rect?.Size ?? Vector2.Zero;
            layout ??= new TextLayout(Runtime.Service<IGlyphs>());
            if (!stale && size == laidOutFor && !layout.IsInOtherLanguage) return layout;
            layout.Set(content, style, size);
            (stale, laidOutFor) = (false, size);
            return layout;
        }
    }

    bool ITappable.TakesTaps => Layout.HasLinks;

    void ITappable.Tapped(Pointer pointer)
    {
        if (Layout.LinkAt(pointer.In(Object) - Object.Rect!.Local.Min) is { } link) LinkTapped.Invoke(link);
    }

    void Restyled()
    {
        stale = true;
        if (Object != null!) Object.Get<FitText>()?.Invalidate();
    }

    protected override void Draw(DrawList list, in Matrix3x2 place, float opacity)
    {
        if (content.Length == 0 || Runtime.FindService<GlyphAtlas>() is not { } atlas) return;
        var lines = Layout;
        lines.VisibleCharacters = VisibleCharacters;
        var local = Object.Rect!.Local;
        lines.Draw(list, atlas, Matrix3x2.CreateTranslation(local.X, local.Y) * place, new TextPaint(Colour)
        {
            Outline = Outline, OutlineWidth = OutlineWidth * style.Size, Shadow = Shadow,
            ShadowOffset = ShadowOffset * style.Size,
            Opacity = opacity < 1 ? opacity : null, Look = Look,
        });
    }
}

/// <summary>Gives a text's object the size that the text needs.</summary>
public sealed class FitText : LayoutPart
{
    [Bound] public bool Width { get; set; } = true;
    [Bound] public bool Height { get; set; } = true;

    /// <summary>The width beyond which the text wraps; 0 for none.</summary>
    [Bound] public float MaxWidth { get; set; }

    protected override void Arrange()
    {
        if (Object.Get<Text>() is not { } text || Object.Rect is not { } rect) return;
        if (Width) rect.Width = MaxWidth > 0 ? MathF.Min(MaxWidth, text.PreferredSize.X) : text.PreferredSize.X;
        if (Height) rect.Height = text.HeightAt(rect.Width);
    }
}
