using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Engines;
using Mosslight.Engine;

namespace Mosslight.Bench;

/// <summary>
/// Measures how long a program that has just started takes to unpack, read and index the stored tables of the game. It should take 400 ms at most.
/// </summary>
[SimpleJob(RunStrategy.ColdStart, launchCount: 5, warmupCount: 0, iterationCount: 1)]
public class ConfigLoadBenchmarks
{
    readonly StoredSettings settings = new();
    readonly WrittenTables tables = new();

    [GlobalSetup]
    public void Fetch()
    {
        GameStage.UseSettings();
        settings.Set(GLocalDataKey.CONFIG_DATA, tables.Stored);
    }

    [Benchmark]
    public bool LoadAllTables() => tables.LoadInto(new() { Settings = settings }).IsInit;
}

/// <summary>Measures the look-ups in tables that battles and screens make all the time. None of them may allocate.</summary>
[MemoryDiagnoser]
public class ConfigLookupBenchmarks
{
    GConfigData config = null!;

    [GlobalSetup]
    public void Load()
    {
        GameStage.UseSettings();
        config = new WrittenTables().LoadInto(new());
    }

    [Benchmark]
    public int Row() => config.DMonster.Info(101).HP;

    [Benchmark]
    public bool RowByThreeKeys() => config.DBuilding.IsHasData(new(1001, DataBuildingType.MagicCircle, 1));

    [Benchmark]
    public int Parameters() => config.DBuff.GetBuffData<DataBuffBurn>(1).Damage;

    [Benchmark]
    public string Text() => config.DLanguage.GetString("hero_name_3");

    [Benchmark]
    public int Share() => config.DParameter.IntByPecent(1000, 1250);
}
