using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Gift packs, offered for a limited time when the player reaches a level, opens a building or gets a hero.</summary>
sealed class GiftPackFeature : Feature
{
    /// <summary>Seconds in which the player sees what has earned the offer, such as fog that lifts.</summary>
    const int Pause = 6;

    [Answers(Action.GiftPackPushEnterDataGet)]
    static Response.GiftPackPushEnterDataGet Get(Call call) => new()
    {
        giftPackList = [.. call.Player.Get<GiftPacks>().Deadlines.Where(pack => pack.Value > call.Clock.Seconds)
            .Select(pack => new Response.GiftPackPushData { id = pack.Key, deadline = pack.Value })],
    };

    public override void AfterAnswer(Call call)
    {
        var packs = call.Player.Get<GiftPacks>();
        var offers = call.Tables.Rows<DataGiftPackPushItem>()
            .Where(row => !packs.Deadlines.ContainsKey(row.ID) && IsReached(call, row))
            .Select(row => new Response.GiftPackPushData { id = row.ID, deadline = call.Clock.Seconds + row.Time }).ToList();
        if (offers.Count == 0) return;
        foreach (var offer in offers) packs.Deadlines.Add(offer.id, offer.deadline);
        call.Push(Action.GiftPackPushReceive, new Response.GiftPackPushReceive { giftPackList = offers }, Pause);
    }

    static bool IsReached(Call call, DataGiftPackPushItem row) => row.Type switch
    {
        GiftPackPushType.TeamLevel => call.Level.Lv >= row.Value,
        GiftPackPushType.UnlockFog => call.Player.Get<Village>().Buildings.ContainsKey(row.Value),
        GiftPackPushType.GetNewOrangeHero => call.Heroes.Has(row.Value),
        GiftPackPushType.OrangeHeroUpToSpecificLevel => call.Heroes.Heroes.Exists(hero => hero.Level >= row.Value
            && call.Tables.Find<DataHeroItem>(known => known.ID == hero.ID)?.Quality == DataQuality.Orange),
        _ => false,
    };

    public override void CheckOrder(Call call, int orderId)
    {
        if (Ordered(call, orderId) is { } row && call.Player.Get<GiftPacks>().Deadlines.GetValueOrDefault(row.ID) <= call.Clock.Seconds)
            throw new GameRefusal("product_does_not_exist");
    }

    public override bool Deliver(Call call, int orderId, int activityId)
    {
        if (Ordered(call, orderId) is not { } row) return false;
        // The entry stays, so that the pack is not offered again.
        call.Player.Get<GiftPacks>().Deadlines[row.ID] = 0;
        call.Push(Action.GiftPackPushPurchaseReceive, new Response.GiftPackPushPurchaseReceive
        {
            id = row.ID, reward = call.Ledger.Give(row.Reward.Items()).Lines(), isReceiveAll = true, orderID = orderId,
        });
        return true;
    }

    static DataGiftPackPushItem? Ordered(Call call, int orderId) => call.Tables.Find<DataGiftPackPushItem>(row => row.OrderID == orderId);
}

sealed class GiftPacks
{
    public Dictionary<int, long> Deadlines = [];
}
