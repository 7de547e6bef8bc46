using System.Globalization;
using Mosslight.Engine;

/// <summary>Makes texts that other players have written fit to be shown.</summary>
public static class PlayerWords
{
    /// <summary>Translates the words, see <see cref="Translated"/>, and makes sure that nothing in them is taken for markup.</summary>
    public static string Plain(string? words) => TextMarkup.Escape(Translated(words));

    /// <summary>
    /// Replaces the language markers in a text by what they stand for in the player's language. A text with a faulty marker stays as it is.
    /// </summary>
    public static string Translated(string? words)
    {
        try
        {
            return ZRTool.CheckLangAndReplace(words ?? "");
        }
        catch (FormatException)
        {
            Log.Warning("Words from outside have too few arguments for their text");
            return words!;
        }
    }

    public static string Level(int level) => "Lv." + level.ToString(CultureInfo.InvariantCulture);

    /// <summary>Shows the hero who stands for a player; nobody for a hero that this version does not know.</summary>
    public static void ShowFace(this UIImageAdjust image, string? avatar)
    {
        bool isKnown = int.TryParse(avatar, NumberStyles.None, CultureInfo.InvariantCulture, out int hero)
            && GConfigData.Instance.DItem.TryGetInfo(hero, out _);
        image.EnableShow(isKnown);
        if (isKnown) image.UpdateSprite(GConfigData.Instance.DItem.IconSprite(hero));
    }
}
