/// <summary>
/// Queues changes to the player's equipment. Adding and modifying send whole pieces in network
/// form; most other requests send only IDs. Since new pieces are numbered on from the ID that
/// GetInstanceID fetches, its reply is needed before such pieces are made for AddEquips.
/// </summary>
public class ServerEquips : ServerFeature<ServerEquips>
{
    /// <summary>
    /// The pieces are converted before queueing, so the request holds them as they are at the call.
    /// A null list throws; an empty one is sent.
    /// </summary>
    public void AddEquips(List<UserData.Equip> items, Action<Response.EquipAdd>? success, Action<ResponseError>? error) =>
        Queued(Action.EquipAdd,
            new Request.EquipAdd { list = items.ConvertAll(item => item.ConvertToNetEquip()) }, success, error);

    public void ModifyEquips(List<UserData.Equip> items, Action<Response.EquipModify>? success, Action<ResponseError>? error) =>
        Queued(Action.EquipModify,
            new Request.EquipModify { list = items.ConvertAll(item => item.ConvertToNetEquip()) }, success, error);

    public void DelEquips(List<int> list, Action<Response.EquipDelete>? success, Action<ResponseError>? error) =>
        Queued(Action.EquipDelete, new Request.EquipDelete { list = list }, success, error);

    /// <summary>Fetches the highest instance ID among the player's pieces of equipment, from which new ones are numbered on.</summary>
    public void GetInstanceID(Action<Response.EquipMaxIdGet>? success, Action<ResponseError>? error) =>
        Queued(Action.EquipMaxIdGet, success, error);

    /// <summary>
    /// Handles one piece per request, unlike EquipDecompose, which takes a list.
    /// </summary>
    public void EquipStrengthenUpgrade(
        int instanceId, Action<Response.EquipStrengthenUpgrade>? success, Action<ResponseError>? error) =>
        Queued(Action.EquipStrengthenUpgrade, new Request.EquipStrengthenUpgrade { InstanceID = instanceId }, success, error);

    public void EquipStrengthenReset(
        int instanceId, Action<Response.EquipStrengthenReset>? success, Action<ResponseError>? error) =>
        Queued(Action.EquipStrengthenReset, new Request.EquipStrengthenReset { InstanceID = instanceId }, success, error);

    /// <summary>
    /// Takes a list as DelEquips does, but it is a different action with a reply of its own, so the
    /// two are not interchangeable.
    /// </summary>
    public void EquipDecompose(List<int> instanceIds, Action<Response.EquipDecompose>? success, Action<ResponseError>? error) =>
        Queued(Action.EquipDecompose, new Request.EquipDecompose { list = instanceIds }, success, error);

    /// <summary>
    /// Carries no ID, so there is nothing for the caller to choose.
    /// </summary>
    public void GoddessUpgrade(Action<Response.GoddessUpgrade>? success, Action<ResponseError>? error) =>
        Queued(Action.GoddessUpgrade, success, error);
}
