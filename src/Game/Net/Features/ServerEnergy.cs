/// <summary>
/// Queues the requests about energy and about collecting herbs and ore, and raises an event when
/// the server pushes a change of energy.
/// </summary>
public class ServerEnergy : ServerFeature<ServerEnergy>
{
    public event EventHandler<Response.EnergyModifyReceive>? OnEnergyChange;

    /// <summary>
    /// Register a push just once: Hears adds it to a dictionary, which throws on a second entry for
    /// the same action.
    /// </summary>
    public ServerEnergy() => Raises(Action.EnergyModifyReceive, () => OnEnergyChange);

    public void GetEnergy(Action<Response.GameEnergyDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.GameEnergyDataGet, success, error);

    /// <summary>
    /// No count is sent, so using three items takes three calls.
    /// </summary>
    public void AddEnergyByItem(int itemId, Action<Response.GameAddEnergyByItem>? success, Action<ResponseError>? error) =>
        Queued(Action.GameAddEnergyByItem, new Request.GameAddEnergyByItem { itemId = itemId }, success, error);

    /// <summary>
    /// Herbs and ore have separate actions and ID fields, so the building must suit the method.
    /// </summary>
    public void CollectHerb(int buildingId, Action<Response.GameCollectHerb>? success, Action<ResponseError>? error) =>
        Queued(Action.GameCollectHerb, new Request.GameCollectHerb { herbBuildingId = buildingId }, success, error);

    public void CollectOre(int buildingId, Action<Response.GameCollectOre>? success, Action<ResponseError>? error) =>
        Queued(Action.GameCollectOre, new Request.GameCollectOre { oreBuildingId = buildingId }, success, error);
}
