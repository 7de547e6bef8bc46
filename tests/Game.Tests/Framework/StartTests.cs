using System.Net;
using System.Security.Cryptography;
using System.Text;
using Mosslight.Client;
using Mosslight.Engine;
using Mosslight.LocalServer;

/// <summary>The real start-up scene on the built content, while a server offers a newer catalogue with one more bundle.</summary>
public sealed class StartTests : IAsyncDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("mosslight").FullName;
    readonly byte[] news = Encoding.UTF8.GetBytes("{\"ConfigLanguages\":[10],\"LanguageImages\":[]}");
    readonly StoredSettings settings = new();
    LocalGameServer? server;
    EngineHost? host;

    string Offer => Path.Combine(folder, "offer");
    string Player => Path.Combine(folder, "player");
    Driver Play => new(host!);

    /// <summary>Starts a server that offers a new catalogue, with other settings for the languages.</summary>
    async Task Serve(bool damaged = false)
    {
        Directory.CreateDirectory(Offer);
        var old = Catalogue.Read(File.ReadAllBytes(Path.Combine(Repository.BuiltContent, ContentStore.CatalogueFile)));
        var bundle = new Bundle("news.bundle", news.Length, Convert.ToHexStringLower(SHA256.HashData(news)));
        var entries = old.Entries.Where(e => e.Key != "settings/GConfigLanguage")
            .Append(new AssetEntry("settings/GConfigLanguage", AssetKinds.Text, bundle, 0, news.Length, []));
        byte[] catalogue = new Catalogue([.. old.Bundles, bundle], [.. entries]).Write();
        File.WriteAllBytes(Path.Combine(Offer, ContentStore.CatalogueFile), catalogue);
        File.WriteAllText(Path.Combine(Offer, ContentStore.DigestFile), Convert.ToHexStringLower(SHA256.HashData(catalogue)));
        File.WriteAllBytes(Path.Combine(Offer, bundle.Name), damaged ? new byte[news.Length] : news);
        server = await LocalGameServer.Start(new()
        {
            ClientSecret = "secret", TableKey = "0123456789abcdef", TableIv = "0123456789abcdef", AssetFolder = Offer,
            PlayerFolder = Path.Combine(folder, "server"),
        });
    }

    void Begin(string? address = null)
    {
        host?.Dispose();
        Singletons.Reset();
        InitSceneManager.IsNetworkReachable = () => true;
        SystemLanguage.OfDevice = () => SystemLanguage.English;
        host = new EngineHost(Devices.None(), new ContentStore(Repository.BuiltContent, Path.Combine(Player, "content")), settings);
        host.Runtime.Use(new ContentUpdates(host.Assets!, host.Runtime.MainQueue, address ?? server!.Address + "assets/"));
        host.Runtime.Scenes.Load("StartScene");
    }

    void WaitFor(Func<bool> holds)
    {
        for (int left = 8000; left > 0 && !holds(); left--)
        {
            Play.Step();
            Thread.Sleep(1);
        }
        Assert.True(holds());
    }

    bool IsAtLogin => host!.Runtime.Scenes.Active.Name == GSceneManager.SceneLogin;
    string Title => Play.Find("Logo")!.Get<Image>()!.Sprite!.Name;

    [Fact]
    public async Task Start_brings_the_content_up_to_date_and_leads_to_the_log_in()
    {
        await Serve();
        Begin();
        foreach (string step in new[] { "Downloading", "Reading the settings", "Opening the gate" }) WaitFor(() => Play.Sees(step));
        WaitFor(() => IsAtLogin);
        Assert.Equal([10], GConfigLanguage.Instance.ConfigLanguages);
        Assert.False(settings.Has("aa_last_catalogs"));

        Begin("http://127.0.0.1:9/"); // the next start has it already
        Assert.Equal("news.bundle", host!.Assets!.Store.Catalogue.Find("settings/GConfigLanguage")[0].Bundle.Name);

        string bundle = Path.Combine(Player, "content", "news.bundle");
        File.Delete(bundle); // what is lost is downloaded again
        Begin();
        WaitFor(() => IsAtLogin);
        Assert.True(File.Exists(bundle));
    }

    [Fact]
    public async Task Damaged_download_is_told_and_tried_again()
    {
        await Serve(damaged: true);
        Begin();
        WaitFor(() => Play.Sees("arrived damaged"));
        Assert.All(["The update has stopped", "Try again", "Play anyway"], text => Assert.True(Play.Sees(text)));
        Assert.True(settings.Has("aa_last_catalogs"));

        File.WriteAllBytes(Path.Combine(Offer, "news.bundle"), news);
        Play.Tap("Retry");
        Assert.False(Play.Sees("Try again"));
        WaitFor(() => IsAtLogin);
        Assert.Equal([10], GConfigLanguage.Instance.ConfigLanguages);
    }

    [Fact]
    public async Task Full_disk_is_told_and_the_old_content_goes_on()
    {
        await Serve();
        Directory.CreateDirectory(Player);
        File.WriteAllText(Path.Combine(Player, "content"), ""); // nothing can be saved below a file
        Begin();
        WaitFor(() => Play.Sees("make room on your disk"));
        Play.Tap("GoOn");
        WaitFor(() => IsAtLogin);
        Assert.Equal([10, 40, 41], GConfigLanguage.Instance.ConfigLanguages);
    }

    [Fact]
    public async Task Lost_progress_is_told_before_the_game_goes_on()
    {
        await Serve();
        Begin();
        host!.Runtime.Use<IOwnServer>(new RestoredServer());
        WaitFor(() => Play.Sees("copy made at your last start"));
        Play.Tap("Retry");
        WaitFor(() => IsAtLogin);
    }

    sealed class RestoredServer : IOwnServer
    {
        public string? Fault => null;
        public string Loss => "Recent";
        public string Folder => "";
        public void TryAgain() => throw new InvalidOperationException("Nothing was wrong");
    }

    [Fact]
    public async Task What_another_game_has_stored_before_it_was_closed_is_there_after_trying_again()
    {
        string file = Path.Combine(Player, "settings.json");
        Singletons.Reset();
        host = new EngineHost(Devices.None(), new ContentStore(Repository.BuiltContent), new StoredSettings(file));
        await using (await LocalGameServer.Start(new()
        {
            ClientSecret = "secret", TableKey = "0123456789abcdef", TableIv = "0123456789abcdef", PlayerFolder = Path.Combine(Player, "server"),
        }))
        {
            new GameProgram(host, Player).Begin();
            WaitFor(() => Play.Sees("running already"));
            using var other = new StoredSettings(file);
            other.Set("IsMusicOn", 0);
        }
        Play.Tap("Retry");
        WaitFor(() => IsAtLogin);
        Assert.False(ZRAudio.Instance.IsMusicOn);
    }

    [Fact]
    public void A_village_is_found_on_a_computer_to_which_only_the_saved_game_was_copied()
    {
        Assert.True(IsNew());
        host!.Dispose();
        foreach (string file in Directory.GetFiles(Player)) File.Delete(file);
        Assert.False(IsNew());

        bool IsNew()
        {
            Singletons.Reset();
            host = new EngineHost(Devices.None(), new ContentStore(Repository.BuiltContent), new StoredSettings(Path.Combine(Player, "settings.json")));
            new GameProgram(host, Player).Begin();
            WaitFor(() => IsAtLogin && GUserData.Instance.IsLogin);
            bool isIn = false;
            GUserData.Instance.DServer.ApiServerLogin(() => isIn = true);
            WaitFor(() => isIn);
            return GUserData.Instance.DServer.IsNew;
        }
    }

    [Fact]
    public async Task The_games_own_server_answers_nobody_else_on_this_computer()
    {
        Singletons.Reset();
        host = new EngineHost(Devices.None(), new ContentStore(Repository.BuiltContent), settings);
        new GameProgram(host, Player).Begin();
        WaitFor(() => IsAtLogin);
        string known = GNetConfig.Instance.GetHostname(), open = new Uri(known).GetLeftPart(UriPartial.Authority);
        using var stranger = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        foreach (string path in new[] { "/kvrt/api/guest/login", "/game", "/assets/catalogue" })
        {
            Assert.NotEqual(HttpStatusCode.NotFound, (await stranger.GetAsync(known + path)).StatusCode);
            Assert.Equal(HttpStatusCode.NotFound, (await stranger.GetAsync(open + path)).StatusCode);
        }
    }

    [Fact]
    public async Task Silent_server_and_the_games_name_are_told_in_the_players_language()
    {
        await Serve();
        settings.Set(GLocalDataKey.AppLanguage, SystemLanguage.ChineseTraditional);
        Begin("http://127.0.0.1:9/");
        WaitFor(() => Play.Sees("無法連線到伺服器"));
        Assert.True(Play.Sees("可以隨時關閉遊戲"));
        Assert.Equal("ui/logo_taiguang", Title);
        Play.Tap("GoOn");
        WaitFor(() => IsAtLogin);
        Play.Step();
        Assert.Equal("ui/logo_taiguang", Title);
    }

    [Theory]
    [InlineData(0, "0.00KB")]
    [InlineData(1536, "1.50KB")]
    [InlineData(1048575, "1024.00KB")]
    [InlineData(1048576, "1.00MB")]
    public void Sizes(long bytes, string shown) => Assert.Equal(shown, InitBundle.DownloadSizeString(bytes));

    public async ValueTask DisposeAsync()
    {
        host?.Dispose();
        Singletons.Reset();
        if (server != null) await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }
}
