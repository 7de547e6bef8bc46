using System.Numerics;

namespace Mosslight.Engine;

public enum PixelFormat
{
    /// <summary>Four bytes a pixel, colours premultiplied by alpha.</summary>
    Rgba,
    /// <summary>Two bytes a pixel: premultiplied white and its alpha. Used for glyphs.</summary>
    GrayAlpha,
}

/// <summary>A picture for the graphics card. Rows run from the top down.</summary>
public sealed class Texture(int width, int height, PixelFormat format = PixelFormat.Rgba, bool repeats = false)
{
    public int Width { get; } = width;
    public int Height { get; } = height;
    public Vector2 Size { get; } = new(width, height);
    public PixelFormat Format { get; } = format;

    /// <summary>Whether coordinates beyond the edge start again at the other side.</summary>
    public bool Repeats { get; } = repeats;

    /// <summary>
    /// Whether the graphics card keeps smaller copies, too. On the map and in small windows, outlines would be full of gaps without them.
    /// </summary>
    public bool HasCopies { get; init; }

    /// <summary>Where the texture lets nothing shine through; null if that is unknown.</summary>
    public OpaqueParts? Opaque { get; init; }

    /// <summary>The graphics card's number for the texture; 0 while it has none.</summary>
    public uint DeviceId { get; set; }
}
