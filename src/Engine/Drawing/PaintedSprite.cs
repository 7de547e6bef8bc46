using System.Numerics;

namespace Mosslight.Engine;

/// <summary>A sprite whose pixels are set by code. Call <see cref="Apply"/> after painting; dispose it when it is no longer shown.</summary>
public sealed class PaintedSprite : IDisposable
{
    readonly IGraphics graphics;
    readonly byte[] pixels;

    /// <param name="resolution">Pixels of the picture for each pixel of the drawing; below 1 it is coarse and cheap.</param>
    public PaintedSprite(IGraphics graphics, int width, int height, float resolution = 1)
    {
        this.graphics = graphics;
        pixels = new byte[width * height * 4];
        var page = new Texture(width, height);
        var size = new Vector2(width, height) / resolution;
        Sprite = new() { Name = "painted", Page = page, UvMin = Vector2.Zero, UvMax = Vector2.One, Size = size, Pivot = size / 2 };
        Apply();
    }

    /// <summary>The sprite that shows the painted pixels, with its pivot in the middle.</summary>
    public Sprite Sprite { get; }

    public int Width => Sprite.Page.Width;
    public int Height => Sprite.Page.Height;

    /// <summary>Sets a pixel, counted from the lower left corner.</summary>
    public void Set(int x, int y, Colour colour)
    {
        int i = ((Height - 1 - y) * Width + x) * 4, a = colour.A;
        pixels[i] = (byte)(colour.R * a / 255);
        pixels[i + 1] = (byte)(colour.G * a / 255);
        pixels[i + 2] = (byte)(colour.B * a / 255);
        pixels[i + 3] = colour.A;
    }

    public void Apply() => graphics.Upload(Sprite.Page, pixels);

    public void Dispose() => graphics.Free(Sprite.Page);
}
