using System.Collections;
using System.Text;
using System.Text.Json;

/// <summary>
/// Reads JSON into the records of tables: members by their exact names, enumerations as numbers, absent members stay as the
/// record sets them.
/// <para>
/// .NET's own serializer would do, but it compiles thousands of methods for a hundred record types, and every start of the
/// game waits half a second for that. This reader compiles next to none.
/// </para>
/// </summary>
public static class RecordReader
{
    static readonly JsonReaderOptions options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <summary>Reads JSON. Members that the record lacks are skipped.</summary>
    public static T Read<T>(string text) => Read<T>(Encoding.UTF8.GetBytes(text), isStrict: false);

    /// <summary>Reads JSON; if strict, unknown members and null are errors.</summary>
    public static T Read<T>(ReadOnlySpan<byte> text, bool isStrict)
    {
        var json = new Utf8JsonReader(text, options);
        json.Read();
        var value = (T)Value(ref json, RecordShape.Of(typeof(T)), isStrict);
        while (json.Read()) { } // whatever follows must at least be well-formed
        return value;
    }

    static object Value(ref Utf8JsonReader json, RecordShape shape, bool isStrict)
    {
        try
        {
            return shape.What switch
            {
                RecordShape.Kind.Int => json.GetInt32(),
                RecordShape.Kind.Long => json.GetInt64(),
                RecordShape.Kind.Float => json.GetSingle(),
                RecordShape.Kind.Bool => json.GetBoolean(),
                RecordShape.Kind.Text => Text(ref json),
                RecordShape.Kind.JsonText => json.TokenType == JsonTokenType.StartObject ? Inner(ref json) : Text(ref json),
                RecordShape.Kind.Enum => Enum.ToObject(shape.Type, json.GetInt32()),
                RecordShape.Kind.Record => Record(ref json, shape, isStrict),
                _ => List(ref json, shape, isStrict),
            };
        }
        catch (Exception e) when (e is InvalidOperationException or FormatException)
        {
            throw new JsonException($"{json.TokenType} where {shape.Type.Name} belongs");
        }
    }

    static object Record(ref Utf8JsonReader json, RecordShape shape, bool isStrict)
    {
        if (json.TokenType != JsonTokenType.StartObject) throw new FormatException();
        object record = Activator.CreateInstance(shape.Type, nonPublic: true)!;
        var members = shape.Members;
        int next = 0;
        while (json.Read() && json.TokenType != JsonTokenType.EndObject)
        {
            int index = Find(ref json, members, next);
            if (index < 0)
            {
                if (isStrict) throw new JsonException($"{shape.Type.Name} has no member '{json.GetString()}'");
                json.Skip();
                continue;
            }
            next = index + 1;
            var member = members[index];
            json.Read();
            if (json.TokenType == JsonTokenType.Null && !isStrict) continue;
            try
            {
                member.Field.SetValue(record, Value(ref json, member.Shape, isStrict));
            }
            catch (JsonException e) when (e.LineNumber == null) // a wrong value, not a broken text
            {
                throw new JsonException($"{member.Field.Name}: {e.Message}");
            }
        }
        return record;
    }

    // Rows name their members in the same order again and again, so the one after the last is tried first.
    static int Find(ref Utf8JsonReader json, RecordShape.Member[] members, int next)
    {
        for (int i = 0; i < members.Length; i++)
        {
            int index = (next + i) % members.Length;
            if (json.ValueTextEquals(members[index].Name)) return index;
        }
        return -1;
    }

    static object List(ref Utf8JsonReader json, RecordShape shape, bool isStrict)
    {
        if (json.TokenType != JsonTokenType.StartArray) throw new FormatException();
        if (shape.What == RecordShape.Kind.List)
        {
            var list = (IList)Activator.CreateInstance(shape.Type)!;
            while (json.Read() && json.TokenType != JsonTokenType.EndArray) list.Add(Value(ref json, shape.Element!, isStrict));
            return list;
        }
        var items = new ArrayList();
        while (json.Read() && json.TokenType != JsonTokenType.EndArray) items.Add(Value(ref json, shape.Element!, isStrict));
        return items.ToArray(shape.Element!.Type);
    }

    static string Text(ref Utf8JsonReader json) => json.GetString() ?? throw new FormatException();

    static string Inner(ref Utf8JsonReader json)
    {
        using var document = JsonDocument.ParseValue(ref json);
        using var buffer = new MemoryStream();
        using (var writer = new Utf8JsonWriter(buffer, RecordWriter.Options)) document.RootElement.WriteTo(writer);
        return Encoding.UTF8.GetString(buffer.GetBuffer(), 0, (int)buffer.Length);
    }
}
