using Mosslight.Engine;

/// <summary>Every text of the game by its key, in three languages, and the pictures that carry text.</summary>
public class GDataLanguage(GConfigData config) : ConfigTable<string, DataLanguageItem>
{
    readonly Dictionary<string, LanguageImage> _dic_images = [];

    protected override string Key(DataLanguageItem row) => row.Key;

    int AppLanguage => config.Player?.AppLanguage ?? SystemLanguage.ChineseSimplified;

    /// <summary>Reads the list of pictures that carry text. They ship with the program, and so can be shown before any table is loaded.</summary>
    public void InitLocalConfig()
    {
        foreach (var image in GConfigLanguage.Instance.LanguageImages) _dic_images[image.Key] = image;
    }

    public bool Has(string key) => _dic_data.ContainsKey(key);

    public string GetString(string key) => GetString(key, AppLanguage);

    /// <summary>The text of a key in a language. A text that is missing shows as its key.</summary>
    public string GetString(string key, int language)
    {
        if (!_dic_data.TryGetValue(key, out var row)) return key;
        return language switch
        {
            SystemLanguage.ChineseSimplified => row.Zh,
            SystemLanguage.ChineseTraditional => row.Tw,
            _ => row.En,
        };
    }

    public string GetStringFormat(string key, params object?[] args) => ZRString.Format(GetString(key), args);

    public Sprite? GetImage(string key)
    {
        if (!_dic_images.TryGetValue(key, out var image))
        {
            Log.Warning("GConfig LanguageImages is no found : " + key);
            return null;
        }
        return AppLanguage switch
        {
            SystemLanguage.ChineseSimplified => image.SpriteZh,
            SystemLanguage.ChineseTraditional => image.SpriteTw,
            _ => image.SpriteEn,
        };
    }
}
