using Mosslight.Engine;

namespace Mosslight.Bench;

/// <summary>Gives a scene that is measured alone what the game's parts expect: settings, icons and tables, without a server.</summary>
static class GameStage
{
    public static void Prepare(Runtime runtime)
    {
        GAAAssetUtil.Instance.LoadSettingsAssets().Complete();
        var loading = GAAAssetUtil.Instance.Run(GAAAssetUtil.Instance.Load());
        while (!loading.IsDone) runtime.StepOnce();
        var config = GConfigData.Instance;
        config.Initial();
        new WrittenTables().LoadInto(config);
    }

    /// <summary>Reads only the settings that tables ask for, for benchmarks that need neither pictures nor a scene.</summary>
    public static void UseSettings()
    {
        foreach (string name in (string[])[nameof(GNetConfig), nameof(GAAConfig)])
            SettingsAssets.Add(SettingsFile.Read(name, File.ReadAllText(Path.Combine(Repository.Content, "settings", name + ".json"))));
    }
}
