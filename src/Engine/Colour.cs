/*
 * Stores a colour as four bytes and converts it from text, to text and from fractions. Fractions
 * are clamped to between 0 and 1 and rounded to the nearest byte, so a blend cannot wrap around,
 * while tinting uses whole numbers and rounds down.
 */
using System.Globalization;

namespace Mosslight.Engine;

/// <summary>A straight (not premultiplied) colour with eight bits a channel.</summary>
public readonly record struct Colour(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Colour White = new(255, 255, 255);
    public static readonly Colour Black = new(0, 0, 0);
    public static readonly Colour Clear = new(0, 0, 0, 0);

    public Colour WithAlpha(float alpha) => this with { A = ToByte(alpha) };

    /// <summary>Reads "#RGB", "#RRGGBB" and "#RRGGBBAA", with or without the "#".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Colour colour)
    {
        // A failed parse leaves this value, transparent black, in the result.
        colour = default;
        if (text.StartsWith("#")) text = text[1..];
        // More than eight significant digits overflow and fail here; four digits parse, but the
        // switch turns them down.
        if (!uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint v)) return false;
        switch (text.Length)
        {
            // Times 17 repeats a hex digit: 8 becomes 136, or 88 in hex, so #8BD reads as #88BBDD.
            case 3: colour = new((byte)((v >> 8) * 17), (byte)((v >> 4 & 15) * 17), (byte)((v & 15) * 17)); return true;
            case 6: colour = new((byte)(v >> 16), (byte)(v >> 8), (byte)v); return true;
            case 8: colour = new((byte)(v >> 24), (byte)(v >> 16), (byte)(v >> 8), (byte)v); return true;
            default: return false;
        }
    }

    public static Colour Parse(string text) =>
        TryParse(text, out var colour) ? colour : throw new FormatException($"'{text}' is not a colour such as #8BD048");

    public static Colour Lerp(Colour a, Colour b, float t) => new(
        Mix(a.R, b.R, t), Mix(a.G, b.G, t), Mix(a.B, b.B, t), Mix(a.A, b.A, t));

    /// <summary>Multiplies two colours channel by channel, as a tint over a tint.</summary>
    public static Colour operator *(Colour a, Colour b) => new(
        (byte)(a.R * b.R / 255), (byte)(a.G * b.G / 255), (byte)(a.B * b.B / 255), (byte)(a.A * b.A / 255));

    public override string ToString() => $"#{R:X2}{G:X2}{B:X2}{A:X2}";

    /// <summary>
    /// The cast drops the fraction, so adding 0.5 rounds: halfway from 0 to 255 is 127.5, which
    /// gives 128.
    /// </summary>
    static byte Mix(byte a, byte b, float t) => (byte)(a + (b - a) * Math.Clamp(t, 0, 1) + 0.5f);
    static byte ToByte(float v) => (byte)(Math.Clamp(v, 0, 1) * 255 + 0.5f);
}
