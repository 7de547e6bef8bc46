/// <summary>
/// Queues the reading and updating of the guard tower's time. Only the reading names a map; the
/// update sends the bare time.
/// </summary>
public class ServerArcherTower : ServerFeature<ServerArcherTower>
{
    public void ChangeTime(int time, Action<Response.GuardTowerTimeUpdate>? success, Action<ResponseError>? error) =>
        Queued(Action.GuardTowerTimeUpdate, new Request.GuardTowerTimeUpdate { time = time }, success, error);

    public void GetTime(int mapId, Action<Response.GuardTowerTimeGet>? success, Action<ResponseError>? error) =>
        Queued(Action.GuardTowerTimeGet, new Request.GuardTowerTimeGet { mapId = mapId }, success, error);
}
