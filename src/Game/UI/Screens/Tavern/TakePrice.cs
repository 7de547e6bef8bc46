/// <summary>What the next card of the tavern's board costs.</summary>
/// <param name="Full">The price without a discount.</param>
/// <param name="IsReduced">Whether there is a discount, so that the full price is shown too.</param>
public readonly record struct TakePrice(int Item, int Full, int Cost, bool IsReduced)
{
    /// <summary>
    /// Works out what the next card costs if <paramref name="multiple"/> draws are paid at once. A board's first card has no discount.
    /// </summary>
    public static TakePrice Of(Response.PubData board, int multiple, DataParameter parameter)
    {
        var prices = parameter.RecruitConsume;
        var price = prices[Math.Clamp(board.GetNumber, 0, prices.Count - 1)];
        int full = price.num * multiple;
        if (!board.IsDiscount || board.GetNumber == 0) return new(price.type, full, full, false);
        int cost = (int)((long)full * parameter.RecruitDiscount / parameter.Percentage);
        return new(price.type, full, cost, parameter.RecruitDiscount != parameter.Percentage);
    }
}
