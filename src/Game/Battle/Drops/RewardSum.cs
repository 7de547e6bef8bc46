/// <summary>What has been gathered so far: one entry for each kind, in the order in which they came.</summary>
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
