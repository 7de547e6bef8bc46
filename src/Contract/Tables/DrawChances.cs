/// <summary>The chances of the tavern's grand draw: the server draws by them, and the player can read them.</summary>
public static class DrawChances
{
    public const int Whole = 10_000;

    /// <summary>Best first; together they are the whole.</summary>
    public static IReadOnlyList<(DataQuality Quality, int Chance)> Senior { get; } =
        [(DataQuality.Orange, 200), (DataQuality.Purple, 1200), (DataQuality.Blue, 3100), (DataQuality.White, 5500)];
}
