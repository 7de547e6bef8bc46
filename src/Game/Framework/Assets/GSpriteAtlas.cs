using Mosslight.Engine;

/// <summary>
/// Finds pictures by name: icons and frames, and the fog of the world map. Those that were asked for are remembered until the next scene switch.
/// </summary>
public class GSpriteAtlas : ZRSingletonMono<GSpriteAtlas>
{
    const string IconSprites = "IconSprites", FogSprites = "FogSprites";

    readonly Dictionary<string, Sprite?> _dic_sprites = [];

    public Sprite? GetSprite(SpriteAtlas atlas, string name)
    {
        if (!_dic_sprites.TryGetValue(name, out var sprite)) _dic_sprites[name] = sprite = atlas.Find(name);
        return sprite;
    }

    /// <summary>The icon of this name; null before the icons are loaded, and for an unknown name.</summary>
    public Sprite? Icon(string key) => Find(IconSprites, key);

    public void Icon(string key, Action<Sprite?> action)
    {
        if (GAAAssetUtil.Instance.SpriteAtlas(IconSprites, out var atlas)) action(GetSprite(atlas, key));
    }

    public Sprite? FogSprite(string key) => Find(FogSprites, key);

    public void Clear() => _dic_sprites.Clear();

    Sprite? Find(string atlas, string key) => GAAAssetUtil.Instance.SpriteAtlas(atlas, out var found) ? GetSprite(found, key) : null;
}
