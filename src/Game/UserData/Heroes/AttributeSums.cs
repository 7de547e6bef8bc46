/// <summary>The sum of several bonuses, for each attribute such as attack or life.</summary>
public sealed class AttributeSums
{
    readonly Dictionary<DataAttributeType, int> sums = [];

    /// <summary>The sum for an attribute; 0 for one without a bonus.</summary>
    public int this[DataAttributeType type] => sums.GetValueOrDefault(type);

    public int Count => sums.Count;

    public void Add(DataAttributeType type, int value) => sums[type] = this[type] + value;
    public void Clear() => sums.Clear();

    public Dictionary<DataAttributeType, int>.Enumerator GetEnumerator() => sums.GetEnumerator();
}
