using Mosslight.Engine;

/// <summary>The page of a temporary activity: its tasks with their gifts, and how long it still lasts. One claim takes all that is earned.</summary>
public class ActivityQuestPage : GameBehaviour
{
    [Bound] GUserDataActivity.ActivityIdEnum _activity_id;
    [Bound] CellPool<ActivityTaskItem> _items = null!;
    [Bound] Text _text_time = null!;

    protected override void Started() => Listen(GEventKey.E_ACTIVITY_DATA_CHANGE, RefreshView);

    public void Open()
    {
        RefreshView();
        CancelLater(ShowTime);
        Every(ShowTime, 0, 1);
    }

    protected override void Hidden() => CancelLater(ShowTime);

    void RefreshView()
    {
        if (GUserData.Instance.DActivity.TryGet(_activity_id, out var quest))
            _items.Show(quest.taskList ?? [], (row, task) => row.Init(task, OnRewardReceive));
    }

    void ShowTime()
    {
        if (GUserData.Instance.DActivity.TryGet(_activity_id, out var quest))
            _text_time.Content = GConfigData.Instance.DLanguage.GetStringFormat("ui_ends_in", ZRTool.TimeTextForActivity(quest.closeAt));
    }

    void OnRewardReceive() => GUserData.Instance.DActivity.ActivityQuestRewardGet(_activity_id, () =>
    {
        Post(GEventKey.E_ACTIVITY_DATA_CHANGE); // so that red dots on buttons go too
    });
}
