using System.Diagnostics;
using Mosslight.Engine;
using Mosslight.LocalServer;

namespace Mosslight.Client;

/// <summary>
/// Starts the game on a host, and inside the same program the server it plays on, unless its settings name a distant one. It ends
/// with the host's runtime, after the last object of the game.
/// </summary>
public sealed class GameProgram : IDisposable
{
    const string StartScene = "StartScene";
    static readonly TimeSpan LongestLoad = TimeSpan.FromSeconds(15);

    readonly Runtime runtime;
    readonly LocalGameServer? server;

    /// <param name="updates">A folder with another build's assets, to be offered as an update.</param>
    /// <param name="lineSpeed">Bytes a second at which the update arrives; 0 for no limit.</param>
    public GameProgram(EngineHost host, string playerFolder, string? updates = null, int lineSpeed = 0)
    {
        runtime = host.Runtime;
        var assets = host.Assets ?? throw new ArgumentException("The game needs its content", nameof(host));
        var net = SettingsFile.Read<GNetConfig>(assets.Load<string>("settings/" + nameof(GNetConfig)));
        if (net.Net.Env == NetEnv.Local)
        {
            server = StartServer(net, playerFolder, updates ?? assets.Store.Shipped, lineSpeed);
            SettingsAssets.Adjust<GNetConfig>(HandOver);
            HandOver(net);
            InitSceneManager.IsNetworkReachable = () => true;       // this machine always reaches itself
        }
        runtime.Use(this);
        runtime.Use(new ContentUpdates(assets, runtime.MainQueue, net.GetHostname().TrimEnd('/') + "/assets/"));
    }

    /// <summary>As a player starts it.</summary>
    public void Begin() => runtime.Scenes.Load(StartScene);

    /// <summary>Shows one scene or template alone, with the settings, assets and tables that it may count on.</summary>
    /// <param name="gameServer">Where the guest plays; 0 for where he has played last.</param>
    public void Open(string scene, int gameServer = 0)
    {
        GAAAssetUtil.Instance.LoadSettingsAssets().Complete();
        GSceneManager.Instance.InitScenePath();
        var assets = GAAAssetUtil.Instance.Run(GAAAssetUtil.Instance.Load());
        var tables = GConfigData.Instance;
        tables.Initial();
        tables.Source = ServerConfig.Instance;
        tables.Settings = runtime.Service<StoredSettings>();
        ServerConfig.Instance.GetTablesMD5(reply =>
        {
            tables.ServerConfigMD5 = reply.list ?? [];
            tables.LoadConfigFile();
        }, error => Log.Error("The tables could not be listed: " + error.errMsg));
        if (!WaitFor(() => assets.IsDone && tables.IsInit)) Log.Warning("The scene is shown without all of its tables");
        if (scene is not (StartScene or GSceneManager.SceneLogin) && !LogIn(gameServer)) Log.Warning("The scene is shown without a player");
        SceneViewer.Open(runtime, scene);
    }

    /// <summary>Enters the game as a guest of this device.</summary>
    bool LogIn(int gameServer)
    {
        var player = GUserData.Instance;
        PVManager.Instance.Login.LoginByDeviceId((isDone, _) =>
        {
            if (gameServer != 0) player.DServer.SetServerInfo(new() { id = gameServer });
            if (isDone) player.DServer.ApiServerLogin(() => player.Run(Load()));
        });
        if (!WaitFor(() => player.IsLoadData)) return false;
        if (string.IsNullOrEmpty(player.Data.NickName)) player.Data.NickName = "Rowan";     // or he would be asked for it
        return true;

        IEnumerator<Wait> Load()
        {
            yield return Wait.Until(() => ZRWss.Instance.IsOpen && player.DTrack.IsSendHello);
            player.LoadData();
        }
    }

    bool WaitFor(Func<bool> holds)
    {
        for (var clock = Stopwatch.StartNew(); !holds() && clock.Elapsed < LongestLoad; Thread.Sleep(1)) runtime.StepOnce();
        return holds();
    }

    public void Dispose() => server?.DisposeAsync().AsTask().GetAwaiter().GetResult();

    static LocalGameServer StartServer(GNetConfig net, string playerFolder, string assets, int lineSpeed) => LocalGameServer.Start(new()
    {
        ClientSecret = net.ClinetSecret,
        TableKey = net.AESKey,
        TableIv = net.AESIV,
        PlayerFolder = Path.Combine(playerFolder, "server"),
        TableFolder = Source("tables"),
        ServerFolder = Source("server"),
        AssetFolder = assets,
        AssetSpeed = lineSpeed,
        DeveloperRequests = true,
        Log = Log.Info,
    }).GetAwaiter().GetResult();

    static string? Source(string folder) => Folders.ContentSources is { } sources ? Path.Combine(sources, folder) : null;

    /// <summary>The server takes a free port, which no file can know.</summary>
    void HandOver(GNetConfig settings)
    {
        settings.Net.LocalHostname = server!.Address.ToString().TrimEnd('/');
        settings.Net.LocalWss = server.SocketAddress.ToString();
    }
}
