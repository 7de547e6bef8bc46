namespace Mosslight.Bench;

/// <summary>Serves the tables from their source files.</summary>
sealed class WrittenTables : IConfigSource
{
    readonly string folder = Path.Combine(Repository.Content, "tables");

    /// <summary>All tables, as a device has stored them once it has fetched them.</summary>
    public string Stored => RecordWriter.Write(new GConfigData.LocalConfig { Configs = [.. TableCatalogue.Entries.Select(Pack)] });

    public void GetTables(
        string[] names, Action<float> progress, Action<Response.ApiConfigDataGet> success, Action<ResponseError> error) =>
        success(new() { list = [.. TableCatalogue.Entries.Where(t => names.Contains(t.Name)).Select(Pack)] });

    /// <summary>Loads the tables the way a player's device does.</summary>
    public GConfigData LoadInto(GConfigData config)
    {
        (config.Source, config.ServerConfigMD5) = (this, [.. TableCatalogue.Entries.Select(t => new Response.ConfigInfo { name = t.Name })]);
        config.LoadConfigFile();
        return config;
    }

    Response.ConfigData Pack(TableEntry table) => new()
    {
        name = table.Name, value = ZRString.GZipEncrypt(table.Pack(folder), GNetConfig.Instance.AESKey, GNetConfig.Instance.AESIV),
    };
}
