using Mosslight.Engine;

/// <summary>Tells that the connection is gone, for as long as it is, and that it is back. Play goes on below it.</summary>
public class UINetReconnect : GameBehaviour
{
    /// <summary>Without news for so long, nobody tries any more.</summary>
    const float Longest = 12;
    const float Farewell = 1;

    [Bound] SceneObject _node = null!;
    [Bound] SceneObject _node_gone = null!;
    [Bound] SceneObject _node_back = null!;

    protected override void Started() => Listen<bool>(GEventKey.E_NET_RECONNET, Show);

    /// <param name="isTrying">False once the connection is back.</param>
    void Show(bool isTrying)
    {
        _node_gone.Active = isTrying;
        _node_back.Active = !isTrying;
        _node.Appear();
        CancelAllLater();
        Later(Hide, isTrying ? Longest : Farewell);
    }

    void Hide() => _node.Vanish();
}
