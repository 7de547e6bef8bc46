/// <summary>
/// Queues changes to the player's buildings and to the items recorded for unlocking them. The
/// game's own data is turned into its network form during the call, before the request is queued.
/// </summary>
public class ServerBuilding : ServerFeature<ServerBuilding>
{
    public void DelUnlockConsumes(int id, Action<Response.BuildingUnlockConsumesDelete>? success, Action<ResponseError>? error) =>
        Queued(Action.BuildingUnlockConsumesDelete, new Request.BuildingUnlockConsumesDelete { ID = id }, success, error);

    /// <summary>
    /// Only the ID and the converted consumes are sent.
    /// </summary>
    public void SetUnlockConsumes(
        UserData.BuildingUnlockConsume data, Action<Response.BuildingUnlockConsumesSet>? success, Action<ResponseError>? error) =>
        Queued(Action.BuildingUnlockConsumesSet, new Request.BuildingUnlockConsumesSet
        {
            ID = data.ID,
            Consumes = UserData.Item.ToNetRequestList(data.Consumes),
        }, success, error);

    /// <summary>
    /// ConvertAll keeps the order and throws on a null list before anything is queued. An empty
    /// list is still sent.
    /// </summary>
    public void UnlockBuildings(
        List<UserData.BuildingData> items, Action<Response.BuildingUnlock>? success, Action<ResponseError>? error) =>
        Queued(Action.BuildingUnlock,
            new Request.BuildingUnlock { list = items.ConvertAll(item => item.ConvertToNetBuilding()) }, success, error);

    /// <summary>
    /// Sends the same network form as UnlockBuildings, but under an action of its own.
    /// </summary>
    public void UpdateBuildings(
        List<UserData.BuildingData> items, Action<Response.BuildingUpdate>? success, Action<ResponseError>? error) =>
        Queued(Action.BuildingUpdate,
            new Request.BuildingUpdate { list = items.ConvertAll(item => item.ConvertToNetBuilding()) }, success, error);
}
