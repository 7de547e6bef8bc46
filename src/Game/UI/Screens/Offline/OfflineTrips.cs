/// <summary>The trips that bring two hours' gains at once: each day the first is for an advert, and each further one has its price.</summary>
/// <param name="prices">The price of each trip of the day. The first one is never charged.</param>
public readonly struct OfflineTrips(IReadOnlyList<int> prices, int left)
{
    int Taken => prices.Count - left;

    public bool IsFirst => Taken < 1;
    public string Count => $"{left}/{prices.Count}";

    /// <summary>What the next trip costs. When none is left, the last price stands.</summary>
    public int Price => prices.Count == 0 ? 0 : prices[Math.Clamp(Taken, 0, prices.Count - 1)];
}
