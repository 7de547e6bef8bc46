using System.Numerics;
using System.Text;

namespace Mosslight.Engine;

/// <summary>
/// A text set into a box: where every letter stands, known as soon as <see cref="Set"/> returns.
/// Places count from the box's lower left corner, y up, in the units of the text size.
/// Lay out when the text changes, then <see cref="Draw"/> as often as you like.
/// </summary>
public sealed partial class TextLayout(IGlyphs glyphs)
{
    /// <summary>From this size on letters are extra bold: titles, headlines, damage numbers.</summary>
    public const float HeavyFrom = 42;

    /// <summary>The first code point of Chinese characters and punctuation.</summary>
    const int FirstChinese = 0x2E80;

    struct Letter
    {
        public int Code;
        public Glyph Glyph;
        public float X, Advance, Size;
        public int Span;
    }

    struct Line
    {
        public int First, Count;
        public float X, Width, Baseline, Size;
    }

    readonly TextMarkup markup = new();
    Letter[] letters = [];
    Line[] lines = new Line[4];
    int letterCount, lineCount;
    bool amongChinese;
    TextStyle style = new();
    Vector2 box;
    string language = glyphs.Language;

    /// <summary>Whether the language has changed since <see cref="Set"/>. The same characters may have other shapes then.</summary>
    public bool IsInOtherLanguage => language != glyphs.Language;

    /// <summary>The text as it was given.</summary>
    public string Text { get; private set; } = "";

    /// <summary>The room the lines take: the widest line, and all their heights.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>How wide the text would be if only its own line breaks counted.</summary>
    public float PreferredWidth { get; private set; }

    /// <summary>How high all its lines are at the width of the box, whether they fit or not.</summary>
    public float PreferredHeight { get; private set; }

    /// <summary>The number of characters without tags, line breaks included.</summary>
    public int CharacterCount => letterCount;

    public int LineCount => lineCount;

    /// <summary>The scale at which the text fits its box; 1 if it was not shrunk.</summary>
    public float Shrink { get; private set; } = 1;

    /// <summary>How many characters are drawn; the rest waits (typewriter). Stays when the text changes.</summary>
    public int VisibleCharacters { get; set; } = int.MaxValue;

    /// <summary>Sets a text into a box of this size; infinite sides are allowed.</summary>
    public void Set(string text, TextStyle style, Vector2 box)
    {
        Text = text;
        this.style = style;
        this.box = box;
        language = glyphs.Language;
        markup.Read(text, style);
        FindGlyphs();
        Shrink = 1;
        float widest = Break(1);
        PreferredHeight = Size.Y;
        if (style.MinSize > 0 && style.MinSize < style.Size && !Fits(widest)) ShrinkToFit();
        if (style.Overflow != TextOverflow.Show) CutLines();
        Arrange();
    }

    public bool HasLinks => markup.Links.Count > 0;

    /// <summary>The target of the link at a place, if there is one.</summary>
    public string? LinkAt(Vector2 point)
    {
        int i = LetterAt(point, 0.15f);
        if (i < 0 || markup.Spans[letters[i].Span].Link is var link && link < 0) return null;
        return markup.Links[link];
    }

    /// <summary>Where the caret stands before a character, on the baseline; for any number beyond the last one, the end of the text.</summary>
    public Vector2 CaretAt(int character)
    {
        for (int l = lineCount - 1; l >= 0; l--)
        {
            ref var line = ref lines[l];
            if (character < line.First) continue;
            int i = Math.Min(character, line.First + line.Count);
            if (i < line.First + line.Count) return new(line.X + letters[i].X, line.Baseline);
            return new(line.X + (line.Count == 0 ? 0 : letters[i - 1].X + letters[i - 1].Advance), line.Baseline);
        }
        return Vector2.Zero;
    }

    /// <summary>The character before which the caret goes when the player taps here.</summary>
    public int CharacterAt(Vector2 point)
    {
        if (lineCount == 0) return 0;
        int l = 0;
        while (l < lineCount - 1 && point.Y < lines[l].Baseline - glyphs.Descent * lines[l].Size) l++;
        ref var line = ref lines[l];
        for (int i = line.First; i < line.First + line.Count; i++)
        {
            if (letters[i].Code == '\n' || point.X < line.X + letters[i].X + letters[i].Advance / 2) return i;
        }
        return line.First + line.Count;
    }

    int LetterAt(Vector2 point, float slack)
    {
        for (int l = 0; l < lineCount; l++)
        {
            ref var line = ref lines[l];
            float more = slack * line.Size;
            if (point.Y > line.Baseline + glyphs.Ascent * line.Size + more) return -1;
            if (point.Y < line.Baseline - glyphs.Descent * line.Size - more) continue;
            for (int i = line.First; i < line.First + line.Count; i++)
            {
                float x = line.X + letters[i].X;
                if (point.X >= x && point.X < x + letters[i].Advance) return i;
            }
        }
        return -1;
    }

    void FindGlyphs()
    {
        letterCount = markup.Characters.Count;
        amongChinese = false;
        foreach (int code in markup.Characters) amongChinese |= code >= FirstChinese;
        if (letters.Length < letterCount + 1) letters = new Letter[Math.Max(letterCount + 1, letters.Length * 2)];
        for (int i = 0; i < letterCount; i++)
        {
            int code = markup.Characters[i], span = markup.SpanOf[i];
            var look = markup.Spans[span];
            letters[i] = new() { Code = code, Span = span, Glyph = FindGlyph(code, look) };
        }
    }

    Glyph FindGlyph(int code, in TextSpan look) =>
        code is '\n' or '\t' ? default : glyphs.Find(code, look.Heavy || look.Size >= HeavyFrom, amongChinese);

    /// <summary>Breaks the text into lines, with all letters at this scale, and returns the width of the widest line.</summary>
    float Break(float shrink)
    {
        lineCount = 0;
        float widest = 0, height = 0, paragraph = 0, preferred = 0;
        int first = 0, chance = -1; // chance: the last letter that may begin a line
        float x = 0, limit = style.Wraps ? box.X + 0.01f : float.PositiveInfinity;
        for (int i = 0; i < letterCount; i++)
        {
            ref var letter = ref letters[i];
            var look = markup.Spans[letter.Span];
            letter.Size = look.Size * shrink;
            if (letter.Code == '\n')
            {
                letter.X = x;
                letter.Advance = 0;
                EndLine(first, i + 1 - first, shrink, ref widest, ref height);
                (first, chance, x) = (i + 1, -1, 0);
                preferred = MathF.Max(preferred, paragraph);
                paragraph = 0;
                continue;
            }
            letter.Advance = letter.Code == '\t' ? letter.Size * 2 : glyphs.Advance(letter.Glyph) * letter.Size + style.LetterSpacing * shrink;
            if (i > first && letters[i - 1].Glyph.Face == letter.Glyph.Face && letters[i - 1].Size == letter.Size)
            {
                float kern = glyphs.Kerning(letters[i - 1].Glyph, letter.Glyph) * letter.Size;
                letters[i - 1].Advance += kern;
                x += kern;
                paragraph += kern;
            }
            if (i > first && LineBreaks.Allowed(letters[i - 1].Code, letter.Code)) chance = i;
            letter.X = x;
            x += letter.Advance;
            paragraph += letter.Advance;
            if (x > limit && letter.Code != ' ' && i > first)
            {
                int next = chance > first ? chance : i; // a word longer than the line breaks anywhere
                if (IsLoneSign(next)) next = EarlierBreak(next, first);
                next = BeforeName(next, first);
                EndLine(first, next - first, shrink, ref widest, ref height);
                float back = letters[next].X;
                for (int k = next; k <= i; k++) letters[k].X -= back;
                x -= back;
                (first, chance) = (next, -1);
            }
        }
        preferred = MathF.Max(preferred, paragraph);
        if (first < letterCount || letterCount == 0 || letters[letterCount - 1].Code == '\n')
            EndLine(first, letterCount - first, shrink, ref widest, ref height);
        if (shrink == 1) PreferredWidth = preferred;
        Size = new(widest, height);
        return widest;
    }

    /// <summary>Whether a paragraph would end with a line of one Chinese character and its punctuation.</summary>
    bool IsLoneSign(int first)
    {
        if (letters[first].Code < FirstChinese || letters[first - 1].Code < FirstChinese) return false;
        for (int next = first + 1; next < letterCount && letters[next].Code != '\n'; next++)
            if (LineBreaks.Allowed(letters[next - 1].Code, letters[next].Code)) return false;
        return true;
    }

    int EarlierBreak(int last, int first)
    {
        for (int i = last - 1; i > first; i--)
            if (LineBreaks.Allowed(letters[i - 1].Code, letters[i].Code)) return i;
        return last;
    }

    /// <summary>Moves a break that would part a Chinese name from its value, as in "生命+9%", to the place before the name.</summary>
    int BeforeName(int next, int first)
    {
        int name = next, value = next;
        while (value < letterCount && IsChineseLetter(value)) value++;
        if (value == letterCount || letters[value].Code != '+') return next;
        while (name > first && IsChineseLetter(name - 1)) name--;
        return name > first ? name : next;
    }

    bool IsChineseLetter(int i) => letters[i].Code >= FirstChinese && Rune.IsLetter(new Rune(letters[i].Code));

    void EndLine(int first, int count, float shrink, ref float widest, ref float height)
    {
        if (lineCount == lines.Length) Array.Resize(ref lines, lineCount * 2);
        float size = 0, width = 0;
        for (int i = first; i < first + count; i++)
        {
            size = MathF.Max(size, letters[i].Size);
            if (letters[i].Code is not (' ' or '\n')) width = letters[i].X + letters[i].Advance;
        }
        if (size == 0) size = style.Size * shrink;
        lines[lineCount++] = new() { First = first, Count = count, Width = width, Size = size };
        widest = MathF.Max(widest, width);
        height += LineHeight(size, lineCount == 1);
    }

    /// <summary>The height that a line takes. Line spacing lies between lines, not above the first one.</summary>
    float LineHeight(float size, bool first) => (glyphs.Ascent + glyphs.Descent) * size * (first ? 1 : style.LineSpacing);

    bool Fits(float widest) => widest <= box.X + 0.01f && Size.Y <= box.Y + 0.01f;

    void ShrinkToFit()
    {
        float low = style.MinSize / style.Size, high = 1;
        for (int i = 0; i < 7; i++)
        {
            float middle = (low + high) / 2;
            if (Fits(Break(middle))) low = middle;
            else high = middle;
        }
        Shrink = low;
        Break(low);
    }

    void CutLines()
    {
        int fit = 0;
        float height = 0;
        while (fit < lineCount && (height + LineHeight(lines[fit].Size, fit == 0) <= box.Y + 0.01f || fit == 0))
        {
            height += LineHeight(lines[fit].Size, fit == 0);
            fit++;
        }
        bool cut = fit < lineCount;
        lineCount = fit;
        ref var last = ref lines[fit - 1];
        if (cut) letterCount = last.First + last.Count;
        if (style.Overflow == TextOverflow.Ellipsis && (cut || last.Width > box.X + 0.01f)) AddEllipsis(ref last);
        float widest = 0;
        for (int l = 0; l < lineCount; l++) widest = MathF.Max(widest, lines[l].Width);
        Size = new(widest, height);
    }

    void AddEllipsis(ref Line line)
    {
        int end = line.First + line.Count;
        int span = end > 0 ? letters[end - 1].Span : 0;
        var dots = new Letter { Code = '…', Span = span, Size = line.Size, Glyph = FindGlyph('…', markup.Spans[span]) };
        dots.Advance = glyphs.Advance(dots.Glyph) * dots.Size;
        while (end > line.First && (letters[end - 1].Code is ' ' or '\n'
            || letters[end - 1].X + letters[end - 1].Advance + dots.Advance > box.X + 0.01f))
            end--;
        dots.X = end > line.First ? letters[end - 1].X + letters[end - 1].Advance : 0;
        letters[end] = dots;
        letterCount = end + 1;
        line.Count = letterCount - line.First;
        line.Width = dots.X + dots.Advance;
    }

    /// <summary>Gives the lines their places in the box.</summary>
    void Arrange()
    {
        float width = float.IsFinite(box.X) ? box.X : Size.X, height = float.IsFinite(box.Y) ? box.Y : Size.Y;
        float top = style.Anchor switch
        {
            TextAnchor.Top => height,
            TextAnchor.Middle => (height + Size.Y) / 2,
            _ => Size.Y,
        };
        for (int l = 0; l < lineCount; l++)
        {
            ref var line = ref lines[l];
            top -= LineHeight(line.Size, l == 0);
            line.Baseline = top + glyphs.Descent * line.Size;
            line.X = style.Align switch
            {
                TextAlign.Left => 0,
                TextAlign.Centre => (width - line.Width) / 2,
                _ => width - line.Width,
            };
        }
    }
}
