/// <summary>The IDs of items that many parts of the code use.</summary>
public static class KnownItem
{
    public const int Diamonds = 2000, Coins = 2001, Pearls = 2003, Energy = 2005;
    public const int Ore = 2100, Timber = 2102, Food = 2103;
}
