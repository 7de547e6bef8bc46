using Mosslight.Engine;

/// <summary>Tests the loader of the tables with a server that can be made to fail and to serve broken tables.</summary>
public sealed class ConfigLoaderTests : IDisposable
{
    /// <summary>Serves every table with as few rows as can be loaded, and notes each request.</summary>
    sealed class Server : IConfigSource
    {
        readonly ContentSource tables = new("nothing");

        public readonly List<string[]> Requests = [];
        public int Failures;

        public List<Response.ConfigInfo> Digests => tables.Digests;
        public Response.ConfigData this[string table] => tables.Served[table];

        public void GetTables(
            string[] names, Action<float> progress, Action<Response.ApiConfigDataGet> success, Action<ResponseError> error)
        {
            Requests.Add(names);
            if (Failures-- > 0) error(new ResponseError { errCode = 404, errMsg = "away" });
            else tables.GetTables(names, progress, success, error);
        }
    }

    readonly Runtime runtime = new();
    readonly Server server = new();
    readonly StoredSettings settings = new();
    readonly GNetConfig net = ContentSource.Net;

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
        Assert.Equal(10000, second.DParameter.Data.Percentage);
        Assert.Empty(server.Requests);

        server["Potion"].md5 = "2";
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
    public void Busy_server_is_left_alone_until_the_log_in_makes_another_try()
    {
        server.Failures = 2;
        int pauses = 0;
        var config = new GConfigData { Source = server, Settings = settings, ServerConfigMD5 = server.Digests };
        config.ActionLoadFailed = _ => pauses++;
        config.LoadConfigFile();
        runtime.Steps(60);
        Assert.Equal((2, 1), (server.Requests.Count, pauses));
        config.LoadConfigFile();
        Assert.True(config.IsInit);
    }

    [Fact]
    public void Unreadable_cache_is_fetched_again()
    {
        settings.Set("CONFIG_DATA", """{"Configs":[{"name":"Mons""");
        Assert.True(Start().IsInit);

        Start();
        string cut = server["Parameter"].value;
        string stored = settings.GetText("CONFIG_DATA");
        settings.Set("CONFIG_DATA", stored.Replace(cut, cut[..24]));
        server.Requests.Clear();
        Assert.True(Start().IsInit);
        Assert.Equal(["Parameter"], Assert.Single(server.Requests));
    }

    [Fact]
    public void Broken_table_is_fetched_once_more_then_the_player_may_retry()
    {
        string sound = server["Gem"].value;
        server["Gem"].value = ContentSource.Pack("""{"Items":[{"ID":1},{"ID":1}]}""");
        IReadOnlyCollection<string>? failed = null;
        var config = new GConfigData { Source = server, Settings = settings, ServerConfigMD5 = server.Digests };
        config.ActionLoadFailed = names => failed = names;
        config.LoadConfigFile();
        Assert.False(config.IsInit);
        Assert.Equal(["Gem"], failed);
        Assert.Equal(2, server.Requests.Count);

        server["Gem"].value = sound;
        config.LoadConfigFile();
        Assert.True(config.IsInit);
        Assert.Equal(["Gem"], server.Requests[^1]);
    }
}
