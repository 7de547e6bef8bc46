using System.Numerics;

namespace Mosslight.Engine;

/// <summary>Letters for tests: Chinese one em wide, all others half an em, drawn as solid boxes.</summary>
public sealed class PlainGlyphs : IGlyphs
{
    public float Ascent => 1;
    public float Descent => 0.24f;
    public string Language { get; set; } = "zh-CN";

    public Glyph Find(int codePoint, bool heavy, bool amongChinese) => new(heavy ? 1 : 0, codePoint);
    public float Advance(Glyph glyph) => glyph.Index >= 0x2E80 ? 1 : 0.5f;
    public float Kerning(Glyph left, Glyph right) => 0;

    public GlyphPicture Draw(Glyph glyph, float pixels, float outline, float shift)
    {
        if (glyph.Index == ' ') return default;
        int grow = (int)MathF.Ceiling(outline);
        int width = (int)MathF.Ceiling(Advance(glyph) * pixels) + grow * 2, height = (int)MathF.Ceiling(0.74f * pixels) + grow * 2;
        byte[] coverage = new byte[width * height];
        Array.Fill(coverage, (byte)255);
        return new(width, height, -grow, height - grow, coverage);
    }
}

/// <summary>A graphics device for tests: it remembers the textures and how much was drawn last, and shows nothing.</summary>
public sealed class NoGraphics : IGraphics
{
    uint last;

    public bool WantsPixels { get; init; } = true;
    public HashSet<Texture> Textures { get; } = [];
    public int LastQuads { get; private set; }
    public int LastBatches { get; private set; }

    public void Upload(Texture texture, ReadOnlySpan<byte> pixels)
    {
        int expected = !WantsPixels ? pixels.Length : texture.Width * texture.Height * (texture.Format == PixelFormat.Rgba ? 4 : 2);
        if (pixels.Length != expected) throw new ArgumentException($"The texture takes {expected} bytes, not {pixels.Length}.");
        if (texture.DeviceId == 0) texture.DeviceId = ++last;
        Textures.Add(texture);
    }

    public void Upload(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (x < 0 || y < 0 || x + width > texture.Width || y + height > texture.Height)
            throw new ArgumentException("The part lies outside the texture.");
        if (!Textures.Contains(texture)) throw new InvalidOperationException("The texture was never made, or has been freed.");
    }

    public void Free(Texture texture)
    {
        Textures.Remove(texture);
        texture.DeviceId = 0;
    }

    public void Draw(DrawList list) => (LastQuads, LastBatches) = (list.QuadCount, list.Batches.Length);

    public Picture Read() => new(1, 1, new byte[4]);
}

/// <summary>A sound device for tests and silent runs: it remembers what it should play, and makes no sound.</summary>
public sealed class NoAudio : IAudio
{
    readonly HashSet<string> clips = [];

    public List<string> Played { get; } = [];
    public string? Music { get; private set; }
    public float MusicVolume { get; set; } = 1;

    public void Load(string clip, byte[] file) => clips.Add(clip);
    public bool Knows(string clip) => clips.Contains(clip);
    public void Play(string clip, float volume = 1, float pitch = 1) => Played.Add(clip);
    public void StopMusic() => Music = null;

    public bool PlayMusic(string clip)
    {
        Music = clip;
        return true;
    }
}

/// <summary>A window that tests feed with events.</summary>
public sealed class NoWindow : IWindow
{
    public Vector2 Size { get; set; } = new(1080, 1920);
    public bool HasFocus { get; set; } = true;
    public bool IsMinimised { get; set; }
    public List<InputEvent> Events { get; } = [];
    public float StepShare => 1;
    public string Clipboard { get; set; } = "";
    public Rect? Writing { get; set; }
    public bool IsOverText { get; set; }
    public List<string> Opened { get; } = [];

    public bool OpenAddress(string address)
    {
        if (!WebAddress.IsAllowed(address)) return false;
        Opened.Add(address);
        return true;
    }
}
