using System.Text.Json;
using System.Text.Json.Serialization;

namespace Mosslight.Engine;

/// <summary>How the animation files are read: unknown or missing fields are errors that name file and line.</summary>
static class AnimationJson
{
    static readonly JsonSerializerOptions options = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectNullableAnnotations = true,
        Converters =
        {
            new JsonStringEnumConverter(JsonNamingPolicy.CamelCase, allowIntegerValues: false),
            new KeyConverter<float>(), new KeyConverter<Colour>(), new KeyConverter<string?>(), new KeyConverter<bool>(),
            new EventConverter(),
        },
    };

    public static T Read<T>(string json, string file)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(json, options) ?? throw new FormatException($"{file}: is empty");
        }
        catch (JsonException e)
        {
            throw new FormatException($"{file}({e.LineNumber + 1}): {e.Message}", e);
        }
    }

    /// <summary>
    /// Reads the keys of clips, which are short lists, [time, value] or [time, value, easing], because a rig has thousands of
    /// them.
    /// </summary>
    sealed class KeyConverter<T> : JsonConverter<ClipKey<T>>
    {
        public override ClipKey<T> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            Expect(ref reader, JsonTokenType.StartArray);
            reader.Read();
            float time = reader.GetSingle();
            reader.Read();
            var value = Value(ref reader);
            reader.Read();
            var easing = Easing.Linear;
            if (reader.TokenType == JsonTokenType.String)
            {
                string name = reader.GetString()!;
                if (!Easings.TryParse(name, out easing)) throw new JsonException($"'{name}' is not an easing");
                reader.Read();
            }
            Expect(ref reader, JsonTokenType.EndArray);
            return new(time, value, easing);
        }

        static T Value(ref Utf8JsonReader reader)
        {
            if (typeof(T) == typeof(float)) return (T)(object)reader.GetSingle();
            if (typeof(T) == typeof(bool)) return (T)(object)reader.GetBoolean();
            string? text = reader.GetString();
            if (typeof(T) == typeof(string)) return (T)(object)text!;
            return Colour.TryParse(text, out var colour) ? (T)(object)colour : throw new JsonException($"'{text}' is not a colour");
        }

        public override void Write(Utf8JsonWriter writer, ClipKey<T> value, JsonSerializerOptions options) =>
            throw new NotSupportedException();
    }

    sealed class EventConverter : JsonConverter<ClipMoment>
    {
        public override ClipMoment Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            Expect(ref reader, JsonTokenType.StartArray);
            reader.Read();
            float time = reader.GetSingle();
            reader.Read();
            string name = reader.GetString() ?? throw new JsonException("An event needs a name");
            reader.Read();
            string text = "";
            if (reader.TokenType == JsonTokenType.String)
            {
                text = reader.GetString()!;
                reader.Read();
            }
            Expect(ref reader, JsonTokenType.EndArray);
            return new(time, name, text);
        }

        public override void Write(Utf8JsonWriter writer, ClipMoment value, JsonSerializerOptions options) =>
            throw new NotSupportedException();
    }

    static void Expect(ref Utf8JsonReader reader, JsonTokenType type)
    {
        if (reader.TokenType != type) throw new JsonException("A key is a list such as [0.5, 12, \"inout\"]");
    }
}
