/// <summary>How many of an item the player wants to buy: at least one, and at most what he can pay.</summary>
/// <param name="Price">The price of one.</param>
/// <param name="Owned">What the player can spend.</param>
/// <param name="Limit">How many there are to be had.</param>
public readonly record struct PurchaseCount(int Price, int Owned, int Number, int Limit = int.MaxValue)
{
    int Most => Math.Max(1, Math.Min(Limit, Price > 0 ? Owned / Price : int.MaxValue));

    public bool CanBuy => Owned >= Price;
    public bool IsLeast => Number <= 1;
    public bool IsMost => Number >= Most;
    public int Cost => Price * Number;

    public PurchaseCount Change(int step) => this with { Number = Math.Clamp(Number + step, 1, Most) };
}
