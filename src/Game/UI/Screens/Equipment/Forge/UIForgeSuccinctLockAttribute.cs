using Mosslight.Engine;

/// <summary>Keeps a random attribute as it is.</summary>
public class UIForgeSuccinctLockAttribute : Component
{
    /// <summary>Which attribute, counted from 1.</summary>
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
