/// <summary>
/// Notices that more time has gone by at the server than in the game, which drops the frames that it has missed: the computer was asleep,
/// or is too slow.
/// </summary>
public sealed class Naps
{
    /// <summary>In seconds. As much may also lie between two answers that take their time.</summary>
    const int Shortest = 60;

    (long Server, double Played)? last;

    /// <summary>Forgets what it knows, as nobody counts time at the moment.</summary>
    public void Clear() => last = null;

    /// <summary>The seconds that were missed and not told yet; 0 as long as there are only a few.</summary>
    /// <param name="server">Seconds by the server's clock. It may be put back.</param>
    /// <param name="played">Seconds by the game's.</param>
    public int Missed(long server, double played)
    {
        last ??= (server, played);
        double missed = server - last.Value.Server - (played - last.Value.Played);
        if (Math.Abs(missed) < Shortest) return 0;
        last = (server, played);
        return (int)Math.Clamp(missed, 0, int.MaxValue);
    }
}
