using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>What the heroes gather by themselves until the player claims it, and a few quick explorations a day.</summary>
sealed class OfflineFeature : Feature
{
    const int Experience = 2111;
    const int Hour = 3600;

    /// <summary>Seconds in which the heroes find one box of goods, besides the food and experience that they gather.</summary>
    const int TimeForBox = 5 * Hour;

    [Answers(Action.GameOfflineRewardsInfoGet)]
    static Response.GameOfflineRewardsInfoGet Preview(Call call) => new()
    {
        result = true, list = Gathered(call, Time(call)), time = Time(call),
        timeUpperLimit = Longest(call),
    };

    [Answers(Action.GameOfflineRewardsGet)]
    static Response.GameOfflineRewardsGet Claim(Call call)
    {
        int time = Time(call);
        var gathered = call.Ledger.Give(Gathered(call, time), isLimited: true).Lines();
        call.Player.Get<OfflineTime>().ClaimedAt.Restart(call.Clock.Seconds);
        return new Response.GameOfflineRewardsGet { result = true, list = gathered, time = time };
    }

    [Answers(Action.GameTwoHoursRewardGet)]
    static Response.GameTwoHoursRewardGet Explore(Call call)
    {
        var prices = call.Tables.Parameter.OfflineExploreDiamond;
        var today = call.Player.Today<Explorations>();
        if (today.Count >= prices.Count) throw new GameRefusal("not_enough_times");

        int price = prices[today.Count++];
        var found = call.Ledger.Give(Gathered(call, 2 * Hour), isLimited: true).Lines();
        // The client takes nothing off by itself, so the price is part of the list.
        if (price > 0) found.Add(call.Ledger.Pay(KnownItem.Diamonds, price).Line());
        call.Count(DataTaskTargetType.Explore, (int)DataTaskExploreType.ExploreNumber);
        return new Response.GameTwoHoursRewardGet
        {
            result = true,
            list = found,
            time = 2 * Hour,
            OfflineExploreNumber = Left(call),
        };
    }

    public override void Fill(Response.GameDataGet data, Call call) => data.OfflineExploreNumber = Left(call);

    static int Left(Call call) =>
        Math.Max(0, call.Tables.Parameter.OfflineExploreDiamond.Count - call.Player.Today<Explorations>().Count);

    static int Time(Call call)
    {
        var offline = call.Player.Get<OfflineTime>();
        // Counting begins with the player's first visit.
        if (!offline.ClaimedAt.IsSet) offline.ClaimedAt.Restart(call.Clock.Seconds);
        return (int)Math.Min(call.Clock.Since(offline.ClaimedAt), Longest(call));
    }

    static int Longest(Call call) =>
        call.Tables.Parameter.OfflineRewardTime + PrivilegeFeature.Worth(call, PrivilegeFunctionID.OfflineRewardTimeBonus);

    static List<Response.Item> Gathered(Call call, int seconds)
    {
        int map = call.Player.Get<Profile>().Map;
        if (call.Tables.Find<DataMapItem>(row => row.ID == map) is not { } region) return [];
        // A privilege makes all of it larger, also what relics bring.
        float privilege = 1 + PrivilegeFeature.Worth(call, PrivilegeFunctionID.OfflineRewardIncomeBonus) / (float)call.Tables.Parameter.Percentage;
        float all = 1 + Relic(DataHallowsType.GoddessImprint) + Relic(DataHallowsType.StrangeStatue);
        float food = all + Relic(DataHallowsType.RabbitFoot);
        Response.Item[] goods =
        [
            new() { ID = Experience, Value = Amount(region.OfflineExp, all + Relic(DataHallowsType.TimeHourglass)) },
            new() { ID = KnownItem.Food, Value = Amount(region.OfflineFood, food) },
            // Only this relic lets the heroes find coins.
            new() { ID = KnownItem.Coins, Value = Amount(region.OfflineFood, food * Relic(DataHallowsType.LoveGold)) },
            new() { ID = region.OfflineBox, Value = seconds / TimeForBox },
        ];
        return [.. goods.Where(item => item.Value > 0)];

        float Relic(DataHallowsType relic) => RelicFeature.Worth(call, relic);
        int Amount(int hourly, float factor) => (int)MathF.Round((float)hourly * seconds / Hour * factor * privilege);
    }
}

sealed class OfflineTime
{
    public Moment ClaimedAt = new();
}

sealed class Explorations : PeriodRecord
{
    public int Count;
}
