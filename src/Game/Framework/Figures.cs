using System.Globalization;

/// <summary>Writes numbers for the player: in full where he compares or pays them, in short where he only needs their size.</summary>
public static class Figures
{
    /// <summary>The smallest number that is shortened; all below it are written out.</summary>
    const long LongestInShort = 10_000;

    static readonly (long Size, string Sign)[] english = [(1_000_000_000, "B"), (1_000_000, "M"), (1_000, "K")],
        simplified = [(100_000_000, "亿"), (10_000, "万")],
        traditional = [(100_000_000, "億"), (10_000, "萬")];

    /// <summary>Writes a number out, with commas: 1284600 is 1,284,600.</summary>
    public static string Grouped(this int number) => Grouped((long)number);
    public static string Grouped(this long number) => number.ToString("N0", CultureInfo.InvariantCulture);

    /// <summary>
    /// Writes a number in short, rounded down so that it never shows more than there is: 48291 is 48.2K, and 4.82万 in Chinese.
    /// </summary>
    public static string Short(this int number) => Short((long)number);
    public static string Short(this long number) => Short(number, GUserData.Instance.AppLanguage);

    public static string Short(long number, int language)
    {
        if (Math.Abs(number) < LongestInShort) return number.Grouped();
        var signs = language switch
        {
            SystemLanguage.ChineseSimplified => simplified,
            SystemLanguage.ChineseTraditional => traditional,
            _ => english,
        };
        var (size, sign) = Array.Find(signs, sign => Math.Abs(number) >= sign.Size);
        // Chinese counts up to 9999万, so there a long number needs no fraction and a short one more of it.
        decimal parts = signs == english ? 10 : (Math.Abs(number) / size) switch { < 10 => 100, < 100 => 10, _ => 1 };
        return (Math.Truncate(number * parts / size) / parts).ToString("0.##", CultureInfo.InvariantCulture) + sign;
    }

    /// <summary>
    /// Writes a number in short and without commas, for numbers on a picture such as that of a coin: there a comma between two
    /// outlined digits would look like a semicolon.
    /// </summary>
    public static string OnPicture(this int number) => number.Short().Replace(",", "");
}
