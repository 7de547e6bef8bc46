using Microsoft.Data.Sqlite;
using Mosslight.Engine;
using Mosslight.LocalServer;
using Mosslight.SelfPlay;

/// <summary>A server on this machine with the game's own tables, and a device that keeps its settings between two runs.</summary>
public sealed class Playground : IAsyncDisposable
{
    const string Secret = "secret", Key = "0123456789abcdef", Iv = "fedcba9876543210";

    /// <summary>Whether payments with money succeed.</summary>
    public bool TakesPayments { get; set; } = true;

    readonly string folder = Directory.CreateTempSubdirectory("played-game-").FullName;
    LocalGameServer server = null!;

    /// <param name="isDeveloper">Lets players skip tasks.</param>
    /// <param name="letters">The letters to everybody, in place of all that the server gives besides the tables.</param>
    public static async Task<Playground> Open(bool isDeveloper = false, TimeProvider? clock = null, string? letters = null)
    {
        var ground = new Playground();
        if (letters != null) await File.WriteAllTextAsync(Path.Combine(ground.folder, "letters.json"), letters);
        ground.server = await LocalGameServer.Start(new LocalServerOptions
        {
            ClientSecret = Secret,
            DeveloperRequests = isDeveloper,
            Clock = clock ?? TimeProvider.System,
            TableKey = Key,
            TableIv = Iv,
            PlayerFolder = Path.Combine(ground.folder, "players"),
            TableFolder = TableSources.Directory,
            ServerFolder = letters == null ? Path.Combine(Repository.Content, "server") : ground.folder,
            TakesPayments = () => ground.TakesPayments,
            Random = new Random(1),
        });
        return ground;
    }

    /// <summary>Starts the program and logs in. One that is still running counts as killed.</summary>
    public PlayedGame Enter(float syncTime = 1)
    {
        var game = Start(syncTime);
        game.LogIn();
        return game;
    }

    /// <summary>Starts the program without logging in, with a line to the game server that a test may break.</summary>
    internal PlayedGame Start(out SlowLine line)
    {
        var game = Start(syncTime: 1);
        line = new(game.Runtime);
        ZRWss.Instance.WssAddress = line.To(server.SocketAddress).ToString();
        return game;
    }

    PlayedGame Start(float syncTime)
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
        return new PlayedGame(Path.Combine(folder, "settings.json"));
    }

    /// <summary>Whether the server still knows a connection to the player, and may be at work on what has come over it.</summary>
    public bool IsConnected => server.Connections.IsConnected(ServerLogin.Instance.uid);

    /// <summary>Whether the server's disk is full.</summary>
    public bool IsFull
    {
        set
        {
            server.Players.Transaction(() => server.Players.Value<long>($"PRAGMA max_page_count = {(value ? 1 : 1_000_000)}"));
            for (int size = 100_000; value && size > 10; size /= 2) // what is left of the last pages, too
                try
                {
                    while (true) server.Players.Transaction(() => Fill(-size, Guid.NewGuid().ToString(), new byte[size]));
                }
                catch (SqliteException) { /* so much does not fit any more */ }

            bool Fill(long owner, string name, byte[] junk)
            {
                server.Players.Execute("INSERT INTO record VALUES ($1, $2, $3)", owner, name, junk);
                return true;
            }
        }
    }

    /// <summary>Whether the server fails at every request, as it can't find its players' records.</summary>
    public bool IsAtFault
    {
        set => server.Players.Transaction(() =>
        {
            server.Players.Execute(value ? "ALTER TABLE record RENAME TO lost" : "ALTER TABLE lost RENAME TO record");
            return true;
        });
    }

    /// <summary>Lets the server fail at everything that changes one of these records, and at nothing else.</summary>
    public void FailsAt(params string[] records) => server.Players.Transaction(() =>
    {
        server.Players.Execute("DROP TRIGGER IF EXISTS ill");
        string names = string.Join(", ", records.Select(static name => $"'{name}'"));
        server.Players.Execute($"CREATE TRIGGER ill BEFORE INSERT ON record WHEN NEW.name IN ({names}) BEGIN SELECT RAISE(ABORT, 'ill'); END");
        return true;
    });

    /// <summary>Whether this device has room for its settings.</summary>
    public bool CanStoreSettings
    {
        set
        {
            string aside = Path.Combine(folder, "settings.json.new"); // a folder of this name can't be written to
            if (value) Directory.Delete(aside);
            else Directory.CreateDirectory(aside);
        }
    }

    public void LoseSettings()
    {
        foreach (string file in Directory.GetFiles(folder, "settings.json*")) File.Delete(file);
    }

    /// <summary>Another device logs in to the same account, and looks at its players.</summary>
    public void LogInElsewhere(string account)
    {
        var login = Call<Response.ApiLogin>(HttpMethod.Post, "/kvrt/api/tarnwell/oversea/login", new Request.ApiThirdPartyLogin { data = account });
        Assert.NotEmpty(Call<Response.ApiServerListGet>(HttpMethod.Get, "/kvrt/api/server/list", null, login.token).userInfoList!);
    }

    T Call<T>(HttpMethod method, string path, object? record, string token = "") where T : class
    {
        const string timeZone = "8", timestamp = "1";
        string? value = null;
        using var form = record == null ? null : ZRHttp.GetForm(record, out value);
        using var request = new HttpRequestMessage(method, new Uri(server.Address, path)) { Content = form };
        request.Headers.Add("client-tz", timeZone);
        request.Headers.Add("timestamp", timestamp);
        request.Headers.Add("sign", Signature.OfCall(path, timeZone, timestamp, Secret, value));
        if (token != "") request.Headers.Add("access-token", token);
        using var client = new HttpClient();
        using var reply = new StreamReader(client.Send(request).Content.ReadAsStream());
        return MsgHelper.Deserialize<T>(MsgHelper.Deserialize<ApiResponse>(reply.ReadToEnd())!.body!)!;
    }

    public async ValueTask DisposeAsync()
    {
        await server.DisposeAsync();
        Singletons.Reset();
        Directory.Delete(folder, recursive: true);
    }
}

/// <summary>
/// A clock that runs on from a noon in the middle of week and month, so that no test plays across the end of a day. What the server means to send some
/// seconds later comes at once, and so never in the middle of another test.
/// </summary>
public class PromptClock : TimeProvider
{
    static readonly TimeSpan ahead = new DateTimeOffset(2031, 3, 12, 12, 0, 0, TimeSpan.Zero) - DateTimeOffset.UtcNow;

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + ahead;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        base.CreateTimer(callback, state, TimeSpan.Zero, period);
}

/// <summary>A clock that stands until it is moved.</summary>
public sealed class StoppedClock(DateTimeOffset now) : PromptClock
{
    public DateTimeOffset Now { get; set; } = now;
    public override DateTimeOffset GetUtcNow() => Now;
}

/// <summary>The game without a window, in empty scenes. While a test waits, time passes in it about four times as fast as for a player.</summary>
public sealed class PlayedGame
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(90);

    readonly Runtime runtime = new();

    internal Runtime Runtime => runtime;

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

    /// <summary>The errors in the log.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>Whether the overlay is up that keeps the player from pressing anything while the server is asked.</summary>
    public bool IsWaiting { get; private set; }

    public void Steps(int count) => runtime.Steps(count);

    public void Until(Func<bool> condition)
    {
        var end = DateTime.UtcNow + patience;
        while (!condition())
        {
            Assert.True(DateTime.UtcNow < end, $"It did not happen. Tips: {string.Join(" | ", Tips)}");
            runtime.StepOnce();
            // Time passes four times as fast as for a player, for the server must keep up on a busy machine; only answers are taken in at once.
            runtime.MainQueue.WaitForPost(TimeSpan.FromMilliseconds(4));
        }
    }

    /// <summary>Makes a request and waits for its answer.</summary>
    public void Do(Action<System.Action> request)
    {
        bool isDone = false;
        request(() => isDone = true);
        Until(() => isDone);
    }

    /// <summary>Logs in and fetches the player's data.</summary>
    /// <param name="gameServer">0 for the one where the player was last.</param>
    /// <param name="account">Null for the guest account of this device.</param>
    public void LogIn(int gameServer = 0, string? account = null)
    {
        bool isIn = false;
        Connect(gameServer, account, () => isIn = true);
        Until(() => isIn && ZRWss.Instance.IsOpen && Player.DTrack.IsSendHello);
        Player.LoadData();
        Until(() => Player.IsLoadData && !IsWaiting);
    }

    public void Connect(int gameServer, string? account = null, System.Action? done = null)
    {
        if (!GConfigData.Instance.IsInit) LoadTables();
        Player.DTrack.InitHelloData();
        PVManager.Instance.Login.ActionLoginSuccess = _ =>
        {
            if (gameServer != 0) Player.DServer.SetServerInfo(new() { id = gameServer });
            Player.DServer.ApiServerLogin(done);
        };
        if (account == null) PVManager.Instance.Login.ShowLoginUI();
        else PVManager.Instance.Login.LoginByTarnwell(account);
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
        Until(() => config.IsInit || Errors.Count > 0);
        Assert.Empty(Errors); // a table that cannot be read never comes, however long one waits
    }

    /// <summary>Ends the program. No error may have been logged until then.</summary>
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
