/// <summary>The tasks of one family, by id and by what they count: an event looks only at the tasks of its kind.</summary>
public abstract class TaskSet<TItem> where TItem : TaskItemLockable
{
    readonly OrderedDictionary<int, TItem> _tasks = [];
    readonly Dictionary<DataTaskTargetType, List<TItem>> _target_tasks = [];

    public IReadOnlyDictionary<int, TItem> Tasks => _tasks;

    public TItem GetTask(int id) => _tasks[id];

    public void Clear()
    {
        _tasks.Clear();
        _target_tasks.Clear();
    }

    public void TaskEvent(DataTaskTargetType type, int subType, int key, int value)
    {
        if (!_target_tasks.TryGetValue(type, out var tasks)) return;
        foreach (var task in tasks)
            if (task.TaskState == TaskItemBase.State.Doing) task.DoEvent(subType, key, value);
    }

    /// <summary>Sees which tasks may be worked on.</summary>
    public void CheckActivated()
    {
        foreach (var (_, task) in _tasks) task.CheckActivated();
    }

    public void LoadData()
    {
        foreach (var (_, task) in _tasks) task.LoadData();
    }

    public void Unlocked(DataUnlockInfoID feature)
    {
        foreach (var (_, task) in _tasks) task.Unlocked(feature);
    }

    /// <summary>Puts a task in. One that is there already begins anew, for the same listeners.</summary>
    protected void Add(int id, DataTaskTargetType type, int subType, int key, int value, Func<TItem> create)
    {
        if (!_tasks.TryGetValue(id, out var task))
        {
            _tasks.Add(id, task = create());
            if (!_target_tasks.TryGetValue(type, out var tasks)) _target_tasks[type] = tasks = [];
            tasks.Add(task);
        }
        task.Init(id, type, subType, key, value);
    }

    protected bool HasFinished(Predicate<TItem> among)
    {
        foreach (var (_, task) in _tasks)
            if (task.TaskState == TaskItemBase.State.Finish && among(task)) return true;
        return false;
    }
}

/// <summary>The tasks of the day, or those of the week.</summary>
public sealed class TaskDaily(GUserData root) : TaskSet<TaskItemDaily>
{
    public void AddTask(DataTaskDailyItem row) =>
        Add(row.ID, row.TargetType, row.TargetSubType, row.TargetKey, row.TargetValue, () => new(root, row));

    public bool IsHasFinishTask() => HasFinished(static _ => true);
}

/// <summary>The goals of the first seven days.</summary>
public sealed class TaskSevenTarget(GUserData root) : TaskSet<TaskItemSevenTarget>
{
    public void AddTask(DataTaskSevenTargetItem row) =>
        Add(row.ID, row.TargetType, row.TargetSubType, row.TargetKey, row.TargetValue, () => new(root, row));

    /// <summary>Whether a goal can be claimed today.</summary>
    public bool IsHasFinishTask() => HasFinished(static task => task.IsDayCome);

    public bool IsHasDayTaskFinish(int day) => HasFinished(task => task.Day == day);
}
