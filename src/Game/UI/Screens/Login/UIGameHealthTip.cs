using Mosslight.Engine;

/// <summary>The health notice. It appears once after the game has been started, and fades by itself.</summary>
public sealed class UIGameHealthTip : GameBehaviour
{
    [Bound] SceneObject _node = null!;
    [Bound] Group _group = null!;
    [Bound] float _show_time = 2;
    [Bound] float _hide_action_time = 1;

    float _hide_time;

    public bool IsShow => Object.Active;

    protected override void Started()
    {
        if (GUserData.Instance.IsLoginAgain) EnableShow(false);
        else ShowTip();
    }

    public void ShowTip()
    {
        EnableShow(true);
        Run(StartAction());
    }

    public void EnableShow(bool isShow) => _node.Active = isShow;

    IEnumerator<Wait> StartAction()
    {
        _group.Opacity = 1;
        yield return Wait.Seconds(_show_time);
        for (_hide_time = _hide_action_time; _hide_time > 0; _hide_time -= Runtime.Clock.Delta)
        {
            _group.Opacity = _hide_time / _hide_action_time;
            yield return Wait.Frame;
        }
        EnableShow(false);
    }
}
