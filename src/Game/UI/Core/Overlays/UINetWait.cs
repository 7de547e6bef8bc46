using Mosslight.Engine;

/// <summary>
/// Keeps the player from pressing anything while an answer is awaited. Only a long wait can be seen, and none lasts for ever.
/// </summary>
public class UINetWait : GameBehaviour
{
    readonly AwaitedAnswers answers = new();

    [Bound] SceneObject _node_bg = null!;
    [Bound] SceneObject _node_tip = null!;
    [Bound] float _tip_delay = 0.5f;

    /// <summary>A purchase is on its way.</summary>
    [Bound] SceneObject _node_order_wait = null!;

    protected override void Started()
    {
        _node_bg.Active = _node_tip.Active = false;
        Listen<bool>(GEventKey.E_NET_WAIT_UI, isWaiting =>
        {
            answers.Tell(isWaiting, Runtime.Clock.Time);
            if (isWaiting) Later(Refresh, AwaitedAnswers.Longest);
            Refresh();
        });
        Listen<bool>(GEventKey.E_NET_WAIT_ORDER, isWaiting => _node_order_wait.Active = isWaiting);
    }

    void Refresh()
    {
        bool isWaiting = answers.Any(Runtime.Clock.Time);
        if (isWaiting == _node_bg.Active) return;
        _node_bg.Active = isWaiting;
        if (isWaiting) Later(ShowTip, _tip_delay);
        else
        {
            _node_tip.Active = false;
            CancelAllLater();
        }
    }

    void ShowTip() => _node_tip.Active = true;
}
