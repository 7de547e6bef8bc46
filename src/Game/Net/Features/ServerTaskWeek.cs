public class ServerTaskWeek : ServerFeature<ServerTaskWeek>
{
    public void GetData(Action<Response.TaskWeeklyGet>? success, Action<ResponseError>? error) =>
        Queued(Action.TaskWeeklyGet, success, error);

    public void SetCurrent(
        Request.TaskWeeklyCurrentSet item, Action<Response.TaskWeeklyCurrentSet>? success, Action<ResponseError>? error) =>
        Latest(Action.TaskWeeklyCurrentSet, item.ID, item, success, error);

    /// <summary>Opens boxes that the points have unlocked.</summary>
    public void GetReward(int[] ids, Action<Response.TaskWeeklyRewardGet>? success, Action<ResponseError>? error) =>
        Queued(Action.TaskWeeklyRewardGet, new Request.TaskWeeklyRewardGet { list = [.. ids] }, success, error);

    /// <summary>Claims the points for finished tasks.</summary>
    public void GetScore(int[] ids, Action<Response.TaskWeeklyScoreGet>? success, Action<ResponseError>? error) =>
        Queued(Action.TaskWeeklyScoreGet, new Request.TaskWeeklyScoreGet { list = [.. ids] }, success, error);
}
