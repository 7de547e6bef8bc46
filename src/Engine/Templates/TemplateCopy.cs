namespace Mosslight.Engine;

/// <summary>
/// A copy of a template in the making: first its objects with their components, then the components' values. It can be made in
/// several goes, as long as no hook runs.
/// </summary>
sealed class TemplateCopy(ObjectNode[] nodes, SceneObject? parent, Runtime runtime)
{
    readonly SceneObject[] objects = new SceneObject[nodes.Length];
    int made, filled;

    public List<SceneObject> Roots { get; } = [];

    /// <summary>How many objects have been made, and how many have their values: twice as many as there are objects when the copy is complete.</summary>
    public int Done => made + filled;

    /// <summary>All objects, parents before their children.</summary>
    public ReadOnlySpan<SceneObject> Objects => objects;

    /// <summary>Makes or fills at most so many more objects, and returns whether the copy is complete.</summary>
    public bool Build(int most = int.MaxValue)
    {
        for (; most > 0 && made < nodes.Length; most--) Make(nodes[made++]);
        for (; most > 0 && filled < nodes.Length; most--) Fill(nodes[filled++]);
        return filled == nodes.Length;
    }

    void Make(ObjectNode node)
    {
        var above = node.Parent == null ? parent : objects[node.Parent.Index];
        var o = new SceneObject(node.Name, above, runtime, node.Active) { Tag = node.Tag, Layer = node.Layer };
        objects[node.Index] = o;
        if (node.Parent == null) Roots.Add(o);
        node.Place.Apply(o);
        foreach (var component in node.Components)
            o.Attach((Component)Activator.CreateInstance(component.Type, true)!);
    }

    void Fill(ObjectNode node)
    {
        var o = objects[node.Index];
        for (int i = 0; i < node.Components.Count; i++)
            foreach (var setting in node.Components[i].Settings) setting.Apply(o.Components[i], objects);
    }
}
