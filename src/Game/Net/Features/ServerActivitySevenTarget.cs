/// <summary>The requests about the goals of a player's first seven days.</summary>
public class ServerActivitySevenTarget : ServerFeature<ServerActivitySevenTarget>
{
    /// <summary>Raised when the server sets how many seconds remain for the goals.</summary>
    public event EventHandler<int>? ActivityGoal7DayTimeSetReceive;

    /// <summary>
    /// The remaining time is narrowed to int, and unchecked keeps the cast from throwing even in a
    /// checked build. Seven days are 604,800 seconds, far within the range.
    /// </summary>
    public ServerActivitySevenTarget() =>
        Raises<Response.ActivityGoal7DayTimeSetReceive, int>(Action.ActivityGoal7DayTimeSetReceive,
            () => ActivityGoal7DayTimeSetReceive, push => unchecked((int)push.remindTime));

    public void GetData(Action<Response.ActivityGoal7DayDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.ActivityGoal7DayDataGet, success, error);

    /// <summary>
    /// The ID is sent and also serves as the key for Latest. If ID 5 is reported with 3 and then
    /// with 4 while the first still waits, only the 4 is sent. So current has to be the total
    /// reached, not a step to add.
    /// </summary>
    public void SetCurrent(
        int id, int current, Action<Response.ActivityGoal7DayCurrentSet>? success, Action<ResponseError>? error) =>
        Latest(Action.ActivityGoal7DayCurrentSet, id,
            new Request.ActivityGoal7DayCurrentSet { ID = id, Current = current }, success, error);

    /// <summary>
    /// One request can claim several rewards.
    /// </summary>
    public void GetScoreReward(List<int> ids, Action<Response.ActivityGoal7DayScoreGet>? success, Action<ResponseError>? error) =>
        Queued(Action.ActivityGoal7DayScoreGet, new Request.ActivityGoal7DayScoreGet { list = ids }, success, error);

    public void GetTaskReward(List<int> ids, Action<Response.ActivityGoal7DayRewardGet>? success, Action<ResponseError>? error) =>
        Queued(Action.ActivityGoal7DayRewardGet, new Request.ActivityGoal7DayRewardGet { list = ids }, success, error);
}
