using System.Net;
using System.Net.Sockets;
using Mosslight.Engine;
using Mosslight.LocalServer;

public sealed class GLoadTests : GameWorld
{
    sealed class Reader : IPictureReader
    {
        public Picture Read(byte[] file) => file.Length == 3 ? new(1, 1, new byte[4]) : throw new InvalidDataException("no picture");
    }

    readonly string folder = Directory.CreateTempSubdirectory("mosslight").FullName;
    readonly List<object?> told = [];

    public GLoadTests()
    {
        Runtime.Use<IPictureReader>(new Reader());
        Runtime.Use(new StoredSettings(Path.Combine(folder, "settings.json")));
        ZREvents.Instance.AddAction(GEventKey.E_NET_LOAD_PICTURE, told.Add);
    }

    [Theory, InlineData(NetEnv.Prod, "", true), InlineData(NetEnv.Local, "http://127.0.0.1", false)]
    public async Task Picture_is_downloaded_once_and_kept_if_its_address_lasts(NetEnv env, string ownServer, bool isKept)
    {
        SettingsAssets.Add(new GNetConfig { Net = { Env = env, LocalHostname = ownServer } });
        File.WriteAllBytes(Path.Combine(folder, "p.png"), [1, 2, 3]);
        await using var server = await LocalGameServer.Start(new()
        {
            ClientSecret = "s", TableKey = "k", TableIv = "i", AssetFolder = folder, PlayerFolder = Path.Combine(folder, "server"),
        });
        string url = server.Address + "assets/p.png";
        ZRPrefsX.SetString(url, "{ damaged");

        int missing = 0, shown = 0;
        for (int i = 0; i < 3; i++) GLoad.Instance.GetURLTexture2D(url, _ => shown++, () => missing++);
        for (int left = 5000; left > 0 && told.Count == 0; left--)
        {
            Runtime.StepOnce();
            Thread.Sleep(1);
        }
        Runtime.StepOnce();
        Assert.Equal([url], told);
        Assert.Equal((3, 0), (missing, shown));
        Assert.Contains(((NoGraphics)Host.Devices.Graphics).Textures, picture => picture is { Width: 1, Height: 1 });
        GLoad.Instance.GetURLTexture2D(url, _ => shown++, () => missing++);
        Assert.Equal((3, 1), (missing, shown));

        GLoad.Instance.Reset();
        File.Delete(Path.Combine(folder, "p.png"));
        GLoad.Instance.GetURLTexture2D(url, _ => shown++, () => missing++);
        Assert.Equal(isKept ? (3, 2) : (4, 1), (missing, shown));
    }

    [Fact]
    public void Pictures_lie_beside_the_settings_and_those_within_older_ones_move_there()
    {
        const string news = "http://village/news.png";
        ZRPrefsX.SetString(news, """{"Width":1,"Height":1,"Format":0,"Data":[1,2,3]}""");
        for (int shown = 0; shown < 2; GLoad.Instance.Reset())
        {
            GLoad.Instance.GetURLTexture2D(news, _ => shown++, () => Assert.Fail("It was there"));
            Assert.DoesNotContain("1,2,3", ZRPrefsX.GetString(news));
        }
        Assert.Single(Directory.GetFiles(Path.Combine(folder, "pictures")));
        GLoad.Instance.DeleteURLPicture(news);
        Assert.Empty(Directory.GetFiles(Path.Combine(folder, "pictures")));
    }

    [Fact]
    public async Task A_game_with_its_own_server_asks_no_other_for_pictures()
    {
        SettingsAssets.Add(new GNetConfig { Net = { Env = NetEnv.Local, LocalHostname = "http://127.0.0.1:1/own" } });
        using var stranger = new TcpListener(IPAddress.Loopback, 0);
        stranger.Start();
        GLoad.Instance.GetURLTexture2D($"http://{stranger.LocalEndpoint}/news.png", null);
        await Task.Delay(500);
        Assert.False(stranger.Pending());
    }

    [Fact]
    public void Only_web_addresses_are_opened()
    {
        ZRPrefsX.SetString("left_behind", "an order that was paid");
        foreach (string address in (string[])["file:///etc/hosts", "left_behind"]) GLoad.Instance.GetURLTexture2D(address, null);
        Assert.Equal("an order that was paid", ZRPrefsX.GetString("left_behind"));
        Runtime.Steps(3);
        Assert.Empty(told);
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
