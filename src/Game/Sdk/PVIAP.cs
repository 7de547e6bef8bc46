/// <summary>Purchases with money.</summary>
public class PVIAP : PVBase
{
    /// <summary>Paid, and not delivered yet.</summary>
    readonly List<int> _list_order_handling = [];

    public void HandleStart(int order)
    {
        _list_order_handling.Add(order);
        Post(GEventKey.E_ORDER_HANDLE_START, order);
    }

    public bool IsHandling(int order) => _list_order_handling.Contains(order);
    public void Clear() => _list_order_handling.Clear();
}
