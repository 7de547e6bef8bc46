using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// Sees to it that messages hold no null: neither the client nor the features test for it. Missing lists and maps become
/// empty, missing records new, missing texts "".
/// </summary>
static class Blanks
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> fields = [];

    public static object Fill(object message)
    {
        foreach (var field in FieldsOf(message.GetType()))
        {
            object? value = field.GetValue(message);
            if (value == null)
                field.SetValue(message, value = field.FieldType == typeof(string) ? ""
                    : Activator.CreateInstance(field.FieldType)!);
            switch (value)
            {
                case string: break;
                case IList list: FillAll(list); break;
                case IDictionary map: FillAll(map.Values); break;
                default: Fill(value); break;
            }
        }
        return message;
    }

    /// <summary>An otherwise empty reply of this class, which reports that the request has succeeded.</summary>
    public static object Success(Type reply)
    {
        object message = Activator.CreateInstance(reply)!;
        if (reply.GetField("result") is { } result && result.FieldType == typeof(bool)) result.SetValue(message, true);
        return message;
    }

    static void FillAll(ICollection values)
    {
        if (values is IList { IsReadOnly: false } list)
            for (int i = list.Count - 1; i >= 0; i--)
                if (list[i] == null) list.RemoveAt(i);
        foreach (object? value in values)
        {
            if (value is null or ValueType or string) return;
            Fill(value);
        }
    }

    // Fields of numbers and flags are left out, because they can't be null.
    static FieldInfo[] FieldsOf(Type type) =>
        fields.GetOrAdd(type, type =>
            [.. type.GetFields(BindingFlags.Instance | BindingFlags.Public).Where(field => !field.FieldType.IsValueType)]);
}
