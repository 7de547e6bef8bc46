using Mosslight.Engine;

/// <summary>One picture of the opening story: it fades in over those before it, and its caption takes the place of theirs.</summary>
public class UIOpeningPlotAction : Component
{
    /// <summary>All the drawings of the picture; they appear together.</summary>
    [Bound] Group _image = null!;

    /// <summary>Seconds until the picture is fully there.</summary>
    [Bound] float _show_time = 1;

    /// <summary>Seconds until the next one may come.</summary>
    [Bound] float _time = 4;

    /// <summary>The caption's language key.</summary>
    [Bound] string _text_string = "";

    float _action_time;
    bool _is_action;

    public System.Action? ActionEnd;

    public string TextString => GConfigData.Instance.DLanguage.GetString(_text_string);

    public void ResetAction()
    {
        _is_action = false;
        _action_time = 0;
        _image.Opacity = 0;
    }

    public void StartAction()
    {
        _is_action = true;
        _action_time = 0;
    }

    /// <summary>Shows the whole picture at once and hands over to the next.</summary>
    public void EndAction()
    {
        _is_action = false;
        _image.Opacity = 1;
        ActionEnd?.Invoke();
    }

    protected override void Step()
    {
        if (!_is_action) return;
        _action_time += Runtime.Clock.Delta;
        if (_action_time >= _time) EndAction();
        _image.Opacity = _show_time > 0 ? MathF.Min(1, _action_time / _show_time) : 1;
    }
}
