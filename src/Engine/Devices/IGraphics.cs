namespace Mosslight.Engine;

/// <summary>The graphics device. Main thread only.</summary>
public interface IGraphics
{
    /// <summary>Whether anybody will look at the pictures. If not, only their measures are read, which spares the work of unpacking them.</summary>
    bool WantsPixels => true;

    /// <summary>Gives the texture its pixels, creating it on the graphics card if need be. Rows from the top down, tightly packed.</summary>
    void Upload(Texture texture, ReadOnlySpan<byte> pixels);

    /// <summary>Replaces a part of a texture; x and y count from its upper left corner.</summary>
    void Upload(Texture texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels);

    void Free(Texture texture);

    /// <summary>Draws everything the list holds over what the frame shows so far.</summary>
    void Draw(DrawList list);

    /// <summary>The frame as drawn so far.</summary>
    Picture Read();
}

/// <summary>Plain pixels in memory: four bytes each, rows from the top down.</summary>
public sealed record Picture(int Width, int Height, byte[] Rgba)
{
    /// <summary>The colour at a place counted from the upper left corner.</summary>
    public Colour this[int x, int y]
    {
        get
        {
            int i = (y * Width + x) * 4;
            return new(Rgba[i], Rgba[i + 1], Rgba[i + 2], Rgba[i + 3]);
        }
    }
}

/// <summary>Reads picture files that come from outside the game, such as downloaded ones.</summary>
public interface IPictureReader
{
    /// <summary>Reads a file into premultiplied pixels, as textures take them.</summary>
    /// <exception cref="InvalidDataException">The file is damaged, or no picture at all.</exception>
    Picture Read(byte[] file);
}
