using Mosslight.Engine;

/// <summary>A mark on a button that something waits behind it. It looks whenever it is shown, and listens as long as it is.</summary>
public abstract class RedDot : GameBehaviour
{
    [Bound] SceneObject _node_red_dot = null!;

    protected static GUserData Player => GUserData.Instance;
    protected static GConfigData Config => GConfigData.Instance;

    public void EnableShowDot(bool isShown) => _node_red_dot.Active = isShown;

    /// <summary>Looks again.</summary>
    public void CheckState() => EnableShowDot(IsNews());

    protected abstract bool IsNews();

    /// <summary>The events that may change it.</summary>
    protected abstract IEnumerable<EventName> Events { get; }

    protected override void Shown()
    {
        CheckState();
        foreach (var name in Events) Listen(name, CheckState);
    }

    protected override void Hidden()
    {
        foreach (var name in Events) StopListening(name, CheckState);
    }
}
