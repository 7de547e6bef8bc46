using Mosslight.Engine;

/// <summary>The button that shows the goals of one of the first seven days. Goals of days still to come can be looked at too.</summary>
public class CelebrationBtnItem : Component
{
    [Bound("_day")] public int Day { get; private set; }
    [Bound] Button _btn = null!;
    [Bound] SceneObject _chosen = null!, _red_point = null!, _Img_lock = null!;
    [Bound] Text _day_text = null!;

    public Action<int> _action_sel = null!;

    public void UpdateRef(int chosenDay)
    {
        bool isLocked = GUserData.Instance.Data.TaskSevenTarget.Day < Day;
        _day_text.Content = GConfigData.Instance.DLanguage.GetStringFormat("days", Day);
        _btn.Usable = Day != chosenDay;
        _chosen.Active = Day == chosenDay;
        _Img_lock.Active = isLocked;
        _red_point.Active = !isLocked && GUserData.Instance.DTask.SevenTargetCon.IsDayTaskFinish(Day);
    }

    void OnClickSel() => _action_sel(Day);
}
