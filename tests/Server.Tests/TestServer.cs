using Mosslight.LocalServer;

namespace Server.Tests;

/// <summary>A server on a free port with a folder and a clock of its own, and a few small tables.</summary>
public sealed class TestServer : IAsyncDisposable
{
    public const string Secret = "secret", TableKey = "0123456789abcdef", TableIv = "fedcba9876543210";
    public const int Coins = 2001, Timber = 2102, HeroToken = 5;

    readonly string folder;
    LocalGameServer server = null!;
    string? tableFolder, serverFolder;

    TestServer(string folder) => this.folder = folder;

    public TestClock Clock { get; } = new();

    /// <summary>The server's random source. When it is changed, the server uses the new one after its next start.</summary>
    public Random Luck { get; set; } = new(1);

    /// <summary>Whether the next start is that of a single game's own server.</summary>
    public bool HasOneGuest { get; set; }
    public List<string> Log { get; } = [];
    public LocalGameServer Running => server;
    public string PlayerFolder => Path.Combine(folder, "players");

    /// <summary>Starts with the tables of the game instead of the small ones.</summary>
    /// <param name="files">What stands in the place of files that the server reads for itself, such as its letters.</param>
    public static Task<TestServer> StartGame(params (string Name, string Text)[] files) => Start(tableFolder: ContentTables, files: files);

    public static async Task<TestServer> Start(
        string? playerFiles = null, string? tableFolder = null, (string Name, string Text)[]? files = null)
    {
        var test = new TestServer(Directory.CreateTempSubdirectory("server-test-").FullName) { tableFolder = tableFolder };
        string tables = Directory.CreateDirectory(Path.Combine(test.folder, "tables")).FullName;
        await File.WriteAllTextAsync(Path.Combine(tables, "Parameter.json"), """
            { "HeroInit": 3, "NameLengthLimit": 12, "RenameCycleTime": 600, "RecoverEnergy": [1, 360],
              "ItemInit": [{ "ID": 2001, "Value": 200 }], "ItemInitMax": [{ "ID": 2102, "Value": 500 }],
              "RenameConsume": [{ "ID": 2001, "Value": 150 }], "ItemDaily": [{ "ID": 2104, "Value": 20 }] }
            """);
        await File.WriteAllTextAsync(Path.Combine(tables, "Item.json"), """
            [{ "ID": 5, "Type": 16 }, { "ID": 2001, "Type": 1 }, { "ID": 2102, "Type": 2 }, { "ID": 900, "Type": 8 }]
            """);
        await File.WriteAllTextAsync(Path.Combine(tables, "PlayerLv.json"), """
            [{ "Lv": 1, "Energy": 62 }, { "Lv": 2, "Exp": 80, "Energy": 64 }, { "Lv": 3, "Exp": 100, "Energy": 66 }]
            """);
        await File.WriteAllTextAsync(Path.Combine(tables, "TaskDaily.json"), """
            [{ "ID": 1, "Type": 1, "TargetValue": 3, "Score": 20 }, { "ID": 9, "Type": 2, "TargetValue": 3, "Score": 20 }]
            """);
        await File.WriteAllTextAsync(Path.Combine(tables, "TaskScore.json"), """
            [{ "ID": 1, "Type": 1, "Target": 20, "Reward": [{ "type": 2001, "num": 50 }] }]
            """);
        await File.WriteAllTextAsync(
            Path.Combine(test.folder, "gift-codes.json"), """{ "MOSS": [{ "ID": 2001, "Value": 7 }] }""");
        if (files is { Length: > 0 })
        {
            test.serverFolder = Directory.CreateDirectory(Path.Combine(test.folder, "server")).FullName;
            foreach (string file in Directory.GetFiles(Path.Combine(Repository.Content, "server")))
                File.Copy(file, Path.Combine(test.serverFolder, Path.GetFileName(file)));
            foreach (var (name, text) in files) await File.WriteAllTextAsync(Path.Combine(test.serverFolder, name), text);
        }
        if (playerFiles != null)
        {
            Directory.CreateDirectory(test.PlayerFolder);
            foreach (string file in Directory.GetFiles(playerFiles))
                File.Copy(file, Path.Combine(test.PlayerFolder, Path.GetFileName(file)));
        }
        await test.Run();
        return test;
    }

    public async Task Restart(System.Action? betweenRuns = null)
    {
        await server.DisposeAsync();
        betweenRuns?.Invoke();
        await Run();
    }

    public async ValueTask DisposeAsync()
    {
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
        // An error that a handler did not expect is a fault in every test, and its place in the code is the best message.
        if (Log.Find(line => line.Contains(" failed: ")) is { } fault) throw new InvalidOperationException(fault);
    }

    public static string ContentTables { get; } = Path.Combine(Repository.Content, "tables");

    async Task Run() => server = await LocalGameServer.Start(new LocalServerOptions
    {
        ClientSecret = Secret,
        TableKey = TableKey,
        TableIv = TableIv,
        HasOneGuest = HasOneGuest,
        PlayerFolder = PlayerFolder,
        TableFolder = tableFolder ?? Path.Combine(folder, "tables"),
        ServerFolder = serverFolder ?? (tableFolder == null ? folder : Path.Combine(Repository.Content, "server")),
        Clock = Clock,
        Random = Luck,
        DeveloperRequests = tableFolder != null,
        Log = line =>
        {
            lock (Log) Log.Add(line);
        },
    });
}

/// <summary>A random source that always returns the middle of the range.</summary>
public sealed class EvenLuck : Random
{
    public override int Next(int maxValue) => maxValue / 2;
    public override int Next(int minValue, int maxValue) => (minValue + maxValue) / 2;
}

/// <summary>A random source that always returns the top of the range, where nothing succeeds that may fail.</summary>
public sealed class BadLuck : Random
{
    public override int Next(int maxValue) => maxValue - 1;
    public override int Next(int minValue, int maxValue) => maxValue - 1;
}

public sealed class TestClock : TimeProvider
{
    public DateTimeOffset Now { get; set; } = new(2030, 1, 7, 12, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => Now;
}
