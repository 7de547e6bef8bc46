using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// Purchases for money. An order of something that is on sale gets a number; whoever reports that number as paid gets the goods,
/// once, whatever has changed since. This server knows no money: the report is the payment.
/// </summary>
sealed class StoreFeature : Feature
{
    /// <summary>
    /// How many unpaid orders are kept for a player. There is room for very old ones, because an order may have been paid
    /// on a device that has had no connection since.
    /// </summary>
    const int KeptOrders = 1000;

    [Answers(Action.OrderNumberGet)]
    static Response.OrderNumberGet Order(Call call, Request.OrderNumberGet request)
    {
        if (call.Tables.Find<DataOrderItem>(row => row.ID == request.orderId) == null)
            throw new GameRefusal("product_does_not_exist");
        call.Features.CheckOrder(call, request.orderId);
        var orders = call.Player.Get<Orders>();
        var order = new Order
        {
            Number = $"{call.Player.Id}-{++orders.Count}",
            Id = request.orderId,
            Activity = request.activityID,
        };
        orders.Open.Add(order);
        if (orders.Open.Count > KeptOrders) orders.Open.RemoveAt(0);
        return new Response.OrderNumberGet { orderNumber = order.Number };
    }

    [Answers(Action.OrderPurchase)]
    static Response.OrderPurchase Pay(Call call, Request.OrderPurchase request)
    {
        var open = call.Player.Get<Orders>().Open;
        var order = open.Find(order => order.Number == request.orderNumber) ?? throw new GameRefusal("product_does_not_exist");
        if (!call.TakesPayments()) throw new GameRefusal("purchase_failed");
        if (!call.Features.Deliver(call, order.Id, order.Activity)) throw new GameRefusal("product_does_not_exist");
        open.Remove(order);
        RechargeQuest.Count(call);
        return new Response.OrderPurchase { result = true };
    }
}

sealed class Orders
{
    public int Count;
    public List<Order> Open = [];
}

sealed class Order
{
    public string Number = "";
    public int Id, Activity;
}
