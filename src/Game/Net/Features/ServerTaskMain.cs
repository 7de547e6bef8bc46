public class ServerTaskMain : ServerFeature<ServerTaskMain>
{
    public void GetData(Action<Response.TaskMainGet>? success, Action<ResponseError>? error) =>
        Queued(Action.TaskMainGet, success, error);

    public void SetCurrent(int current, Action<Response.TaskMainCurrentSet>? success, Action<ResponseError>? error) =>
        Queued(Action.TaskMainCurrentSet, new Request.TaskMainCurrentSet { Current = current }, success, error);

    public void GetReward(int id, Action<Response.TaskMainRewardGet>? success, Action<ResponseError>? error) =>
        Queued(Action.TaskMainRewardGet, new Request.TaskMainRewardGet { id = id }, success, error);
}
