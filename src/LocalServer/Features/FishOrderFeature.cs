using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Orders for fish, new ones each day, and the titles that anglers earn.</summary>
sealed class FishOrderFeature : Feature
{
    const int Orders = 4, Refreshes = 3, RefreshPrice = 10;

    [Answers(Action.FishingOrderEnterDataGet)]
    static Response.FishingOrderEnterDataGet Get(Call call)
    {
        var today = Today(call);
        return new Response.FishingOrderEnterDataGet
        {
            endTime = (int)(call.Clock.NextDay - call.Clock.Seconds),
            canRefresh = today.Refreshed < Refreshes,
            orderData = today.All(),
            refreshTime = today.Refreshed,
            maxRefreshTimes = Refreshes,
            nextRefreshCost = new Response.Item { ID = KnownItem.Pearls, Value = Price(today) },
        };
    }

    [Answers(Action.FishingOrderRefresh)]
    static Response.FishingOrderRefresh Refresh(Call call)
    {
        var today = Today(call);
        if (today.Refreshed >= Refreshes) throw new GameRefusal("not_enough_times");
        var price = call.Ledger.Pay(KnownItem.Pearls, Price(today));
        today.Refreshed++;
        Renew(call, today);
        // The client reads "cost" as the pearls that are left, not as the price.
        return new Response.FishingOrderRefresh { cost = [new Response.Item { ID = price.ID, Value = price.Final }] };
    }

    [Answers(Action.FishingOrderRewardAllGet)]
    static Response.FishingOrderRewardAllGet Claim(Call call)
    {
        var today = Today(call);
        var done = today.All().FindAll(order => order.canReceive);
        foreach (var order in done) (order.canReceive, order.finish) = (false, true);
        today.Earned.Clear();
        call.Player.Get<Angler>().OrdersDone += done.Count;
        return new Response.FishingOrderRewardAllGet
        {
            reward = call.Ledger.Give(done.SelectMany(order => Row(call, order).Reward).Items()).Lines(),
        };
    }

    [Answers(Action.FishingTitleDataGet)]
    static Response.FishingTitleDataGet GetTitle(Call call)
    {
        var title = FishingFeature.Title(call);
        var next = Next(call);
        return new Response.FishingTitleDataGet
        {
            isMax = next == null,
            promote = title.Promote,
            title = title.TitleID,
            condition = next?.Condition.ConvertAll(condition => new Response.FishingTitleCondition
            {
                LanguageFishTitleTask = $"fish_title_task_{condition.TaskID}", need = condition.Num,
                completeNum = Done(call, condition),
            }),
            cost = next?.Cost.Items(),
            canUpgrade = next != null && next.Condition.TrueForAll(condition => Done(call, condition) >= condition.Num),
        };
    }

    [Answers(Action.FishingTitleUpgrade)]
    static Response.FishingTitleUpgrade UpgradeTitle(Call call)
    {
        if (Next(call) is not { } next || next.Condition.Exists(condition => Done(call, condition) < condition.Num))
            throw new GameRefusal("not_enough_conditions");
        call.Player.Get<Angler>().Title = next.TitleID;
        return new Response.FishingTitleUpgrade { cost = call.Ledger.Pay(next.Cost.Items()).Lines() };
    }

    /// <summary>Counts a caught fish towards the orders that want it.</summary>
    internal static void Deliver(Call call, DataFishItem fish)
    {
        foreach (var order in Today(call).Orders)
        {
            var row = Row(call, order);
            if (order.finish || order.canReceive || !IsWanted(row, fish)) continue;
            order.canReceive = ++order.completeNum >= row.Need;
        }
    }

    static FishOrders Today(Call call)
    {
        var last = call.Player.Get<FishOrders>();
        var orders = call.Player.Today<FishOrders>();
        if (orders == last) return orders;
        orders.Earned.AddRange(last.TakeEarned());
        if (orders.Orders.Count == 0) orders.Orders = Draw(call);
        Number(orders);
        return orders;
    }

    /// <summary>Replaces the orders by new ones. Finished orders stay beside them until their reward is claimed.</summary>
    static void Renew(Call call, FishOrders orders)
    {
        orders.Earned = orders.TakeEarned();
        orders.Orders = Draw(call);
        Number(orders);
    }

    static void Number(FishOrders orders)
    {
        int id = 0;
        foreach (var order in orders.All()) order.id = ++id;
    }

    static List<Response.FishingOrderData> Draw(Call call)
    {
        var buildings = call.Player.Get<Village>().Buildings;
        int reach = call.Tables.Rows<DataBuildingItem>().Where(row => row.BulidingID == DataBuildingType.FishPoint && buildings.ContainsKey(row.ID))
            .Select(row => (int)row.Param[0]).DefaultIfEmpty(1).Max();
        // Orders ask only for fish that can be caught from the jetties the player has.
        var fish = FishingFeature.FishUpTo(call, reach).ToList();
        var left = call.Tables.Rows<DataFishOrderItem>().Where(order => fish.Exists(fish => IsWanted(order, fish))).ToList();
        var orders = new List<Response.FishingOrderData>();
        while (orders.Count < Orders && left.Count > 0)
        {
            var row = call.Pick(left, row => row.Weight);
            left.Remove(row);
            orders.Add(new Response.FishingOrderData { taskId = row.TaskId });
        }
        return orders;
    }

    static bool IsWanted(DataFishOrderItem order, DataFishItem fish) =>
        order.FishType.Contains(fish.Type) && order.Quality.Contains((int)fish.Quality);

    static int Price(FishOrders today) => RefreshPrice * (today.Refreshed + 1);

    static DataFishTitleItem? Next(Call call) =>
        call.Tables.Find<DataFishTitleItem>(row => row.TitleID == call.Player.Get<Angler>().Title + 1);

    // How much of a condition for the next title is done. The kinds of condition have their texts under "fish_title_task_" and the number.
    static int Done(Call call, DataCondition condition)
    {
        var angler = call.Player.Get<Angler>();
        return condition.TaskID switch
        {
            1 => angler.CaughtFrom.GetValueOrDefault((int)FishQuality.C),
            2 => angler.CaughtFrom.GetValueOrDefault((int)FishQuality.A),
            3 => angler.CaughtFrom.GetValueOrDefault((int)FishQuality.S),
            4 => angler.OrdersDone + Today(call).All().Count(order => order.canReceive),
            5 => angler.Pond.Count,
            _ => 0,
        };
    }

    static DataFishOrderItem Row(Call call, Response.FishingOrderData order) =>
        call.Tables.Rows<DataFishOrderItem>().First(row => row.TaskId == order.taskId);
}

sealed class FishOrders : PeriodRecord
{
    public int Refreshed;
    public List<Response.FishingOrderData> Orders = [];

    /// <summary>Orders of an earlier set that are finished and not claimed yet.</summary>
    public List<Response.FishingOrderData> Earned = [];

    public List<Response.FishingOrderData> All() => [.. Earned, .. Orders];

    /// <summary>Takes out the finished orders that are not claimed yet, so that they can be claimed beside a new set.</summary>
    public List<Response.FishingOrderData> TakeEarned()
    {
        var done = Orders.FindAll(order => order.canReceive);
        List<Response.FishingOrderData> earned = [.. Earned, .. done.Select(order => new Response.FishingOrderData
        {
            taskId = order.taskId, completeNum = order.completeNum, canReceive = true,
        })];
        Earned = [];
        foreach (var order in done) (order.canReceive, order.finish) = (false, true);
        return earned;
    }
}
