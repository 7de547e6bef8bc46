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

    readonly Runtime runtime;
    readonly LocalGameServer? server;

    /// <param name="updates">A folder with another build's assets, to be offered as an update.</param>
    public GameProgram(EngineHost host, string playerFolder, string? updates = null)
    {
        runtime = host.Runtime;
        var assets = host.Assets ?? throw new ArgumentException("The game needs its content", nameof(host));
        var net = SettingsFile.Read<GNetConfig>(assets.Load<string>("settings/" + nameof(GNetConfig)));
        if (net.Net.Env == NetEnv.Local)
        {
            server = StartServer(net, playerFolder, updates ?? assets.Store.Shipped);
            SettingsAssets.Adjust<GNetConfig>(HandOver);
            HandOver(net);
            InitSceneManager.IsNetworkReachable = () => true;       // this machine always reaches itself
        }
        runtime.Use(this);
        runtime.Use(new ContentUpdates(assets, runtime.MainQueue, net.GetHostname().TrimEnd('/') + "/assets/"));
    }

    /// <summary>As a player starts it.</summary>
    public void Begin() => runtime.Scenes.Load(StartScene);

    /// <summary>Shows one scene or template alone, with the settings and assets that it may count on.</summary>
    public void Open(string scene)
    {
        GAAAssetUtil.Instance.LoadSettingsAssets().Complete();
        GSceneManager.Instance.InitScenePath();
        var load = GAAAssetUtil.Instance.Run(GAAAssetUtil.Instance.Load());
        while (!load.IsDone)
        {
            runtime.StepOnce();
            Thread.Sleep(1);
        }
        SceneViewer.Open(runtime, scene);
    }

    public void Dispose() => server?.DisposeAsync().AsTask().GetAwaiter().GetResult();

    static LocalGameServer StartServer(GNetConfig net, string playerFolder, string assets) => LocalGameServer.Start(new()
    {
        ClientSecret = net.ClinetSecret,
        TableKey = net.AESKey,
        TableIv = net.AESIV,
        PlayerFolder = Path.Combine(playerFolder, "server"),
        TableFolder = Source("tables"),
        ServerFolder = Source("server"),
        AssetFolder = assets,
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
