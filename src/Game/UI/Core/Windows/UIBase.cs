using Mosslight.Engine;

/// <summary>
/// A window. Its own object, with the canvas, is always there; what the player sees lies below one node that comes and goes.
/// </summary>
public abstract class UIBase : GameBehaviour
{
    [Bound] public UIManager.UIName Name { get; protected set; }

    /// <summary>What is shown and hidden; the first child, unless the template says otherwise.</summary>
    [Bound] protected SceneObject? _node;

    /// <summary>Called at the end of <see cref="Close"/>, when the window is gone.</summary>
    public Action<UIBase>? ActionClose;

    /// <summary>Whether the window opens in the place of another one.</summary>
    public bool IsTakingOver { private get; set; }

    /// <summary>
    /// Whether the window opens again because another one, which had taken its place, was closed. The player expects it as he left it.
    /// </summary>
    public bool IsComingBack { protected get; set; }

    SceneObject Node => _node ??= Object.Child(0);

    /// <summary>Whether the window is open.</summary>
    public bool IsSelf => Node.IsShown();

    /// <summary>Whether the player is busy with the window, so that his keys do not steer the team in the world behind it.</summary>
    public virtual bool IsCovering => true;

    protected override void Created()
    {
        if (UIManager.IsInitialized) UIManager.Instance.GeneratUI(this);
        else Run(GenerateUI());
    }

    /// <summary>Registers the window as soon as the manager exists. Windows that are part of the scene may be created before it.</summary>
    IEnumerator<Wait> GenerateUI()
    {
        yield return Wait.Until(static () => UIManager.IsInitialized);
        UIManager.Instance.GeneratUI(this);
    }

    /// <summary>Shows the window. Overrides call this first, then read the value.</summary>
    public virtual void Open(object? value)
    {
        ZRAudio.Instance.PlayEffect(GAudioKey.E_PAGE_OPEN);
        if (IsTakingOver && Node.Get<UIMotion>() is { } motion) motion.TakeOver();
        else Node.Appear();
    }

    /// <summary>Called by the close button.</summary>
    public virtual void OnClickClose() => Close();

    public virtual void Close()
    {
        ZRAudio.Instance.PlayEffect(GAudioKey.E_PAGE_CLOSE);
        DoClose();
        ReleaseWorld();
        Node.Vanish();
        ActionClose?.Invoke(this);
    }

    /// <summary>
    /// Called when a day has begun, or the computer was asleep, while the window stood open. Windows whose content depends on the time
    /// bring it up to date.
    /// </summary>
    public virtual void TimeHasPassed() { }

    /// <summary>Called when the window closes and can still be seen, to tidy up.</summary>
    protected virtual void DoClose() { }

    /// <summary>
    /// Called when the window closes or all windows are hidden at once. Lets the actors in the world move again, if this window has stopped
    /// them. Overrides give back what else they have taken from the player.
    /// </summary>
    public virtual void ReleaseWorld()
    {
        if (ActorManager.Exists) ActorManager.Instance.ResumeActorInFarScreen(this);
    }

    /// <summary>Shows the window, or hides it at once, without calling <see cref="ActionClose"/>.</summary>
    public void EnableShow(bool isShow) => Node.SetShown(isShow);

    /// <summary>Puts the window in front of those with a lower number.</summary>
    public void SetOrder(int order)
    {
        if (Get<Canvas>() is { } canvas) canvas.Order = order;
    }
}
