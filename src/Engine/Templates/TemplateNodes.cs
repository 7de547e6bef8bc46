using System.Reflection;

namespace Mosslight.Engine;

/// <summary>An object of a compiled template.</summary>
sealed class ObjectNode
{
    public int Index;
    public string Name = "object", Tag = "";
    public int Layer;
    public bool Active = true;
    public readonly PlaceSpec Place = new();
    public ObjectNode? Parent;
    public readonly List<ComponentNode> Components = [];
    public readonly List<ObjectNode> Children = [];
}

sealed class ComponentNode(Type type)
{
    public Type Type { get; } = type;
    public readonly List<Setting> Settings = [];
}

/// <summary>One attribute of a component, ready to be applied to every copy.</summary>
abstract class Setting(BoundMember member)
{
    protected BoundMember Member { get; } = member;
    public abstract void Apply(object target, SceneObject[] objects);
}

sealed class ValueSetting(BoundMember member, object? value) : Setting(member)
{
    public override void Apply(object target, SceneObject[] objects) => Member.Set(target, Lists.Own(value));
}

/// <summary>
/// An asset or another template: found with the first copy, then remembered. One that cannot be loaded is logged with the place
/// in the file, and its member stays as it is.
/// </summary>
sealed class AssetSetting(BoundMember member, string place, Func<object?>? find) : Setting(member)
{
    object? found;
    bool failed;

    public override void Apply(object target, SceneObject[] objects)
    {
        Find();
        if (!failed) Member.Set(target, found);
    }

    void Find()
    {
        if (find == null) return;
        using var _ = Log.At(place);
        try { found = find(); }
        catch (Exception e)
        {
            failed = true;
            Log.Error(e.Message);
        }
        find = null; // it would keep all that was read from the file
    }
}

sealed class ReferenceSetting(BoundMember member, NodeReference reference) : Setting(member)
{
    public override void Apply(object target, SceneObject[] objects) => Member.Set(target, reference.Resolve(objects));
}

/// <summary>A value that is made from an object of the same template, see <see cref="IMadeFrom"/>.</summary>
sealed class MadeSetting(BoundMember member, NodeReference reference) : Setting(member)
{
    public override void Apply(object target, SceneObject[] objects) =>
        Member.Set(target, Activator.CreateInstance(Member.Type, reference.Resolve(objects)));
}

sealed class ReferenceListSetting(BoundMember member, Type element, NodeReference[] references) : Setting(member)
{
    public override void Apply(object target, SceneObject[] objects)
    {
        var array = Array.CreateInstance(element, references.Length);
        for (int i = 0; i < references.Length; i++) array.SetValue(references[i].Resolve(objects), i);
        Member.Set(target, Lists.Fit(Member.Type, array));
    }
}

/// <summary>Elements inside a component's element: rows of plain data.</summary>
sealed class RowsSetting(BoundMember member, Type element, List<(Type Type, List<Setting> Settings)> rows) : Setting(member)
{
    public override void Apply(object target, SceneObject[] objects)
    {
        var array = Array.CreateInstance(element, rows.Count);
        for (int i = 0; i < rows.Count; i++)
        {
            object row = Activator.CreateInstance(rows[i].Type, true)!;
            foreach (var setting in rows[i].Settings) setting.Apply(row, objects);
            array.SetValue(row, i);
        }
        Member.Set(target, Lists.Fit(Member.Type, array));
    }
}

sealed class SignalSetting(BoundMember member, ObjectNode node, Type handler, MethodInfo method, object? argument) : Setting(member)
{
    public override void Apply(object target, SceneObject[] objects)
    {
        foreach (var c in objects[node.Index].Components)
            if (handler.IsInstanceOfType(c))
            {
                ((SignalBase)Member.Get(target)!).Bind(new(c, method, argument));
                return;
            }
    }
}

/// <summary>An object of the same template, or a component on it.</summary>
sealed class NodeReference(ObjectNode node, Type wanted)
{
    public object Resolve(SceneObject[] objects)
    {
        var o = objects[node.Index];
        if (wanted == typeof(SceneObject)) return o;
        foreach (var c in o.Components) if (wanted.IsInstanceOfType(c)) return c;
        throw new InvalidOperationException($"{o.Path} has no {wanted.Name}");
    }
}

static class Lists
{
    /// <summary>Copies lists and arrays, so that an object that writes into its own does not change those of the next copy.</summary>
    public static object? Own(object? value) => value switch
    {
        Array array => array.Clone(),
        System.Collections.IList list => Activator.CreateInstance(list.GetType(), list),
        _ => value,
    };

    /// <summary>The type of the elements in a list or array; null for other types.</summary>
    public static Type? ElementOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() is var g
          && (g == typeof(List<>) || g == typeof(IReadOnlyList<>)) ? type.GetGenericArguments()[0] : null;

    public static object Fit(Type type, Array items) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? Activator.CreateInstance(type, items)! : items;
}
