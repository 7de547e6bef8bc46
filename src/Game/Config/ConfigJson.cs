using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

/// <summary>Reads tables and the JSON texts inside their rows.</summary>
public static class ConfigJson
{
    // Records that a skill declares for itself are unknown to the generated code and are read by reflection.
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        TypeInfoResolver = JsonTypeInfoResolver.Combine(TableJson.Default, new DefaultJsonTypeInfoResolver()),
    };

    public static T Parse<T>(string text) =>
        JsonSerializer.Deserialize(text, (JsonTypeInfo<T>)options.GetTypeInfo(typeof(T)))
        ?? throw new JsonException($"An empty text holds no {typeof(T).Name}");
}
