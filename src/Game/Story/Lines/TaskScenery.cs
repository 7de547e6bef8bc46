using Mosslight.Engine;

/// <summary>A thing of the map that looks different once a main task is done.</summary>
public class TaskScenery : GameBehaviour
{
    [Bound] int _task;
    [Bound] SceneObject _before = null!, _after = null!;

    static GUserData Player => GUserData.Instance;

    protected override void Started()
    {
        Run(Begin());
        Listen<int>(GEventKey.E_TASK_MAIN_FINISH_POST, task =>
        {
            if (task == _task) Show(isDone: true);
        });
    }

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(static () => Player.IsLoadData);
        var task = Player.Data.TaskMain;
        Show(task.ID > _task || (task.ID == _task && task.IsGet));
    }

    void Show(bool isDone) => (_before.Active, _after.Active) = (!isDone, isDone);
}
