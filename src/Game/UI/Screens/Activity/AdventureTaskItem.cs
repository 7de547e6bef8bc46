using Mosslight.Engine;

/// <summary>A task of the adventure week, with a bar that shows how far it is done.</summary>
public class AdventureTaskItem : ActivityTaskItem
{
    [Bound] Image _progress = null!;
    [Bound] Sprite _fill_doing = null!, _fill_finish = null!;

    protected override void ShowState(Response.ActivityTask task, Response.ActivityTaskCondition condition)
    {
        _progress.Share = condition.progress / (float)Math.Max(1, condition.targetValue);
        _progress.Sprite = task.completed ? _fill_finish : _fill_doing;
    }
}
