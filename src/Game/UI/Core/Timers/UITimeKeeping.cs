using Mosslight.Engine;

/// <summary>Shows how long the heroes have been exploring on their own. It counts up, second by second, to a limit.</summary>
public class UITimeKeeping : Component
{
    [Bound] Text _text_time = null!;
    int _time, _max_time;

    /// <param name="max">The limit in seconds; 0 for none.</param>
    public void InitTime(int max, int time)
    {
        (_max_time, _time) = (max, time);
        CancelLater(TimeUpdate);
        Every(TimeUpdate, 0, 1);
    }

    void TimeUpdate()
    {
        _time++;
        int shown = _max_time > 0 ? Math.Min(_time, _max_time) : _time;
        _text_time.Content = GConfigData.Instance.DLanguage.GetString("script_text_explore_time") + "\n" + ZRTool.TimeTextFullHour(shown);
    }
}
