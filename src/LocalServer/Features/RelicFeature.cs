using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Relics: found by divination, raised with further copies and refining dust.</summary>
sealed class RelicFeature : Feature
{
    const int Ticket = 2007, RefiningDust = 2413;
    const int PointsADivination = 10;

    [Answers(Action.HallowsDataGet)]
    static Response.HallowsDataGet Get(Call call) => new() { hallows = Owned(call) };

    [Answers(Action.HallowsRisingStarUpgrade)]
    static void RaiseStar(Call call, Request.HallowsRisingStarUpgrade request)
    {
        var (relic, row) = Find(call, request.hallowsId);
        call.Ledger.Pay(relic.id, Price(call, row.UpgradeType, ++relic.starLevel));
    }

    [Answers(Action.HallowsRefiningUpgrade)]
    static void Refine(Call call, Request.HallowsRefiningUpgrade request)
    {
        var (relic, row) = Find(call, request.hallowsId);
        call.Ledger.Pay(RefiningDust, Price(call, row.RefineType, ++relic.refiningLevel));
    }

    [Answers(Action.HallowsDivinationEnterGet)]
    static Response.HallowsDivinationEnterGet Enter(Call call)
    {
        var relics = call.Player.Get<Relics>();
        return new Response.HallowsDivinationEnterGet { seniorDivination = relics.SinceOrange, divinationPoints = relics.Points };
    }

    [Answers(Action.HallowsOrdinaryDivination)]
    static Response.HallowsOrdinaryDivination Divine(Call call, Request.HallowsOrdinaryDivination request)
    {
        var found = Divine(call, request.num, row => row.OrdinaryAppearRate, () => false);
        var relics = call.Player.Get<Relics>();
        relics.Points += request.num * PointsADivination;
        return new Response.HallowsOrdinaryDivination { reward = found, divinationPoints = relics.Points };
    }

    [Answers(Action.HallowsSeniorDivination)]
    static Response.HallowsSeniorDivination DivineSenior(Call call, Request.HallowsSeniorDivination request)
    {
        var relics = call.Player.Get<Relics>();
        int longest = call.Tables.Parameter.DivineGuaranteeCount;
        var found = Divine(call, request.num, row => row.SeniorAppearRate, () => ++relics.SinceOrange >= longest);
        return new Response.HallowsSeniorDivination { reward = found, seniorDivination = relics.SinceOrange };
    }

    static List<Response.Item> Divine(Call call, int number, Func<DataHallowsDivinationItem, int> weight, Func<bool> isOrangeDue)
    {
        if (number is < 1 or > 100) throw new GameRefusal("divine_tip_max");
        var lines = new List<Response.Item> { call.Ledger.Pay(Ticket, number).Line() };
        var qualities = call.Tables.Rows<DataHallowsItem>().ToDictionary(row => row.ID, row => row.Quality);
        var all = call.Tables.Rows<DataHallowsDivinationItem>();
        var orange = all.Where(row => qualities[row.Hallows] == DataQuality.Orange).ToList();
        for (int i = 0; i < number; i++)
        {
            int relic = call.Pick(isOrangeDue() ? orange : all, weight).Hallows;
            if (qualities[relic] == DataQuality.Orange) call.Player.Get<Relics>().SinceOrange = 0;
            lines.Add(call.Ledger.Change(relic, 1).Line());
        }
        return lines;
    }

    /// <summary>
    /// The strength of a relic's effect at the player's number of its stars, as a share: 0.1 = by a tenth. 0 for a player without the relic.
    /// </summary>
    internal static float Worth(Call call, DataHallowsType type)
    {
        if (Owned(call).Find(relic => relic.id == (int)type) is not { } relic) return 0;
        int[] effects = call.Tables.Rows<DataHallowsItem>().First(row => row.ID == relic.id).Effect;
        int effect = effects[Math.Min(relic.starLevel, effects.Length - 1)];
        return (call.Tables.Find<DataHallowsEffectItem>(row => row.ID == effect)?.Param ?? 0) / (float)call.Tables.Parameter.Percentage;
    }

    // A relic is owned from its first copy on, also when all copies have gone into its stars.
    static List<Response.HallowsData> Owned(Call call)
    {
        var owned = call.Player.Get<Relics>().Owned;
        foreach (var row in call.Tables.Rows<DataHallowsItem>())
            if (call.Ledger.Count(row.ID) > 0 && !owned.Exists(relic => relic.id == row.ID))
                owned.Add(new Response.HallowsData { id = row.ID });
        return owned;
    }

    static (Response.HallowsData Relic, DataHallowsItem Row) Find(Call call, int id) =>
        (Owned(call).Find(relic => relic.id == id) ?? throw new GameRefusal("data_error"),
            call.Tables.Rows<DataHallowsItem>().First(row => row.ID == id));

    static int Price(Call call, int type, int level) =>
        call.Tables.Find<DataHallowsDevelopItem>(row => row.Type == type && row.Number == level)?.Consume
        ?? throw new GameRefusal("upgrade_failed");
}

sealed class Relics
{
    public List<Response.HallowsData> Owned = [];
    public int SinceOrange;
    public int Points;
}
