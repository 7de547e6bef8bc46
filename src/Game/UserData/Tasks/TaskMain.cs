/// <summary>The chain of main tasks. The player is at one at a time.</summary>
public sealed class TaskMain
{
    readonly GUserData root;

    public TaskMain(GUserData root)
    {
        this.root = root;
        TaskCurrent = new TaskItemMain(root) { OnReward = OnReward };
    }

    public TaskItemMain TaskCurrent { get; }

    /// <summary>Whether the last task of the chain has been claimed.</summary>
    public bool IsFinishAll { get; private set; }

    static GDataTask Table => GConfigData.Instance.DTask;
    UserData.TaskDailyItem Record => root.Data.TaskMain;

    /// <summary>Sets up the main task that the player's data names as the current one.</summary>
    public void UpdateCurrentTask()
    {
        // A task that was added while the game is open is not in its tables before the next start.
        if (!Table.TryGetInfo(Record.ID, out var row) || (Record.IsGet && !Table.TryGetInfo(row.NextID, out row)))
        {
            IsFinishAll = true;
            return;
        }
        // Tasks may have been added behind what used to be the last one.
        if (Record.IsGet) (Record.ID, Record.Current, Record.IsGet) = (row.ID, 0, false);
        TaskCurrent.Init(row.ID, row.TargetType, row.TargetSubType, row.TargetKey, row.TargetValue);
        TaskCurrent.LoadData();
        if (TaskCurrent.TaskState == TaskItemBase.State.Finish)
            root.DTask.SaveTaskItem(GUserDataTask.TaskType.Main, row.ID, TaskCurrent.CurrentValue);
    }

    /// <summary>Counts beaten monsters and gathered goods for the main task. All other progress is worked out by the server.</summary>
    public void TaskEvent(DataTaskTargetType type, int subType, int key, int value)
    {
        if (IsFinishAll || TaskCurrent.Target?.Type != type || TaskCurrent.TaskState != TaskItemBase.State.Doing) return;
        if (type == DataTaskTargetType.Monster || (type == DataTaskTargetType.Item && TaskTargetItem.IsGathered(key)))
            TaskCurrent.DoEvent(subType, key, value);
    }

    /// <summary>Goes on to the next main task, which the player's data already names as the current one.</summary>
    public void NextTask(int id)
    {
        ZREvents.Instance.PostEvent(GEventKey.E_TASK_MAIN_UPDATE);
        ZREvents.Instance.PostEvent(GEventKey.E_TASK_MAIN_UPDATE_BOSS, id);
        UpdateCurrentTask();
    }

    void OnReward(int id)
    {
        int next = Table.InfoMain(id).NextID;
        if (next >= 1)
        {
            NextTask(next);
            return;
        }
        Record.IsGet = true;
        IsFinishAll = true;
    }
}
