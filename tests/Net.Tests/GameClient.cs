using System.Diagnostics;
using Mosslight.Engine;

/// <summary>
/// The network code of the game without a window, as a client for tests. Its frames follow one another without a
/// pause, so seconds of the game pass in milliseconds.
/// </summary>
sealed class GameClient : IDisposable, INetPlayer
{
    public const string Secret = "secret", TableKey = "0123456789abcdef", TableIv = "fedcba9876543210";

    readonly List<string> log = [];

    public GameClient(string hostname = "", string wss = "")
    {
        Singletons.Reset();
        SettingsAssets.Add(new GVersion { AndroidVersion = "1.2", AndroidBuild = 3 });
        SettingsAssets.Add(new GAAConfig());
        SettingsAssets.Add(new GNetConfig
        {
            Net = new()
            {
                Env = NetEnv.Local,
                TimeZone = NetTimeZone.EastUTC8,
                LocalHostname = hostname,
                LocalWss = wss,
                LocalClinetSecret = Secret,
                LocalConfigCryptKey = TableKey,
                LocalConfigCryptIV = TableIv,
            },
        });
        Log.Written += Write;
        ZRNet.Player = this;
        Runtime.Use(new StoredSettings());
        ZREvents.Instance.AddAction(GEventKey.E_UI_TIP_SHOW, text => Tips.Add((string?)text));
    }

    public Runtime Runtime { get; } = new();

    /// <summary>The messages that the player was shown.</summary>
    public List<string?> Tips { get; } = [];

    public List<string> Logged => log;

    public bool IsLogin { get; set; }
    public int Hellos { get; private set; }
    public int KickOuts { get; private set; }
    public int ReturnsToLogin { get; private set; }
    public Response.ServerInfo? LastServer { get; private set; }
    public Response.Dungeon? Dungeon { get; private set; }

    void INetPlayer.LoginSuccess() => IsLogin = true;
    void INetPlayer.KickOut() => KickOuts++;
    void INetPlayer.BackLoginScene() => ReturnsToLogin++;
    void INetPlayer.SetServer(Response.ServerInfo? server) => LastServer = server;
    void INetPlayer.SetData(Response.Dungeon? dungeon, List<Response.Equip>? equips) => Dungeon = dungeon;

    void INetPlayer.TrackHello()
    {
        Hellos++;
        ServerTrack.Instance.Hello("{}", null, null);
    }

    /// <summary>Lets the game run until something has happened.</summary>
    public void Until(Func<bool> condition)
    {
        var time = Stopwatch.StartNew();
        while (!condition())
        {
            if (time.Elapsed.TotalSeconds > 90)
                Assert.Fail($"It did not happen. The log's end:\n{string.Join('\n', log.TakeLast(15))}");
            Runtime.StepOnce();
            Thread.Sleep(1);
        }
    }

    /// <summary>Lets seconds of the game pass at once.</summary>
    public void Pass(double seconds) => Runtime.Steps((int)(seconds * 60) + 1);

    /// <summary>Makes a call and waits for its reply.</summary>
    public T Ask<T>(Action<Action<T>, Action<ResponseError>> call)
    {
        (bool isThere, T? reply, ResponseError? error) = (false, default, null);
        call(value => (isThere, reply) = (true, value), failure => error = failure);
        Until(() => isThere || error != null);
        Assert.True(error == null, $"{error?.errCode} {error?.errMsg}");
        return reply!;
    }

    public void Connect(string token = "token")
    {
        ZRWss.Instance.Connect(token, "1");
        Until(() => ZRWss.Instance.IsOpen);
    }

    void Write(LogEntry entry)
    {
        lock (log) log.Add(entry.Message + entry.Stack);
    }

    public void Dispose()
    {
        Runtime.Dispose();
        Log.Written -= Write;
        Singletons.Reset();
    }
}
