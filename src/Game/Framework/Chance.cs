/// <summary>Draws random numbers, and picks random entries from a list.</summary>
public static class Chance
{
    /// <summary>A whole number, at least <c>from</c> and below <c>to</c>; equal bounds give that number.</summary>
    public static int Range(this Random random, int from, int to) => to <= from ? from : random.Next(from, to);

    /// <summary>
    /// Picks a random entry, those with a greater weight more often; null from an empty list. The first entry counts with its weight plus 1 and the
    /// last one with its weight minus 1, which is fixed from outside this project. The local server goes by the plain weights.
    /// </summary>
    public static T? Pick<T>(this Random random, List<T> entries, Func<T, int> weight) where T : class
    {
        int total = 0, sum = 0;
        foreach (var entry in entries) total += weight(entry);
        int drawn = random.Range(0, total);
        foreach (var entry in entries)
        {
            sum += weight(entry);
            if (drawn <= sum) return entry;
        }
        return entries.Count > 0 ? entries[0] : null;
    }
}
