using Mosslight.Engine;

/// <summary>A flash over the whole screen: white fades in, covers everything for one frame and fades out.</summary>
public class UIWhiteScreenAction : Component
{
    bool _is_in_action, _is_in;
    float _cur_time;
    System.Action? _ac_white, _ac_end;

    [Bound] Image _image_white = null!;

    /// <summary>Seconds in which the white fades in, and again in which it fades out.</summary>
    [Bound] float _action_time = 0.5f;

    /// <summary>Starts a flash. One that is under way is broken off, and calls nothing more.</summary>
    public void Play(System.Action? white, System.Action? end)
    {
        (_ac_white, _ac_end) = (white, end);
        (_is_in_action, _is_in, _cur_time) = (true, true, 0);
        SetAlpha(0);
        Object.Active = true;
    }

    protected override void Step()
    {
        if (!_is_in_action) return;
        _cur_time += _is_in ? Runtime.Clock.Delta : -Runtime.Clock.Delta;
        if (_is_in && _cur_time >= _action_time)
        {
            (_is_in, _cur_time) = (false, _action_time);
            SetAlpha(1);
            _ac_white?.Invoke();
        }
        else if (!_is_in && _cur_time <= 0)
        {
            _is_in_action = false;
            Object.Active = false;
            _ac_end?.Invoke();
        }
        else SetAlpha(_cur_time / _action_time);
    }

    void SetAlpha(float alpha) => _image_white.Colour = _image_white.Colour.WithAlpha(alpha);
}
