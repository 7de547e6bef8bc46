/// <summary>
/// All tasks of one kind, such as the daily ones. They are listed by id, and also by what they count, so that an event
/// reaches only the tasks that may count it.
/// </summary>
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

    /// <summary>Opens the tasks that the player can work on, and locks the others.</summary>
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

    /// <summary>Adds a task. If it is in the set already, it starts from nothing and keeps its callbacks.</summary>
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
