using System.Reflection;
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
using MessagePack;

namespace Mosslight.Bench;

/// <summary>
/// Measures <see cref="MsgHelper"/> beside the bare MessagePack package on the same messages: the difference is what our own layer costs.
/// </summary>
[MemoryDiagnoser]
[ShortRunJob]
[GroupBenchmarksBy(BenchmarkLogicalGroupRule.ByCategory, BenchmarkLogicalGroupRule.ByParams)]
[CategoriesColumn]
public class MessageBenchmarks
{
    Response.GameDataGet message = null!;
    byte[] bytes = [];

    /// <summary>Entries in every list of the player's data. 0 is as small as a reply gets.</summary>
    [Params(0, 200)]
    public int Entries { get; set; }

    [GlobalSetup]
    public void Setup()
    {
        message = (Response.GameDataGet)Filled(typeof(Response.GameDataGet), Entries);
        bytes = MsgHelper.SerializeData(message);
    }

    [Benchmark(Baseline = true), BenchmarkCategory("encode")]
    public byte[] PackageEncodes() => MessagePackSerializer.Serialize(message);

    [Benchmark, BenchmarkCategory("encode")]
    public byte[] Encode() => MsgHelper.SerializeData(message);

    [Benchmark(Baseline = true), BenchmarkCategory("decode")]
    public Response.GameDataGet PackageDecodes() => MessagePackSerializer.Deserialize<Response.GameDataGet>(bytes);

    [Benchmark, BenchmarkCategory("decode")]
    public Response.GameDataGet? Decode() => MsgHelper.Deserialize<Response.GameDataGet>(bytes);

    static object Filled(Type type, int entries)
    {
        if (type == typeof(string)) return "苔藓 moss";
        object value = Activator.CreateInstance(type)!;
        if (value is System.Collections.IList list)
        {
            for (int i = 0; i < entries; i++) list.Add(Filled(type.GetGenericArguments()[0], 3));
            return value;
        }
        if (type == typeof(int)) return 70_000;
        if (type.IsValueType) return value;
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
            field.SetValue(value, Filled(field.FieldType, entries));
        return value;
    }
}
