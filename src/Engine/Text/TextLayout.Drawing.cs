using System.Numerics;

namespace Mosslight.Engine;

public sealed partial class TextLayout
{
    /// <summary>How much a text may be enlarged before its letters are drawn anew at once.</summary>
    const float Tolerance = 1.3f;

    /// <summary>From this size in pixels on, letters are sharp wherever they lie.</summary>
    const float Large = 48;

    /// <summary>After how many equal pictures a text counts as still. A fast monitor shows a moving one several times at the same place.</summary>
    public const int Still = 6;

    float drawnScale, lastScale;
    Matrix3x2 lastPlace;
    int stillFor;

    /// <summary>
    /// Draws the text. <paramref name="place"/> is the transform from the text's box, counted from its lower left corner, to the
    /// units of the list's view. Shadows lie under outlines, and outlines under all letters.
    /// </summary>
    public void Draw(DrawList list, GlyphAtlas atlas, in Matrix3x2 place, in TextPaint paint)
    {
        if (letterCount == 0 || VisibleCharacters <= 0) return;
        var toPixels = place * list.View;
        float scale = LetterScale(MathF.Sqrt(MathF.Abs(toPixels.GetDeterminant())));
        if (scale <= 0) return;
        stillFor = toPixels == lastPlace ? stillFor + 1 : 0;
        lastPlace = toPixels;
        float opacity = paint.Opacity ?? 1;
        float outline = paint.Outline.A > 0 ? paint.OutlineWidth * Shrink : 0;
        if (paint.Shadow.A > 0)
        {
            var offset = paint.ShadowOffset * Shrink;
            if (IsSharp(toPixels)) offset = Vector2.Round(offset * scale) / scale;
            var moved = Matrix3x2.CreateTranslation(offset) * place;
            Pass(list, atlas, moved, scale, outline, Faded(paint.Shadow, opacity), false, paint.Look);
        }
        if (outline > 0) Pass(list, atlas, place, scale, outline, Faded(paint.Outline, opacity), false, paint.Look);
        Pass(list, atlas, place, scale, 0, Faded(paint.Colour, opacity), true, paint.Look);
    }

    static Colour Faded(Colour colour, float opacity) =>
        opacity >= 1 ? colour : colour with { A = (byte)(colour.A * MathF.Max(opacity, 0) + 0.5f) };

    /// <summary>
    /// The scale the letters are drawn at. While a text grows or shrinks, its old letters are stretched; the sharp ones
    /// follow once it rests or has grown by <see cref="Tolerance"/>, so that an animation does not draw every letter at every size.
    /// </summary>
    float LetterScale(float scale)
    {
        bool rests = MathF.Abs(scale - lastScale) < scale * 0.002f;
        lastScale = scale;
        if (rests || drawnScale <= 0 || scale > drawnScale * Tolerance) drawnScale = scale;
        return drawnScale;
    }

    /// <summary>
    /// The size in which letters are drawn. Large ones come in steps of a few pixels, which no one sees and which saves many
    /// pictures.
    /// </summary>
    static float PixelSize(float pixels)
    {
        float step = pixels < Large ? 0.25f : pixels < 96 ? 2 : 8;
        return Math.Clamp(MathF.Round(pixels / step) * step, 4, 400);
    }

    /// <summary>
    /// Whether small letters are drawn pixel for pixel, which makes them sharp. While a text moves or turns, they would tremble.
    /// </summary>
    bool IsSharp(in Matrix3x2 toPixels) =>
        stillFor >= Still && toPixels is { M11: > 0, M12: 0, M21: 0 } && toPixels.M11 == toPixels.M22;

    void Pass(DrawList list, GlyphAtlas atlas, in Matrix3x2 place, float scale, float outline, Colour colour, bool spans, in Look look)
    {
        if (colour.A == 0) return;
        var toPixels = place * list.View;
        bool isSharp = IsSharp(toPixels);
        int end = Math.Min(letterCount, VisibleCharacters);
        for (int l = 0; l < lineCount; l++)
        {
            ref var line = ref lines[l];
            for (int i = line.First; i < line.First + line.Count && i < end; i++)
            {
                ref var letter = ref letters[i];
                var span = markup.Spans[letter.Span];
                bool blank = letter.Code is ' ' or '\n' or '\t';
                if (blank && !span.Underlined) continue;
                var tint = spans && span.Colour is { } own ? own with { A = (byte)(own.A * colour.A / 255) } : colour;
                var at = new Vector2(line.X + letter.X, line.Baseline);
                // The letter's picture is so many pixels high, and one of them takes up so much of the text.
                float height = PixelSize(letter.Size * scale), pixel = letter.Size / height, shift = 0;
                if (isSharp && height < Large)
                {
                    // The picture's pixels lie on the screen's. For even gaps, a letter begins at any quarter of one, shifted in its picture.
                    pixel = 1 / scale;
                    float x = at.X * toPixels.M11 + toPixels.M31, y = at.Y * toPixels.M22 + toPixels.M32, left = MathF.Floor(x + 0.125f);
                    shift = MathF.Max(x - left, 0);
                    at += new Vector2(left - x, MathF.Floor(y + 0.5f) - y) * pixel;
                }
                var picture = blank ? default : atlas.Get(letter.Glyph, height, outline / pixel, shift);
                if (picture.Page is not null)
                {
                    var min = at + picture.Offset * pixel;
                    list.Quad(picture.Page, min, min + picture.Size * pixel, picture.UvMin, picture.UvMax, place, tint, look);
                }
                if (span.Underlined)
                {
                    float low = at.Y - letter.Size * 0.14f, high = low + letter.Size * 0.06f;
                    list.Quad(null, new(at.X - outline, low - outline), new(at.X + letter.Advance + outline, high + outline),
                        default, default, place, tint, look);
                }
            }
        }
    }
}
