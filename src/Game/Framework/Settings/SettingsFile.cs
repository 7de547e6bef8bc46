using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;
using Mosslight.Engine;

/// <summary>Reads settings from a JSON text. A member that the class doesn't know is an error: it would be a setting without effect.</summary>
public static class SettingsFile
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters = { new JsonStringEnumConverter(), new ColourConverter(), new VectorConverter(), new SpriteConverter() },
    };

    /// <param name="name">The name of the settings' class, which is also that of their file.</param>
    /// <exception cref="JsonException">The text doesn't fit the class, or there is no such class.</exception>
    public static object Read(string name, string json)
    {
        var type = typeof(SettingsFile).Assembly.GetType(name);
        if (type?.BaseType is not { IsGenericType: true } parent || parent.GetGenericTypeDefinition() != typeof(ZRSingletonAsset<>))
            throw new JsonException($"There are no settings called {name}");
        return Read(type, json);
    }

    public static T Read<T>(string json) => (T)Read(typeof(T), json);

    static object Read(Type type, string json)
    {
        try { return JsonSerializer.Deserialize(json, type, options) ?? throw new JsonException("the file is empty"); }
        catch (JsonException e) { throw new JsonException($"{type.Name}: {e.Message}", e); }
    }

    /// <summary>Reads colours written as "#RRGGBB" or "#RRGGBBAA".</summary>
    sealed class ColourConverter : JsonConverter<Colour>
    {
        public override Colour Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            Colour.TryParse(reader.GetString(), out var colour) ? colour : throw new JsonException("a colour is written like #8BD048");
        public override void Write(Utf8JsonWriter writer, Colour value, JsonSerializerOptions options) => writer.WriteStringValue(value.ToString());
    }

    /// <summary>Reads vectors written as [x, y].</summary>
    sealed class VectorConverter : JsonConverter<Vector2>
    {
        public override Vector2 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            JsonSerializer.Deserialize<float[]>(ref reader) is [var x, var y] ? new(x, y) : throw new JsonException("a vector has two numbers");
        public override void Write(Utf8JsonWriter writer, Vector2 value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, new[] { value.X, value.Y });
    }

    /// <summary>Reads pictures, of which the file gives the key.</summary>
    sealed class SpriteConverter : JsonConverter<Sprite>
    {
        public override Sprite? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.GetString() is { Length: > 0 } key ? Runtime.Current.Service<Assets>().Load<Sprite>(key) : null;
        public override void Write(Utf8JsonWriter writer, Sprite value, JsonSerializerOptions options) => writer.WriteStringValue(value.Name);
    }
}
