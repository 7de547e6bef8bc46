/// <summary>
/// Notices that more time has gone by at the server than in the game, which drops the frames that it has missed: the computer was asleep.
/// </summary>
public sealed class Naps
{
    /// <summary>In seconds. Less than that is lost by slow answers, too.</summary>
    const int Shortest = 60;

    (long Server, double Played)? last;

    /// <summary>Forgets what it knows, as nobody counts time at the moment.</summary>
    public void Clear() => last = null;

    /// <summary>The seconds that were missed since this was last asked; 0 if there were none to speak of.</summary>
    /// <param name="server">Seconds by the server's clock.</param>
    /// <param name="played">Seconds by the game's.</param>
    public int Missed(long server, double played)
    {
        double missed = last is { } before ? server - before.Server - (played - before.Played) : 0;
        last = (server, played);
        return missed < Shortest ? 0 : (int)Math.Min(missed, int.MaxValue);
    }
}
