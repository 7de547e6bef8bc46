using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>What the client has gained and spent in play, reported every few seconds.</summary>
sealed class ItemFeature : Feature
{
    [Answers(Action.GamePackItemsAdd)]
    static Response.GamePackItemsAdd Add(Call call, Request.GamePackItemsAdd request)
    {
        var totals = new Dictionary<int, int>();
        foreach (var item in request.list) totals[item.ID] = call.Ledger.Change(item.ID, item.Value, isLimited: true).Final;
        return new Response.GamePackItemsAdd
        {
            result = true,
            list = [.. totals.Select(total => new Response.Item { ID = total.Key, Value = total.Value })],
        };
    }

    [Answers(Action.GamePackItemsGet)]
    static Response.GamePackItemsGet Get(Call call, Request.GamePackItemsGet request) => new()
    {
        result = true,
        list = request.list.ConvertAll(id => new Response.Item { ID = id, Value = call.Ledger.Count(id) }),
    };

    [Answers(Action.GamePackItemMaxesSet)]
    static void SetLimits(Call call, Request.GamePackItemMaxesSet request)
    {
        var limits = call.Player.Get<Bag>().Limits;
        foreach (var item in request.list) limits[item.ID] = Math.Max(0, item.Value);
    }

    [Answers(Action.GameExpAdd)]
    static Response.GameExpAdd AddExperience(Call call, Request.GameExpAdd request) => new()
    {
        result = true,
        Exp = call.Player.Get<Profile>().AddExperience(Math.Max(0, request.Exp)),
    };

    public override void Fill(Response.GameDataGet data, Call call)
    {
        var bag = call.Player.Get<Bag>();
        data.Items = Items(bag.Counts);
        data.ItemMaxes = Items(bag.Limits);
        data.Exp = call.Player.Get<Profile>().Experience;
    }

    static List<Response.Item> Items(Dictionary<int, int> amounts) =>
        [.. amounts.Select(item => new Response.Item { ID = item.Key, Value = item.Value })];
}
