using Mosslight.Engine;

/// <summary>
/// One picture of the opening story, with its caption. It covers the pictures before it. Its drawings fade in one by one,
/// the farthest first: if they faded in together, those behind would shine through those in front.
/// </summary>
public class UIOpeningPlotAction : Component
{
    /// <summary>Holds all the drawings of the picture.</summary>
    [Bound] SceneObject _image = null!;

    /// <summary>Seconds until all drawings of the picture are fully visible.</summary>
    [Bound] float _show_time = 1;

    /// <summary>Seconds until the next picture begins.</summary>
    [Bound] float _time = 10;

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
        Show(0);
    }

    public void StartAction()
    {
        _is_action = true;
        _action_time = 0;
    }

    /// <summary>Shows the whole picture at once and lets the next one begin.</summary>
    public void EndAction()
    {
        _is_action = false;
        Show(1);
        ActionEnd?.Invoke();
    }

    protected override void Step()
    {
        // A picture that begins while another window is in use is still drawn, as both may be in view.
        if (!_is_action || _action_time >= _show_time && !Runtime.Service<IWindow>().HasFocus) return;
        _action_time += Runtime.Clock.Delta;
        if (_action_time >= _time) EndAction();
        Show(_show_time > 0 ? MathF.Min(1, _action_time / _show_time) : 1);
    }

    void Show(float share)
    {
        for (int i = 0; i < _image.ChildCount; i++)
        {
            var drawing = _image.Child(i);
            (drawing.Get<Group>() ?? drawing.Add<Group>()).Opacity = Math.Clamp(share * _image.ChildCount - i, 0, 1);
        }
    }
}
