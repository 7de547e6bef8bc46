using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// The buildings of the world, and what is still to be brought to those that are paid for in part. The server
/// keeps what the client reports and checks no price.
/// </summary>
sealed class BuildingFeature : Feature
{
    [Answers(Action.BuildingUnlock)]
    static void Unlock(Call call, Request.BuildingUnlock request) => Put(call, request.list);

    [Answers(Action.BuildingUpdate)]
    static void Update(Call call, Request.BuildingUpdate request) => Put(call, request.list);

    [Answers(Action.BuildingUnlockConsumesSet)]
    static void SetPaid(Call call, Request.BuildingUnlockConsumesSet request) =>
        call.Player.Get<Village>().Paid[request.ID] = request.Consumes.Items();

    [Answers(Action.BuildingUnlockConsumesDelete)]
    static void ForgetPaid(Call call, Request.BuildingUnlockConsumesDelete request) =>
        call.Player.Get<Village>().Paid.Remove(request.ID);

    public override void Fill(Response.GameDataGet data, Call call)
    {
        var village = call.Player.Get<Village>();
        data.Buildings = [.. village.Buildings.Values];
        data.BuildingUnlockConsumes =
            [.. village.Paid.Select(paid => new Response.BuildingUnlockConsume { ID = paid.Key, Consumes = paid.Value })];
    }

    // The same building may come several times in a batch and batch after batch; the last word counts.
    static void Put(Call call, List<Request.Building> buildings)
    {
        var village = call.Player.Get<Village>();
        foreach (var building in buildings)
            village.Buildings[building.ID] = new Response.Building
            {
                ID = building.ID, Level = building.Level, Value1 = building.Value1, Value2 = building.Value2,
            };
    }
}

public sealed class Village
{
    public Dictionary<int, Response.Building> Buildings = [];
    public Dictionary<int, List<Response.Item>> Paid = [];
}
