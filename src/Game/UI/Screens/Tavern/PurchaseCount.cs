/// <summary>How many the player wants, between one and what he can pay.</summary>
/// <param name="Price">Of one.</param>
public readonly record struct PurchaseCount(int Price, int Owned, int Number)
{
    int Most => Price > 0 ? Math.Max(1, Owned / Price) : int.MaxValue;

    public bool CanBuy => Owned >= Price;
    public bool IsLeast => Number <= 1;
    public bool IsMost => Number >= Most;
    public int Cost => Price * Number;

    public PurchaseCount Change(int step) => this with { Number = Math.Clamp(Number + step, 1, Most) };
}
