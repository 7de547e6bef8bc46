using Mosslight.Engine;

namespace Mosslight.Bench;

/// <summary>Gives a scene that is measured alone what the game's parts expect: settings, icons and tables, without a server.</summary>
static class GameStage
{
    /// <summary>Serves the tables as they are written now.</summary>
    sealed class WrittenTables(string folder) : IConfigSource
    {
        public List<Response.ConfigInfo> Names { get; } =
            [.. TableCatalogue.Entries.Where(t => t.Files(folder).Length > 0).Select(t => new Response.ConfigInfo { name = t.Name })];

        public void GetTables(
            string[] names, Action<float> progress, Action<Response.ApiConfigDataGet> success, Action<ResponseError> error) =>
            success(new() { list = [.. TableCatalogue.Entries.Where(t => names.Contains(t.Name)).Select(Pack)] });

        Response.ConfigData Pack(TableEntry table) => new()
        {
            name = table.Name, value = ZRString.GZipEncrypt(table.Pack(folder), GNetConfig.Instance.AESKey, GNetConfig.Instance.AESIV),
        };
    }

    public static void Prepare(Runtime runtime)
    {
        GAAAssetUtil.Instance.LoadSettingsAssets().Complete();
        var loading = GAAAssetUtil.Instance.Run(GAAAssetUtil.Instance.Load());
        while (!loading.IsDone) runtime.StepOnce();
        var config = GConfigData.Instance;
        config.Initial();
        var tables = new WrittenTables(Path.Combine(Repository.Content, "tables"));
        (config.Source, config.ServerConfigMD5) = (tables, tables.Names);
        config.LoadConfigFile();
    }
}
