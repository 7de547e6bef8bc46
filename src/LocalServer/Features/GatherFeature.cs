using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Herbs and ore nodes of the map. Gathering them costs energy.</summary>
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
        var found = Drops.Roll(call, place.Param.ElementAtOrDefault(1));
        if (IsLucky(call, DataHallowsType.WishingLamp)) found.AddRange(Drops.Roll(call, place.Param.ElementAtOrDefault(1)));
        var shovel = kind == DataBuildingType.Ore ? DataHallowsType.GoldShovel : DataHallowsType.SilverShovel;
        foreach (var item in found) item.Value = More(call, item.Value, RelicFeature.Worth(call, shovel));
        return price.Concat(call.Ledger.Give(found, isLimited: kind == DataBuildingType.Ore)).Lines();
    }

    static bool IsLucky(Call call, DataHallowsType relic) => call.Random.NextSingle() < RelicFeature.Worth(call, relic);

    // Adds the share that a relic brings. It is mostly less than a whole piece, so that chance decides whether one is added.
    static int More(Call call, int found, float share) => found + (int)(found * share + call.Random.NextSingle());
}
