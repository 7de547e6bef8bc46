using System.Text;

/// <summary>Says when the player may choose another name.</summary>
public static class RenameText
{
    const int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    /// <param name="countdown">Seconds until the next change is allowed; below 0 it is allowed now.</param>
    /// <param name="cycle">Seconds between two changes.</param>
    public static string Tip(GDataLanguage language, int countdown, int cycle) => countdown < 0
        ? language.GetStringFormat("rename_countdown_tip_1", cycle / Day)
        : Countdown(language, countdown) + language.GetString("rename_countdown_tip_2");

    /// <summary>Writes days, hours, minutes and seconds, beginning with the first that isn't 0.</summary>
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
