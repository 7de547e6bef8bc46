using Mosslight.Engine;

/// <summary>
/// Shows and hides its object with the clips "open" and "close" of the object's <see cref="ClipPlayer"/>. While the object closes, it
/// counts as hidden and can't be pressed. An object nearly as wide as the screen opens with a calmer clip, so that its edges stay in sight.
/// </summary>
public sealed class UIMotion : Component
{
    const float Wide = 980;

    ClipPlayer _player = null!;
    Group _group = null!;

    public bool IsLeaving { get; private set; }

    protected override void Created()
    {
        _player = Get<ClipPlayer>()!;
        _group = Get<Group>()!;
        _player.Completed += clip =>
        {
            if (IsLeaving && clip == "close") Object.Active = false;
        };
    }

    protected override void Shown() => _player.Play(Object.Rect!.Width > Wide ? "open_wide" : "open");
    protected override void Hidden() => Stay();

    public void Enter()
    {
        if (Stay()) Shown();
        Object.Active = true;
    }

    /// <summary>Shows the object at once, in the place of another window, so that the scene behind them does not flash up between the two.</summary>
    public void TakeOver()
    {
        Enter();
        _player.Play("swap");
    }

    public void Leave()
    {
        if (IsLeaving || !Object.Active) return;
        IsLeaving = true;
        _group.Blocks = false;
        if (!Object.ActiveInTree || !_player.Play("close")) Object.Active = false;
    }

    /// <returns>Whether the object was closing. If so, it stays open.</returns>
    bool Stay()
    {
        if (!IsLeaving) return false;
        IsLeaving = false;
        return _group.Blocks = true;
    }
}

/// <summary>Showing and hiding of interface objects, with or without a motion of their own.</summary>
public static class UIMotions
{
    public static void Appear(this SceneObject node)
    {
        if (node.Get<UIMotion>() is { } motion) motion.Enter();
        else node.Active = true;
    }

    public static void Vanish(this SceneObject node)
    {
        if (node.Get<UIMotion>() is { } motion) motion.Leave();
        else node.Active = false;
    }

    /// <summary>Shows an object in the place of another one, which is hidden in the same moment.</summary>
    public static void TakeOver(this SceneObject node, SceneObject former)
    {
        former.Active = false;
        if (node.Get<UIMotion>() is { } motion) motion.TakeOver();
        else node.Active = true;
    }

    /// <summary>Shows an object with its motion, or hides it without one.</summary>
    public static void SetShown(this SceneObject node, bool isShown)
    {
        if (isShown) node.Appear();
        else node.Active = false;
    }

    public static bool IsShown(this SceneObject node) => node.Active && node.Get<UIMotion>() is not { IsLeaving: true };
}
