/// <summary>
/// One task: what it asks for, its state, and callbacks for the screens that show it. Every step forward is reported to the server at once.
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

    /// <summary>Called after each event that the task may have counted, with its state before and after the event.</summary>
    public Action<State, State>? OnEvent { get; set; }
    public Action<int>? OnReward { get; set; }

    /// <summary>Called when the feature that the task waited for has been unlocked.</summary>
    public System.Action? OnActivated { get; set; }

    public int CurrentValue => Target?.CurrentValue ?? 0;
    public int TargetValue => Target?.Value ?? 0;

    public abstract GUserDataTask.TaskType TaksType { get; }

    /// <summary>Starts the task from nothing. Its listeners stay.</summary>
    public virtual void Init(int id, DataTaskTargetType type, int subType, int key, int value)
    {
        ID = id;
        Target = TaskTargetBase.CreateTaskTarget(root, type);
        Target.Init(type, subType, key, value);
        TaskState = State.Doing;
    }

    /// <summary>Loads the progress that is stored in the player's data.</summary>
    public abstract void LoadData();

    public virtual void SetState(State state) => TaskState = state;

    /// <summary>Counts something that the player has done, if the task asks for it.</summary>
    /// <param name="subType">The sub-type of tasks that may count it; below 1 for all of them.</param>
    public void DoEvent(int subType, int key, int value)
    {
        if (Target == null || IsOver || (subType >= 1 && subType != Target.SubType)) return;
        var (state, before) = (TaskState, Target.CurrentValue);
        Target.DoEvent(key, value);
        CheckFinish();
        OnEvent?.Invoke(state, TaskState);
        if (Target.CurrentValue != before) Save();
    }

    /// <summary>Sets the task's progress to what the server has worked out.</summary>
    public void DoEvent(int newValue)
    {
        if (Target == null || IsOver) return;
        var state = TaskState;
        Target.CurrentValue = newValue;
        Target.CheckFinish();
        CheckFinish();
        OnEvent?.Invoke(state, TaskState);
    }

    /// <summary>Notes that the reward has been taken.</summary>
    public void GetReward()
    {
        SetState(State.Get);
        OnReward?.Invoke(ID);
    }

    /// <summary>Takes over stored progress and works out the state. A state once reached is never taken back.</summary>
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
