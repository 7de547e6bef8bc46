using System.Diagnostics.CodeAnalysis;

/// <summary>
/// The daily and the weekly tasks. A claimed task brings points, and enough points open reward boxes. Both kinds are kept
/// in the same dictionaries, because no id is used twice.
/// </summary>
public class GUserDataTaskDaily(GUserData root) : GUserDataBase(root)
{
    const DataTaskDailyType Daily = DataTaskDailyType.Daily, Week = DataTaskDailyType.Week;

    readonly Dictionary<int, UserData.TaskDailyItem> _dic_task_daily = [];
    readonly Dictionary<int, UserData.TaskDailyScoreBox> _dic_task_daily_box = [];

    public TaskDaily TaskDaily { get; } = new(root);
    public TaskDaily TaskWeek { get; } = new(root);

    static GDataTask Table => GConfigData.Instance.DTask;

    public override void DataLoad()
    {
        LoadRecords(Data.TaskDaily);
        LoadRecords(Data.TaskWeek);
    }

    public override void DataClear()
    {
        _dic_task_daily.Clear();
        _dic_task_daily_box.Clear();
        TaskDaily.Clear();
        TaskWeek.Clear();
    }

    /// <summary>Starts all daily and weekly tasks from nothing.</summary>
    public void TaskInit()
    {
        foreach (var row in Table.DailyData.Values) Tasks(row.Type).AddTask(row);
    }

    /// <summary>Works out which tasks the player can work on, and loads his progress with them.</summary>
    public void TaskLoadData()
    {
        TaskLoadData(Daily);
        TaskLoadData(Week);
    }

    public void Unlocked(DataUnlockInfoID feature)
    {
        TaskDaily.Unlocked(feature);
        TaskWeek.Unlocked(feature);
        if (feature != DataUnlockInfoID.DailyTasks) return;
        TaskLoadData();
        if (Data.IsFirstLogin) TaskEvent(DataTaskTargetType.Login, 1, 0, 1); // the log-in came too early to be counted
    }

    public void TaskEvent(DataTaskTargetType type, int subType, int key, int value)
    {
        if (!Root.DUnlock.IsUnlock(DataUnlockInfoID.DailyTasks)) return;
        TaskDaily.TaskEvent(type, subType, key, value);
        TaskWeek.TaskEvent(type, subType, key, value);
    }

    public void SaveTaskItem(int id, int value)
    {
        if (!_dic_task_daily.TryGetValue(id, out var record)) _dic_task_daily[id] = record = new() { ID = id };
        record.Current = value;
        Report(record);
    }

    void Report(UserData.TaskDailyItem task)
    {
        var failed = Root.Unbooked.Watch((Action.TaskDailyCurrentSet, task.ID), () => Report(_dic_task_daily[task.ID])); // by then a new day may have begun
        if (Table.TaskType(task.ID) == Daily) ServerTaskDaily.Instance.SetCurrent(new() { ID = task.ID, Current = task.Current }, null, failed);
        else ServerTaskWeek.Instance.SetCurrent(new() { ID = task.ID, Current = task.Current }, null, failed);
    }

    public bool TaskDailyItemData(int id, [NotNullWhen(true)] out UserData.TaskDailyItem? record) =>
        _dic_task_daily.TryGetValue(id, out record);
    public bool TaskDailyBoxGet(int id, [NotNullWhen(true)] out UserData.TaskDailyScoreBox? record) =>
        _dic_task_daily_box.TryGetValue(id, out record);

    public int TaskDailyScore(DataTaskDailyType type) => TaskData(type).Score;
    public bool IsMaxScore(DataTaskDailyType type) => TaskDailyScore(type) >= Table.DailyMaxScore(type);

    /// <summary>Whether the points are enough for a reward box that the player has not claimed yet.</summary>
    public bool IsHasScoreFinish(DataTaskDailyType type)
    {
        foreach (var row in Table.ScoreData(type))
            if (TaskDailyBoxGet(row.ID, out var box) && !box.IsGet && row.Target <= TaskDailyScore(type)) return true;
        return false;
    }

    /// <summary>Whether a task or a reward box can be claimed. Always false once all points have been earned, even if a box is left.</summary>
    public bool IsShowRedDot(DataTaskDailyType type) =>
        !IsMaxScore(type) && (Tasks(type).IsHasFinishTask() || IsHasScoreFinish(type));

    /// <summary>Fetches the daily and weekly tasks when a new day has begun. The server decides when a week ends.</summary>
    public void ServerGetData()
    {
        Tell<Response.TaskDailyGet>(ServerTaskDaily.Instance.GetData,
            reply => BeginAnew(Daily, Data.TaskDaily = reply.Data ?? new()));
        Tell<Response.TaskWeeklyGet>(ServerTaskWeek.Instance.GetData,
            reply => BeginAnew(Week, Data.TaskWeek = reply.Data ?? new()));
    }

    /// <summary>Claims finished tasks.</summary>
    /// <param name="callback">Called with whether the request has succeeded.</param>
    public void DailyItemGet(DataTaskDailyType type, List<int> ids, Action<bool>? callback)
    {
        int[] list = [.. ids];
        if (type == Daily)
            Ask<Response.TaskDailyScoreGet>((ok, error) => ServerTaskDaily.Instance.GetScore(list, ok, error),
                reply => Claimed(reply.successIds, reply.Score), failed: Failed);
        else
            Ask<Response.TaskWeeklyScoreGet>((ok, error) => ServerTaskWeek.Instance.GetScore(list, ok, error),
                reply => Claimed(reply.successIds, reply.Score), failed: Failed);

        void Claimed(List<int>? claimed, int score)
        {
            TaskData(type).Score = score;
            foreach (int id in claimed ?? [])
                if (TaskDailyItemData(id, out var record)) record.IsGet = true;
            Post(GEventKey.E_UI_TASK_DAILY_SCORE_UPDATE, type);
            callback?.Invoke(true);
        }

        void Failed() => callback?.Invoke(false);
    }

    /// <summary>Claims reward boxes that the points from daily or weekly tasks have opened.</summary>
    /// <param name="callback">Called with whether the server has granted the claim, and with the items gained.</param>
    public void TaskDailyBoxSaveGet(DataTaskDailyType type, List<int> ids, Action<bool, List<UserData.Item>>? callback)
    {
        int[] list = [.. ids];
        if (type == Daily)
            Ask<Response.TaskDailyRewardGet>((ok, error) => ServerTaskDaily.Instance.GetReward(list, ok, error),
                reply => Opened(reply.result, reply.successIds, reply.list), failed: Failed);
        else
            Ask<Response.TaskWeeklyRewardGet>((ok, error) => ServerTaskWeek.Instance.GetReward(list, ok, error),
                reply => Opened(reply.result, reply.successIds, reply.list), failed: Failed);

        void Opened(bool isGranted, List<int>? opened, List<Response.Item>? rewards)
        {
            if (!isGranted)
            {
                Tip("no_reward_2");
                callback?.Invoke(false, []);
                return;
            }
            var gains = Root.DoReward(rewards ?? []);
            foreach (int id in opened ?? [])
            {
                if (!TaskDailyBoxGet(id, out var box)) _dic_task_daily_box[id] = box = new() { ID = id };
                box.IsGet = true;
            }
            Post(GEventKey.E_TASK_DAILY_BOX_GET);
            callback?.Invoke(true, gains);
        }

        void Failed() => callback?.Invoke(false, []);
    }

    Response.TaskData TaskData(DataTaskDailyType type) => type == Daily ? Data.TaskDaily : Data.TaskWeek;
    TaskDaily Tasks(DataTaskDailyType type) => type == Daily ? TaskDaily : TaskWeek;

    void LoadRecords(Response.TaskData data)
    {
        foreach (var task in data.TaskItems ?? []) _dic_task_daily[task.ID] = UserData.TaskDailyItem.FromNet(task);
        foreach (var box in data.TaskBox ?? []) _dic_task_daily_box[box.ID] = UserData.TaskDailyScoreBox.FromNet(box);
    }

    void TaskLoadData(DataTaskDailyType type)
    {
        Tasks(type).CheckActivated();
        Tasks(type).LoadData();
    }

    void BeginAnew(DataTaskDailyType type, Response.TaskData data)
    {
        LoadRecords(data);
        foreach (var row in Table.DailyData.Values)
            if (row.Type == type) Tasks(type).AddTask(row);
        TaskLoadData(type);
        Post(GEventKey.E_TASK_DATA_DAILY_UPDATE);
    }
}
