using Mosslight.Engine;

/// <summary>The time left of a fight, as a number and as a shrinking picture. The fight's screen drives it.</summary>
public class UICountdown : Component
{
    [Bound] Text _countdownText = null!;
    [Bound] Text? _tower_level;
    [Bound] Image? _amount;

    /// <summary>Whether the time is shown as plain seconds, without minutes.</summary>
    [Bound] bool _is_countdown;

    float _currtime;

    /// <summary>Sets the time limit of the fight in seconds. The picture is whole at this time and shrinks with what is left.</summary>
    public void SetCurrTime(float time) => _currtime = time;

    public void SetLevel(int level)
    {
        if (_tower_level != null) _tower_level.Content = ZRString.Format("{0}", level);
    }

    public void FromatTime(int seconds)
    {
        if (_amount != null) _amount.Share = _currtime > 0 ? Math.Clamp(seconds / _currtime, 0, 1) : 0;
        _countdownText.Content = _is_countdown ? ZRString.Format("{0}", seconds) : ZRTool.TimeTextFullMinute(seconds);
    }
}
