using Mosslight.Engine;

/// <summary>The goals of the first seven days, a day at a time, and the boxes that their points open.</summary>
public class CelebrationUI : GameBehaviour
{
    [Bound] CelebrationBoxCon _boxCon = null!;
    [Bound] CelebrationBtnItem[] _celebration_btns = [];
    [Bound] CellPool<CelebrationItem> _celebration = null!;
    [Bound] ScrollView content = null!;
    [Bound] Text _task_count = null!;
    [Bound] Text _task_time = null!;

    int _day = 1;

    static GUserDataTaskSevenTarget Goals => GUserData.Instance.DTask.SevenTargetCon;
    static Response.ActivityGoal7DayDataGet Record => GUserData.Instance.Data.TaskSevenTarget;

    protected override void Created()
    {
        foreach (var day in _celebration_btns) day._action_sel = ChooseDay;
        _boxCon.ActionGet = UpdateDays;
        Listen(GEventKey.E_TASK_SEVEN_TARGET_DATA_UPDATE, () =>
        {
            if (Object.ActiveInTree) UpdateData();
        });
    }

    protected override void Hidden() => CancelLater(TimeUpdata);

    protected override void Destroyed()
    {
        Forget();
        base.Destroyed();
    }

    /// <summary>Shows the day that was looked at last, and asks the server how far the goals are.</summary>
    public void Open()
    {
        UpdateData();
        Goals.ServerGetData(null);
    }

    void ChooseDay(int day)
    {
        _day = day;
        UpdateData();
        content.VerticalPosition = 1;
    }

    void UpdateData()
    {
        Forget();
        var goals = Goals.TaskSevenTarget.Tasks.Values.Where(goal => goal.Day == _day);
        _celebration.Show(TaskOrder.Sort(goals), (row, goal) => row.Init(goal, GetReward));
        _boxCon.UpdateData();
        UpdateDays();
        _task_count.Content = Record.TaskItemList is { } all
            ? GConfigData.Instance.DLanguage.GetStringFormat("task_completed", Record.Score, all.Count) : "";
        CancelLater(TimeUpdata);
        if (Object.ActiveInTree) Every(TimeUpdata, 0, 1);
    }

    /// <summary>Stops the goals from updating the rows, which may show other goals next.</summary>
    void Forget()
    {
        foreach (var row in _celebration.Cells) row.Forget();
    }

    void UpdateDays()
    {
        foreach (var day in _celebration_btns) day.UpdateRef(_day);
    }

    void TimeUpdata()
    {
        int left = Goals.SecondsLeft;
        if (left == 0) PlayerTip.Show("activity_expired");
        _task_time.Content = GConfigData.Instance.DLanguage.GetStringFormat("remaining_time", ZRTool.TimeText(left));
    }

    /// <summary>One press claims every finished goal of the day.</summary>
    void GetReward()
    {
        var finished = Goals.TaskSevenTarget.Tasks.Values.Where(goal => goal.Day == _day && goal.TaskState == TaskItemBase.State.Finish).ToList();
        if (finished.Count == 0) return;
        Goals.TaskItemGet(finished.ConvertAll(static goal => goal.ID), (isGranted, _) =>
        {
            if (isGranted) Goals.ServerGetData(_ => Claimed(finished));
        });
    }

    void Claimed(List<TaskItemSevenTarget> goals)
    {
        foreach (var goal in goals)
            if (Goals.TaskItemData(goal.ID, out var record) && record.IsGet) goal.GetReward();
        if (this.Alive())
        {
            UpdateData();
            content.VerticalPosition = 1;
        }
        Post(GEventKey.E_SEVEN_CELEBRATION_GET);
    }
}
