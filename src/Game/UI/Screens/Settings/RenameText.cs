using System.Text;

/// <summary>Says when the player may choose another name.</summary>
public static class RenameText
{
    const int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    /// <param name="countdown">Seconds until then; below 0 a name may be chosen now, and then not for a <paramref name="cycle"/>.</param>
    public static string Tip(GDataLanguage language, int countdown, int cycle) => countdown < 0
        ? language.GetStringFormat("rename_countdown_tip_1", cycle / Day)
        : Countdown(language, countdown) + language.GetString("rename_countdown_tip_2");

    /// <summary>Writes the time without the units that are empty at the front.</summary>
    static string Countdown(GDataLanguage language, int seconds)
    {
        int days = seconds / Day, hours = seconds % Day / Hour, minutes = seconds % Hour / Minute;
        var text = new StringBuilder();
        if (days > 0) text.Append(language.GetStringFormat("time_1", days));
        if (days > 0 || hours > 0) text.Append(language.GetStringFormat("time_2", hours));
        if (days > 0 || hours > 0 || minutes > 0) text.Append(language.GetStringFormat("time_3", minutes));
        return text.Append(language.GetStringFormat("time_4", seconds % Minute)).ToString();
    }
}
