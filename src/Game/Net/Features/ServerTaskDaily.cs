public class ServerTaskDaily : ServerFeature<ServerTaskDaily>
{
    public void GetData(Action<Response.TaskDailyGet>? success, Action<ResponseError>? error) =>
        Queued(Action.TaskDailyGet, success, error);

    public void SetCurrent(
        Request.TaskDailyCurrentSet item, Action<Response.TaskDailyCurrentSet>? success, Action<ResponseError>? error) =>
        Latest(Action.TaskDailyCurrentSet, item.ID, item, success, error);

    /// <summary>Opens boxes that the points have unlocked.</summary>
    public void GetReward(int[] ids, Action<Response.TaskDailyRewardGet>? success, Action<ResponseError>? error) =>
        Queued(Action.TaskDailyRewardGet, new Request.TaskDailyRewardGet { list = [.. ids] }, success, error);

    /// <summary>Claims the points for finished tasks.</summary>
    public void GetScore(int[] ids, Action<Response.TaskDailyScoreGet>? success, Action<ResponseError>? error) =>
        Queued(Action.TaskDailyScoreGet, new Request.TaskDailyScoreGet { list = [.. ids] }, success, error);
}
