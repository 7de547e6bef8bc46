using Mosslight.Engine;

/// <summary>Shows a message while the connection to the server is lost, and another one when it is back. The game goes on meanwhile.</summary>
public class UINetReconnect : GameBehaviour
{
    /// <summary>Seconds after which the message goes if no further attempt to connect is reported.</summary>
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
