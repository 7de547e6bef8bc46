/// <summary>
/// One task: its target, its state, and who is to hear of it. Every step forward is reported to the server at once.
/// </summary>
public abstract class TaskItemBase(GUserData root)
{
    public enum State
    {
        Doing = 0,
        Finish = 1, // the reward waits
        Get = 2, // the reward has been taken
        NotActivated = 3,
    }

    protected GUserData Root => root;

    public int ID { get; private set; }
    public TaskTargetBase? Target { get; private set; }
    public State TaskState { get; private set; }

    /// <summary>An event has been counted, or looked at without a result: the state before and after it.</summary>
    public Action<State, State>? OnEvent { get; set; }
    public Action<int>? OnReward { get; set; }

    /// <summary>The feature that the task waited for has been unlocked.</summary>
    public System.Action? OnActivated { get; set; }

    public int CurrentValue => Target?.CurrentValue ?? 0;
    public int TargetValue => Target?.Value ?? 0;

    public abstract GUserDataTask.TaskType TaksType { get; }

    /// <summary>Starts the task from nothing. Who listens to it goes on listening.</summary>
    public virtual void Init(int id, DataTaskTargetType type, int subType, int key, int value)
    {
        ID = id;
        Target = TaskTargetBase.CreateTaskTarget(root, type);
        Target.Init(type, subType, key, value);
        TaskState = State.Doing;
    }

    /// <summary>Takes over the progress that was stored.</summary>
    public abstract void LoadData();

    public virtual void SetState(State state) => TaskState = state;

    /// <summary>Something has happened that the task may count.</summary>
    /// <param name="subType">Below 1 for events that mean every sub-type.</param>
    public void DoEvent(int subType, int key, int value)
    {
        if (Target == null || IsOver || (subType >= 1 && subType != Target.SubType)) return;
        var (state, before) = (TaskState, Target.CurrentValue);
        Target.DoEvent(key, value);
        CheckFinish();
        OnEvent?.Invoke(state, TaskState);
        if (Target.CurrentValue != before) Save();
    }

    /// <summary>The server has worked the progress out.</summary>
    public void DoEvent(int newValue)
    {
        if (Target == null || IsOver) return;
        var state = TaskState;
        Target.CurrentValue = newValue;
        Target.CheckFinish();
        CheckFinish();
        OnEvent?.Invoke(state, TaskState);
    }

    /// <summary>The reward has been taken.</summary>
    public void GetReward()
    {
        SetState(State.Get);
        OnReward?.Invoke(ID);
    }

    /// <summary>Sees what stored progress comes to. A state once reached is never taken back.</summary>
    protected void CheckState(int current, bool isGet)
    {
        Target!.CurrentValue = current;
        Target.CheckFinish();
        if (Target.CurrentValue != current) Save();
        if (isGet) TaskState = State.Get;
        else if (Target.IsFinish && TaskState != State.Get) TaskState = State.Finish;
    }

    protected void Save() => root.DTask.SaveTaskItem(TaksType, ID, CurrentValue);

    bool IsOver => TaskState is State.Finish or State.Get;

    void CheckFinish()
    {
        if (Target!.IsFinish) SetState(State.Finish);
    }
}
