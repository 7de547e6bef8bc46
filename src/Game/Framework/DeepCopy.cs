using System.Collections.Concurrent;
using System.Reflection;

/// <summary>
/// Copies a data object with everything it holds; what was shared inside it is shared inside the copy. Meant for rows of
/// numbers, texts, lists and other rows.
/// </summary>
static class DeepCopy
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> deepFields = new();
    static readonly Func<object, object> shallow =
        typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Func<object, object>>();

    public static object Of(object source) => Copy(source, new(ReferenceEqualityComparer.Instance));

    static object Copy(object source, Dictionary<object, object> done)
    {
        var type = source.GetType();
        if (IsPlain(type) || source is Delegate or Type) return source;
        if (done.TryGetValue(source, out object? known)) return known;
        object copy = shallow(source);
        if (!type.IsValueType) done[source] = copy;
        if (copy is Array array)
        {
            if (IsPlain(type.GetElementType()!)) return copy;
            if (array.Rank > 1) throw new NotSupportedException("Tables of many dimensions cannot be copied");
            for (int i = 0; i < array.Length; i++)
                if (array.GetValue(i) is { } element) array.SetValue(Copy(element, done), i);
            return copy;
        }
        foreach (var field in deepFields.GetOrAdd(type, DeepFieldsOf))
            if (field.GetValue(copy) is { } value) field.SetValue(copy, Copy(value, done));
        return copy;
    }

    /// <summary>Whether a plain assignment copies a value of this type with everything it holds.</summary>
    static bool IsPlain(Type type) => type == typeof(string) || type.IsPrimitive || type.IsEnum
        || type.IsValueType && deepFields.GetOrAdd(type, DeepFieldsOf).Length == 0;

    static FieldInfo[] DeepFieldsOf(Type type)
    {
        var found = new List<FieldInfo>();
        for (var t = type; t != null; t = t.BaseType)
            foreach (var field in t.GetFields(
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (!IsPlain(field.FieldType)) found.Add(field);
        return [.. found];
    }
}
