using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Mosslight.LocalServer.Storage;

/// <summary>
/// How records are read and written. Fields that only a newer version of the game knows are kept as they are: its players may still start an older copy
/// by an old shortcut, and would lose by it what these fields hold.
/// </summary>
static class RecordJson
{
    static readonly ConditionalWeakTable<object, Dictionary<string, JsonElement>> unknown = [];

    public static readonly JsonSerializerOptions Options = new(MsgHelper.Json)
    {
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepUnknown } },
    };

    static void KeepUnknown(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object || type.Type.IsValueType) return;
        var fields = type.CreateJsonPropertyInfo(typeof(Dictionary<string, JsonElement>), "unknown fields");
        fields.IsExtensionData = true;
        fields.Get = static record => unknown.TryGetValue(record, out var kept) ? kept : null;
        fields.Set = static (record, kept) => unknown.AddOrUpdate(record, (Dictionary<string, JsonElement>)kept!);
        type.Properties.Add(fields);
    }
}
