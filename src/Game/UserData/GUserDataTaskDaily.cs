/// <summary>The tasks of the day and of the week, and the boxes that their points open.</summary>
public class GUserDataTaskDaily(GUserData root)
{
    static GDataTask Table => GConfigData.Instance.DTask;

    public Response.TaskData TaskData(DataTaskDailyType type) =>
        type == DataTaskDailyType.Daily ? root.Data.TaskDaily : root.Data.TaskWeek;

    public bool IsMaxScore(DataTaskDailyType type) => TaskData(type).Score >= Table.DailyMaxScore(type);

    /// <summary>Whether there is something to claim. With all points earned there is nothing left to earn.</summary>
    public bool IsShowRedDot(DataTaskDailyType type) => !IsMaxScore(type) && (IsHasFinishTask(type) || IsHasScoreFinish(type));

    public bool IsHasFinishTask(DataTaskDailyType type)
    {
        foreach (var task in TaskData(type).TaskItems ?? [])
            if (!task.IsGet && Table.DailyData.TryGetValue(task.ID, out var row) && task.Current >= row.TargetValue) return true;
        return false;
    }

    public bool IsHasScoreFinish(DataTaskDailyType type)
    {
        var data = TaskData(type);
        foreach (var box in data.TaskBox ?? [])
            if (!box.IsGet && data.Score >= Table.ScoreItem(box.ID).Target) return true;
        return false;
    }
}
