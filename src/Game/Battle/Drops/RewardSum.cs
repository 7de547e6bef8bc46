/// <summary>The rewards gathered so far, added up: one entry for each kind of item, in the order in which they came.</summary>
public sealed class RewardSum
{
    readonly List<DataReward> sums = [];

    public List<DataReward> All => [.. sums];

    public void Add(int type, int number)
    {
        if (sums.Find(sum => sum.type == type) is { } former) former.num += number;
        else sums.Add(new(type, number));
    }

    public void Clear() => sums.Clear();
}
