using Mosslight.Engine;

/// <summary>
/// Shows other things on the map once a main task has been claimed. Unlike with a <see cref="TaskScenery"/>, the player isn't taken there to see it.
/// </summary>
public class TaskAftermath : GameBehaviour
{
    /// <summary>The id of the task; 0 if nothing ever changes.</summary>
    [Bound] int _task;
    [Bound] SceneObject _before = null!;

    /// <summary>What is shown afterwards; null for nothing.</summary>
    [Bound] SceneObject? _after;

    protected override void Created() => Listen<int>(GEventKey.E_TASK_MAIN_INITID, _ => Refresh());

    protected override void Shown() => Refresh();

    void Refresh()
    {
        bool isClaimed = _task > 0 && GUserData.Instance.IsLoadData && GUserData.Instance.DTask.MainCon.IsClaimed(_task);
        _before.Active = !isClaimed;
        if (_after != null) _after.Active = isClaimed;
    }
}
