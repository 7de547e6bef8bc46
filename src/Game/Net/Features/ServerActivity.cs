/// <summary>
/// Queues the requests for activity quests and turns two pushes into events. The constructor ties
/// each push to its event, so pushes are heard only once the instance exists.
/// </summary>
public class ServerActivity : ServerFeature<ServerActivity>
{
    public event EventHandler<List<Response.ActivityQuestModify>>? ActivityQuestModifyReceive;
    public event EventHandler<Response.TaskMainModifyReceive>? TaskMainModifyReceive;

    public ServerActivity()
    {
        // The lambda reads the event anew at each push, so handlers added after construction are
        // found.
        Raises(Action.TaskMainModifyReceive, () => TaskMainModifyReceive);
        // Listeners get the bare list, and an empty one when the push carries null.
        Raises<Response.ActivityQuestModifyReceive, List<Response.ActivityQuestModify>>(
            Action.ActivityQuestModifyReceive, () => ActivityQuestModifyReceive, push => push.list ?? []);
    }

    public void ActivityQuestListGet(Action<Response.ActivityQuestListGet>? success, Action<ResponseError>? error) =>
        Queued(Action.ActivityQuestListGet, success, error);

    public void ActivityRewardGet(
        int activityId, Action<Response.ActivityQuestRewardGet>? success, Action<ResponseError>? error) =>
        Queued(Action.ActivityQuestRewardGet, new Request.ActivityQuestRewardGet { id = activityId }, success, error);
}
