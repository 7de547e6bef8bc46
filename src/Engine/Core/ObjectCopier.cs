/*
 * Builds a copy in two passes, because a component may refer to an object that comes later in the
 * tree. Create first makes every object and component and notes which twin belongs to which
 * source; SetMembers then fills in the values, looking up references among the twins. Only after
 * that does Lifecycle show the copy, so its hooks see finished values.
 */
namespace Mosslight.Engine;

/// <summary>
/// Copies a live object: names, places, the bound values of its components and the handlers its template named. References
/// inside the copied tree point into the copy. Listeners, timers and other state stay behind.
/// </summary>
sealed class ObjectCopier
{
    readonly Dictionary<object, object> twins = new(ReferenceEqualityComparer.Instance);
    readonly List<(Component From, Component To)> pairs = [];

    public static SceneObject Copy(SceneObject source, SceneObject? parent)
    {
        var copier = new ObjectCopier();
        var copy = copier.Create(source, parent);
        foreach (var (from, to) in copier.pairs) copier.SetMembers(from, to);
        // A copy that is inactive, or lies under an inactive parent, gets no hooks here.
        if (copy.ActiveInTree) copy.Runtime.Lifecycle.Show(copy);
        return copy;
    }

    SceneObject Create(SceneObject source, SceneObject? parent)
    {
        var copy = new SceneObject(source.Name, parent, source.Runtime, source.Active) { Tag = source.Tag, Layer = source.Layer };
        twins[source] = copy;
        // The position of an object with a rectangle follows from its anchors, pivot and offset,
        // so those are copied instead.
        if (source.Rect is { } rect) copy.AddRect().CopyFrom(rect);
        else copy.Position = source.Position;
        (copy.Rotation, copy.Scale) = (source.Rotation, source.Scale);
        foreach (var component in source.Components)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType(), true)!;
            copy.Attach(twin);
            twin.Enabled = component.Enabled;
            twins[component] = twin;
            pairs.Add((component, twin));
        }
        for (int i = 0; i < source.ChildCount; i++) Create(source.Child(i), copy);
        return copy;
    }

    void SetMembers(object from, object to)
    {
        foreach (var member in BoundType.Of(from.GetType()).Members)
        {
            object? value = member.Get(from);
            // The twin keeps its own signal and only gains the bindings. A target inside the tree
            // is replaced by its twin, while one outside stays the same.
            if (value is SignalBase signal)
            {
                foreach (var b in signal.Bindings ?? [])
                    ((SignalBase)member.Get(to)!).Bind(b with { Target = (Component)twins.GetValueOrDefault(b.Target, b.Target) });
            }
            else member.Set(to, Twin(value, member.Type));
        }
    }

    /// <summary>
    /// Lists are rebuilt item by item: one that holds a copied child and an outside object becomes
    /// a new list with the child's twin and that same outside object. Values that are neither
    /// references, lists nor made from a source are passed on as they are.
    /// </summary>
    object? Twin(object? value, Type type)
    {
        if (value == null) return null;
        if (value is SceneObject or Component) return twins.GetValueOrDefault(value, value);
        if (value is IMadeFrom made) return Activator.CreateInstance(value.GetType(), twins.GetValueOrDefault(made.Source, made.Source));
        if (Lists.ElementOf(type) is not { } item || value is not System.Collections.IList list) return value;
        var items = Array.CreateInstance(item, list.Count);
        for (int i = 0; i < list.Count; i++) items.SetValue(Twin(list[i], item), i);
        return Lists.Fit(type, items);
    }
}
