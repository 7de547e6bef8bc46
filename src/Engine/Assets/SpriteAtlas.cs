namespace Mosslight.Engine;

/// <summary>A named set of sprites, each known by a short name of its own.</summary>
public sealed class SpriteAtlas(string name, IReadOnlyDictionary<string, Sprite> sprites)
{
    public string Name { get; } = name;
    public IReadOnlyDictionary<string, Sprite> Sprites { get; } = sprites;
    public Sprite? Find(string name) => Sprites.GetValueOrDefault(name);
}

/// <summary>Loads an atlas, whose data are the names of its sprites, in the order of the sprites that the asset needs.</summary>
sealed class AtlasLoader(SpriteLoader sprites) : AssetLoader<SpriteAtlas, string[]>
{
    public override bool Reads(string kind) => kind == AssetKinds.Atlas;
    public override AssetLoader ForNeeds => sprites;

    protected override string[] Decode(AssetEntry entry, byte[] data) => System.Text.Encoding.UTF8.GetString(data).Split('\n');

    protected override SpriteAtlas Finish(AssetEntry entry, string[] names, object[] needs)
    {
        var byName = new Dictionary<string, Sprite>(names.Length);
        for (int i = 0; i < names.Length; i++) byName.Add(names[i], (Sprite)needs[i]);
        return new(entry.Name, byName);
    }
}
