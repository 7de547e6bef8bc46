using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>The pack that is offered as a first purchase. It can be bought once, and is handed out over several days.</summary>
sealed class FirstPayFeature : Feature
{
    const int NotBought = 0, SomeLeft = 1, AllReceived = 2;

    [Answers(Action.FirstPayEnterDataGet)]
    static Response.FirstPayEnterDataGet Get(Call call)
    {
        var gift = call.Player.Get<FirstPayGift>();
        var offer = call.Player.ThisWeek<FirstPayOffer>();
        var days = call.Tables.Rows<DataFirstPayItem>().Select(row => row.Day).Order().ToList();
        bool isNew = !offer.IsShown;
        offer.IsShown = true;
        return new Response.FirstPayEnterDataGet
        {
            Status = !gift.BoughtOn.IsSet ? NotBought : gift.Received.Count < days.Count ? SomeLeft : AllReceived,
            received = days.ConvertAll(day => new Response.FirstPayDayData
            {
                Day = day,
                isReceive = gift.Received.Contains(day),
            }),
            dayNum = DaysReached(call, gift),
            isNeedPop = !gift.BoughtOn.IsSet && isNew,
        };
    }

    [Answers(Action.FirstPayReceive)]
    static Response.FirstPayReceive Receive(Call call, Request.FirstPayReceive request)
    {
        var gift = call.Player.Get<FirstPayGift>();
        var row = call.Tables.Find<DataFirstPayItem>(row => row.Day == request.day);
        if (row == null || row.Day > DaysReached(call, gift) || !gift.Received.Add(row.Day))
            throw new GameRefusal("first_pay_receive_tip");
        return new Response.FirstPayReceive
        {
            reward = call.Ledger.Give(row.Reward.Items()).Lines(),
            isReceiveAll = gift.Received.Count == call.Tables.Rows<DataFirstPayItem>().Count,
        };
    }

    public override void CheckOrder(Call call, int orderId)
    {
        if (IsOrdered(call, orderId) && call.Player.Get<FirstPayGift>().BoughtOn.IsSet) throw new GameRefusal("sold_out");
    }

    public override bool Deliver(Call call, int orderId, int activityId)
    {
        if (!IsOrdered(call, orderId)) return false;
        var gift = call.Player.Get<FirstPayGift>();
        if (!gift.BoughtOn.IsSet) gift.BoughtOn.Restart(call.Clock.Day);
        // The first day's reward comes with the purchase.
        var today = call.Tables.Rows<DataFirstPayItem>().MinBy(row => row.Day);
        if (today != null) gift.Received.Add(today.Day);
        call.Push(Action.FirstPayPurchaseReceive, new Response.FirstPayPurchaseReceive
        {
            reward = call.Ledger.Give(today?.Reward.Items() ?? []).Lines(), orderID = orderId,
        });
        return true;
    }

    static bool IsOrdered(Call call, int orderId) =>
        call.Tables.Rows<DataOrderItem>().Any(order => order.ID == orderId && order.ShopType == (int)DataShopType.FirstPay);

    static int DaysReached(Call call, FirstPayGift gift) => !gift.BoughtOn.IsSet ? 0 : call.Clock.DaysSince(gift.BoughtOn) + 1;
}

/// <summary>Remembers whether the client has been told this week to show the offer of the first purchase by itself.</summary>
sealed class FirstPayOffer : PeriodRecord
{
    public bool IsShown;
}

sealed class FirstPayGift
{
    public Moment BoughtOn = new();
    public HashSet<int> Received = [];
}
