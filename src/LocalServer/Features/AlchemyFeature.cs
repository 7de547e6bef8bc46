using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>The alchemy pot. A brew may fail, but never many times in a row, and the pot gains proficiency either way.</summary>
sealed class AlchemyFeature : Feature
{
    [Answers(Action.AlchemyDataGet)]
    static Response.AlchemyDataGet Get(Call call)
    {
        var pot = call.Player.Get<AlchemyPot>();
        return new Response.AlchemyDataGet { lv = pot.Level, proficiency = pot.Proficiency };
    }

    [Answers(Action.AlchemySynthesis)]
    static Response.AlchemySynthesis Brew(Call call, Request.AlchemySynthesis request)
    {
        var pot = call.Player.Get<AlchemyPot>();
        var recipe = call.Tables.Find<DataAlchemyItem>(row => row.ID == request.id);
        if (recipe == null || pot.Level < recipe.NeedLv) throw new GameRefusal("not_enough_conditions");

        var changes = call.Ledger.Pay(recipe.Cost.Items()).Lines();
        int chance = recipe.Rate + (Row(call, pot.Level)?.AddRate ?? 0);
        float relics = RelicFeature.Worth(call, DataHallowsType.ThousandYearGinseng) + RelicFeature.Worth(call, DataHallowsType.GoddessScepter);
        bool isSuccess = pot.Failures + 1 >= call.Tables.Parameter.AlchemyGuaranteed
            || call.Random.Next(call.Tables.Parameter.Percentage) < chance + relics * call.Tables.Parameter.Percentage;
        pot.Failures = isSuccess ? 0 : pot.Failures + 1;
        // A better pot gives more scrolls at once.
        int number = recipe.Type == AlchemyType.MagicScroll ? Row(call, pot.Level)?.MagicScroll ?? 1 : 1;
        if (isSuccess) changes.AddRange(recipe.Reward.ConvertAll(gift => call.Ledger.Change(gift.ID, gift.Value * number).Line()));

        int before = pot.Level;
        pot.Proficiency += recipe.Exp;
        while (Row(call, pot.Level + 1) is { } next && pot.Proficiency >= next.Proficiency)
        {
            pot.Proficiency -= next.Proficiency;
            pot.Level++;
        }
        return new Response.AlchemySynthesis
        {
            isUpgrade = pot.Level > before, isSuccess = isSuccess, lv = pot.Level, proficiency = pot.Proficiency,
            itemChange = changes,
        };
    }

    static DataAlchemyUpgradeItem? Row(Call call, int level) => call.Tables.Find<DataAlchemyUpgradeItem>(row => row.LV == level);
}

sealed class AlchemyPot
{
    public int Level = 1;
    public int Proficiency;
    public int Failures;
}
