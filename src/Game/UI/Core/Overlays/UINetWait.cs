using Mosslight.Engine;

/// <summary>
/// Keeps the player from pressing anything while an answer is awaited. Only a long wait can be seen, and none lasts for ever.
/// </summary>
public class UINetWait : GameBehaviour
{
    const float Longest = 10;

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
            if (isWaiting) DoShow();
            else DoHide();
        });
        Listen<bool>(GEventKey.E_NET_WAIT_ORDER, isWaiting => _node_order_wait.Active = isWaiting);
    }

    void DoShow()
    {
        _node_bg.Active = true;
        _node_tip.Active = false;
        Later(ShowTip, _tip_delay);
        Later(DoHide, Longest);
    }

    void ShowTip() => _node_tip.Active = true;

    void DoHide()
    {
        _node_bg.Active = _node_tip.Active = false;
        CancelAllLater();
    }
}
