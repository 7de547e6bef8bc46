using System.Globalization;
using System.Text.Json;

/// <summary>
/// Purchases with money: the game server numbers the order, the platform takes the payment, and the game server sends the goods.
/// </summary>
public class PVIAP : PVBase, ServerOrder.IPurchases
{
    /// <summary>The payment as the platform wants to have it. It travels as JSON with its members in this order.</summary>
    public class CustomPayParam
    {
        public string order_id = "", cp_order_id = "", product_price = "", product_id = "", amount = "", product_cnt = "1";
        public string product_name = "", product_desc = "", server_id = "", server_name = "", cp_role_id = "", role_name = "";
        public string role_level = "", role_vip = "0";
        public int combat_num, online_time;
    }

    /// <summary>The orders that are paid and not delivered yet. An order that was bought twice is listed twice.</summary>
    readonly List<int> _list_order_handling = [];

    /// <summary>
    /// Whether the server still owes an order number. No other is asked for meanwhile: a number does not tell what it is for, and the player might pay
    /// for one thing and get another.
    /// </summary>
    bool isNumberDue;

    static GConfigData Config => GConfigData.Instance;

    public override void InitData() => ServerOrder.Instance.Purchases = this;

    public bool IsHandling(int _order_id) => _list_order_handling.Contains(_order_id);

    public void Clear()
    {
        _list_order_handling.Clear();
        ServerOrder.Instance.ForgetDeliveries();
    }

    public string GetPriceString(int _order_id) => Config.DOrder.Price(_order_id);

    /// <param name="_activity_id">The activity in whose shop the order is sold; none for other shops.</param>
    public void Buy(int _order_id, GUserDataActivity.ActivityIdEnum _activity_id)
    {
        string product = Config.DOrder.ProductID(_order_id); // tells the player if there is none
        if (!Config.DOrder.TryGetInfo(_order_id, out var order)) return;
        if (isNumberDue)
        {
            PlayerTip.Show("ui_one_moment");
            return;
        }

        var spending = GUserData.Instance.Spending;
        if (!spending.TryBegin()) return;
        isNumberDue = true;
        var wait = NetWait.Begin(left: spending.End); // an order number costs nothing
        var request = new PlayerRequest<Response.OrderNumberGet>(GUserData.Instance, reply =>
        {
            if (LateAnswers.Instance.AreBeingHandled) return; // nobody waits to pay any more
            SDKMgr.Instance.Pay(JsonSerializer.Serialize(Payment(order, reply.orderNumber), MsgHelper.Json));
            GUserData.Instance.DTrack.IapStart(_order_id);
        }, GUserData.NetErrorTip, () =>
        {
            isNumberDue = false;
            if (!wait.IsLeft) spending.End();
        })
        {
            Wait = wait, IsDoneFirst = true, // the platform has an overlay of its own
        };
        ServerOrder.Instance.OrderNumberGet(_order_id, (int)_activity_id, product, "", ServerOrder.OrderPlatform.Android,
            request.Succeeded, request.Failed);
    }

    static CustomPayParam Payment(DataOrderItem order, string number)
    {
        var player = GUserData.Instance;
        string cents = (order.USD * 100).ToString("G7", CultureInfo.InvariantCulture);
        string name = ProductName(order.ID);
        return new()
        {
            order_id = Text(order.ID),
            cp_order_id = number,
            product_price = cents,
            amount = cents,
            product_id = order.AndroidProductID,
            product_name = name,
            product_desc = name,
            server_id = Text(player.DServer.ServerId),
            server_name = player.DServer.ServerName,
            cp_role_id = Text(ServerLogin.Instance.uid),
            role_name = player.Data.NickName,
            role_level = Text(player.DPlayer.Level),
        };

        static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>The name under which the shop sells an order. If several goods belong to the order, it is the name of the last one.</summary>
    static string ProductName(int order)
    {
        string? name = null;
        foreach (var goods in Config.DShop.DicData.Values)
            if (goods.OrderID == order) name = goods.Name;
        return name == null ? $"未找到orderId为{order}的商品" : Config.DLanguage.GetString(name);
    }

    /// <summary>Notes that an order has been paid and its goods are still to come.</summary>
    public void HandleStart(int _order_id)
    {
        _list_order_handling.Add(_order_id);
        Post(GEventKey.E_ORDER_HANDLE_START, _order_id);
    }

    /// <summary>Notes that the goods of an order have come.</summary>
    public void HandleOver(int _order_id)
    {
        _list_order_handling.Remove(_order_id);
        if (Config.DOrder.TryGetInfo(_order_id, out var order)) PVManager.Instance.Report.FinishRecharge(order.Price);
    }
}
