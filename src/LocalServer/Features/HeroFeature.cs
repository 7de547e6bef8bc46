using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Heroes grow: levels for food and coins, stars for fragments, new heroes from fragments.</summary>
sealed class HeroFeature : Feature
{
    [Answers(Action.HeroUpgrade)]
    static Response.HeroUpgrade Upgrade(Call call, Request.HeroUpgrade request)
    {
        var hero = Find(call, request.Id);
        var next = call.Tables.Find<DataHeroUpgradeItem>(row => row.Level == hero.Level + 1);
        if (next == null || call.Level.Lv < next.PlayerLv) return new Response.HeroUpgrade { result = false };
        hero.Level++;
        return new Response.HeroUpgrade { result = true, consume = call.Ledger.Pay(next.Cost.Items()) };
    }

    [Answers(Action.HeroUpgradeStar)]
    static Response.HeroUpgradeStar UpgradeStar(Call call, Request.HeroUpgradeStar request)
    {
        var hero = Find(call, request.heroID);
        var next = call.Tables.Find<DataHeroStarItem>(row => row.StarLevel == hero.StarLevel + 1);
        // The client takes an empty price for a refusal.
        if (next == null) return new Response.HeroUpgradeStar();
        hero.StarLevel++;
        return new Response.HeroUpgradeStar { cost = [call.Ledger.Pay(Row(call, hero.ID).Fragments, next.Fragment).Line()] };
    }

    [Answers(Action.HeroFragmentSynthesis)]
    static Response.HeroFragmentSynthesis Recruit(Call call, Request.HeroFragmentSynthesis request)
    {
        var row = Row(call, request.heroID);
        if (call.Heroes.Has(row.ID)) throw new GameRefusal("data_error");
        var price = call.Ledger.Pay(row.Fragments, row.Compose);
        return new Response.HeroFragmentSynthesis { cost = [price.Line(), call.Ledger.Change(row.ID, 1).Line()] };
    }

    static Response.Hero Find(Call call, int id) =>
        call.Heroes.Heroes.Find(hero => hero.ID == id) ?? throw new GameRefusal("data_error");

    static DataHeroItem Row(Call call, int id) =>
        call.Tables.Find<DataHeroItem>(row => row.ID == id) ?? throw new GameRefusal("data_error");
}
