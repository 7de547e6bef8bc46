using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>All shops: goods for items, for an advert, for nothing or for money.</summary>
sealed class ShopFeature : Feature
{
    [Answers(Action.ShopEnterDataGet)]
    static Response.ShopEnterDataGet Enter(Call call, Request.ShopEnterDataGet request)
    {
        var goods = call.Tables.Rows<DataShopItem>().Where(row => (int)row.ShopType == request.type).ToList();
        return new Response.ShopEnterDataGet
        {
            shopItems = goods.ConvertAll(row =>
            {
                long lastAt = Last(call, row).LastAt;
                return new Response.ShopItem
                {
                    ID = row.ID,
                    purchaseTimes = Times(call, row),
                    canPurchase = IsLeft(call, row, 1),
                    lastPurchaseTime = (int)lastAt,
                    showDouble = row.IsDouble != 0 && lastAt == 0,
                };
            }),
            limitResetAt = [.. goods.Select(row => row.Limit).Distinct().Select(limit => (limit, at: ResetAt(call, limit)))
                .Where(reset => reset.at > 0)
                .Select(reset => new Response.ShopTimeLimitResetData { type = (int)reset.limit, resetAt = (int)reset.at })],
        };
    }

    [Answers(Action.ShopFreePurchase)]
    static Response.ShopFreePurchase Buy(Call call, Request.ShopFreePurchase request)
    {
        var row = call.Tables.Find<DataShopItem>(row => row.ID == request.id) ?? throw new GameRefusal("product_does_not_exist");
        if (request.num is < 1 or > 1000 || !IsLeft(call, row, request.num)) throw new GameRefusal("sold_out");

        var lines = new List<Response.DetailItem>();
        var price = RecordReader.Read<ConsumeItem>(row.Consume);
        if (price.Type == ConsumeType.CostMoney) throw new GameRefusal("purchase_failed");
        if (price.Type == ConsumeType.CostItem && price.Need > 0)
            lines.Add(call.Ledger.Pay(price.ID, price.Need * request.num)); // the price in the table already includes the discount
        lines.AddRange(call.Ledger.Give(Hand(call, row, request.num)));
        return new Response.ShopFreePurchase { reward = lines };
    }

    public override void CheckOrder(Call call, int orderId)
    {
        if (Ordered(call, orderId) is { } row && !IsLeft(call, row, 1)) throw new GameRefusal("sold_out");
    }

    public override bool Deliver(Call call, int orderId, int activityId)
    {
        if (Ordered(call, orderId) is not { } row) return false;
        call.Push(Action.ShopPurchaseReceive, new Response.ShopPurchaseReceive
        {
            type = (int)row.ShopType, reward = call.Ledger.Give(Hand(call, row, 1)).Lines(), activityID = activityId, orderID = orderId,
        });
        return true;
    }

    static DataShopItem? Ordered(Call call, int orderId) =>
        call.Tables.Find<DataShopItem>(row => row.OrderID == orderId && row.Reward.Count > 0);

    /// <summary>Notes the purchase and returns the goods; some are doubled the first time.</summary>
    static List<Response.Item> Hand(Call call, DataShopItem row, int number)
    {
        var (times, last) = (Times(call, row) + number, Last(call, row));
        int factor = row.IsDouble != 0 && last.LastAt == 0 ? number + 1 : number;
        if (Limited(call, row.Limit) is { } limited) limited.Times[row.ID] = times;
        call.Player.Get<Purchases>().Goods[row.ID] = new Purchase
        {
            Period = Period(call, row.Limit), Times = times, LastAt = call.Clock.Seconds,
        };
        return row.Reward.ConvertAll(item => new Response.Item { ID = item.ID, Value = item.Value * factor });
    }

    static bool IsLeft(Call call, DataShopItem row, int number) =>
        row.Limit == BuyLimitType.None || Times(call, row) + number <= row.BuyLimit;

    static Purchase Last(Call call, DataShopItem row) => call.Player.Get<Purchases>().Goods.GetValueOrDefault(row.ID) ?? new Purchase();

    /// <summary>How often the player has bought this since its limit last began anew: today, this week or this month.</summary>
    static int Times(Call call, DataShopItem row)
    {
        if (Limited(call, row.Limit) is { } limited && limited.Times.TryGetValue(row.ID, out int times)) return times;
        var last = Last(call, row);
        return last.Period == Period(call, row.Limit) ? last.Times : 0;
    }

    static LimitedPurchases? Limited(Call call, BuyLimitType limit) => limit switch
    {
        BuyLimitType.Day => call.Player.Today<DayPurchases>(),
        BuyLimitType.Week => call.Player.ThisWeek<WeekPurchases>(),
        BuyLimitType.Month or BuyLimitType.Season => call.Player.ThisMonth<MonthPurchases>(),
        _ => null,
    };

    static int Period(Call call, BuyLimitType limit) => limit switch
    {
        BuyLimitType.Day => call.Clock.Day,
        BuyLimitType.Week => call.Clock.Week,
        BuyLimitType.Month or BuyLimitType.Season => call.Clock.Month,
        _ => 0,
    };

    // When the player can buy again, in seconds since 1970. The time must lie ahead: once it has passed, the client asks again every second.
    static long ResetAt(Call call, BuyLimitType limit) => limit switch
    {
        BuyLimitType.Day => call.Clock.NextDay,
        BuyLimitType.Week => call.Clock.NextWeek,
        BuyLimitType.Month or BuyLimitType.Season => call.Clock.MonthSpan.End,
        _ => 0,
    };
}

abstract class LimitedPurchases : PeriodRecord
{
    public Dictionary<int, int> Times = [];
}

sealed class DayPurchases : LimitedPurchases;

sealed class WeekPurchases : LimitedPurchases;

sealed class MonthPurchases : LimitedPurchases;

/// <summary>When the player last bought each of the goods, and how often in that day, week or month.</summary>
sealed class Purchases
{
    public Dictionary<int, Purchase> Goods = [];
}

sealed class Purchase
{
    public int Period;
    public int Times;
    public long LastAt;
}
