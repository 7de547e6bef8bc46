using System.IO.Compression;
using System.Numerics;

namespace Mosslight.Engine;

/// <summary>A picture as it lies in a bundle: its measures, then its premultiplied pixels, deflated.</summary>
public sealed record TextureFile(int Width, int Height, bool Repeats, byte[] Pixels)
{
    const int LargestSide = 16384;

    public OpaqueParts Opaque { get; } = new(Width, Height, Pixels);

    public byte[] Write()
    {
        var stream = new MemoryStream();
        using (var writer = new BinaryWriter(stream, System.Text.Encoding.UTF8, leaveOpen: true))
        {
            writer.Write(Width);
            writer.Write(Height);
            writer.Write(Repeats);
        }
        using (var deflate = new DeflateStream(stream, CompressionLevel.Optimal)) deflate.Write(Pixels);
        return stream.ToArray();
    }

    /// <param name="withPixels">False for the measures alone.</param>
    public static TextureFile Read(byte[] data, bool withPixels = true)
    {
        var stream = new MemoryStream(data);
        using var reader = new BinaryReader(stream);
        int width = reader.ReadInt32(), height = reader.ReadInt32();
        if (width is < 1 or > LargestSide || height is < 1 or > LargestSide) throw new InvalidDataException("A picture without a size");
        bool repeats = reader.ReadBoolean();
        if (!withPixels) return new(width, height, repeats, []);
        byte[] pixels = GC.AllocateUninitializedArray<byte>(width * height * 4);
        using (var deflate = new DeflateStream(stream, CompressionMode.Decompress)) deflate.ReadExactly(pixels);
        return new(width, height, repeats, pixels);
    }
}

/// <summary>A drawing's place on its atlas page, in pixels of the page, and its measures, in pixels of the drawing.</summary>
public readonly record struct SpriteFile(int X, int Y, int Width, int Height, Vector2 Size, Vector2 Pivot, Border Border)
{
    public void Write(BinaryWriter writer)
    {
        writer.Write((ushort)X);
        writer.Write((ushort)Y);
        writer.Write((ushort)Width);
        writer.Write((ushort)Height);
        foreach (float value in (ReadOnlySpan<float>)
            [Size.X, Size.Y, Pivot.X, Pivot.Y, Border.Left, Border.Top, Border.Right, Border.Bottom]) writer.Write(value);
    }

    public static SpriteFile Read(BinaryReader reader) => new(
        reader.ReadUInt16(), reader.ReadUInt16(), reader.ReadUInt16(), reader.ReadUInt16(),
        new(reader.ReadSingle(), reader.ReadSingle()), new(reader.ReadSingle(), reader.ReadSingle()),
        new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()));

    public Sprite On(Texture page, string name) => new()
    {
        Name = name,
        Page = page,
        UvMin = new Vector2(X, Y) / new Vector2(page.Width, page.Height),
        UvMax = new Vector2(X + Width, Y + Height) / new Vector2(page.Width, page.Height),
        Size = Size,
        Pivot = Pivot,
        Border = Border,
    };
}
