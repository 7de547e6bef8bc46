/// <summary>A task that can wait for a feature to be unlocked.</summary>
public abstract class TaskItemLockable(GUserData root, DataUnlockInfoID unlock) : TaskItemBase(root)
{
    /// <summary>Whether the player can work on the task.</summary>
    protected virtual bool IsOpen => unlock == 0 || Root.DUnlock.IsUnlock(unlock);

    /// <summary>Locks the task if the player cannot work on it yet, and opens it once its feature is unlocked.</summary>
    public void CheckActivated()
    {
        if (TaskState == State.NotActivated && unlock != 0 && Root.DUnlock.IsUnlock(unlock)) Open();
        else if (TaskState == State.Doing && !IsOpen) SetState(State.NotActivated);
    }

    /// <summary>Called when a feature has been unlocked. Opens the task if it has waited for this one.</summary>
    public void Unlocked(DataUnlockInfoID feature)
    {
        if (TaskState != State.NotActivated || feature != unlock) return;
        Open();
        OnActivated?.Invoke();
    }

    void Open()
    {
        SetState(State.Doing);
        LoadData();
    }
}

/// <summary>A task of the day or of the week.</summary>
public sealed class TaskItemDaily(GUserData root, DataTaskDailyItem row) : TaskItemLockable(root, row.Unlock)
{
    public override GUserDataTask.TaskType TaksType => GUserDataTask.TaskType.Daily;

    public override void LoadData()
    {
        if (TaskState != State.NotActivated && Root.DTask.DailyCon.TaskDailyItemData(ID, out var record))
            CheckState(record.Current, record.IsGet);
    }

    public override void SetState(State state)
    {
        base.SetState(state);
        if (state is State.Finish or State.Get) ZREvents.Instance.PostEvent(GEventKey.E_TASK_DATA_DAILY_STATE);
    }
}

/// <summary>A goal of the first seven days, open from its day on.</summary>
public sealed class TaskItemSevenTarget(GUserData root, DataTaskSevenTargetItem row) : TaskItemLockable(root, row.Unlock)
{
    public override GUserDataTask.TaskType TaksType => GUserDataTask.TaskType.SevenTarget;

    public int Day => row.Day;
    public bool IsDayCome => row.Day <= Root.Data.TaskSevenTarget.Day;

    protected override bool IsOpen => IsDayCome && base.IsOpen;

    public override void LoadData()
    {
        if (TaskState != State.NotActivated && Root.DTask.SevenTargetCon.TaskItemData(ID, out var record))
            CheckState(record.Current, record.IsGet);
    }

    public override void SetState(State state)
    {
        base.SetState(state);
        if (state == State.Finish) ZREvents.Instance.PostEvent(GEventKey.E_SEVEN_CELEBRATION_FINISH);
    }
}

/// <summary>The current main task. The same object stands for each task of the chain in turn, so that the screen that shows it can keep it.</summary>
public sealed class TaskItemMain(GUserData root) : TaskItemBase(root)
{
    public override GUserDataTask.TaskType TaksType => GUserDataTask.TaskType.Main;

    public override void Init(int id, DataTaskTargetType type, int subType, int key, int value)
    {
        base.Init(id, type, subType, key, value);
        ZREvents.Instance.PostEvent(GEventKey.E_TASK_MAIN_INITID, id);
    }

    public override void LoadData() => CheckState(Root.Data.TaskMain.Current, Root.Data.TaskMain.IsGet);
}
