using Mosslight.Engine;
using Mosslight.LocalServer;

/// <summary>A server on this machine with the game's own tables, and a device that keeps its settings between two runs.</summary>
public sealed class Playground : IAsyncDisposable
{
    const string Secret = "secret", Key = "0123456789abcdef", Iv = "fedcba9876543210";

    /// <summary>Whether the store takes the player's money.</summary>
    public bool TakesPayments { get; set; } = true;

    readonly string folder = Directory.CreateTempSubdirectory("played-game-").FullName;
    LocalGameServer server = null!;

    /// <param name="isDeveloper">Lets players skip tasks.</param>
    public static async Task<Playground> Open(bool isDeveloper = false, TimeProvider? clock = null)
    {
        var ground = new Playground();
        ground.server = await LocalGameServer.Start(new LocalServerOptions
        {
            ClientSecret = Secret,
            DeveloperRequests = isDeveloper,
            Clock = clock ?? TimeProvider.System,
            TableKey = Key,
            TableIv = Iv,
            PlayerFolder = Path.Combine(ground.folder, "players"),
            TableFolder = TableSources.Directory,
            ServerFolder = Path.Combine(Repository.Content, "server"),
            TakesPayments = () => ground.TakesPayments,
        });
        return ground;
    }

    /// <summary>Starts the program and logs in. One that is still running counts as killed.</summary>
    public PlayedGame Enter(float syncTime = 1)
    {
        Singletons.Reset();
        SettingsAssets.Add(new GNetConfig
        {
            Net = new()
            {
                Env = NetEnv.Local,
                LocalHostname = server.Address.GetLeftPart(UriPartial.Authority),
                LocalWss = server.SocketAddress.ToString(),
                LocalClinetSecret = Secret,
                LocalConfigCryptKey = Key,
                LocalConfigCryptIV = Iv,
            },
            SyncTime = syncTime,
        });
        SettingsAssets.Add(new GVersion { AndroidVersion = "1.0.0" });
        SettingsAssets.Add(new GConfigLanguage { ConfigLanguages = [40, 41, 10] });
        SettingsAssets.Add(new GConfig());
        SettingsAssets.Add(new GAAConfig());
        var game = new PlayedGame(Path.Combine(folder, "settings.json"));
        game.LogIn();
        return game;
    }

    public void LoseSettings()
    {
        foreach (string file in Directory.GetFiles(folder, "settings.json*")) File.Delete(file);
    }

    /// <summary>Another device logs in to the same account.</summary>
    public async Task LogInElsewhere(string account)
    {
        const string path = "/kvrt/api/tarnwell/oversea/login", timeZone = "8", timestamp = "1";
        using var form = ZRHttp.GetForm(new Request.ApiThirdPartyLogin { data = account }, out string value);
        using var request = new HttpRequestMessage(HttpMethod.Post, new Uri(server.Address, path)) { Content = form };
        request.Headers.Add("client-tz", timeZone);
        request.Headers.Add("timestamp", timestamp);
        request.Headers.Add("sign", Signature.OfCall(path, timeZone, timestamp, Secret, value));
        using var client = new HttpClient();
        (await client.SendAsync(request, TestContext.Current.CancellationToken)).EnsureSuccessStatusCode();
    }

    public async ValueTask DisposeAsync()
    {
        await server.DisposeAsync();
        Singletons.Reset();
        Directory.Delete(folder, recursive: true);
    }
}

/// <summary>A clock that stands until it is moved.</summary>
public sealed class StoppedClock(DateTimeOffset now) : TimeProvider
{
    public DateTimeOffset Now { get; set; } = now;
    public override DateTimeOffset GetUtcNow() => Now;
}

/// <summary>The game without a window: frames run as fast as the server answers.</summary>
public sealed class PlayedGame
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(90);

    readonly Runtime runtime = new();

    public PlayedGame(string settings)
    {
        Log.Written += OnLog;
        runtime.Use(new StoredSettings(settings));
        runtime.Templates.Source = name => ($"{name}.xml", "<scene/>");
        runtime.Scenes.Load(GSceneManager.SceneLogin);
        ZREvents.Instance.AddAction(GEventKey.E_UI_TIP_SHOW, tip => Tips.Add(tip as string ?? ""));
        ZREvents.Instance.AddAction(GEventKey.E_NET_WAIT_UI, isWaiting => IsWaiting = (bool)isWaiting!);
        runtime.Steps(2);
    }

    public GUserData Player => GUserData.Instance;
    public List<string> Tips { get; } = [];

    /// <summary>What went wrong behind the player's back.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>The overlay is up that holds the player off while the server is asked.</summary>
    public bool IsWaiting { get; private set; }

    public void Steps(int count) => runtime.Steps(count);

    public void Until(Func<bool> condition)
    {
        var end = DateTime.UtcNow + patience;
        while (!condition())
        {
            Assert.True(DateTime.UtcNow < end, $"It did not happen. Tips: {string.Join(" | ", Tips)}");
            runtime.StepOnce();
            Thread.Sleep(4);        // time passes four times as fast as for a player: the server must keep up on a busy machine
        }
    }

    /// <summary>Makes a request and waits for its answer.</summary>
    public void Do(Action<System.Action> request)
    {
        bool isDone = false;
        request(() => isDone = true);
        Until(() => isDone);
    }

    /// <summary>From the start of the program to the player's data.</summary>
    public void LogIn()
    {
        var player = Player;
        LoadTables();
        player.DTrack.InitHelloData();
        bool isIn = false;
        PVManager.Instance.Login.ActionLoginSuccess = _ => player.DServer.ApiServerLogin(() => isIn = true);
        PVManager.Instance.Login.ShowLoginUI();
        Until(() => isIn && ZRWss.Instance.IsOpen && player.DTrack.IsSendHello);
        player.LoadData();
        Until(() => player.IsLoadData && !IsWaiting);
    }

    void LoadTables()
    {
        var config = GConfigData.Instance;
        config.Source = ServerConfig.Instance;
        config.Settings = runtime.Service<StoredSettings>();
        ServerConfig.Instance.GetTablesMD5(reply =>
        {
            config.ServerConfigMD5 = reply.list;
            config.LoadConfigFile();
        }, null);
        Until(() => config.IsInit);
    }

    /// <summary>Closes the window. Nothing may have gone wrong until then.</summary>
    public void Close()
    {
        runtime.Dispose();
        Log.Written -= OnLog;
        Assert.Empty(Errors);
    }

    void OnLog(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error) Errors.Add($"{entry.Message}\n{entry.Stack}");
    }
}
