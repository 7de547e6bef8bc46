using System.Numerics;

namespace Mosslight.Engine;

sealed class TextureLoader(IGraphics? graphics) : AssetLoader<Texture, TextureFile>
{
    Texture? standIn;

    public override bool Reads(string kind) => kind == AssetKinds.Texture;
    protected override TextureFile Decode(AssetEntry entry, byte[] data) => TextureFile.Read(data, graphics is not { WantsPixels: false });
    protected override Texture Finish(AssetEntry entry, TextureFile file, object[] needs) => Upload(file);
    protected override void Free(Texture texture) => graphics?.Free(texture);

    /// <summary>A chequered square that nobody takes for a drawing of the game.</summary>
    protected override Texture StandIn(string key)
    {
        if (standIn != null) return standIn;
        const int side = 64, field = 16;
        byte[] pixels = new byte[side * side * 4];
        for (int i = 0; i < side * side; i++)
        {
            bool bright = (i % side / field + i / side / field) % 2 == 0;
            (pixels[i * 4], pixels[i * 4 + 2], pixels[i * 4 + 3]) = bright ? ((byte)255, (byte)255, (byte)255) : ((byte)40, (byte)40, (byte)255);
        }
        return standIn = Upload(new(side, side, true, pixels));
    }

    internal Texture Missing => StandIn("");
    internal bool IsStandIn(Texture texture) => texture == standIn;

    Texture Upload(TextureFile file)
    {
        var texture = new Texture(file.Width, file.Height, PixelFormat.Rgba, file.Repeats) { HasCopies = !file.Repeats, Opaque = file.Opaque };
        graphics?.Upload(texture, file.Pixels);
        return texture;
    }
}

sealed class SpriteLoader(TextureLoader pages) : AssetLoader<Sprite, SpriteFile>
{
    public override bool Reads(string kind) => kind == AssetKinds.Sprite;
    public override AssetLoader ForNeeds => pages;

    protected override SpriteFile Decode(AssetEntry entry, byte[] data) =>
        SpriteFile.Read(new BinaryReader(new MemoryStream(data)));

    protected override Sprite Finish(AssetEntry entry, SpriteFile file, object[] needs) =>
        pages.IsStandIn((Texture)needs[0]) ? Missing(entry.Key, file.Size, file.Pivot) : file.On((Texture)needs[0], entry.Key);

    protected override Sprite StandIn(string key) => Missing(key, new(64, 64), new(32, 32));

    Sprite Missing(string key, Vector2 size, Vector2 pivot) => new()
    {
        Name = key, Page = pages.Missing, UvMin = Vector2.Zero, UvMax = Vector2.One, Size = size, Pivot = pivot,
    };
}
