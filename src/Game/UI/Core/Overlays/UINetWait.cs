using Mosslight.Engine;

/// <summary>
/// Keeps the player from pressing anything while an answer is awaited. Only a long wait can be seen, and a very long one can be
/// left.
/// </summary>
public class UINetWait : GameBehaviour
{
    [Bound] SceneObject _node_bg = null!;
    [Bound] SceneObject _node_tip = null!;
    [Bound] SceneObject _node_leave = null!;
    [Bound] float _tip_delay = 0.5f;
    [Bound] float _leave_delay = 10;

    /// <summary>A purchase is on its way.</summary>
    [Bound] SceneObject _node_order_wait = null!;

    protected override void Started()
    {
        _node_bg.Active = _node_tip.Active = false;
        Listen<bool>(GEventKey.E_NET_WAIT_UI, Show);
        Listen<bool>(GEventKey.E_NET_WAIT_ORDER, isWaiting => _node_order_wait.Active = isWaiting);
        Show(NetWaits.Instance.Any); // it may have begun in the scene before
    }

    void Show(bool isWaiting)
    {
        if (isWaiting == _node_bg.Active) return;
        _node_bg.Active = isWaiting;
        _node_tip.Active = _node_leave.Active = false;
        CancelAllLater();
        if (!isWaiting) return;
        Later(ShowTip, _tip_delay);
        Later(ShowLeave, _leave_delay);
    }

    void ShowTip() => _node_tip.Active = true;
    void ShowLeave() => _node_leave.Active = true;
    void OnClickLeave() => NetWaits.Instance.Leave();
}
