/// <summary>The tasks of the day and the week, the main task and the goals of the first seven days.</summary>
public class GUserDataTask(GUserData root) : GUserDataBase(root)
{
    public GUserDataTaskDaily DailyCon { get; } = new(root);
    public GUserDataTaskSevenTarget SevenTargetCon { get; } = new(root);

    /// <summary>The main task that the player is at.</summary>
    public int MainTaskID => Data?.TaskMain.ID ?? 0;

    /// <summary>Offers a deed of the player to every task that may count it.</summary>
    /// <param name="subType">-1 reaches all sub-types.</param>
    public void TaskEvent(DataTaskTargetType type, int subType, int key, int value) { }

    /// <summary>Opens the tasks of the day and the week that may be worked on.</summary>
    public void TaskUpdateData() { }

    /// <summary>Opens the goals of the first seven days.</summary>
    public void SevenTargetUnlock() { }

    /// <summary>Fetches the tasks of a new day.</summary>
    public void UpdateDataByNewDay() { }
}
