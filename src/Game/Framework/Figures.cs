using System.Globalization;

/// <summary>Writes numbers for the player: in full where he compares or pays them, in short where he only needs their size.</summary>
public static class Figures
{
    /// <summary>The smallest number that is shortened; all below it are written out.</summary>
    const long LongestInShort = 10_000;

    static readonly (long Size, string Sign)[] signs = [(1_000_000_000, "B"), (1_000_000, "M"), (1_000, "K")];

    /// <summary>Writes a number out, with commas: 1284600 is 1,284,600.</summary>
    public static string Grouped(this int number) => Grouped((long)number);
    public static string Grouped(this long number) => number.ToString("N0", CultureInfo.InvariantCulture);

    /// <summary>Writes a number in short, rounded down so that it never shows more than there is: 48291 is 48.2K.</summary>
    public static string Short(this int number) => Short((long)number);
    public static string Short(this long number)
    {
        if (Math.Abs(number) < LongestInShort) return number.Grouped();
        var (size, sign) = Array.Find(signs, sign => Math.Abs(number) >= sign.Size);
        return (Math.Truncate(number * 10m / size) / 10).ToString("0.#", CultureInfo.InvariantCulture) + sign;
    }

    /// <summary>
    /// Writes a number in short and without commas, for numbers on a picture such as that of a coin: there a comma between two
    /// outlined digits would look like a semicolon.
    /// </summary>
    public static string OnPicture(this int number) => number.Short().Replace(",", "");
}
