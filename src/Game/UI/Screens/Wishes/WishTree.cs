using System.Numerics;

/// <summary>Where the wishes stand, and where the lines between them begin and end.</summary>
public static class WishTree
{
    public enum Side { Right, Top, Left, Bottom }

    /// <summary>
    /// The wishes of a player level from left to right. Even rows run backwards, so that the path winds upwards like a snake. Great wishes
    /// keep their places.
    /// </summary>
    public static List<int> Row(int level, IReadOnlyList<int> ids, Func<int, bool> isGreat)
    {
        var row = ids.ToList();
        if (level % 2 != 0) return row;
        for (int i = 1; i < row.Count; i++)
            for (int at = i; at > 0 && !isGreat(row[at]) && !isGreat(row[at - 1]) && row[at] > row[at - 1]; at--)
                (row[at], row[at - 1]) = (row[at - 1], row[at]);
        return row;
    }

    /// <summary>The side of a wish at which the line to an earlier wish begins. The line ends at that wish's opposite side.</summary>
    public static Side SideTowards(Vector2 way) => float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) switch
    {
        > -45 and < 45 => Side.Right,
        > 45 and < 135 => Side.Top,
        > -135 and < -45 => Side.Bottom,
        _ => Side.Left,
    };

    public static Side Opposite(Side side) => (Side)(((int)side + 2) % 4);
}
