/// <summary>
/// The way to the tasks for the rest of the game: what the player does is told here, and every task that counts it moves on.
/// </summary>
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

    /// <summary>The main task that the player is at.</summary>
    public int MainTaskID => Data?.TaskMain.ID ?? 0;

    /// <summary>There are tasks to be shown.</summary>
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

    /// <summary>Sees which tasks of the day and the week may be worked on, and how far they are.</summary>
    public void TaskUpdateData() => DailyCon.TaskLoadData();

    /// <summary>A feature has been unlocked; tasks may have waited for it.</summary>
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

    /// <summary>Offers a deed of the player to every task that may count it.</summary>
    /// <param name="subType">-1 reaches all sub-types.</param>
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
