using Mosslight.Engine;

/// <summary>
/// A window. Its own object, with the canvas, is always there; what the player sees lies below one node that comes and goes.
/// </summary>
public abstract class UIBase : GameBehaviour
{
    [Bound] public UIManager.UIName Name { get; protected set; }

    /// <summary>What is shown and hidden; the first child, unless the template says otherwise.</summary>
    [Bound] protected SceneObject? _node;

    /// <summary>Told at the end of <see cref="Close"/>, when the window is gone.</summary>
    public Action<UIBase>? ActionClose;

    /// <summary>Whether it opens in the place of another window.</summary>
    public bool IsTakingOver { private get; set; }

    /// <summary>Whether it opens because a window that had taken its place has closed: the player expects what he left.</summary>
    public bool IsComingBack { protected get; set; }

    SceneObject Node => _node ??= Object.Child(0);

    /// <summary>Whether the window is open.</summary>
    public bool IsSelf => Node.IsShown();

    /// <summary>Whether the player has to do with the window now, and not with the world behind it.</summary>
    public virtual bool IsCovering => true;

    protected override void Created()
    {
        if (UIManager.IsInitialized) UIManager.Instance.GeneratUI(this);
        else Run(GenerateUI());
    }

    /// <summary>A window that stands in the scene may be there before the manager.</summary>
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

    /// <summary>For the close button.</summary>
    public virtual void OnClickClose() => Close();

    public virtual void Close()
    {
        ZRAudio.Instance.PlayEffect(GAudioKey.E_PAGE_CLOSE);
        DoClose();
        LetFieldGo();
        Node.Vanish();
        ActionClose?.Invoke(this);
    }

    /// <summary>
    /// A day has begun, or the computer was asleep, while the window stood open. Whoever shows what comes with time asks for it anew.
    /// </summary>
    public virtual void TimeHasPassed() { }

    /// <summary>The place to tidy up while the window can still be seen.</summary>
    protected virtual void DoClose() { }

    /// <summary>A window that is gone keeps nobody still any more.</summary>
    public void LetFieldGo()
    {
        if (ActorManager.Exists) ActorManager.Instance.ResumeActorInFarScreen(this);
    }

    /// <summary>Shows or hides the window at once; nobody is told.</summary>
    public void EnableShow(bool isShow) => Node.SetShown(isShow);

    /// <summary>Puts the window in front of those with a lower number.</summary>
    public void SetOrder(int order)
    {
        if (Get<Canvas>() is { } canvas) canvas.Order = order;
    }
}
