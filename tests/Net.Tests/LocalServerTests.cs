using Mosslight.Engine;
using Mosslight.LocalServer;

/// <summary>Tests the client from the first start into play, with the real server and the game's own tables.</summary>
public sealed class LocalServerTests : IDisposable
{
    const int Coins = 2001;

    readonly string folder = Directory.CreateTempSubdirectory("net-test-").FullName;
    LocalGameServer server;
    readonly GameClient game;

    public LocalServerTests()
    {
        server = Start(port: 0);
        game = new GameClient(server.Address.GetLeftPart(UriPartial.Authority), server.SocketAddress.ToString());
    }

    LocalGameServer Start(int port) => LocalGameServer.Start(new LocalServerOptions
    {
        ClientSecret = GameClient.Secret,
        TableKey = GameClient.TableKey,
        TableIv = GameClient.TableIv,
        Port = port,
        PlayerFolder = Path.Combine(folder, "players"),
        TableFolder = Path.Combine(Repository.Content, "tables"),
    }).GetAwaiter().GetResult();

    void Stop() => server.DisposeAsync().AsTask().Wait();

    public void Dispose()
    {
        game.Dispose();
        Stop();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Registers, logs in and fetches the player's data, as the log-in screen does.</summary>
    void Enter()
    {
        game.Ask<bool>((ok, bad) => ServerLogin.Instance.RegisterByAccount("moss", "passw0rd", ok, bad));
        game.Ask<Response.ApiLogin>((ok, bad) => ServerLogin.Instance.LoginByAccount("moss", "passw0rd", ok, bad));
        var servers = game.Ask<Response.ApiServerListGet>(ServerLogin.Instance.ApiServerListGet);
        int id = servers.list[0].id;
        var player = game.Ask<Response.ApiServerLogin>((ok, bad) => ServerLogin.Instance.ApiServerLogin(id, ok, bad));
        ServerLogin.Instance.WssConnect(id, player.userId);
        game.Until(() => ZRWss.Instance.IsOpen && game.Hellos == 1);
        game.Ask<UserData>(ServerUser.Instance.GetUserData);
    }

    [Fact]
    public void Tables_come_from_the_server_once()
    {
        var settings = new StoredSettings();
        Assert.NotEmpty(Load(settings));
        Assert.Empty(Load(settings));
    }

    /// <summary>Loads the game's tables and returns the progress of their download.</summary>
    List<float> Load(StoredSettings settings)
    {
        var progress = new List<float>();
        var config = new GConfigData { Source = ServerConfig.Instance, Settings = settings, ActionLoad = progress.Add };
        config.ServerConfigMD5 = game.Ask<Response.ApiConfigInfoGet>(ServerConfig.Instance.GetTablesMD5).list;
        config.LoadConfigFile();
        game.Until(() => config.IsInit);
        Assert.NotEmpty(config.DItem.Info(Coins).Icon);
        return progress;
    }

    [Fact]
    public void Server_may_fall_at_any_moment_and_books_every_request_once()
    {
        Enter();
        int before = game.Ask<Response.GamePackItemsAdd>((ok, bad) =>
            ServerUser.Instance.AddItems([new() { ID = Coins, Value = 0 }], ok, bad)).list[0].Value;

        const int count = 30;
        int answered = 0, total = 0;
        for (int i = 1; i <= count; i++)
            ServerUser.Instance.AddItems([new() { ID = Coins, Value = i }], reply =>
            {
                answered++;
                total = reply.list.Find(item => item.ID == Coins)!.Value;
            }, null);

        int port = server.Address.Port;
        foreach (int moment in new[] { 7, 20 })
        {
            game.Until(() => answered >= moment);
            Stop();
            game.Until(() => game.Tips.Contains("network_reconnection1"));
            server = Start(port);
        }
        game.Until(() => answered == count);
        Assert.Equal(before + count * (count + 1) / 2, total);

        var stored = game.Ask<UserData>(ServerUser.Instance.GetUserData);
        Assert.Equal(total, stored.Items.Find(item => item.ID == Coins)!.Value);
    }
}
