using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// Purchases for money. This server knows no money: every order counts as paid at once, and the feature whose order it is hands
/// over the goods.
/// </summary>
sealed class StoreFeature : Feature
{
    [Answers(Action.OrderNumberGet)]
    static Response.OrderNumberGet Order(Call call, Request.OrderNumberGet request)
    {
        if (!call.Features.Deliver(call, request.orderId, request.activityID)) throw new GameRefusal("product_does_not_exist");
        return new Response.OrderNumberGet { orderNumber = $"{call.Player.Id}-{++call.Player.Get<Orders>().Count}" };
    }
}

sealed class Orders
{
    public int Count;
}
