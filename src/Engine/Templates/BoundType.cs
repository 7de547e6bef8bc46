using System.Collections.Concurrent;
using System.Reflection;

namespace Mosslight.Engine;

/// <summary>A member that a template can set.</summary>
sealed class BoundMember(string name, MemberInfo member, bool required)
{
    public string Name { get; } = name;
    public bool Required { get; } = required;
    public Type Type { get; } = member is FieldInfo f ? f.FieldType : ((PropertyInfo)member).PropertyType;

    public object? Get(object target) => member is FieldInfo f ? f.GetValue(target) : ((PropertyInfo)member).GetValue(target);

    public void Set(object target, object? value)
    {
        if (member is FieldInfo f) f.SetValue(target, value);
        else ((PropertyInfo)member).SetValue(target, value, BindingFlags.DoNotWrapExceptions, null, null, null);
    }
}

/// <summary>The settable members of one type, read once.</summary>
sealed class BoundType
{
    static readonly ConcurrentDictionary<Type, BoundType> known = new();
    readonly Dictionary<string, BoundMember> byName = new(StringComparer.OrdinalIgnoreCase);

    public static BoundType Of(Type type) => known.GetOrAdd(type, static t => new BoundType(t));

    public IEnumerable<BoundMember> Members => byName.Values;
    public BoundMember? Find(string name) => byName.GetValueOrDefault(name);

    BoundType(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var nullability = new NullabilityInfoContext();
        object? sample = null;
        for (var t = type; t != null && t != typeof(object); t = t.BaseType)
            foreach (var member in t.GetMembers(own))
            {
                if (member.GetCustomAttribute<BoundAttribute>() is not { } bound) continue;
                var state = member switch
                {
                    FieldInfo f => f.FieldType.IsValueType ? NullabilityState.Nullable : nullability.Create(f).WriteState,
                    PropertyInfo p => p.PropertyType.IsValueType ? NullabilityState.Nullable : nullability.Create(p).ReadState,
                    _ => throw new InvalidOperationException($"{t.Name}.{member.Name} cannot be bound"),
                };
                string name = bound.Name ?? member.Name;
                var found = new BoundMember(name, member, state == NullabilityState.NotNull
                    && !type.IsAbstract && new BoundMember(name, member, false).Get(sample ??= Activator.CreateInstance(type, true)!) == null);
                if (!byName.TryAdd(name, found) && t == type)
                    throw new InvalidOperationException($"{type.Name} binds the name '{name}' twice");
            }
    }
}
