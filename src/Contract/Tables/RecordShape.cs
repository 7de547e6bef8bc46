/*
 * Sorts the types used in tables into a few kinds, so that RecordReader and RecordWriter can
 * handle them without code for each record. Of keeps one shape for a type. Lists and arrays point
 * to their element's shape and records to their members' shapes, and both classes follow these
 * links recursively.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Text;

/// <summary>What a value in a table looks like: a number, a text, a list, or a record with its fields.</summary>
sealed class RecordShape
{
    public enum Kind { Int, Long, Float, Bool, Text, JsonText, Enum, List, Array, Record }

    public sealed record Member(byte[] Name, FieldInfo Field, RecordShape Shape);

    static readonly ConcurrentDictionary<Type, RecordShape> known = [];
    /// <summary>
    /// Of can't yield this kind, because the type alone is just string; a field gets it through its
    /// JsonText attribute.
    /// </summary>
    static readonly RecordShape jsonText = new(typeof(string), Kind.JsonText);

    /// <summary>
    /// Lazy, so that a record whose fields lead back to its own type doesn't recurse without end
    /// during construction.
    /// </summary>
    readonly Lazy<Member[]> members;

    RecordShape(Type type, Kind what)
    {
        (Type, What) = (type, what);
        Element = what switch
        {
            Kind.List => Of(type.GetGenericArguments()[0]),
            Kind.Array => Of(type.GetElementType()!),
            _ => null,
        };
        // A field that a derived record declares anew comes before the one that it hides.
        members = new(() => [.. type.GetFields(BindingFlags.Public | BindingFlags.Instance).DistinctBy(field => field.Name)
            .Select(field => new Member(Encoding.UTF8.GetBytes(field.Name), field,
                field.IsDefined(typeof(JsonTextAttribute)) ? jsonText : Of(field.FieldType)))]);
    }

    public Type Type { get; }
    public Kind What { get; }
    public RecordShape? Element { get; }
    public Member[] Members => members.Value;

    public static RecordShape Of(Type type) => known.GetOrAdd(type, static type => new(type, KindOf(type)));

    /// <summary>
    /// Arrays are tested before IList because they implement it too: int[] must give Array, not
    /// List.
    /// </summary>
    static Kind KindOf(Type type) =>
        type == typeof(int) ? Kind.Int
        : type == typeof(long) ? Kind.Long
        : type == typeof(float) ? Kind.Float
        : type == typeof(bool) ? Kind.Bool
        : type == typeof(string) ? Kind.Text
        : type.IsEnum ? Kind.Enum
        : type.IsArray ? Kind.Array
        : type.IsAssignableTo(typeof(IList)) ? Kind.List
        : type.IsPrimitive ? throw new NotSupportedException($"Tables hold no {type.Name}")
        : Kind.Record;
}
