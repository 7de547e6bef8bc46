using Mosslight.Engine;

/// <summary>The tasks of the day and of the week, and the boxes that their points open.</summary>
public class UITaskDaily : UIBase
{
    const DataTaskDailyType Daily = DataTaskDailyType.Daily, Week = DataTaskDailyType.Week;
    const int DailyPoints = 2109, WeeklyPoints = 2110;

    [Bound] CellPool<UITaskDailyItem> _items = null!;
    [Bound] ScrollView _scroll = null!;
    [Bound] UITaskDailyBoxCon _box_con = null!;
    [Bound] SceneObject _dot_daily = null!, _dot_week = null!;

    /// <summary>Where the points of a claimed task fly to.</summary>
    [Bound] SceneObject _tip_fly_box_target = null!;

    static GUserData Player => GUserData.Instance;
    static GUserDataTaskDaily Tasks => Player.DTask.DailyCon;

    public DataTaskDailyType CurrentType { get; private set; } = Daily;

    protected override void Started()
    {
        Post(GEventKey.E_UI_TIP_ADD_FLY_TARGET, new UITip.FlyTarget(DataItemFlyTarget.TaskBox, _tip_fly_box_target));
        Listen(GEventKey.E_TASK_DATA_DAILY_UPDATE, UpdateState);
        Listen(GEventKey.E_TASK_DATA_DAILY_STATE, CheckDotRed);
        _box_con.ActionGet = BoxesOpened;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        foreach (var row in _items.Cells) row.Forget();
    }

    public override void Open(object? value)
    {
        base.Open(value);
        UpdateState();
    }

    void OnClickDaily(bool isOn) => Choose(Daily, isOn);
    void OnClickWeek(bool isOn) => Choose(Week, isOn);
    void OnClickAchievement() => PlayerTip.Show("not_open");

    void Choose(DataTaskDailyType type, bool isOn)
    {
        if (!isOn) return;
        CurrentType = type;
        _scroll.VerticalPosition = 1;
        UpdateState();
    }

    void UpdateState()
    {
        if (!IsSelf) return;
        _box_con.UpdateData(CurrentType);
        DoOrder();
        CheckDotRed();
    }

    void DoOrder()
    {
        var tasks = (CurrentType == Daily ? Tasks.TaskDaily : Tasks.TaskWeek).Tasks.Values;
        foreach (var row in _items.Cells) row.Forget();
        _items.Show(TaskOrder.Sort(tasks), (row, task) => row.Init(task, GetReward));
    }

    void CheckDotRed()
    {
        _dot_daily.Active = Tasks.IsShowRedDot(Daily);
        _dot_week.Active = Tasks.IsShowRedDot(Week);
    }

    /// <summary>Claims all finished tasks on this page.</summary>
    void GetReward()
    {
        var type = CurrentType;
        var all = type == Daily ? Tasks.TaskDaily : Tasks.TaskWeek;
        var finished = all.Tasks.Values.Where(static task => task.TaskState == TaskItemBase.State.Finish).ToList();
        if (finished.Count == 0) return;
        Tasks.DailyItemGet(type, finished.ConvertAll(static task => task.ID), isAnswered =>
        {
            if (!isAnswered) return;
            foreach (var task in finished)
            {
                if (!Tasks.TaskDailyItemData(task.ID, out var record) || !record.IsGet) continue; // the server has refused it
                task.GetReward();
                TipFly(type, GConfigData.Instance.DTask.Info(task.ID).Score);
            }
            if (!this.Alive()) return;
            DoOrder();
            CheckDotRed();
        });
    }

    void TipFly(DataTaskDailyType type, int score)
    {
        int item = type == Daily ? DailyPoints : WeeklyPoints, now = Player.DItem.ItemValue(item);
        Post(GEventKey.E_UI_TIP_FLY_MUL,
            new UITip.FlyMulInfo(DataItemFlyTarget.TaskBox, item, new(ZRTool.ScreenMiddle, 0), now - score, score, now));
    }

    void BoxesOpened()
    {
        CheckDotRed();
        Player.DPlayer.EventLog(UserData.EventType.TaskActivity, 1);
        Player.DUnlock.DoUnlockEvent(DataUnlockInfoType.GainTaskActivity);
        Post(GEventKey.E_PASS_UPDATE, null);
    }

    public override void OnClickClose()
    {
        base.OnClickClose();
        // Who has just opened his first box learns of the season pass.
        var player = Player.DPlayer;
        bool isToldOf = player.EventNumber(UserData.EventType.IsPassUnlockShow) != 0;
        if (isToldOf || player.EventNumber(UserData.EventType.TaskActivity) != 1) return;
        player.EventLog(UserData.EventType.IsPassUnlockShow, 1);
        Player.DUnlock.Announce(DataUnlockInfoID.Pass);
    }
}
