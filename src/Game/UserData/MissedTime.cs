/// <summary>
/// Measures how many seconds the game has missed, by comparing its own clock
/// with the server's: the computer was asleep, or too slow to run every frame.
/// </summary>
public sealed class MissedTime
{
    /// <summary>Missed seconds below this number are not reported, because they may also come from slow answers.</summary>
    const int Shortest = 60;

    (long Server, double Played)? last;

    /// <summary>
    /// Forgets when the clocks were last compared, because no time is counted after the log-out. The next call of <see cref="Missed"/> begins anew.
    /// </summary>
    public void Clear() => last = null;

    /// <summary>How many seconds the game has missed and not reported yet; 0 while they are fewer than <see cref="Shortest"/>.</summary>
    /// <param name="server">The server's clock, in seconds. It may have been set back since the last call.</param>
    /// <param name="played">The game's own clock, in seconds.</param>
    public int Missed(long server, double played)
    {
        last ??= (server, played);
        double missed = server - last.Value.Server - (played - last.Value.Played);
        if (Math.Abs(missed) < Shortest) return 0;
        last = (server, played);
        return (int)Math.Clamp(missed, 0, int.MaxValue);
    }
}
