/// <summary>The keys of words about heroes.</summary>
public static class HeroWords
{
    public static string Quality(DataQuality quality) => quality switch
    {
        DataQuality.Orange => "ui_legendary",
        DataQuality.Purple => "ui_epic",
        DataQuality.Blue => "ui_rare",
        _ => "ui_common",
    };
}
