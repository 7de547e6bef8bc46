/// <summary>How an attribute is shown and what it adds to a hero's power (<c>Attribute</c>, key <c>ID</c>).</summary>
public sealed class DataAttributeItem
{
    public DataAttributeType ID;
    public string Name = ""; // language key
    public string Icon = "";
    public DataAttributeValueType Type;
    public int Power; // worth of one point in a hero's power
}

public enum DataAttributeValueType
{
    Value = 1,
    Pecent = 2, // ten-thousandths, shown as per cent
}
