namespace Mosslight.Engine;

/// <summary>A compiled template file: a tree of objects to copy as often as wanted.</summary>
public sealed class Template
{
    readonly ObjectNode[] roots;
    readonly int count;
    readonly Runtime runtime;

    internal Template(string name, bool isScene, ObjectNode[] roots, int count, Runtime runtime) =>
        (Name, IsScene, this.roots, this.count, this.runtime) = (name, isScene, roots, count, runtime);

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

    /// <summary>Makes a copy and returns its first component of a kind.</summary>
    public T Copy<T>(SceneObject? parent = null) where T : Component =>
        Copy(parent).GetInChildren<T>(inactive: true) ?? throw new InvalidOperationException($"'{Name}' has no {typeof(T).Name}");

    /// <summary>Copies all that stands in the file, of a scene too, below an object.</summary>
    public void FillBelow(SceneObject parent)
    {
        foreach (var copy in Build(parent))
            if (copy.ActiveInTree) runtime.Lifecycle.Show(copy);
    }

    /// <summary>Fills a scene: every object is complete before the first hook runs.</summary>
    internal void CopyInto(Scene scene)
    {
        using var _ = runtime.Scenes.BuildIn(scene);
        runtime.Lifecycle.Show(Build(null));
    }

    SceneObject[] Build(SceneObject? parent)
    {
        var objects = new SceneObject[count];
        var made = new SceneObject[roots.Length];
        for (int i = 0; i < roots.Length; i++) made[i] = Create(roots[i], parent, objects);
        foreach (var root in roots) Set(root, objects);
        return made;
    }

    SceneObject Create(ObjectNode node, SceneObject? parent, SceneObject[] objects)
    {
        var o = new SceneObject(node.Name, parent, runtime, node.Active) { Tag = node.Tag, Layer = node.Layer };
        objects[node.Index] = o;
        node.Place.Apply(o);
        foreach (var component in node.Components)
            o.Attach((Component)Activator.CreateInstance(component.Type, true)!);
        foreach (var child in node.Children) Create(child, o, objects);
        return o;
    }

    static void Set(ObjectNode node, SceneObject[] objects)
    {
        var o = objects[node.Index];
        for (int i = 0; i < node.Components.Count; i++)
            foreach (var setting in node.Components[i].Settings) setting.Apply(o.Components[i], objects);
        foreach (var child in node.Children) Set(child, objects);
    }
}
