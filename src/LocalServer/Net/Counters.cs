using System.Collections.Concurrent;

namespace Mosslight.LocalServer.Net;

/// <summary>
/// The highest request number that each account has used. The client goes on counting from it, so that no two of a player's
/// requests ever carry the same number.
/// </summary>
sealed class Counters
{
    /// <summary>
    /// Request numbers are below this one. No client counts this far, and a larger number would leave none for the requests after it.
    /// </summary>
    public const long Limit = 1L << 53;

    readonly ConcurrentDictionary<long, long> highest = [];

    public void Note(long account, long timestamp) =>
        highest.AddOrUpdate(account, timestamp, (_, known) => Math.Max(known, timestamp));

    public long Highest(long account) => highest.GetValueOrDefault(account);
}
