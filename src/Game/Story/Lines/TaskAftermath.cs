using Mosslight.Engine;

/// <summary>
/// Shows other things on the map once a main task is done, because people speak of them before its reward is claimed. Unlike with a
/// <see cref="TaskScenery"/>, the player isn't taken there to see it.
/// </summary>
public class TaskAftermath : GameBehaviour
{
    /// <summary>The id of the task.</summary>
    [Bound] int _task;

    /// <summary>What is shown until then, and what afterwards; null for nothing.</summary>
    [Bound] SceneObject? _before, _after;

    static GUserDataTaskMain Tasks => GUserData.Instance.DTask.MainCon;

    /// <summary>
    /// Whether people speak of a main task as over. With the last one they wait until its reward is claimed, for only then does the Great Lamp burn.
    /// </summary>
    public static bool IsAfter(int task) =>
        task > 0 && GUserData.Instance.IsLoadData &&
        (Tasks.IsClaimed(task) || (Tasks.IsDone(task) && GConfigData.Instance.DTask.InfoMain(task).NextID != 0));

    protected override void Created()
    {
        Listen<int>(GEventKey.E_TASK_MAIN_INITID, _ => Refresh());
        Listen<int>(GEventKey.E_TASK_MAIN_FINISH_POST, _ => Refresh());
    }

    protected override void Shown() => Refresh();

    void Refresh()
    {
        bool isDone = IsAfter(_task);
        if (_before != null) _before.Active = !isDone;
        if (_after != null) _after.Active = isDone;
    }
}
