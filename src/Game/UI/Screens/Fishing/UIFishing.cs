using System.Globalization;
using Mosslight.Engine;

/// <summary>Shows during a cast how long the line still stays out, with the button that takes it in.</summary>
public class UIFishing : GameBehaviour
{
    const float Tick = 0.02f;

    [Bound] SceneObject _panel = null!;
    [Bound] Image _ui_progress = null!;

    /// <summary>The picture of a fishing float, which travels along the bar.</summary>
    [Bound] SceneObject _progress = null!;
    [Bound] Image _img = null!;
    [Bound] Text _num = null!, _text_time = null!;

    /// <summary>How many units the float travels along the bar during a cast.</summary>
    [Bound] float _max_progress;

    /// <summary>The item ID of the one bait that never runs out.</summary>
    [Bound] int _infinity_id;

    float _every_progress, _current_progress, _time;
    double turned = -1;

    /// <summary>Called with the fishing point when the line is in again, or with 0 when the player has stopped.</summary>
    public Action<int>? _action_fishing_end;

    public int item_id { get; private set; }

    /// <summary>Whether the next cast follows by itself.</summary>
    public bool IsContinueFishing { get; private set; }
    public void SetFishing(bool isContinued) => IsContinueFishing = isContinued;

    /// <summary>
    /// Whether the buttons for casting and stopping, which lie in the same place, have just changed over. A double press must not do both.
    /// </summary>
    public bool IsJustTurned => Runtime.Clock.RealTime - turned < Intent.DoubleTapTime;

    public bool Enable
    {
        get => _panel.Active;
        set
        {
            if (_panel.Active != value) turned = Runtime.Clock.RealTime;
            _panel.Active = value;
        }
    }

    public void Init(float time, int item)
    {
        IsContinueFishing = false;
        _panel.Active = true;
        RefreshBait(item);
        _every_progress = _max_progress / time * Tick;
        ShowProgress(0, time);
        CancelAllLater();
        Every(RefreshTime, 0, Tick);
        Later(CloseFishing, time);
    }

    public void RefreshBait(int item)
    {
        item_id = item;
        if (item < 1) return;
        _img.Sprite = GConfigData.Instance.DItem.IconSprite(item);
        _num.Content = item == _infinity_id
            ? GConfigData.Instance.DLanguage.GetString("fish_bait_count") : $"{GUserData.Instance.DItem.ItemValue(item)}";
    }

    void RefreshTime() => ShowProgress(_current_progress + _every_progress, _time - Tick);

    /// <param name="progress">How far the float has travelled along the bar.</param>
    /// <param name="time">Seconds that are left.</param>
    public void ShowProgress(float progress, float time)
    {
        _time = Math.Max(0, time);
        _current_progress = time <= 0 && progress > 0 ? _max_progress : Math.Min(progress, _max_progress);
        _ui_progress.Share = _current_progress / _max_progress;
        _progress.Position = _progress.Position with { X = _current_progress };
        _text_time.Content = _time.ToString("N1", CultureInfo.InvariantCulture) + "s";
    }

    void CloseFishing()
    {
        CancelAllLater();
        Post(GEventKey.E_FISHING_END, new BuildingFishPoint.FishingRewardData(point =>
        {
            IsContinueFishing = true;
            _action_fishing_end?.Invoke(point);
        }));
    }

    void OnClickClose()
    {
        if (IsJustTurned) return;
        Break();
        _action_fishing_end?.Invoke(0);
    }

    /// <summary>Takes the line in before anything has bitten. Nothing is paid for it.</summary>
    public void Break()
    {
        CancelAllLater();
        IsContinueFishing = false;
        Enable = false;
        Post(GEventKey.E_FISHING_OVER);
    }
}
