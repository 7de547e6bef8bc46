/// <summary>The goals of a new player's first seven days.</summary>
public class GUserDataTaskSevenTarget(GUserData root)
{
    static GDataTask Table => GConfigData.Instance.DTask;

    /// <summary>The days are not over yet.</summary>
    public bool IsActivation { get; private set; }

    Response.ActivityGoal7DayDataGet Goals => root.Data.TaskSevenTarget;

    /// <summary>Fetches how far the goals are. Without an answer nothing is called.</summary>
    public void ServerGetData(Action<bool>? callback)
    {
        var request = new PlayerRequest<Response.ActivityGoal7DayDataGet>(root, reply =>
        {
            IsActivation = reply is { result: true, RemindTime: > 0 };
            root.Data.TaskSevenTarget = reply;
            callback?.Invoke(reply.result);
        }, null);
        ServerActivitySevenTarget.Instance.GetData(request.Succeeded, request.Failed);
    }

    public bool IsTaskFinish()
    {
        foreach (var task in Goals.TaskItemList ?? [])
            if (!task.IsGet && Table.SevenTargetData.TryGetValue(task.ID, out var row)
                && row.Day <= Goals.Day && task.Current >= row.TargetValue) return true;
        return false;
    }

    public bool IsHasScoreFinish()
    {
        foreach (var box in Goals.TaskBoxList ?? [])
            if (!box.IsGet && Goals.Score >= Table.InfoSevenTargetScore(box.ID).Target) return true;
        return false;
    }
}
