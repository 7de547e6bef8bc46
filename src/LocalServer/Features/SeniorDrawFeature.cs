using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// The tavern's senior draw: single heroes for tickets or diamonds, one free each day, and an orange one for certain after a number of draws.
/// </summary>
sealed class SeniorDrawFeature : Feature
{
    const int PointsADraw = 10;

    [Answers(Action.PubEnterSeniorDraw)]
    static Response.PubEnterSeniorDraw Enter(Call call)
    {
        var book = call.Player.Get<SeniorDraws>();
        return new Response.PubEnterSeniorDraw { freeTimes = IsFree(call), drawTime = book.SinceOrange, drawScore = book.Points };
    }

    [Answers(Action.PubSeniorDraw)]
    static Response.PubSeniorDraw Draw(Call call, Request.PubSeniorDraw request)
    {
        if (request.drawTimes is not (1 or 10)) throw new GameRefusal("gacha_failed");
        var changes = new List<Response.Item>();
        if (request.drawTimes == 1 && IsFree(call)) call.Player.Today<FreeSeniorDraw>().IsUsed = true;
        else
        {
            var parameter = call.Tables.Parameter;
            var price = request.isDiamond ? parameter.PubSeniorDrawCardStandby : parameter.PubSeniorDrawCard;
            changes.Add(call.Ledger.Pay(price.ID, price.Value * request.drawTimes).Line());
        }

        var book = call.Player.Get<SeniorDraws>();
        for (int i = 0; i < request.drawTimes; i++)
        {
            var quality = ++book.SinceOrange >= call.Tables.Parameter.PubSeniorDrawGuaranteeCount
                ? DataQuality.Orange
                : Roll(call);
            if (quality == DataQuality.Orange) book.SinceOrange = 0;
            book.Points += PointsADraw;
            changes.Add(Give(call, quality));
        }
        return new Response.PubSeniorDraw
        {
            freeTimes = IsFree(call), itemChange = changes, drawTime = book.SinceOrange, drawScore = book.Points,
        };
    }

    [Answers(Action.PubSeniorScoreDraw)]
    static Response.PubSeniorScoreDraw DrawForPoints(Call call)
    {
        var book = call.Player.Get<SeniorDraws>();
        int price = call.Tables.Parameter.PubSeniorScoreDraw;
        if (book.Points < price) throw new GameRefusal("not_enough_conditions");
        book.Points -= price;
        return new Response.PubSeniorScoreDraw { Reward = [Give(call, DataQuality.Orange)] };
    }

    static bool IsFree(Call call) => !call.Player.Today<FreeSeniorDraw>().IsUsed;

    static DataQuality Roll(Call call)
    {
        // Luck makes this number smaller, so that fewer white heroes come: they are last in the list.
        double luck = 1 + PrivilegeFeature.Worth(call, PrivilegeFunctionID.RecruitRateUp) / (double)call.Tables.Parameter.Percentage;
        double rest = call.Random.Next(DrawChances.Whole) / luck;
        foreach (var (quality, chance) in DrawChances.Senior)
            if ((rest -= chance) < 0) return quality;
        return DataQuality.White;
    }

    static Response.Item Give(Call call, DataQuality quality)
    {
        var inTavern = call.Tables.Rows<DataPubItem>().Select(row => row.Hero).ToHashSet();
        var heroes = call.Tables.Rows<DataHeroItem>()
            .Where(hero => hero.Quality == quality && inTavern.Contains(hero.ID)).ToList();
        if (heroes.Count == 0) throw new GameRefusal("gacha_failed");
        return call.Ledger.Welcome(heroes[call.Random.Next(heroes.Count)].ID).Line();
    }
}

sealed class SeniorDraws
{
    public int SinceOrange;
    public int Points;
}

sealed class FreeSeniorDraw : PeriodRecord
{
    public bool IsUsed;
}
