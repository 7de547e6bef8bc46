using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>
/// Reads a column that holds JSON as text. The server sends such a column as a string; the table sources may write the
/// object itself, which is easier to read: <c>"Param": { "Damage": 3000 }</c>. It is always written as a string.
/// </summary>
public sealed class JsonTextConverter : JsonConverter<string>
{
    public override string? Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType == JsonTokenType.String) return reader.GetString();
        using var document = JsonDocument.ParseValue(ref reader);
        using var buffer = new MemoryStream();
        using (var writer = new Utf8JsonWriter(buffer)) document.RootElement.WriteTo(writer);
        return Encoding.UTF8.GetString(buffer.GetBuffer(), 0, (int)buffer.Length);
    }

    public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value);
}
