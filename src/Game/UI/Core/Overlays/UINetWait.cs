using Mosslight.Engine;

/// <summary>
/// Keeps the player from pressing anything while the server's answer is awaited. After a moment it shows a sign of waiting, and after a long
/// time a button to go on without the answer.
/// </summary>
public class UINetWait : GameBehaviour
{
    [Bound] SceneObject _node_bg = null!;
    [Bound] SceneObject _node_tip = null!;
    [Bound] SceneObject _node_leave = null!;
    [Bound] float _tip_delay = 0.5f;
    [Bound] float _leave_delay = 10;

    /// <summary>Shown while a purchase is on its way.</summary>
    [Bound] SceneObject _node_order_wait = null!;

    protected override void Started()
    {
        _node_bg.Active = _node_tip.Active = false;
        Listen<bool>(GEventKey.E_NET_WAIT_UI, Show);
        Listen<bool>(GEventKey.E_NET_WAIT_ORDER, isWaiting => _node_order_wait.Active = isWaiting);
        Show(NetWaits.Instance.Any); // a wait may have begun in the scene before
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
