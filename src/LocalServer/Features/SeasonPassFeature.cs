using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// The season pass: levels for finished tasks, each with a reward for everybody and one for buyers. A season is a month.
/// </summary>
sealed class SeasonPassFeature : Feature
{
    /// <summary>Adds pass experience and tells whether a level was gained.</summary>
    internal static bool AddExperience(Call call, int gain)
    {
        var pass = Pass(call);
        int before = LevelOf(call, pass);
        pass.Experience += gain;
        return LevelOf(call, pass) > before;
    }

    [Answers(Action.WarOrderGet)]
    static Response.WarOrderGet Get(Call call)
    {
        var pass = Pass(call);
        return new Response.WarOrderGet
        {
            passData = new Response.WarOrderData
            {
                isInActivity = call.Content.SeasonPass.Count > 0,
                diamondExchangeExp = call.Tables.Parameter.DiamondExchangeWarOrderExp,
                config = call.Content.SeasonPass,
                start_time = call.Clock.MonthSpan.Begin,
                end_time = call.Clock.MonthSpan.End,
                exp = pass.Experience,
                level = LevelOf(call, pass),
                purchase = pass.IsBought ? 1 : 0,
                free_reward_receive = [.. pass.Free],
                paid_reward_receive = [.. pass.Paid],
            },
        };
    }

    /// <summary>Buys levels up to the one named. What has been earned towards the next one is kept.</summary>
    [Answers(Action.WarOrderExpAdd)]
    static Response.WarOrderExpAdd BuyLevels(Call call, Request.WarOrderExpAdd request)
    {
        var (pass, levels) = (Pass(call), call.Content.SeasonPass);
        int level = LevelOf(call, pass);
        if (request.level <= level || request.level > levels.Count) throw new GameRefusal("data_error");
        int bought = levels[request.level - 1].Exp - levels[level - 1].Exp;
        int rate = Math.Max(1, call.Tables.Parameter.DiamondExchangeWarOrderExp);
        var price = call.Ledger.Pay(KnownItem.Diamonds, (int)MathF.Round((float)bought / rate));
        pass.Experience += bought;
        return new Response.WarOrderExpAdd { level = LevelOf(call, pass), exp = pass.Experience, consume = [price.Line()] };
    }

    [Answers(Action.WarOrderRewardGet)]
    static Response.WarOrderRewardGet Claim(Call call)
    {
        var pass = Pass(call);
        return new Response.WarOrderRewardGet
        {
            reward = call.Ledger.Give(Earned(call, pass)).Lines(),
            free_reward_receive = [.. pass.Free], paid_reward_receive = [.. pass.Paid],
        };
    }

    /// <summary>Takes out the rewards for all levels reached that have not been claimed yet.</summary>
    static List<Response.Item> Earned(Call call, SeasonPass pass)
    {
        var gifts = new List<Response.Item>();
        foreach (var level in call.Content.SeasonPass.Take(LevelOf(call, pass)))
        {
            if (pass.Free.Add(level.Level)) gifts.AddRange(level.FreeRewards);
            if (pass.IsBought && pass.Paid.Add(level.Level)) gifts.AddRange(level.PaidRewards);
        }
        return gifts;
    }

    public override bool Deliver(Call call, int orderId, int activityId)
    {
        if (!call.Tables.Rows<DataOrderItem>().Any(order => order.ID == orderId && order.ShopType == (int)DataShopType.WarOrder))
            return false;
        Pass(call).IsBought = true;
        call.Push(Action.WarOrderPurchaseReceive, new Response.WarOrderPurchaseReceive { result = true, orderID = orderId });
        return true;
    }

    public override void AfterAnswer(Call call)
    {
        if (call.Player.Get<SeasonPass>().Period != 0) Pass(call);
    }

    /// <summary>The pass of this season. The first call in a new season sends what was not claimed in the last one.</summary>
    static SeasonPass Pass(Call call) => call.Player.ThisMonth<SeasonPass>(past =>
        MailFeature.SendLeftovers(call, "letter_season_pass", Earned(call, past)));

    static int LevelOf(Call call, SeasonPass pass) =>
        call.Content.SeasonPass.TakeWhile(level => level.Exp <= pass.Experience).Count();
}

sealed class SeasonPass : PeriodRecord
{
    public int Experience;
    public bool IsBought;
    public HashSet<int> Free = [];
    public HashSet<int> Paid = [];
}
