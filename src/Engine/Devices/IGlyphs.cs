namespace Mosslight.Engine;

/// <summary>One shape of one typeface. <paramref name="Face"/> is the typeface's number in <see cref="IGlyphs"/>.</summary>
public readonly record struct Glyph(int Face, int Index);

/// <summary>
/// Coverage of a drawn glyph, one byte a pixel, rows from the top down. Left and Top lead from the
/// writing point on the baseline to the picture's upper left corner, rightwards and upwards.
/// </summary>
public readonly record struct GlyphPicture(int Width, int Height, int Left, int Top, byte[] Coverage);

/// <summary>Provides the shapes of letters. All measures are shares of the text size.</summary>
public interface IGlyphs
{
    /// <summary>The height of a line above its baseline, the same for every script; <see cref="Descent"/> is that below it.</summary>
    float Ascent { get; }
    float Descent { get; }

    /// <summary>The language, "zh-CN", "zh-TW" or "en", which decides on the shapes of Chinese characters.</summary>
    string Language { get; set; }

    /// <summary>The shape for a code point, in extra bold if asked for and available; a blank box if no font has the character.</summary>
    /// <param name="amongChinese">Whether the text has Chinese characters: they take wider quotes, dashes and dots.</param>
    Glyph Find(int codePoint, bool heavy, bool amongChinese);

    float Advance(Glyph glyph);

    /// <summary>What to add to the advance of the left glyph when the right one follows it.</summary>
    float Kerning(Glyph left, Glyph right);

    /// <summary>
    /// Draws a glyph so many pixels high; with an outline, the shape grows by that many pixels on every side. The shift lays it a
    /// part of a pixel to the right of its writing point.
    /// </summary>
    GlyphPicture Draw(Glyph glyph, float pixels, float outline, float shift);
}
