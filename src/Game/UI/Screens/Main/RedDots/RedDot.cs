using Mosslight.Engine;

/// <summary>
/// A red dot on a button that tells that something waits behind it. It is checked whenever it is shown, and then at every event that may
/// change it.
/// </summary>
public abstract class RedDot : GameBehaviour
{
    [Bound] SceneObject _node_red_dot = null!;

    protected static GUserData Player => GUserData.Instance;
    protected static GConfigData Config => GConfigData.Instance;

    public void EnableShowDot(bool isShown) => _node_red_dot.Active = isShown;

    /// <summary>Checks anew whether the dot is to be shown.</summary>
    public void CheckState() => EnableShowDot(IsNews());

    protected abstract bool IsNews();

    /// <summary>The events that may change whether the dot is shown.</summary>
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
