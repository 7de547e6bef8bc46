using Mosslight.Engine;

/// <summary>The languages that the player may choose, and the pictures that carry text.</summary>
public class GConfigLanguage : ZRSingletonAsset<GConfigLanguage>
{
    public List<int> ConfigLanguages = [];
    public LanguageImage[] LanguageImages = [];
}

/// <summary>A picture that carries text, in each language of the game.</summary>
public struct LanguageImage
{
    public string Key;
    public Sprite? SpriteZh;
    public Sprite? SpriteTw;
    public Sprite? SpriteEn;
}
