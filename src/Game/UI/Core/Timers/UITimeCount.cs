using Mosslight.Engine;

/// <summary>Counts down to a moment and hides itself when it is past.</summary>
public class UITimeCount : Component
{
    bool isStarted;

    [Bound] Text _text_time = null!;

    /// <summary>Whether the day after the target day still counts as in time.</summary>
    [Bound] bool _isShowToday;

    /// <summary>The objects that are shown while the count runs.</summary>
    [Bound] SceneObject[] enableList = [];

    /// <summary>The moment to count down to, in seconds after midnight of the day on which it is set.</summary>
    public int TargetTime
    {
        get;
        set => (field, _day) = (value, ZRTool.TimeDay());
    }

    int _day = ZRTool.TimeDay();

    protected override void Shown()
    {
        ShowList(false);
        if (isStarted) Init(); // time has passed meanwhile
    }

    protected override void Started()
    {
        isStarted = true;
        Init();
    }

    protected override void Hidden() => CancelLater(TimeUpdata);

    public void Init()
    {
        CancelLater(TimeUpdata);
        Every(TimeUpdata, 0, 1);
        Object.Active = true;
        ShowList(true);
    }

    public bool RestrictionsTime() => ZRTool.TimeDay(TargetTime) - ZRTool.TimeDay() >= (_isShowToday ? -1 : 0);

    void TimeUpdata()
    {
        int remaining = TargetTime + _day * ZRTool.Day - ZRTool.TimeSecondInt();
        if (remaining > 0)
        {
            _text_time.Content = remaining >= ZRTool.Day
                ? remaining / ZRTool.Day + GConfigData.Instance.DLanguage.GetString("normal_day_1") : ZRTool.TimeTextFullHour(remaining);
            return;
        }
        CancelLater(TimeUpdata);
        _text_time.Content = "";
        if (remaining / ZRTool.Day < -1 && Object.Parent is { } parent) parent.Active = false;
        else Object.Active = false;
    }

    void ShowList(bool isShown)
    {
        foreach (var o in enableList) o.Active = isShown;
    }
}
