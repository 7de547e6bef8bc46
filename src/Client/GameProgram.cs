using System.Diagnostics;
using System.Reflection;
using System.Security.Cryptography;
using Mosslight.Client.Developer;
using Mosslight.Engine;
using Mosslight.LocalServer;
using Mosslight.LocalServer.Accounts;

namespace Mosslight.Client;

/// <summary>
/// Starts the game on a host, and inside the same program the server it plays on, unless its settings name a distant one. The server starts while the
/// first pictures are shown. It ends with the host's runtime, after the last object of the game.
/// </summary>
public sealed class GameProgram : IOwnServer, IDisposable
{
    const string StartScene = "StartScene";
    static readonly TimeSpan LongestLoad = TimeSpan.FromSeconds(15);

    readonly Runtime runtime;
    readonly Assets assets;
    readonly GNetConfig net;
    readonly Func<Task<LocalGameServer>> startServer;
    bool isDevelopment;
    Task<LocalGameServer>? server;
    bool isConnected, isOver;

    /// <param name="updates">A folder with another build's assets, to be offered as an update.</param>
    /// <param name="lineSpeed">Bytes a second at which the update arrives; 0 for no limit.</param>
    /// <param name="clock">The server's clock; null for the machine's own.</param>
    /// <param name="random">What the server draws its lots with; null for what nobody can foresee.</param>
    public GameProgram(EngineHost host, string playerFolder, string? updates = null, int lineSpeed = 0, TimeProvider? clock = null, Random? random = null)
    {
        runtime = host.Runtime;
        Folder = Path.Combine(playerFolder, "server");
        assets = host.Assets ?? throw new ArgumentException("The game needs its content", nameof(host));
        net = SettingsFile.Read<GNetConfig>(assets.Load<string>("settings/" + nameof(GNetConfig)));
        void Tell(string fault) => runtime.MainQueue.Post(() => Log.Error("The game's own server: " + fault)); // listeners expect the main thread
        startServer = () => StartServer(net, isDevelopment, Folder, updates ?? assets.Store.Shipped, lineSpeed, clock, random, Tell);
        if (net.Net.Env == NetEnv.Local)
        {
            runtime.Use<IOwnServer>(this);
            SettingsAssets.Adjust<GNetConfig>(HandOver);
            InitSceneManager.IsNetworkReachable = IsServerReady;
        }
        runtime.Use(this);
        runtime.Use<ICrashReports>(new LocalCrashReports(Path.Combine(playerFolder, "errors.log")));
    }

    /// <summary>Turns an address of the game's own server into the one that the game calls, such as that of a slow test line to it.</summary>
    public Func<Uri, Uri> Route { get; init; } = static address => address;

    /// <summary>Why there is no server to play on.</summary>
    public Exception? Failure => server is { IsFaulted: true } ? server.Exception.GetBaseException() : null;

    public string? Fault => Failure switch
    {
        null => null,
        PlayerFileException { Reason: var reason } => reason.ToString(),
        _ => "Unknown",
    };

    public string? Loss => server is { IsCompletedSuccessfully: true, Result.Loss: not PlayerLoss.None and var loss } ? loss.ToString() : null;

    public string Folder { get; }

    public void TryAgain() => server = startServer();

    /// <summary>Whether the game's own server has started; if so, the game learns its address.</summary>
    bool IsServerReady()
    {
        if (!server!.IsCompletedSuccessfully) return false;
        Connect();
        return true;
    }

    void Connect()
    {
        if (isConnected) return;
        isConnected = true;
        if (server != null)
        {
            HandOver(net);
            // From here on the player's folder is this game's alone. Until now, another that was still running may have changed the settings.
            runtime.Service<StoredSettings>().Load();
        }
        runtime.Use(new ContentUpdates(assets, runtime.MainQueue, net.GetHostname().TrimEnd('/') + "/assets/"));
        _ = Task.Run(ReadAhead);
    }

    /// <summary>
    /// Reads what the game would otherwise read from the program's folder when it first needs it: by then, the folder may have been moved or
    /// deleted, or hold a newer version.
    /// </summary>
    void ReadAhead()
    {
        server?.Result.ReadTables();
        var libraries = new List<Assembly> { typeof(GameProgram).Assembly };
        var known = new HashSet<string>();
        for (int i = 0; i < libraries.Count; i++)
            foreach (var name in libraries[i].GetReferencedAssemblies())
                if (known.Add(name.FullName)) libraries.Add(Assembly.Load(name));
    }

    /// <summary>Starts the game at its first scene, as players do.</summary>
    public void Begin()
    {
        Start();
        runtime.Scenes.Load(StartScene);
    }

    void Start()
    {
        if (net.Net.Env == NetEnv.Local) server = startServer();
        else Connect();
    }

    /// <summary>
    /// Shows one scene or template alone, with the settings, assets and tables that it may count on. Only developers do that, so
    /// errors show in the game, and the server grants their special requests.
    /// </summary>
    /// <param name="gameServer">The game server on which the guest plays; 0 for his last one.</param>
    /// <exception cref="FormatException">There is no game server with this number.</exception>
    public void Open(string scene, int gameServer = 0)
    {
        if (gameServer != 0 && net.Net.Env == NetEnv.Local && GameServers.Find(gameServer) == null)
            throw new FormatException($"'{gameServer}' is no game server for --server");
        isDevelopment = true;
        SettingsAssets.Adjust<GVersion>(version => version.BuildVersionType = GVersion.BuildType.Debug);
        Start();
        Connect();
        GAAAssetUtil.Instance.LoadSettingsAssets().Complete();
        GSceneManager.Instance.InitScenePath();
        var loading = GAAAssetUtil.Instance.Run(GAAAssetUtil.Instance.Load());
        var tables = GConfigData.Instance;
        tables.Initial();
        tables.Source = ServerConfig.Instance;
        tables.Settings = runtime.Service<StoredSettings>();
        ServerConfig.Instance.GetTablesMD5(reply =>
        {
            tables.ServerConfigMD5 = reply.list ?? [];
            tables.LoadConfigFile();
        }, error => Log.Error("The tables could not be listed: " + error.errMsg));
        if (!WaitFor(() => loading.IsDone && tables.IsInit)) Log.Warning("The scene is shown without all of its tables");
        if (scene is not (StartScene or GSceneManager.SceneLogin or TestHeroAndMonsterScene.Scene) && !LogIn(gameServer, scene)) Log.Warning("The scene is shown without a player");
        if (GUserData.Instance.IsLoadData) ChooseOpponent(scene);
        SceneViewer.Open(runtime, scene);
        WaitFor(() => !runtime.Scenes.IsLoading);
        if (GUserData.Instance.IsLoadData) runtime.Templates.Get("DeveloperTools").Copy().KeepAcrossScenes();
    }

    /// <summary>Logs in as this device's guest and tells whether that succeeded.</summary>
    bool LogIn(int gameServer, string scene)
    {
        var player = GUserData.Instance;
        PVManager.Instance.Login.LoginByDeviceId((isDone, _) =>
        {
            if (gameServer != 0) player.DServer.SetServerInfo(new() { id = gameServer });
            if (isDone) player.DServer.ApiServerLogin(() => player.Run(Load()));
        });
        if (!WaitFor(() => player.IsLoadData)) return false;
        WaitFor(static () => ZRWss.Instance.IsIdle); // what the parts of the player's data ask for after that
        if (!string.IsNullOrEmpty(player.Data.NickName) || scene == GSceneManager.StartLevel_1) return true; // that scene asks for a name itself
        player.DPlayer.SetNickname("Bryony", null); // or the game would ask for a name, and the rankings would show none
        WaitFor(static () => ZRWss.Instance.IsIdle);
        return true;

        IEnumerator<Wait> Load()
        {
            yield return Wait.Until(() => ZRWss.Instance.IsOpen && player.DTrack.IsSendHello);
            player.LoadData();
        }
    }

    /// <summary>Chooses an opponent for the guild trial and the arena, which can't begin without one.</summary>
    void ChooseOpponent(string scene)
    {
        var player = GUserData.Instance;
        if (scene == GSceneManager.SceneGuildTrial)
        {
            player.CurrentTeamType = UserData.TeamType.GuildTrial;
            player.DPlayer.SetEvent(UserData.EventType.GuideTrialBossID, GConfigData.Instance.DParameter.Data.GuildTrialBossID[0]);
        }
        else if (scene == GSceneManager.SceneArena)
        {
            player.CurrentTeamType = UserData.TeamType.Arena;
            var arena = player.DArena;
            arena.ArenaEnterDataGet(() => arena.ArenaOpponentListGet(false, opponents =>
                arena.ArenaChallengeStart(opponents[0].userID, opponents[0].isBot, () => arena.CurrentOpponent = opponents[0])));
            WaitFor(() => arena.CurrentOpponent != null);
        }
    }

    bool WaitFor(Func<bool> holds)
    {
        for (var clock = Stopwatch.StartNew(); !holds() && clock.Elapsed < LongestLoad; Thread.Sleep(1)) runtime.StepOnce();
        return holds();
    }

    public void Dispose()
    {
        if (isOver || server == null) return;
        isOver = true;
        try { server.GetAwaiter().GetResult().DisposeAsync().AsTask().GetAwaiter().GetResult(); }
        catch (Exception) when (server.IsFaulted) { /* it never started, which was told */ }
    }

    static Task<LocalGameServer> StartServer(
        GNetConfig net, bool isDevelopment, string playerFolder, string assets, int lineSpeed, TimeProvider? clock, Random? random,
        Action<string> tellFault) =>
        Task.Run(() => LocalGameServer.Start(new()
        {
            ClientSecret = net.ClinetSecret,
            TableKey = net.AESKey,
            TableIv = net.AESIV,
            BasePath = "/" + RandomNumberGenerator.GetHexString(32), // this game alone knows it
            HasOneGuest = true,
            PlayerFolder = playerFolder,
            TableFolder = ServerContent("tables"),
            ServerFolder = ServerContent("server"),
            AssetFolder = assets,
            AssetSpeed = lineSpeed,
            DeveloperRequests = isDevelopment,
            Clock = clock ?? TimeProvider.System,
            Random = random ?? Random.Shared,
            Log = Log.Info,
            LogFault = tellFault,
        }));

    static string? ServerContent(string folder) => Folders.ServerContent is { } content ? Path.Combine(content, folder) : null;

    /// <summary>Writes into the settings where the game's own server listens: it takes any free port.</summary>
    void HandOver(GNetConfig settings)
    {
        var listening = server!.GetAwaiter().GetResult();
        settings.Net.LocalHostname = Route(listening.Address).ToString().TrimEnd('/');
        settings.Net.LocalWss = Route(listening.SocketAddress).ToString();
    }
}
