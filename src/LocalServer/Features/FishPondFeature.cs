using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>The fish pond. The more comfortable its fish are, the more pearls it yields in an hour.</summary>
sealed class FishPondFeature : Feature
{
    const int Hour = 3600;

    [Answers(Action.FishingPondDataGet)]
    static Response.FishingPondDataGet Get(Call call)
    {
        var pond = Pond(call);
        return new Response.FishingPondDataGet
        {
            income = new Response.Item { ID = KnownItem.Pearls, Value = Income(call, pond) },
            myFish = [.. call.Player.Get<Angler>().Pond],
            pondLv = pond.Level,
            offlineTime = Seconds(call, pond),
            comfort = Comfort(call),
        };
    }

    [Answers(Action.FishingPondUpgradeInfoGet)]
    static Response.FishingPondUpgradeInfoGet GetUpgrade(Call call)
    {
        var pond = Pond(call);
        var next = Row(call, pond.Level + 1);
        // The client reads both levels, also when there is no next one.
        return new Response.FishingPondUpgradeInfoGet
        {
            isMax = next == null, currentFishPondConfig = Describe(Row(call, pond.Level)),
            nextFishPondConfig = Describe(next ?? Row(call, pond.Level)),
        };
    }

    [Answers(Action.FishingPondUpgrade)]
    static Response.FishingPondUpgrade Upgrade(Call call)
    {
        var pond = Pond(call);
        if (Row(call, pond.Level + 1) is not { } next || Comfort(call) < next.NeedComfort)
            throw new GameRefusal("not_enough_conditions");
        pond.Level++;
        return new Response.FishingPondUpgrade { cost = call.Ledger.Pay(next.Cost.Items()).Lines() };
    }

    [Answers(Action.FishingPondOfflineRewardGet)]
    static Response.FishingPondOfflineRewardGet Collect(Call call)
    {
        var pond = Pond(call);
        int income = Income(call, pond);
        pond.CollectedAt.Restart(call.Clock.Seconds);
        return new Response.FishingPondOfflineRewardGet
        {
            reward = income > 0 ? [call.Ledger.Change(KnownItem.Pearls, income).Line()] : [],
        };
    }

    /// <summary>The player's pond. It begins to yield pearls with its first fish, or when the player first looks at it.</summary>
    internal static FishPond Pond(Call call)
    {
        var pond = call.Player.Get<FishPond>();
        if (!pond.CollectedAt.IsSet) pond.CollectedAt.Restart(call.Clock.Seconds);
        return pond;
    }

    static int Seconds(Call call, FishPond pond) =>
        (int)Math.Min(call.Clock.Since(pond.CollectedAt), call.Tables.Parameter.FishMaxOfflineTime);

    // The pearls since the last collection. An hour brings what the pond's window shows: up to three times the level's
    // own yield, the more comfortable the fish are.
    static int Income(Call call, FishPond pond)
    {
        float comfort = Comfort(call), bonus = comfort * 2 / (comfort + 200);
        int hourly = (int)((1 + bonus) * (Row(call, pond.Level)?.Produce ?? 0));
        return (int)((long)hourly * Seconds(call, pond) / Hour);
    }

    static int Comfort(Call call)
    {
        var fish = call.Player.Get<Angler>().Pond;
        return call.Tables.Rows<DataFishItem>().Where(row => fish.Contains(row.ID)).Sum(row => row.Comfort);
    }

    static DataFishPondItem? Row(Call call, int level) => call.Tables.Find<DataFishPondItem>(row => row.LV == level);

    static Response.FishingPondConfig? Describe(DataFishPondItem? row) => row == null ? null : new Response.FishingPondConfig
    {
        Lv = row.LV, Produce = row.Produce, NeedComfort = row.NeedComfort, Cost = row.Cost.Items(),
    };
}

sealed class FishPond
{
    public int Level = 1;
    public Moment CollectedAt = new();
}
