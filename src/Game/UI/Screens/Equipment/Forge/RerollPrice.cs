/// <summary>What it costs to roll a piece's random attributes anew.</summary>
public static class RerollPrice
{
    /// <param name="locks">How many attributes are locked. One or two locks raise the price.</param>
    public static List<UserData.Item> Of(DataEquipItem piece, int locks, DataParameter parameters)
    {
        var price = new List<UserData.Item>();
        foreach (var cost in piece.ResetCost) Add(cost.type, cost.num);
        var extra = locks switch { 1 => parameters.SuccinctLockCost1, 2 => parameters.SuccinctLockCost2, _ => [] };
        foreach (var cost in extra) Add(cost.ID, cost.Value);
        return price;

        void Add(int id, int number) => GUserData.Gain(price, new() { ID = id, Value = number });
    }
}
