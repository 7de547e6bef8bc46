/// <summary>The requests about relics.</summary>
public class ServerHallows : ServerFeature<ServerHallows>
{
    public void EnterHallOrder(Action<Response.HallowsDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.HallowsDataGet, success, error);

    public void HallowsRisingStarUpgrade(
        int id, Action<Response.HallowsRisingStarUpgrade>? success, Action<ResponseError>? error) =>
        Queued(Action.HallowsRisingStarUpgrade, new Request.HallowsRisingStarUpgrade { hallowsId = id }, success, error);

    public void HallowsRefiningUpgrade(int id, Action<Response.HallowsRefiningUpgrade>? success, Action<ResponseError>? error) =>
        Queued(Action.HallowsRefiningUpgrade, new Request.HallowsRefiningUpgrade { hallowsId = id }, success, error);
}
