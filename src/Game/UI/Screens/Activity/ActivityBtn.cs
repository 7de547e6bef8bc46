using Mosslight.Engine;

/// <summary>The button that opens a page of the activity window. The chosen one rises.</summary>
public class ActivityBtn : Component
{
    const float Rise = 30;

    [Bound] SceneObject _red_node = null!, _select_text = null!, _enable_text = null!, _chosen = null!;
    [Bound] Button _btn_click = null!;

    /// <summary>The part of the button that rises.</summary>
    [Bound] SceneObject _tra = null!;
    [Bound] float _duration = 0.1f;

    float _startY;

    protected override void Created() => _startY = _tra.Rect!.Offset.Y;

    public void SetOnClick(System.Action action)
    {
        _btn_click.Clicked.Clear();
        _btn_click.Clicked.Add(action);
    }

    public void BeSelect(bool isSelected)
    {
        _select_text.Active = _chosen.Active = isSelected;
        _enable_text.Active = !isSelected;
        StopRoutines();
        if (isSelected && IsActive) Run(CoroMove());
        else Place(isSelected ? 1 : 0);
    }

    public void EnableShowDot(bool isShow) => _red_node.Active = isShow;

    IEnumerator<Wait> CoroMove()
    {
        for (float time = 0; time <= _duration;)
        {
            time += Runtime.Clock.Delta;
            Place(Math.Clamp(time / _duration, 0, 1));
            yield return Wait.EndOfFrame;
        }
    }

    void Place(float share) => _tra.Rect!.Offset = _tra.Rect.Offset with { Y = _startY + Rise * share };
}
