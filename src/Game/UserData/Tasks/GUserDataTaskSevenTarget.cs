using System.Diagnostics.CodeAnalysis;

/// <summary>The goals of a new player's first seven days, each open from its day on.</summary>
public class GUserDataTaskSevenTarget(GUserData root) : GUserDataBase(root)
{
    readonly Dictionary<int, Response.TaskItem> _dic_task_data = [];
    readonly Dictionary<int, Response.TaskBox> _dic_task_box_data = [];

    /// <summary>On which of the seven days the goals were last set up; 0 before that.</summary>
    int day;

    /// <summary>The UTC second, by the device's clock, at which the seven days end.</summary>
    int end;

    /// <summary>Whether the seven days are still running.</summary>
    public bool IsActivation { get; private set; }

    /// <summary>Seconds until the seven days are over. The record in <see cref="UserData"/> only tells how many were left when it was fetched.</summary>
    public int SecondsLeft => Math.Max(0, end - ZRTool.UTCTimeSecondInt());

    public TaskSevenTarget TaskSevenTarget { get; } = new(root);

    static GDataTask Table => GConfigData.Instance.DTask;

    public override void DataLoad() => ServerGetData(null);

    public override void DataClear()
    {
        _dic_task_data.Clear();
        _dic_task_box_data.Clear();
        TaskSevenTarget.Clear();
        day = end = 0;
        IsActivation = false;
    }

    /// <summary>Starts all goals from nothing, and then loads the player's progress with them.</summary>
    public void TaskInit()
    {
        foreach (var row in Table.SevenTargetData.Values) TaskSevenTarget.AddTask(row);
        TaskLoadData();
    }

    public void TaskLoadData()
    {
        TaskSevenTarget.CheckActivated();
        TaskSevenTarget.LoadData();
    }

    public void Unlocked(DataUnlockInfoID feature)
    {
        TaskSevenTarget.Unlocked(feature);
        if (feature != DataUnlockInfoID.SevenDayGoal) return;
        TaskLoadData();
        Post(GEventKey.E_SEVEN_CELEBRATION_FINISH);
    }

    public void TaskEvent(DataTaskTargetType type, int subType, int key, int value)
    {
        if (Root.DUnlock.IsUnlock(DataUnlockInfoID.SevenDayGoal)) TaskSevenTarget.TaskEvent(type, subType, key, value);
    }

    public void SaveTaskItem(int id, int value)
    {
        if (!TaskItemData(id, out var record)) _dic_task_data[id] = record = new() { ID = id };
        record.Current = value;
        Report(record);
    }

    void Report(Response.TaskItem goal) => ServerActivitySevenTarget.Instance.SetCurrent(
        goal.ID, goal.Current, null, Root.Unbooked.Watch((Action.ActivityGoal7DayCurrentSet, goal.ID), () => Report(_dic_task_data[goal.ID])));

    public bool TaskItemData(int id, [NotNullWhen(true)] out Response.TaskItem? record) =>
        _dic_task_data.TryGetValue(id, out record);
    public bool TaskBoxData(int id, [NotNullWhen(true)] out Response.TaskBox? record) =>
        _dic_task_box_data.TryGetValue(id, out record);

    public bool IsTaskFinish() => TaskSevenTarget.IsHasFinishTask();
    public bool IsDayTaskFinish(int day) => TaskSevenTarget.IsHasDayTaskFinish(day);

    /// <summary>Whether the points are enough for a reward box that the player has not claimed yet.</summary>
    public bool IsHasScoreFinish()
    {
        foreach (var (id, row) in Table.SevenTargetScoreData)
            if (TaskBoxData(id, out var box) && !box.IsGet && row.Target <= Data.TaskSevenTarget.Score) return true;
        return false;
    }

    /// <summary>Fetches the player's progress with the goals.</summary>
    /// <param name="callback">Called with whether the server still offers the goals; not called if it does not answer.</param>
    public void ServerGetData(Action<bool>? callback) =>
        Tell<Response.ActivityGoal7DayDataGet>(ServerActivitySevenTarget.Instance.GetData, reply =>
        {
            IsActivation = reply is { result: true, RemindTime: > 0 };
            if (reply.result) Load(reply);
            else Data.TaskSevenTarget.RemindTime = 0;
            end = ZRTool.UTCTimeSecondInt() + Data.TaskSevenTarget.RemindTime;
            Post(GEventKey.E_TASK_SEVEN_TARGET_DATA_UPDATE);
            callback?.Invoke(reply.result);
        });

    /// <summary>Claims the rewards of finished goals.</summary>
    /// <param name="callback">Called with whether the server has granted the claim, and with the items gained.</param>
    public void TaskItemGet(List<int> ids, Action<bool, List<UserData.Item>>? callback) => Ask<Response.ActivityGoal7DayRewardGet>(
        (ok, error) => ServerActivitySevenTarget.Instance.GetTaskReward(ids, ok, error), reply =>
        {
            if (reply.result)
                foreach (int id in reply.successIds ?? [])
                    if (TaskItemData(id, out var task)) task.IsGet = true;
            callback?.Invoke(reply.result, reply.result ? Root.DoReward(reply.list ?? []) : []);
        }, failed: () => callback?.Invoke(false, []));

    /// <summary>Claims reward boxes that the points from these goals have opened.</summary>
    public void TaskScoreItemGet(List<int> ids, Action<bool, List<UserData.Item>>? callback) =>
        Ask<Response.ActivityGoal7DayScoreGet>(
            (ok, error) => ServerActivitySevenTarget.Instance.GetScoreReward(ids, ok, error), reply =>
            {
                if (reply.result)
                    foreach (int id in reply.successIds ?? [])
                        if (TaskBoxData(id, out var box)) box.IsGet = true;
                callback?.Invoke(reply.result, reply.result ? Root.DoReward(reply.list ?? []) : []);
            }, isOverlayFirst: true);

    void Load(Response.ActivityGoal7DayDataGet reply)
    {
        Data.TaskSevenTarget = reply;
        foreach (var task in reply.TaskItemList ?? []) _dic_task_data[task.ID] = task;
        foreach (var box in reply.TaskBoxList ?? []) _dic_task_box_data[box.ID] = box;
        if (day == reply.Day) TaskLoadData();
        else
        {
            day = reply.Day;
            TaskInit();
        }
    }
}
