using State = TaskItemBase.State;

/// <summary>The order of tasks in a list: those with a gift to claim first, then those still to do, and claimed ones last.</summary>
public static class TaskOrder
{
    public static List<T> Sort<T>(IEnumerable<T> tasks) where T : TaskItemBase =>
        [.. tasks.OrderByDescending(static task => Weight(task.TaskState))];

    public static int Weight(State state) => state switch
    {
        State.Finish => 3,
        State.Doing => 2,
        State.NotActivated => 1,
        _ => -1,
    };
}
