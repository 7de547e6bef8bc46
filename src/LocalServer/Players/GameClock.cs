using System.Collections.Concurrent;

namespace Mosslight.LocalServer.Players;

/// <summary>The clock of each account. A developer who moves time moves nobody else's.</summary>
public sealed class Clocks(TimeProvider device)
{
    readonly ConcurrentDictionary<long, GameClock> all = [];

    public GameClock Of(long account) => all.GetOrAdd(account, _ => new GameClock(device));
}

/// <summary>The time of the game: the device's, unless a developer has moved or stopped it. Days begin at midnight UTC.</summary>
public sealed class GameClock(TimeProvider device)
{
    TimeSpan shift;
    DateTimeOffset? stopped;

    public DateTimeOffset Now => stopped ?? device.GetUtcNow() + shift;
    public long Seconds => Now.ToUnixTimeSeconds();

    /// <summary>Days since 1970.</summary>
    public int Day => (int)(Seconds / 86400);

    /// <summary>Weeks since 1970, counted from Monday; the first day of 1970 was a Thursday.</summary>
    public int Week => (Day + 3) / 7;

    /// <summary>Months since the year 0.</summary>
    public int Month => Now.Year * 12 + Now.Month;

    /// <summary>When the next day and the next week begin, in seconds since 1970.</summary>
    public long NextDay => (Day + 1) * 86400L;
    public long NextWeek => EndOfWeek(Week) * 86400L;

    /// <summary>The day after the last one of a week.</summary>
    public static int EndOfWeek(int week) => (week + 1) * 7 - 3;

    public DateTimeOffset NextMonth => new DateTimeOffset(Now.Year, Now.Month, 1, 0, 0, 0, TimeSpan.Zero).AddMonths(1);

    public bool IsFixed => stopped != null;

    public void Set(DateTimeOffset time, bool isFixed)
    {
        shift = time - device.GetUtcNow();
        stopped = isFixed ? time : null;
    }

    public void Reset() => (shift, stopped) = (TimeSpan.Zero, null);
}
