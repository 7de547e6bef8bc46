using Mosslight.Engine;
using SkiaSharp;

namespace Mosslight.ContentBuilder;

/// <summary>Premultiplied pixels, four bytes each, from the top down.</summary>
public sealed class Pixels(int width, int height)
{
    /// <summary>How many pixels around a picture repeat its outermost ones: as many as lie under one pixel of a page's smallest copy.</summary>
    public const int Rim = 1 << DrawList.MostHalvings;

    public int Width { get; } = width;
    public int Height { get; } = height;
    public byte[] Data { get; } = new byte[width * height * 4];

    public unsafe void Draw(Action<SKCanvas> draw)
    {
        fixed (byte* data = Data)
        {
            using var surface = SKSurface.Create(Info, (nint)data, Width * 4);
            draw(surface.Canvas);
            surface.Canvas.Flush();
        }
    }

    /// <summary>
    /// Copies another picture in, with its outermost pixels repeated around it, so that joined pieces show no seam, not even in a
    /// smaller copy of the page.
    /// </summary>
    public void Put(Pixels other, int x, int y)
    {
        for (int row = -Rim; row < other.Height + Rim; row++)
        {
            var from = other.Data.AsSpan(Math.Clamp(row, 0, other.Height - 1) * other.Width * 4, other.Width * 4);
            var to = Data.AsSpan(((y + row) * Width + x - Rim) * 4);
            from.CopyTo(to[(Rim * 4)..]);
            for (int i = 0; i < Rim; i++)
            {
                from[..4].CopyTo(to[(i * 4)..]);
                from[^4..].CopyTo(to[((Rim + other.Width + i) * 4)..]);
            }
        }
    }

    /// <summary>The picture without its empty edges, and where its upper left corner was in the whole picture.</summary>
    /// <param name="edge">How many empty pixels to leave on each side.</param>
    public (Pixels Picture, int X, int Y) Trimmed(int edge = 0)
    {
        int left = Width, top = Height, right = 0, bottom = 0;
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
            {
                if (Data[(y * Width + x) * 4 + 3] == 0) continue;
                (left, top) = (Math.Min(left, x), Math.Min(top, y));
                (right, bottom) = (Math.Max(right, x + 1), Math.Max(bottom, y + 1));
            }
        if (right == 0) return (new(1, 1), 0, 0);
        return (Cut(left, top, right - left, bottom - top, edge), left - edge, top - edge);
    }

    /// <param name="edge">How many empty pixels to put on each side.</param>
    public Pixels Cut(int left, int top, int width, int height, int edge = 0)
    {
        var part = new Pixels(width + 2 * edge, height + 2 * edge);
        for (int y = 0; y < height; y++)
            Data.AsSpan(((y + top) * Width + left) * 4, width * 4).CopyTo(part.Data.AsSpan(((y + edge) * part.Width + edge) * 4));
        return part;
    }

    public void SavePng(string path) => File.WriteAllBytes(path, Png());

    public unsafe byte[] Png()
    {
        using var bitmap = new SKBitmap();
        fixed (byte* data = Data)
        {
            bitmap.InstallPixels(Info, (nint)data, Width * 4);
            using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
            return png.ToArray();
        }
    }

    SKImageInfo Info => new(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
}
