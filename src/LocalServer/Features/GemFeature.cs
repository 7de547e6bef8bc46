using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>The gems set into Aurora's statue. A gem that makes room for another goes back into the bag.</summary>
sealed class GemFeature : Feature
{
    [Answers(Action.GemEnterDataGet)]
    static Response.GemEnterDataGet Get(Call call) => new() { slotInfo = Slots(call) };

    [Answers(Action.GemMosaicDataSend)]
    static Response.GemMosaicDataSend Set(Call call, Request.GemMosaicDataSend request)
    {
        var slot = call.Tables.Find<DataGemSlotItem>(row => row.ID == request.slotId);
        if (slot == null || Row(call, request.gemId) is not { } gem || !slot.AcceptQuality.Contains(gem.Quality))
            throw new GameRefusal("data_error");
        var gems = call.Player.Get<SetGems>().BySlot;
        var changes = new List<Response.Item> { call.Ledger.Pay(gem.ID, 1).Line() };
        if (gems.TryGetValue(slot.ID, out int former)) changes.Add(call.Ledger.Change(former, 1).Line());
        gems[slot.ID] = gem.ID;
        return new Response.GemMosaicDataSend { gemChange = changes, slotInfo = Slots(call) };
    }

    [Answers(Action.GemUpgradeDataSend)]
    static Response.GemUpgradeDataSend Upgrade(Call call, Request.GemUpgradeDataSend request)
    {
        var gems = call.Player.Get<SetGems>().BySlot;
        if (Row(call, gems.GetValueOrDefault(request.slotId)) is not { } gem || Row(call, gem.Compose) is not { } next)
            throw new GameRefusal("upgrade_failed");
        gems[request.slotId] = next.ID;
        return new Response.GemUpgradeDataSend
        {
            consume = call.Ledger.Pay(next.CostGem.Concat(next.CostItem).Items()).Lines(),
            slot_info = Slots(call),
        };
    }

    static List<Response.GemSlotInfo> Slots(Call call)
    {
        var gems = call.Player.Get<SetGems>().BySlot;
        return [.. call.Tables.Rows<DataGemSlotItem>()
            .Select(slot => new Response.GemSlotInfo { slotId = slot.ID, gemId = gems.GetValueOrDefault(slot.ID) })];
    }

    static DataGemItem? Row(Call call, int id) => call.Tables.Find<DataGemItem>(row => row.ID == id);
}

sealed class SetGems
{
    public Dictionary<int, int> BySlot = [];
}
