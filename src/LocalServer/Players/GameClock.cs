using System.Collections.Concurrent;

namespace Mosslight.LocalServer.Players;

/// <summary>The clock of each account. When developers move time, they move only their own.</summary>
public sealed class Clocks(TimeProvider device)
{
    readonly ConcurrentDictionary<long, GameClock> all = [];

    public GameClock Of(long account) => all.GetOrAdd(account, _ => new GameClock(device));
}

/// <summary>The time of the game: the device's, unless a developer has moved or stopped it. Days begin at midnight UTC.</summary>
public sealed class GameClock(TimeProvider device)
{
    public const int SecondsADay = 24 * 60 * 60;

    TimeSpan shift;
    DateTimeOffset? stopped;

    public DateTimeOffset Now => stopped ?? device.GetUtcNow() + shift;
    public long Seconds => Now.ToUnixTimeSeconds();

    /// <summary>Days since 1970.</summary>
    public int Day => (int)(Seconds / SecondsADay);

    /// <summary>Weeks since 1970, counted from Monday; the first day of 1970 was a Thursday.</summary>
    public int Week => (Day + 3) / 7;

    /// <summary>The running number of the month; January of the year 0 is 1.</summary>
    public int Month => Now.Year * 12 + Now.Month;

    public long Since(Moment moment) => moment.Elapsed(Seconds);

    /// <summary>The days that have passed since a moment that is kept in days.</summary>
    public int DaysSince(Moment day) => (int)day.Elapsed(Day);

    /// <summary>When the next day begins, in seconds since 1970.</summary>
    public long NextDay => (Day + 1) * (long)SecondsADay;

    /// <summary>When the next week begins, in seconds since 1970.</summary>
    public long NextWeek => EndOfWeek(Week) * (long)SecondsADay;

    /// <summary>The first day after a week, in days since 1970.</summary>
    public static int EndOfWeek(int week) => (week + 1) * 7 - 3;

    /// <summary>How much of its week is over when a day ends, up to 1 on Sunday. The day is given in days since 1970.</summary>
    public static double PartOfWeek(int day) => ((day + 3) % 7 + 1) / 7.0;

    /// <summary>How much of this month is over when today ends, up to 1 on its last day.</summary>
    public double PartOfMonth => Now.Day / (double)DateTime.DaysInMonth(Now.Year, Now.Month);

    /// <summary>The first second of this month and of the next, since 1970, as messages carry them.</summary>
    public (int Begin, int End) MonthSpan
    {
        get
        {
            var begin = new DateTimeOffset(Now.Year, Now.Month, 1, 0, 0, 0, TimeSpan.Zero);
            return ((int)begin.ToUnixTimeSeconds(), (int)begin.AddMonths(1).ToUnixTimeSeconds());
        }
    }

    public bool IsFixed => stopped != null;

    /// <summary>The clock as it is without a developer's changes. What players share goes by it.</summary>
    public GameClock Common => new(device);

    public void Set(DateTimeOffset time, bool isFixed)
    {
        shift = time - device.GetUtcNow();
        stopped = isFixed ? time : null;
    }

    public void Reset() => (shift, stopped) = (TimeSpan.Zero, null);
}
