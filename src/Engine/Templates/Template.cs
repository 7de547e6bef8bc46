namespace Mosslight.Engine;

/// <summary>A compiled template file: a tree of objects to copy as often as wanted.</summary>
public sealed class Template
{
    readonly ObjectNode[] nodes; // parents before their children
    readonly Runtime runtime;

    internal Template(string name, bool isScene, ObjectNode[] roots, int count, Runtime runtime) =>
        (Name, IsScene, nodes, this.runtime) = (name, isScene, InOrder(roots, count), runtime);

    public string Name { get; }
    public bool IsScene { get; }

    /// <summary>
    /// Makes a copy. One that is active runs Created and Shown inside this call, and Started with the next frame: the caller's
    /// own set-up comes between.
    /// </summary>
    public SceneObject Copy(SceneObject? parent = null)
    {
        if (IsScene) throw new InvalidOperationException($"'{Name}' is a scene; load it");
        var copy = Build(parent)[0];
        if (copy.ActiveInTree) runtime.Lifecycle.Show(copy);
        return copy;
    }

    /// <summary>Makes a copy and returns its first component of this type.</summary>
    public T Copy<T>(SceneObject? parent = null) where T : Component =>
        Copy(parent).GetInChildren<T>(inactive: true) ?? throw new InvalidOperationException($"'{Name}' has no {typeof(T).Name}");

    /// <summary>Puts a copy of everything in the template or scene below an object.</summary>
    public void FillBelow(SceneObject parent)
    {
        foreach (var copy in Build(parent))
            if (copy.ActiveInTree) runtime.Lifecycle.Show(copy);
    }

    internal TemplateCopy BeginCopy(SceneObject? parent = null) => new(nodes, parent, runtime);

    List<SceneObject> Build(SceneObject? parent)
    {
        var copy = BeginCopy(parent);
        copy.Build();
        return copy.Roots;
    }

    static ObjectNode[] InOrder(ObjectNode[] roots, int count)
    {
        var nodes = new ObjectNode[count];
        int next = 0;
        void Add(ObjectNode node)
        {
            nodes[next++] = node;
            foreach (var child in node.Children) Add(child);
        }
        foreach (var root in roots) Add(root);
        return nodes;
    }
}
