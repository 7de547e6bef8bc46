public class ServerTower : ServerFeature<ServerTower>
{
    public void SetFloor(
        ZRNetwork.RequestTowerData item, Action<Response.TowerFloorSet>? success, Action<ResponseError>? error) =>
        Queued(Action.TowerFloorSet, new Request.TowerFloorSet { Type = (int)item.Type, Floor = item.Floor }, success, error);
}
