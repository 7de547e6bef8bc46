using Mosslight.Engine;

/// <summary>
/// Purchases with money: the server gives an order number before the payment, and sends the goods after it. If the connection is lost
/// before they have come, the client asks for them again.
/// </summary>
public class ServerOrder : ServerFeature<ServerOrder>
{
    public enum OrderPlatform
    {
        Android = 1,
        iOS = 2,
    }

    /// <summary>Keeps track of the purchases that wait for their goods.</summary>
    public interface IPurchases
    {
        void HandleStart(int orderId);
        void HandleOver(int orderId);
    }

    /// <summary>A paid order that the server knows of, and whose goods have not come yet.</summary>
    sealed record Delivery(int OrderId, byte[] Frame);

    readonly List<Delivery> awaited = [];

    public event EventHandler<Response.FirstPayPurchaseReceive>? OnFirstPayPurchaseReceive;
    public event EventHandler<Response.GiftPackPushPurchaseReceive>? OnGiftPackPushPurchaseReceive;
    public event EventHandler<Response.ShopPurchaseReceive>? OnShopPurchaseReceive;
    public event EventHandler<Response.PrivilegeCardPurchaseReceive>? OnPrivilegeCardPurchaseReceive;
    public event EventHandler<Response.WarOrderPurchaseReceive>? OnWarOrderPurchaseReceive;
    public event EventHandler<Response.PayFundPurchaseReceive>? OnPayFundPurchaseReceive;

    public ServerOrder()
    {
        Delivers(Action.FirstPayPurchaseReceive, () => OnFirstPayPurchaseReceive, goods => goods.orderID);
        Delivers(Action.GiftPackPushPurchaseReceive, () => OnGiftPackPushPurchaseReceive, goods => goods.orderID);
        Delivers(Action.ShopPurchaseReceive, () => OnShopPurchaseReceive, goods => goods.orderID);
        Delivers(Action.PrivilegeCardPurchaseReceive, () => OnPrivilegeCardPurchaseReceive, goods => goods.orderID);
        Delivers(Action.WarOrderPurchaseReceive, () => OnWarOrderPurchaseReceive, goods => goods.orderID);
        Delivers(Action.PayFundPurchaseReceive, () => OnPayFundPurchaseReceive, goods => goods.orderID);
    }

    /// <summary>Stops waiting for goods when the player has left. They come with his next log-in.</summary>
    internal void ForgetDeliveries() => awaited.Clear();

    /// <summary>The object that is told of each paid order, and when its goods have come.</summary>
    public IPurchases? Purchases { get; set; }

    public void OrderNumberGet(int orderId, int activityId, string productId, string channelNo, OrderPlatform platform,
        Action<Response.OrderNumberGet>? success, Action<ResponseError>? error) =>
        Lasting(Action.OrderNumberGet, new Request.OrderNumberGet
        {
            orderId = orderId,
            channelNo = channelNo,
            productId = productId,
            platform = (int)platform,
            activityID = activityId,
        }, success, error);

    /// <summary>Reports a paid order. The reply only confirms the report; the goods follow as a push.</summary>
    public void OrderBuy(int orderId, int activityId, string orderNumber, string productId, string channelNo,
        OrderPlatform platform, Action<bool>? success, Action<ResponseError>? error)
    {
        var delivery = new Delivery(orderId, ZRWss.Frame(Action.OrderPurchase, new Request.OrderPurchase
        {
            orderId = orderId,
            orderNumber = orderNumber,
            channelNo = channelNo,
            platform = (int)platform,
            productId = productId,
            activityID = activityId,
        }));
        Report(delivery, () =>
        {
            Purchases?.HandleStart(orderId);
            success?.Invoke(true);
        }, error);
        ZRWss.Instance.Keep(); // it is paid, whatever happens now
    }

    void Report(Delivery delivery, System.Action? taken, Action<ResponseError>? error) =>
        ZRWss.Instance.SendLasting(new(Action.OrderPurchase, delivery.Frame, _ =>
        {
            awaited.Add(delivery);
            taken?.Invoke();
        }, error));

    /// <summary>Asks again for goods that may have been lost with the connection.</summary>
    internal void AskForGoods()
    {
        var missing = awaited.ToArray();
        awaited.Clear();
        foreach (var delivery in missing) Report(delivery, null, null);
    }

    void Delivers<TGoods>(Action push, Func<EventHandler<TGoods>?> handlers, Func<TGoods, int> order) where TGoods : class =>
        Hears(push, body =>
        {
            if (MsgHelper.Deserialize<TGoods>(body) is not { } goods) return;
            int delivered = awaited.FindIndex(delivery => delivery.OrderId == order(goods));
            if (delivered >= 0) awaited.RemoveAt(delivered);
            try
            {
                Purchases?.HandleOver(order(goods));
            }
            finally
            {
                handlers().Raise(this, goods);
                if (goods is Response.ShopPurchaseReceive shop)
                    Log.Info($"收到商店购买的回调：ShopPurchaseReceive，商店type是：{(DataShopType)shop.type}");
                ZREvents.Instance.PostEvent(GEventKey.E_NET_WAIT_ORDER, false);
            }
        });
}
