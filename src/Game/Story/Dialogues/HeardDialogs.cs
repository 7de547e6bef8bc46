using System.Globalization;

/// <summary>Remembers on this device which dialogues the player has heard to the end, for those that are told only once.</summary>
public static class HeardDialogs
{
    public static bool Contains(int dialog) => ZRPrefsX.GetBool(Key(dialog));

    public static void Add(int dialog)
    {
        ZRPrefsX.SetBool(Key(dialog), true);
        ZRPrefsX.Save();
    }

    static string Key(int dialog) => string.Create(CultureInfo.InvariantCulture, $"heard_{GConfigData.Instance.Player?.UserID}_{dialog}");
}
