using Mosslight.Engine;

// Two kinds of seconds since 1970 are in use. UTC seconds are those of the servers. Local seconds are what the device's clock on
// the wall shows, read as if it were UTC: days and weeks begin with them. Fractions are cut off.
public static partial class ZRTool
{
    const int Minute = 60, Hour = 60 * Minute;

    /// <summary>The seconds of a day.</summary>
    public const int Day = 24 * Hour;

    static DateTime LocalNow => Runtime.IsRunning ? Runtime.Current.Clock.LocalNow() : DateTime.Now;
    static DateTime UtcNow => Runtime.IsRunning ? Runtime.Current.Clock.UtcNow() : DateTime.UtcNow;

    public static double TimeSecond() => SinceEpoch(LocalNow).TotalSeconds;
    public static int TimeSecondInt() => (int)TimeSecondLong();
    public static long TimeSecondLong() => (long)TimeSecond();
    public static double TimeMillisecond() => SinceEpoch(LocalNow).TotalMilliseconds;
    public static long GetTimestamp() => (long)TimeMillisecond();
    public static double UTCTimeSecond() => SinceEpoch(UtcNow).TotalSeconds;
    public static int UTCTimeSecondInt() => (int)UTCTimeSecondLong();
    public static long UTCTimeSecondLong() => (long)UTCTimeSecond();

    /// <summary>How many whole days have passed since 1970, by the device's clock.</summary>
    public static int TimeDay() => TimeDay(TimeSecondLong());

    /// <summary>The day of the week by the device's clock; Sunday is 0.</summary>
    public static int GetDayOfWeek() => GetDayOfWeek(TimeSecondLong());
    public static bool IsMonday() => GetDayOfWeek() == 1;

    /// <summary>The day, counted like <see cref="TimeDay()"/>, of the next Monday; never today.</summary>
    public static int NextMondayTime() => NextMondayTime(TimeSecondLong());

    /// <summary>The second in which tomorrow begins, counted from 1970 in the device's local time.</summary>
    public static int NextDayTimeStamp() => (TimeDay() + 1) * Day;

    // The same for a given moment, in the kind of seconds that it has.
    public static int TimeDay(long timestamp) => (int)(timestamp / Day);
    public static int GetDayOfWeek(long timestamp) => (int)DateTime.UnixEpoch.AddSeconds(timestamp).DayOfWeek;
    public static int NextMondayTime(long timestamp) =>
        TimeDay(timestamp) + (GetDayOfWeek(timestamp) is var day and not 0 ? 8 - day : 1);

    /// <summary>Seconds from the given moment until the next midnight; a whole day at midnight itself.</summary>
    public static int NextDayTimeRemind(long timestamp) => (int)(Day - timestamp % Day);

    /// <summary>
    /// Whether a moment, in seconds of the device's clock, has come. One that is more than <paramref name="longest"/> seconds ahead counts as come,
    /// too: the clock must have been turned back.
    /// </summary>
    public static bool HasCome(int second, int longest)
    {
        int left = second - TimeSecondInt();
        return left <= 0 || left > longest;
    }

    /// <summary>Writes a length of time in its largest unit only, such as hours.</summary>
    public static string TimeText(int seconds)
    {
        var (number, unit) = seconds >= Day ? (seconds / Day, "normal_day_1")
            : seconds >= Hour ? (seconds / Hour, "normal_hour")
            : seconds >= Minute ? (seconds / Minute, "normal_minute")
            : (seconds, "normal_second");
        return $"{number:D2}{GConfigData.Instance.DLanguage.GetString(unit)}";
    }

    /// <summary>Writes how much time is left until a UTC second: days and hours, or minutes and seconds.</summary>
    public static string TimeTextForActivity(long timestamp)
    {
        var left = TimeSpan.FromSeconds(Math.Max(0, timestamp - UTCTimeSecond()));
        return left.Days > 0 || left.Hours > 0
            ? (Part("time_1", left.Days) + Language("time_2", left.Hours)).TrimEnd()
            : Part("time_3", left.Minutes) + Language("time_4", left.Seconds);

        static string Part(string key, int number) => number > 0 ? Language(key, number) : "";
        static string Language(string key, int number) => GConfigData.Instance.DLanguage.GetStringFormat(key, number);
    }

    public static string TimeTextFullDay(int seconds) =>
        $"{seconds / Day:D2}:{seconds % Day / Hour:D2}:{seconds % Hour / Minute:D2}:{seconds % Minute:D2}";
    public static string TimeTextFullHour(int seconds) => $"{seconds / Hour:D2}:{seconds % Hour / Minute:D2}:{seconds % Minute:D2}";
    public static string TimeTextFullMinute(int seconds) => $"{seconds / Minute:D2}:{seconds % Minute:D2}";

    static TimeSpan SinceEpoch(DateTime time) => time - DateTime.UnixEpoch;
}
