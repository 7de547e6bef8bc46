using SkiaSharp;

namespace Mosslight.Engine.Sdl;

/// <summary>
/// Draws letters: Latin ones in the game's own typeface, Chinese and whatever else a player writes in the system's fonts. Needs
/// no window.
/// </summary>
public sealed class SkiaGlyphs : IGlyphs, IDisposable
{
    /// <summary>The size at which glyphs are measured. Callers get all measures as shares of it.</summary>
    const float Measure = 256;

    /// <summary>Punctuation that is full width in Chinese text, though the game's typeface has it for English.</summary>
    const string ChineseSigns = "“”‘’…—·";

    static readonly string[] Simplified = ["Noto Sans CJK SC", "Source Han Sans SC", "Microsoft YaHei", "PingFang SC"];
    static readonly string[] Traditional = ["Noto Sans CJK TC", "Source Han Sans TC", "Microsoft JhengHei", "PingFang TC"];

    sealed class Face(SKTypeface type)
    {
        public readonly SKTypeface Type = type;
        public readonly SKFont Font = NewFont(type, Measure);
        public readonly Dictionary<int, float> Advances = [];
        public readonly Dictionary<int, float> Pairs = [];
    }

    readonly List<Face> faces = [];
    readonly Dictionary<(int Code, bool Heavy, bool AmongChinese), Glyph> found = [];
    string language = "zh-CN";
    int chinese;

    /// <param name="bold">The typeface for most texts, as the bytes of its file.</param>
    /// <param name="heavy">The typeface for headlines.</param>
    public SkiaGlyphs(byte[] bold, byte[] heavy)
    {
        faces.Add(new(Read(bold)));
        faces.Add(new(Read(heavy)));
        chinese = ChineseFace();
    }

    static SKTypeface Read(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        return SKTypeface.FromData(data) ?? throw new InvalidDataException("The file is no font.");
    }

    // Without hinting, widths scale exactly with the size, so that a text that fits once fits at every window size.
    static SKFont NewFont(SKTypeface type, float size) =>
        new(type, size) { Subpixel = true, Hinting = SKFontHinting.None, Embolden = type.FontWeight < 600 };

    // Measures of the game's own face, for every line: a Chinese font's own box is higher and would make mixed lines jump.
    public float Ascent => 1;
    public float Descent => 0.24f;

    public string Language
    {
        get => language;
        set
        {
            if (language == value) return;
            language = value;
            chinese = ChineseFace();
            found.Clear();
        }
    }

    /// <summary>The language for which fonts are looked up, always a Chinese one. For any other, fontconfig offers a Japanese face.</summary>
    string FontLanguage => language == "zh-TW" ? "zh-TW" : "zh-CN";

    int ChineseFace()
    {
        foreach (string family in FontLanguage == "zh-TW" ? Traditional : Simplified)
        {
            if (SKFontManager.Default.MatchFamily(family, SKFontStyle.Bold) is { } type) return Add(type);
        }
        return SystemFace('中');
    }

    int SystemFace(int code) =>
        SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, [FontLanguage], code) is { } type ? Add(type) : -1;

    int Add(SKTypeface type)
    {
        for (int i = 2; i < faces.Count; i++)
        {
            if (faces[i].Type.FamilyName != type.FamilyName || faces[i].Type.FontWeight != type.FontWeight) continue;
            type.Dispose();
            return i;
        }
        faces.Add(new(type));
        return faces.Count - 1;
    }

    public Glyph Find(int codePoint, bool heavy, bool amongChinese)
    {
        if (found.TryGetValue((codePoint, heavy, amongChinese), out var glyph)) return glyph;
        return found[(codePoint, heavy, amongChinese)] = Search(codePoint, heavy ? 1 : 0, amongChinese);
    }

    Glyph Search(int code, int own, bool amongChinese)
    {
        bool chineseFirst = chinese >= 0 && amongChinese && code < 0x10000 && ChineseSigns.Contains((char)code);
        if (!chineseFirst && faces[own].Font.GetGlyph(code) is var latin and > 0) return new(own, latin);
        if (chinese >= 0 && faces[chinese].Font.GetGlyph(code) is var han and > 0) return new(chinese, han);
        int other = SystemFace(code);
        return other < 0 ? new(own, 0) : new(other, faces[other].Font.GetGlyph(code));
    }

    public float Advance(Glyph glyph)
    {
        var face = faces[glyph.Face];
        if (face.Advances.TryGetValue(glyph.Index, out float advance)) return advance;
        Span<float> width = stackalloc float[1];
        face.Font.GetGlyphWidths([(ushort)glyph.Index], width, default);
        return face.Advances[glyph.Index] = width[0] / Measure;
    }

    public float Kerning(Glyph left, Glyph right)
    {
        if (left.Face != right.Face || left.Face > 1) return 0;
        var face = faces[left.Face];
        int pair = left.Index << 16 | right.Index;
        if (face.Pairs.TryGetValue(pair, out float adjustment)) return adjustment;
        Span<int> units = stackalloc int[1];
        bool has = face.Type.GetKerningPairAdjustments([(ushort)left.Index, (ushort)right.Index], units);
        return face.Pairs[pair] = has ? (float)units[0] / face.Type.UnitsPerEm : 0;
    }

    public GlyphPicture Draw(Glyph glyph, float pixels, float outline, float shift)
    {
        using var font = NewFont(faces[glyph.Face].Type, pixels);
        using var path = font.GetGlyphPath((ushort)glyph.Index);
        if (path is null || path.IsEmpty) return default;
        path.Transform(SKMatrix.CreateTranslation(shift, 0));
        var bounds = path.TightBounds;
        int left = (int)MathF.Floor(bounds.Left - outline) - 1, top = (int)MathF.Floor(bounds.Top - outline) - 1;
        int width = (int)MathF.Ceiling(bounds.Right + outline) + 1 - left, height = (int)MathF.Ceiling(bounds.Bottom + outline) + 1 - top;
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            canvas.Translate(-left, -top);
            using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
            if (outline > 0)
            {
                paint.Style = SKPaintStyle.StrokeAndFill;
                paint.StrokeWidth = outline * 2;
                paint.StrokeJoin = SKStrokeJoin.Round;
            }
            canvas.DrawPath(path, paint);
        }
        byte[] coverage = new byte[width * height];
        for (int row = 0; row < height; row++)
            bitmap.GetPixelSpan().Slice(row * bitmap.RowBytes, width).CopyTo(coverage.AsSpan(row * width));
        return new(width, height, left, -top, coverage);
    }

    public void Dispose()
    {
        foreach (var face in faces)
        {
            face.Font.Dispose();
            face.Type.Dispose();
        }
    }
}
