/*
 * Turns a record into JSON by walking its RecordShape: Value calls itself for members and list
 * elements until it reaches plain values. RecordReader leaves an absent member as the record's
 * initializer sets it, so a dropped zero comes back as zero only if the initializer gives zero
 * too.
 */
using System.Collections;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

/// <summary>Writes records of tables as compact JSON. Members that are 0, false or empty are left out.</summary>
public static class RecordWriter
{
    // Chinese stays readable, and a third as long as with escapes.
    internal static readonly JsonWriterOptions Options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Write(object record)
    {
        using var buffer = new MemoryStream();
        // Disposing the writer flushes it, so this using must end before the buffer is read.
        using (var json = new Utf8JsonWriter(buffer, Options)) Value(json, record, RecordShape.Of(record.GetType()));
        // GetBuffer returns the whole backing array; Length cuts off its unused tail.
        return Encoding.UTF8.GetString(buffer.GetBuffer(), 0, (int)buffer.Length);
    }

    static void Value(Utf8JsonWriter json, object value, RecordShape shape)
    {
        switch (shape.What)
        {
            case RecordShape.Kind.Int: json.WriteNumberValue((int)value); break;
            case RecordShape.Kind.Long: json.WriteNumberValue((long)value); break;
            case RecordShape.Kind.Float: json.WriteNumberValue((float)value); break;
            case RecordShape.Kind.Bool: json.WriteBooleanValue((bool)value); break;
            case RecordShape.Kind.Text or RecordShape.Kind.JsonText: json.WriteStringValue((string)value); break;
            case RecordShape.Kind.Enum: json.WriteNumberValue(Convert.ToInt32(value)); break;
            case RecordShape.Kind.Record:
                json.WriteStartObject();
                foreach (var member in shape.Members)
                {
                    object? inner = member.Field.GetValue(value);
                    if (inner == null || IsDefault(inner)) continue;
                    json.WritePropertyName(member.Name);
                    Value(json, inner, member.Shape);
                }
                json.WriteEndObject();
                break;
            default:
                json.WriteStartArray();
                // Elements are written even when zero, since dropping one would shift the rest:
                // [0, 5] stays [0, 5].
                foreach (object item in (IList)value) Value(json, item, shape.Element!);
                json.WriteEndArray();
                break;
        }
    }

    /// <summary>
    /// A boxed enum doesn't match the int arm and needs its own. A nested record never counts as
    /// default: with all its members at zero it is still written, as {}.
    /// </summary>
    static bool IsDefault(object value) => value switch
    {
        string text => text.Length == 0,
        IList list => list.Count == 0,
        int number => number == 0,
        long number => number == 0,
        float number => number == 0,
        bool flag => !flag,
        Enum => Convert.ToInt32(value) == 0,
        _ => false,
    };
}
