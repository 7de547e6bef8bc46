/// <summary>The requests about the season pass.</summary>
public class ServerPass : ServerFeature<ServerPass>
{
    public void GetData(Action<Response.WarOrderGet>? success, Action<ResponseError>? error) =>
        Queued(Action.WarOrderGet, success, error);

    public void BuyExp(int level, Action<Response.WarOrderExpAdd>? success, Action<ResponseError>? error) =>
        Queued(Action.WarOrderExpAdd, new Request.WarOrderExpAdd { level = level }, success, error);

    public void GetReward(Action<Response.WarOrderRewardGet>? success, Action<ResponseError>? error) =>
        Queued(Action.WarOrderRewardGet, success, error);
}
