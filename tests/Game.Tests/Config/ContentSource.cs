using Mosslight.Engine;

/// <summary>
/// Serves the tables under content/tables as the real server does: packed, enciphered, with digests. Tables that are not
/// written yet are served with the least that loads.
/// </summary>
public sealed class ContentSource : IConfigSource
{
    const string Key = "0123456789abcdef", Iv = "fedcba9876543210";

    /// <summary>Each table as it is served, by its name.</summary>
    public Dictionary<string, Response.ConfigData> Served { get; } = [];

    public static GNetConfig Net => new()
    {
        Net = new() { Env = NetEnv.Local, LocalConfigCryptKey = Key, LocalConfigCryptIV = Iv },
    };

    public ContentSource(string directory)
    {
        foreach (var entry in TableCatalogue.Entries)
        {
            string document = entry.Files(directory).Length > 0 ? entry.Pack(directory) : Least(entry.Name);
            Served[entry.Name] = new() { name = entry.Name, md5 = "1", value = Pack(document) };
        }
    }

    public List<Response.ConfigInfo> Digests =>
        [.. Served.Values.Select(entry => new Response.ConfigInfo { name = entry.name, md5 = entry.md5 })];

    public void GetTables(
        string[] names, Action<float> progress, Action<Response.ApiConfigDataGet> success, Action<ResponseError> error) =>
        success(new Response.ApiConfigDataGet { list = [.. names.Select(name => Served[name])] });

    /// <summary>What a device has stored once it has fetched everything.</summary>
    public string Cache() => RecordWriter.Write(new GConfigData.LocalConfig { Configs = [.. Served.Values] });

    /// <summary>All tables of the game, loaded the way a player's device loads them.</summary>
    public GConfigData Load(StoredSettings? settings = null)
    {
        SettingsAssets.Add(Net);
        SettingsAssets.Add(new GAAConfig());
        var config = new GConfigData { Source = this, Settings = settings ?? new(), ServerConfigMD5 = Digests };
        config.LoadConfigFile();
        return config;
    }

    public static string Pack(string document) => ZRString.GZipEncrypt(document, Key, Iv);

    static string Least(string table) => table switch
    {
        "Parameter" => """{"Percentage":10000}""",
        "HallowsDevelop" => """{"Items":[{"Type":1,"Number":20},{"Type":2,"Number":5}]}""",
        _ => """{"Items":[]}""",
    };
}
