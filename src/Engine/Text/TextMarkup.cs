using System.Globalization;
using System.Text;

namespace Mosslight.Engine;

/// <summary>How the letters between two tags look, and the link that they belong to.</summary>
public readonly record struct TextSpan(Colour? Colour, float Size, bool Heavy, bool Underlined, int Link);

/// <summary>
/// Splits a text into its characters and their spans. Tags: &lt;color=red&gt; or &lt;color=#F2554E&gt;, &lt;size=40&gt;,
/// &lt;size=120%&gt;, &lt;b&gt;, &lt;u&gt;, &lt;a href=..&gt; or &lt;link=..&gt;, each ended by its closing tag, and &lt;br&gt;.
/// Anything else in angle brackets is text. What players write goes through <see cref="Escape"/> first.
/// </summary>
public sealed class TextMarkup
{
    readonly List<TextSpan> open = [];
    readonly List<string> openNames = [];

    /// <summary>The text's code points without its tags.</summary>
    public List<int> Characters { get; } = [];

    /// <summary>For each character, its place in <see cref="Spans"/>.</summary>
    public List<int> SpanOf { get; } = [];

    public List<TextSpan> Spans { get; } = [];

    /// <summary>The targets of the links. <see cref="TextSpan.Link"/> is an index into this list, -1 for none.</summary>
    public List<string> Links { get; } = [];

    /// <summary>Makes a foreign text safe to stand inside markup: it will read exactly as it is.</summary>
    public static string Escape(string text) => text.Replace("&", "&amp;").Replace("<", "&lt;").Replace(">", "&gt;");

    public void Read(string text, TextStyle style)
    {
        Characters.Clear();
        SpanOf.Clear();
        Spans.Clear();
        Links.Clear();
        open.Clear();
        openNames.Clear();
        Spans.Add(new(null, style.Size, style.Heavy, false, -1));
        for (int i = 0; i < text.Length;)
        {
            if (style.Markup && text[i] == '<' && Tag(text, i, style.Size) is var past and > 0)
            {
                i = past;
                continue;
            }
            if (style.Markup && text[i] == '&' && Entity(text.AsSpan(i)) is var (sign, length) && length > 0)
            {
                Add(sign);
                i += length;
                continue;
            }
            if (text[i] == '\r')
            {
                i++;
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out int used);
            Add(rune.Value);
            i += used;
        }
    }

    void Add(int character)
    {
        Characters.Add(character);
        SpanOf.Add(Spans.Count - 1);
    }

    static (int Sign, int Length) Entity(ReadOnlySpan<char> text) =>
        text.StartsWith("&lt;") ? ('<', 4) : text.StartsWith("&gt;") ? ('>', 4) : text.StartsWith("&amp;") ? ('&', 5) : (0, 0);

    /// <summary>Reads the tag that begins here, and returns where it ends, or 0 if it is no known tag.</summary>
    int Tag(string text, int start, float baseSize)
    {
        int end = text.IndexOf('>', start);
        if (end < 0) return 0;
        var inside = text.AsSpan(start + 1, end - start - 1).Trim();
        if (inside.StartsWith("/")) return Close(inside[1..].Trim()) ? end + 1 : 0;
        if (inside.Equals("br", StringComparison.OrdinalIgnoreCase))
        {
            Add('\n');
            return end + 1;
        }

        int split = inside.IndexOfAny('=', ' ');
        var name = split < 0 ? inside : inside[..split];
        var value = split < 0 ? default : inside[(split + 1)..].Trim();
        var span = Spans[^1];
        if (Is(name, "a"))
        {
            if (!value.StartsWith("href", StringComparison.OrdinalIgnoreCase)) return 0;
            value = value[4..].TrimStart(" =");
        }
        value = value.Trim("\"'");
        if (Is(name, "color"))
        {
            if (!TryColour(value, out var colour)) return 0;
            span = span with { Colour = colour };
        }
        else if (Is(name, "size"))
        {
            bool share = value.EndsWith("%");
            if (!float.TryParse(share ? value[..^1] : value, NumberStyles.Float, CultureInfo.InvariantCulture, out float size)
                || !(size > 0) || size > 1000) return 0;
            span = span with { Size = share ? baseSize * size / 100 : size };
        }
        else if (Is(name, "b") && split < 0) span = span with { Heavy = true };
        else if (Is(name, "u") && split < 0) span = span with { Underlined = true };
        else if (Is(name, "a") || Is(name, "link") && split > 0)
        {
            Links.Add(value.ToString());
            span = span with { Link = Links.Count - 1 };
        }
        else return 0;

        open.Add(Spans[^1]);
        openNames.Add(name.ToString());
        Spans.Add(span);
        return end + 1;
    }

    /// <summary>Ends the innermost open tag of this name and all tags left open inside it. False if there is none.</summary>
    bool Close(ReadOnlySpan<char> name)
    {
        for (int i = open.Count - 1; i >= 0; i--)
        {
            if (!Is(name, openNames[i])) continue;
            Spans.Add(open[i]);
            open.RemoveRange(i, open.Count - i);
            openNames.RemoveRange(i, openNames.Count - i);
            return true;
        }
        return false;
    }

    static bool Is(ReadOnlySpan<char> name, string tag) => name.Equals(tag, StringComparison.OrdinalIgnoreCase);

    static bool TryColour(ReadOnlySpan<char> value, out Colour colour)
    {
        if (value.StartsWith("#")) return Colour.TryParse(value, out colour);
        foreach (var (name, tone) in Named)
        {
            if (!Is(value, name)) continue;
            colour = tone;
            return true;
        }
        colour = default;
        return false;
    }

    /// <summary>The colours that a tag can name. They are the game's own tones, so that they read well on its panels.</summary>
    static readonly (string, Colour)[] Named =
    [
        ("red", Colour.Parse("#F2554E")), ("green", Colour.Parse("#58C95C")), ("blue", Colour.Parse("#4890F2")),
        ("yellow", Colour.Parse("#FFCB3F")), ("orange", Colour.Parse("#FF9C33")), ("purple", Colour.Parse("#A868EE")),
        ("white", Colour.White), ("black", Colour.Black), ("grey", Colour.Parse("#AEB4CC")), ("gray", Colour.Parse("#AEB4CC")),
    ];
}
