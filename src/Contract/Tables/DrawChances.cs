/// <summary>The chances of the tavern's grand draw: the server draws by them, and the player can read them.</summary>
public static class DrawChances
{
    public const int Whole = 10_000;

    /// <summary>The chance of each quality, the best first. Their sum is <see cref="Whole"/>.</summary>
    public static IReadOnlyList<(DataQuality Quality, int Chance)> Senior { get; } =
        [(DataQuality.Orange, 200), (DataQuality.Purple, 1200), (DataQuality.Blue, 3100), (DataQuality.White, 5500)];
}
