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
        ZREvents.Instance.AddAction(GEventKey.E_NET_LOAD_PICTURE, told.Add);
    }

    [Fact]
    public async Task Picture_is_downloaded_once_and_kept()
    {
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
        Assert.Contains("\"Data\":[1,2,3]", ZRPrefsX.GetString(url));
        GLoad.Instance.GetURLTexture2D(url, _ => shown++, () => missing++);
        Assert.Equal((3, 1), (missing, shown));

        GLoad.Instance.Reset();
        File.Delete(Path.Combine(folder, "p.png"));
        GLoad.Instance.GetURLTexture2D(url, _ => shown++, () => missing++);
        Assert.Equal((3, 2), (missing, shown));
    }

    [Fact]
    public void Only_web_addresses_are_opened()
    {
        GLoad.Instance.GetURLTexture2D("file:///etc/hosts", null);
        Runtime.Steps(3);
        Assert.Empty(told);
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
