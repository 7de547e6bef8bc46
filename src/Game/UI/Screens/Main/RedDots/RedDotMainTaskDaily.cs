/// <summary>Tells that a task of the day or the week is done, or that their points open a box.</summary>
public class RedDotMainTaskDaily : RedDot
{
    static readonly EventName[] events = [GEventKey.E_TASK_DATA_DAILY_UPDATE, GEventKey.E_TASK_DATA_DAILY_STATE, GEventKey.E_TASK_DAILY_BOX_GET];

    protected override IEnumerable<EventName> Events => events;
    protected override bool IsNews() =>
        Player.DTask.DailyCon.IsShowRedDot(DataTaskDailyType.Daily) || Player.DTask.DailyCon.IsShowRedDot(DataTaskDailyType.Week);
}
