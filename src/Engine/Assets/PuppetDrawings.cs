using System.Text;

namespace Mosslight.Engine;

/// <summary>The drawings of one puppet, in the colours of its recipe.</summary>
public sealed class PuppetDrawings(Dictionary<PartName, Sprite> parts)
{
    public Sprite? Find(string folder, string part) => parts.GetValueOrDefault(new(folder, part));
}

/// <summary>How a puppet's drawings lie in a bundle: the part, which of the needed pages it is on, and where.</summary>
public readonly record struct PuppetPart(PartName Name, int Page, SpriteFile Sprite)
{
    public static byte[] Write(IReadOnlyCollection<PuppetPart> parts)
    {
        var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream, Encoding.UTF8);
        writer.Write(parts.Count);
        foreach (var part in parts)
        {
            writer.Write(part.Name.Folder);
            writer.Write(part.Name.Part);
            writer.Write((byte)part.Page);
            part.Sprite.Write(writer);
        }
        return stream.ToArray();
    }

    public static PuppetPart[] Read(byte[] data)
    {
        using var reader = new BinaryReader(new MemoryStream(data), Encoding.UTF8);
        var parts = new PuppetPart[reader.ReadInt32()];
        for (int i = 0; i < parts.Length; i++)
            parts[i] = new(new(reader.ReadString(), reader.ReadString()), reader.ReadByte(), SpriteFile.Read(reader));
        return parts;
    }
}

sealed class PuppetDrawingsLoader(TextureLoader pages) : AssetLoader<PuppetDrawings, PuppetPart[]>
{
    public override bool Reads(string kind) => kind == AssetKinds.Puppet;
    public override AssetLoader ForNeeds => pages;

    protected override PuppetPart[] Decode(AssetEntry entry, byte[] data) => PuppetPart.Read(data);

    protected override PuppetDrawings Finish(AssetEntry entry, PuppetPart[] parts, object[] needs)
    {
        var sprites = new Dictionary<PartName, Sprite>(parts.Length);
        foreach (var part in parts)
            sprites.Add(part.Name, part.Sprite.On((Texture)needs[part.Page], $"{entry.Key}/{part.Name.Part}"));
        return new(sprites);
    }
}

/// <summary>Finds the drawings of puppets among the assets, and those of effects and things among the plain sprites.</summary>
public sealed class PuppetParts(Assets assets) : IPuppetParts
{
    public Sprite? Find(string rig, string part, PuppetRecipe recipe)
    {
        string puppet = $"puppets/{recipe.Id}";
        if (assets.Has<PuppetDrawings>(puppet)) return assets.Load<PuppetDrawings>(puppet).Find(rig, part);
        string key = $"{rig}/{part}";
        return assets.Has<Sprite>(key) ? assets.Load<Sprite>(key) : null;
    }
}
