using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

sealed class EnergyFeature : Feature
{
    [Answers(Action.GameEnergyDataGet)]
    static Response.GameEnergyDataGet Get(Call call)
    {
        var energy = call.Ledger.Energy;
        return new Response.GameEnergyDataGet { energy = energy.Amount, gap = energy.Gap };
    }

    [Answers(Action.GameAddEnergyByItem)]
    static Response.GameAddEnergyByItem Eat(Call call, Request.GameAddEnergyByItem request)
    {
        var meal = call.Tables.Item(request.itemId);
        if (meal is not { Use: > 0, Type: not (DItemType.Box or DItemType.MagicScroll) }) throw new GameRefusal("data_error");
        var paid = call.Ledger.Pay(meal.ID, 1);
        call.Ledger.Change(KnownItem.Energy, meal.Use);
        return new Response.GameAddEnergyByItem { itemChange = [paid.Line()] };
    }
}
