using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Herbs and ore nodes of the map, gathered for energy.</summary>
sealed class GatherFeature : Feature
{
    [Answers(Action.GameCollectHerb)]
    static Response.GameCollectHerb Herb(Call call, Request.GameCollectHerb request) =>
        new() { itemChange = Gather(call, request.herbBuildingId, DataBuildingType.Herb) };

    [Answers(Action.GameCollectOre)]
    static Response.GameCollectOre Ore(Call call, Request.GameCollectOre request) =>
        new() { itemChange = Gather(call, request.oreBuildingId, DataBuildingType.Ore) };

    static List<Response.Item> Gather(Call call, int id, DataBuildingType kind)
    {
        var place = call.Tables.Find<DataBuildingItem>(row => row.ID == id && row.BulidingID == kind && row.Lv == 1)
            ?? throw new GameRefusal("data_error");
        var price = place.Consume.Where(cost => cost.type == DataConsumeType.Item)
            .Select(cost => call.Ledger.Pay(cost.id, cost.num)).ToList();
        // The first parameter is the client's: the seconds until something has grown again. The second one is the drop.
        var yield = call.Ledger.Give(Drops.Roll(call, place.Param.ElementAtOrDefault(1)), isLimited: kind == DataBuildingType.Ore);
        return price.Concat(yield).Lines();
    }
}
