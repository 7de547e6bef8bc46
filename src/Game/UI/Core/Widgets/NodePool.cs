using Mosslight.Engine;

/// <summary>
/// Things that appear for a moment, many at once: flying icons, lines of a report. The template holds one as a pattern; copies come
/// back when they are done and are used again.
/// </summary>
public sealed class NodePool<T> : IMadeFrom where T : Component
{
    readonly T pattern;
    readonly Queue<T> idle = [];

    public NodePool(T pattern)
    {
        this.pattern = pattern;
        pattern.Object.Active = false;
    }

    object IMadeFrom.Source => pattern;

    /// <summary>The object that holds all copies.</summary>
    public SceneObject Parent => pattern.Object.Parent!;

    /// <summary>Hands out the copy that has been idle the longest, or makes a new one.</summary>
    public T Take() => idle.Count > 0 ? idle.Dequeue() : pattern.Object.Copy().Get<T>()!;

    public void Return(T node)
    {
        node.Object.Active = false;
        idle.Enqueue(node);
    }
}
