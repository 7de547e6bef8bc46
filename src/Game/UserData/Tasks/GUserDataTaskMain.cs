/// <summary>
/// The player's current main task. The client counts beaten monsters and gathered goods; progress of every other kind comes from the server.
/// </summary>
public class GUserDataTaskMain(GUserData root) : GUserDataBase(root)
{
    const int FirstTask = 101;

    public TaskMain TaskMain { get; private set; } = new(root);

    public override void Init() => Data.TaskMain.ID = FirstTask;

    public override void DataLoad()
    {
        ServerActivity.Instance.TaskMainModifyReceive -= TaskMainModifyReceive; // a load may be tried twice
        ServerActivity.Instance.TaskMainModifyReceive += TaskMainModifyReceive;
    }

    public override void DataClear()
    {
        ServerActivity.Instance.TaskMainModifyReceive -= TaskMainModifyReceive;
        TaskMain = new(Root);
        IsInSync = false;
    }

    public override void Reconnected() => Tell<Response.TaskMainGet>(ServerTaskMain.Instance.GetData, reply =>
    {
        if (reply.TaskMain is { } task && task.ID == Data.TaskMain.ID && task.Current > Data.TaskMain.Current) TakeProgress(task.Current);
    });

    public void TaskInit() => TaskMain.UpdateCurrentTask();

    /// <summary>Whether the player has received the reward of a main task.</summary>
    public bool IsClaimed(int task) => Data.TaskMain is var current && (current.ID > task || (current.ID == task && current.IsGet));

    /// <summary>Whether the player has done a main task, even if he has not taken its reward yet.</summary>
    public bool IsDone(int task) => IsClaimed(task) || (TaskMain.TaskCurrent is { TaskState: TaskItemBase.State.Finish } current && current.ID == task);

    public void SaveTaskItem(int value)
    {
        IsInSync = true;
        Data.TaskMain.Current = value;
        Tell<Response.TaskMainCurrentSet>((ok, error) => ServerTaskMain.Instance.SetCurrent(value, ok, error), _ => IsInSync = false,
            Root.Unbooked.Watch(Action.TaskMainCurrentSet, () => SaveTaskItem(Data.TaskMain.Current), _ => IsInSync = false));
    }

    /// <summary>Claims the reward of the current task. If the server refuses, the player is told, and the callback is not called.</summary>
    public void TaskRewardGet(System.Action? callback)
    {
        Root.DUnlock.Expect(Data.TaskMain.ID);
        if (!IsInSync)
        {
            ServerGetReward(callback);
            return;
        }
        // The server must know of the last step before it is asked for the reward.
        Ask<Response.TaskMainCurrentSet>(
            (ok, error) => ServerTaskMain.Instance.SetCurrent(Data.TaskMain.Current, ok, error), _ => IsInSync = false,
            failed: () => IsInSync = false, then: () => ServerGetReward(callback));
    }

    public void ServerGetReward(System.Action? callback) => Ask<Response.TaskMainRewardGet>(
        (ok, error) => ServerTaskMain.Instance.GetReward(Data.TaskMain.ID, ok, error), reply =>
        {
            if (!reply.result)
            {
                Tip("no_reward_2");
                return;
            }
            var (task, next) = (Data.TaskMain, reply.TaskMain);
            (task.ID, task.Current, task.IsGet) = (next.ID, next.Current, next.IsGet);
            Root.DoReward(reply.list ?? []);
            callback?.Invoke();
        }, isOverlayFirst: true);

    /// <summary>Takes over the main task's progress from the server, unless the client counts it itself.</summary>
    public void TaskMainModifyReceive(object? sender, Response.TaskMainModifyReceive push)
    {
        bool isCountedHere = (GUserDataStatistic.StatisticPointEnum)push.TargetPoint switch
        {
            GUserDataStatistic.StatisticPointEnum.MonsterIdKill or GUserDataStatistic.StatisticPointEnum.MonsterTypeKill => true,
            GUserDataStatistic.StatisticPointEnum.GainProp => TaskTargetItem.IsGathered(push.Target),
            _ => false,
        };
        if (!isCountedHere) TakeProgress(push.Current);
    }

    void TakeProgress(int current)
    {
        Data.TaskMain.Current = current;
        TaskMain.TaskCurrent.DoEvent(current);
    }
}
