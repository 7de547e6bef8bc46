/// <summary>A table as the server serves it: one object whose <c>Items</c> are the rows.</summary>
public sealed class TableRows<TRow>
{
    public List<TRow> Items = [];
}
