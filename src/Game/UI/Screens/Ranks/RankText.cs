/// <summary>How places are written in rankings.</summary>
public static class RankText
{
    /// <summary>Places up to here have medals instead of a number.</summary>
    public const int Medals = 3;

    /// <summary>From here on a band of places has no upper end.</summary>
    const int Endless = 5001;

    public static string Place(int rank) => rank < 1 ? "--" : $"{rank}";

    /// <summary>The places that share a reward.</summary>
    public static string Band(int first, int last) => last >= Endless ? $"{first}+" : last == first ? $"{first}" : $"{first}~{last}";
}
