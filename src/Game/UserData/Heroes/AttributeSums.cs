/// <summary>What bonuses add up to, by attribute.</summary>
public sealed class AttributeSums
{
    readonly Dictionary<DataAttributeType, int> sums = [];

    /// <summary>0 for an attribute without a bonus.</summary>
    public int this[DataAttributeType type] => sums.GetValueOrDefault(type);

    public int Count => sums.Count;

    public void Add(DataAttributeType type, int value) => sums[type] = this[type] + value;
    public void Clear() => sums.Clear();

    public Dictionary<DataAttributeType, int>.Enumerator GetEnumerator() => sums.GetEnumerator();
}
