using Mosslight.Engine;

/// <summary>A page of the opening story: its pictures come one after the other, then the page fades.</summary>
public class UIOpeningPlotSceneAction : Component
{
    [Bound] Group _group = null!;
    [Bound] UIOpeningPlotAction[] _action_items = [];
    [Bound] Text _text = null!;

    /// <summary>An area in the background's colour that becomes visible over the pictures while the page fades.</summary>
    [Bound] Group _cover = null!;
    [Bound] Group _caption = null!;

    /// <summary>Seconds that the page takes to fade.</summary>
    [Bound] float _hide_time = 0.6f;

    bool _is_action_hide;
    float _c_hide_time;

    public System.Action? ActionEnd;

    /// <summary>The index of the picture that is being shown; the number of pictures while the page fades.</summary>
    public int CurrentIndex { get; private set; }

    protected override void Created()
    {
        foreach (var picture in _action_items) picture.ActionEnd = NextPicture;
    }

    public void ResetAction()
    {
        _group.Opacity = _caption.Opacity = 1;
        _cover.Opacity = 0;
        foreach (var picture in _action_items) picture.ResetAction();
        _text.Content = "";
    }

    public void StartAction()
    {
        _is_action_hide = false;
        CurrentIndex = 0;
        ShowPicture();
    }

    /// <summary>Goes on to the next picture at once. While the page fades out, goes on to the next page.</summary>
    public void OnClickFast()
    {
        if (CurrentIndex < _action_items.Length) _action_items[CurrentIndex].EndAction();
        else if (_is_action_hide) EndPage();
    }

    void NextPicture()
    {
        CurrentIndex++;
        ShowPicture();
    }

    void ShowPicture()
    {
        if (CurrentIndex < _action_items.Length)
        {
            var picture = _action_items[CurrentIndex];
            picture.StartAction();
            _text.Content = picture.TextString.Replace(@"\n", "\n");
            return;
        }
        _is_action_hide = true;
        _c_hide_time = _hide_time;
    }

    protected override void Step()
    {
        if (!_is_action_hide) return;
        _c_hide_time -= Runtime.Clock.Delta;
        if (_c_hide_time > 0) _cover.Opacity = 1 - (_caption.Opacity = _c_hide_time / _hide_time);
        else EndPage();
    }

    void EndPage()
    {
        _is_action_hide = false;
        _group.Opacity = 0;
        ActionEnd?.Invoke();
    }
}
