using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using SkiaSharp;
using Svg.Skia;

namespace Mosslight.ContentBuilder;

/// <summary>A picture that can be painted at any size.</summary>
public interface IPicture
{
    Vector2 Size { get; }

    /// <summary>The point by which the picture is placed, in pixels from its upper left corner, rightwards and downwards.</summary>
    Vector2 Pivot { get; }
    Pixels Paint(float scale);
}

/// <summary>An SVG drawing. The point (0, 0) of its coordinates is its pivot.</summary>
public sealed partial class Drawing : IPicture
{
    readonly string text;

    public Drawing(string file, string text)
    {
        File = file;
        this.text = text;
        var box = ViewBox().Match(text);
        string[] numbers = box.Groups[1].Value.Split((char[])[' ', ','], StringSplitOptions.RemoveEmptyEntries);
        if (!box.Success || numbers.Length != 4) throw new ContentException(file, "has no viewBox with four numbers");
        float[] v = Array.ConvertAll(numbers, n => float.Parse(n, CultureInfo.InvariantCulture));
        Pivot = new(-v[0], -v[1]);
        Size = new(v[2], v[3]);
        if (!(Size.X > 0 && Size.Y > 0)) throw new ContentException(file, "has an empty viewBox");
    }

    public string File { get; }
    public Vector2 Size { get; }
    public Vector2 Pivot { get; }

    /// <summary>Paints the drawing, cut at its canvas: what sticks out would lie on its neighbours in the atlas.</summary>
    public Pixels Paint(float scale)
    {
        int width = (int)MathF.Ceiling(Size.X * scale - 0.01f), height = (int)MathF.Ceiling(Size.Y * scale - 0.01f);
        var pixels = new Pixels(width, height);
        pixels.Draw(canvas =>
        {
            canvas.Scale(scale);
            PaintOn(canvas);
        });
        return pixels;
    }

    public void PaintOn(SKCanvas canvas)
    {
        using var svg = new SKSvg();
        if (svg.FromSvg(text) is not { } picture) throw new ContentException(File, "is no readable SVG");
        canvas.ClipRect(new(0, 0, Size.X, Size.Y));
        canvas.DrawPicture(picture);
    }

    [GeneratedRegex("<svg[^>]*\\sviewBox=\"([^\"]*)\"")]
    private static partial Regex ViewBox();
}
