/// <summary>All tasks of the player. The game reports here what he does, and every task that asks for it makes progress.</summary>
public class GUserDataTask(GUserData root) : GUserDataBase(root)
{
    public enum TaskType
    {
        Main = 1,
        Daily = 2, // of the day and of the week
        SevenTarget = 3,
    }

    public GUserDataTaskDaily DailyCon { get; } = new(root);
    public GUserDataTaskMain MainCon { get; } = new(root);
    public GUserDataTaskSevenTarget SevenTargetCon { get; } = new(root);

    /// <summary>The id of the player's current main task.</summary>
    public int MainTaskID => Data?.TaskMain.ID ?? 0;

    /// <summary>Whether the tasks are set up and can be shown.</summary>
    public bool IsTaskInit { get; private set; }

    public override void Init() => MainCon.Init();

    public override void DataLoad()
    {
        DailyCon.DataLoad();
        SevenTargetCon.DataLoad();
        MainCon.DataLoad();
        TaskInit();
        TaskUpdateData();
    }

    public override void DataClear()
    {
        DailyCon.DataClear();
        MainCon.DataClear();
        SevenTargetCon.DataClear();
    }

    public void TaskInit()
    {
        MainCon.TaskInit();
        DailyCon.TaskInit();
        IsTaskInit = true;
    }

    /// <summary>Works out which daily and weekly tasks the player can work on, and loads his progress with them.</summary>
    public void TaskUpdateData() => DailyCon.TaskLoadData();

    /// <summary>Opens the tasks that can only be worked on with this feature, which the player has just unlocked.</summary>
    public void Unlocked(DataUnlockInfoID feature)
    {
        DailyCon.Unlocked(feature);
        SevenTargetCon.Unlocked(feature);
    }

    public override void Reconnected() => MainCon.Reconnected();

    public override void NewDay()
    {
        DailyCon.ServerGetData();
        SevenTargetCon.ServerGetData(null);
    }

    /// <summary>Tells all tasks what the player has done, so that those that ask for it make progress.</summary>
    /// <param name="subType">The sub-type of tasks that may count it; -1 for all of them.</param>
    public void TaskEvent(DataTaskTargetType type, int subType, int key, int value)
    {
        MainCon.TaskMain.TaskEvent(type, subType, key, value);
        DailyCon.TaskEvent(type, subType, key, value);
        SevenTargetCon.TaskEvent(type, subType, key, value);
    }

    /// <summary>Tells the server how far a task has come.</summary>
    public void SaveTaskItem(TaskType family, int id, int value)
    {
        switch (family)
        {
            case TaskType.Main: MainCon.SaveTaskItem(value); break;
            case TaskType.Daily: DailyCon.SaveTaskItem(id, value); break;
            case TaskType.SevenTarget: SevenTargetCon.SaveTaskItem(id, value); break;
        }
    }
}
