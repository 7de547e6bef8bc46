/// <summary>How places are written in rankings.</summary>
public static class RankText
{
    /// <summary>Places up to here have medals instead of a number.</summary>
    public const int Medals = 3;

    /// <summary>A range that reaches at least to this place is written without its end, such as "1001+".</summary>
    const int Endless = 5001;

    public static string Place(int rank) => rank < 1 ? "--" : $"{rank}";

    /// <summary>Writes the places that share a reward, such as "4~10".</summary>
    public static string Band(int first, int last) => last >= Endless ? $"{first}+" : last == first ? $"{first}" : $"{first}~{last}";
}
