using SkiaSharp;

namespace Mosslight.Engine.Sdl;

/// <summary>Writes pictures as PNG files, and reads them from PNG, JPEG and ICO files.</summary>
public static class PictureFiles
{
    public static void Save(this Picture picture, string path)
    {
        if (Path.GetDirectoryName(Path.GetFullPath(path)) is { } folder) Directory.CreateDirectory(folder);
        using var data = SKData.CreateCopy(picture.Rgba);
        using var image = SKImage.FromPixels(new(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Opaque), data, picture.Width * 4);
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        png.SaveTo(file);
    }

    /// <summary>Reads a PNG or JPEG into premultiplied pixels, as textures take them.</summary>
    /// <param name="longest">The most pixels a side may have. A small file can hold a picture that fills the memory.</param>
    public static Picture Load(byte[] file, int longest = int.MaxValue)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("The file is no picture.");
        if (Math.Max(codec.Info.Width, codec.Info.Height) > longest) throw new InvalidDataException("The picture is too large.");
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var bitmap = new SKBitmap(info);
        if (codec.GetPixels(info, bitmap.GetPixels()) != SKCodecResult.Success) throw new InvalidDataException("The picture is damaged.");
        return new(info.Width, info.Height, bitmap.GetPixelSpan().ToArray());
    }

    /// <summary>Reads the largest picture of an ICO file that holds PNGs, its last one.</summary>
    public static Picture LoadIcon(byte[] file) => Load(file[BitConverter.ToInt32(file, 6 + 16 * (file[4] - 1) + 12)..]);
}

public sealed class PictureReader : IPictureReader
{
    const int Longest = 4096;

    public Picture Read(byte[] file) => PictureFiles.Load(file, Longest);
}
