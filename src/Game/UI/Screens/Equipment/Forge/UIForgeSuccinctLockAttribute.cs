using Mosslight.Engine;

/// <summary>A lock on a random attribute, which then stays as it is when the others are rolled anew.</summary>
public class UIForgeSuccinctLockAttribute : Component
{
    /// <summary>The place of the attribute among the piece's random attributes, counted from 1.</summary>
    [Bound] public int Index { get; private set; }

    [Bound] SceneObject _node_lock = null!;
    [Bound] SceneObject _node_unlock = null!;

    public bool IsLock { get; private set; }
    public Action<UIForgeSuccinctLockAttribute>? ActionClick { get; set; }

    public void Reset() => UpdateLock(false);

    public void UpdateLock(bool isLock)
    {
        IsLock = isLock;
        _node_lock.Active = isLock;
        _node_unlock.Active = !isLock;
    }

    public void OnClick() => ActionClick?.Invoke(this);
}
