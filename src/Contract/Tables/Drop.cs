/// <summary>
/// A set of possible rewards (<c>Drop</c>, key <c>ID</c>). It is rolled <c>Count</c> times, then every set in <c>Relation</c> as well.
/// </summary>
public sealed class DataDropItem
{
    public int ID;
    public DDropType Type;
    public int Count;
    public List<DataDropRewardItem> Reward = [];
    public List<int> Relation = []; // drop ids; must never lead back here
}

public enum DDropType
{
    Alone = 1, // every entry rolls for itself, rate is its chance in ten-thousandths
    Random = 2, // one entry is picked, rate is its weight
}

/// <summary>One possible reward. The amount is at least <c>min</c> and below <c>max</c>; equal bounds give that amount.</summary>
public sealed class DataDropRewardItem
{
    public int type; // item id
    public int rate;
    public int min;
    public int max;
}
