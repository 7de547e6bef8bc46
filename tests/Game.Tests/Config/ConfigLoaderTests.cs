using Mosslight.Engine;

/// <summary>The loader against a server that can be made to fail in every way.</summary>
public sealed class ConfigLoaderTests : IDisposable
{
    const string Key = "0123456789abcdef", Iv = "fedcba9876543210";

    /// <summary>Serves the least of every table.</summary>
    sealed class Server : IConfigSource
    {
        public readonly Dictionary<string, string> Documents = TableCatalogue.Entries.ToDictionary(
            e => e.Name, e => ZRString.GZipEncrypt(e.Name switch
            {
                "Parameter" => """{"Percentage":10000}""",
                "HallowsDevelop" => """{"Items":[{"Type":1,"Number":20},{"Type":2,"Number":5}]}""",
                "Potion" => """{"Items":[{"ID":2601,"BuffID":30001}]}""",
                _ => """{"Items":[]}""",
            }, Key, Iv));
        public readonly Dictionary<string, string> Versions = TableCatalogue.Entries.ToDictionary(e => e.Name, _ => "1");
        public readonly List<string[]> Requests = [];
        public int Failures;

        public List<Response.ConfigInfo> Digests => [.. Versions.Select(v =>
            new Response.ConfigInfo { name = v.Key, md5 = v.Value })];

        public void GetTables(
            string[] names, Action<float> progress, Action<Response.ApiConfigDataGet> success, Action<ResponseError> error)
        {
            Requests.Add(names);
            if (Failures-- > 0) error(new ResponseError { errCode = 404, errMsg = "away" });
            else success(new Response.ApiConfigDataGet
            {
                list = [.. names.Where(Documents.ContainsKey).Select(n =>
                    new Response.ConfigData { name = n, md5 = Versions[n], value = Documents[n] })],
            });
        }
    }

    readonly Runtime runtime = new();
    readonly Server server = new();
    readonly StoredSettings settings = new();
    readonly GNetConfig net = new() { Net = new() { Env = NetEnv.Local, LocalConfigCryptKey = Key, LocalConfigCryptIV = Iv } };

    public ConfigLoaderTests()
    {
        Singletons.Reset();
        SettingsAssets.Add(net);
        SettingsAssets.Add(new GAAConfig());
    }

    public void Dispose()
    {
        runtime.Dispose();
        Singletons.Reset();
    }

    GConfigData Start()
    {
        var config = new GConfigData { Source = server, Settings = settings, ServerConfigMD5 = server.Digests };
        config.LoadConfigFile();
        return config;
    }

    [Fact]
    public void First_start_fetches_all_later_ones_only_what_changed()
    {
        Assert.True(Start().IsInit);
        Assert.Equal(TableCatalogue.Entries.Select(e => e.Name), Assert.Single(server.Requests));

        server.Requests.Clear();
        var second = Start();
        Assert.True(second.IsInit);
        Assert.Equal(30001, second.DPotion.Info(2601).BuffID);
        Assert.Empty(server.Requests);

        server.Versions["Potion"] = "2";
        net.IsUpdateConfigTable = false;
        Start();
        Assert.Empty(server.Requests);
        net.IsUpdateConfigTable = true;
        Start();
        Assert.Equal(["Potion"], Assert.Single(server.Requests));
    }

    [Fact]
    public void Failed_download_tells_the_player_and_tries_again_with_the_next_frame()
    {
        var tips = new List<object?>();
        ZREvents.Instance.AddAction(GEventKey.E_UI_TIP_SHOW, tips.Add);
        server.Failures = 2;
        var config = Start();
        Assert.False(config.IsInit);
        Assert.Single(server.Requests);
        runtime.Steps(2);
        Assert.True(config.IsInit);
        Assert.Equal(["away", "away"], tips);
    }

    [Fact]
    public void Unreadable_cache_is_fetched_again()
    {
        settings.Set("CONFIG_DATA", """{"Configs":[{"name":"Mons""");
        Assert.True(Start().IsInit);

        Start();
        string stored = settings.GetText("CONFIG_DATA");
        settings.Set("CONFIG_DATA", stored.Replace(server.Documents["Potion"], server.Documents["Potion"][..24]));
        server.Requests.Clear();
        Assert.True(Start().IsInit);
        Assert.Equal(["Potion"], Assert.Single(server.Requests));
    }

    [Fact]
    public void Broken_table_is_fetched_once_more_then_the_player_may_retry()
    {
        string sound = server.Documents["Gem"];
        server.Documents["Gem"] = ZRString.GZipEncrypt("""{"Items":[{"ID":1},{"ID":1}]}""", Key, Iv);
        IReadOnlyCollection<string>? failed = null;
        var config = new GConfigData { Source = server, Settings = settings, ServerConfigMD5 = server.Digests };
        config.ActionLoadFailed = names => failed = names;
        config.LoadConfigFile();
        Assert.False(config.IsInit);
        Assert.Equal(["Gem"], failed);
        Assert.Equal(2, server.Requests.Count);

        server.Documents["Gem"] = sound;
        config.LoadConfigFile();
        Assert.True(config.IsInit);
        Assert.Equal(["Gem"], server.Requests[^1]);
    }
}
