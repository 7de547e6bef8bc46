using System.Globalization;

/// <summary>How the player reads numbers: whole ones where they are compared or paid, short ones where he only needs the size.</summary>
public static class Figures
{
    /// <summary>Up to here every number is written out.</summary>
    const long LongestInShort = 10_000;

    static readonly (long Size, string Sign)[] signs = [(1_000_000_000, "B"), (1_000_000, "M"), (1_000, "K")];

    /// <summary>1284600 is 1,284,600.</summary>
    public static string Grouped(this int number) => Grouped((long)number);
    public static string Grouped(this long number) => number.ToString("N0", CultureInfo.InvariantCulture);

    /// <summary>48291 is 48.2K: never more than there is.</summary>
    public static string Short(this int number) => Short((long)number);
    public static string Short(this long number)
    {
        if (Math.Abs(number) < LongestInShort) return number.Grouped();
        var (size, sign) = Array.Find(signs, sign => Math.Abs(number) >= sign.Size);
        return (Math.Truncate(number * 10m / size) / 10).ToString("0.#", CultureInfo.InvariantCulture) + sign;
    }

    /// <summary>5000 on the picture of a coin: there a comma between two outlined figures would look like a semicolon.</summary>
    public static string OnPicture(this int number) => number.Short().Replace(",", "");
}
