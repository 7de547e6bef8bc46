/// <summary>The requests about gem slots. Their callbacks get the gem in each slot, and the items that the change has cost and given.</summary>
public class ServerGem : ServerFeature<ServerGem>
{
    public void GemEnter(Action<Dictionary<int, int>>? success, Action<ResponseError>? error) =>
        Queued<Response.GemEnterDataGet>(Action.GemEnterDataGet, reply => success?.Invoke(Gems(reply.slotInfo)), error);

    public void GemUpgrade(
        int slotId, Action<Dictionary<int, int>, List<UserData.Item>>? success, Action<ResponseError>? error) =>
        Queued<Response.GemUpgradeDataSend>(Action.GemUpgradeDataSend, new Request.GemUpgradeDataSend { slotId = slotId },
            reply => success?.Invoke(Gems(reply.slot_info), UserData.Item.FromNetList(reply.consume)), error);

    public void GemMosaic(
        int gemId, int slotId, Action<Dictionary<int, int>, List<UserData.Item>>? success, Action<ResponseError>? error) =>
        Queued<Response.GemMosaicDataSend>(
            Action.GemMosaicDataSend, new Request.GemMosaicDataSend { gemId = gemId, slotId = slotId },
            reply => success?.Invoke(Gems(reply.slotInfo), UserData.Item.FromNetList(reply.gemChange)), error);

    static Dictionary<int, int> Gems(List<Response.GemSlotInfo>? slots)
    {
        var gems = new Dictionary<int, int>();
        foreach (var slot in slots ?? []) gems[slot.slotId] = slot.gemId;
        return gems;
    }
}
