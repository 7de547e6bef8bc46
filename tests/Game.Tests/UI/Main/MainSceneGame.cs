using System.Diagnostics;
using System.Runtime.CompilerServices;
using Mosslight.Client;
using Mosslight.Engine;
using Mosslight.Engine.Sdl;
using Mosslight.SelfPlay;

/// <summary>The whole game without a window, with its real content and server, in the main scene or another.</summary>
public sealed class MainSceneGame : IDisposable
{
    /// <summary>A game server on which players begin near the end.</summary>
    public const int Veterans = 99;

    static readonly TimeSpan LongestAnswer = TimeSpan.FromSeconds(5);

    readonly string folder;
    readonly int gameServer, hoursEast;
    readonly StoppedClock? clock;
    readonly Random luck;
    readonly EngineHost host;
    readonly GameProgram program;
    readonly SlowLine? line;
    readonly Action<object?> hearTip;
    bool isServerSilent;

    /// <param name="clock">The time of device and server, which the test moves. Without it, time passes as usual from a noon on.</param>
    /// <param name="hoursEast">How many hours the player's local time is ahead of the server's.</param>
    /// <param name="isDistant">Whether the server is reached over a <see cref="Line"/> that a test may slow down and break.</param>
    /// <param name="luck">What the server draws its lots with. They are the same each time, so that whatever fails fails again.</param>
    public MainSceneGame(
        int gameServer, string scene = GSceneManager.SceneMain, StoppedClock? clock = null, int hoursEast = 0, bool isDistant = false, Random? luck = null)
        : this(gameServer, scene, Directory.CreateTempSubdirectory("main-scene-").FullName, clock, hoursEast, isDistant, luck) { }

    MainSceneGame(int gameServer, string scene, string folder, StoppedClock? clock, int hoursEast, bool isDistant, Random? luck)
    {
        this.luck = luck ??= new(1);
        (this.gameServer, this.folder, this.clock, this.hoursEast) = (gameServer, folder, clock, hoursEast);
        string built = Repository.BuiltContent;
        RuntimeHelpers.RunModuleConstructor(typeof(EngineWindow).Module.ModuleHandle);
        RuntimeHelpers.RunModuleConstructor(typeof(ZREvents).Module.ModuleHandle);
        Singletons.Reset();
        host = new EngineHost(Devices.None(), new ContentStore(built), new StoredSettings(Path.Combine(folder, "settings.json")));
        host.Runtime.Clock.Random = new Random(7);
        host.Runtime.Use<IPictureReader>(new PictureReader());
        var time = clock ?? new PromptClock();
        host.Runtime.Clock.UtcNow = () => time.GetUtcNow().UtcDateTime;
        host.Runtime.Clock.LocalNow = () => time.GetUtcNow().UtcDateTime.AddHours(hoursEast);
        Driver = new Driver(host, Step);
        if (isDistant) line = new SlowLine(host.Runtime);
        program = new GameProgram(host, folder, clock: time, random: luck) { Route = address => line?.To(address) ?? address };
        host.Runtime.Clock.Scale = 0; // the scene begins at the same moment of play, however many frames the log-in takes
        program.Open(scene, gameServer);
        host.Runtime.Clock.Scale = 1;
        hearTip = tip => Tips.Add((string)tip!);
        Log.Written += Note;
        Driver.Step(30);
        Answered();
        if (UIManager.IsInitialized) PutWindowsAway();
    }

    public Driver Driver { get; }
    public SlowLine Line => line ?? throw new InvalidOperationException("The server is not distant");
    public List<string> Tips { get; } = [];
    public List<string> Errors { get; } = [];

    /// <summary>The sounds that have been played so far.</summary>
    public List<string> Heard => ((NoAudio)host.Devices.Audio).Played;

    /// <summary>The tips and sounds since the last call, but for the click that belongs to every button.</summary>
    public List<string> News()
    {
        string sounds = string.Join(' ', Heard.Distinct().Where(static sound => sound != GAudioKey.E_ACT_1).Order(StringComparer.Ordinal));
        List<string> news = [.. Tips.Select(static tip => $"    tip \"{tip}\"")];
        if (sounds != "") news.Add("    heard: " + sounds);
        Tips.Clear();
        Heard.Clear();
        return news;
    }

    /// <summary>
    /// Runs frames of the game. It waits after each one until the server has answered, so that a test
    /// goes the same way however busy the machine is.
    /// </summary>
    void Step(int count)
    {
        for (int i = 0; i < count; i++)
        {
            ZREvents.Instance.AddAction(GEventKey.E_UI_TIP_SHOW, hearTip); // once only, but a scene switch ends it
            host.Step();
            host.Devices.Window.Events.Clear();
            WaitForServer();
        }
    }

    /// <summary>
    /// Waits until the server has answered, but not again while it stays silent. A distant server's answers come as frames pass, without a wait.
    /// </summary>
    void WaitForServer()
    {
        if (line != null) return;
        var queue = host.Runtime.MainQueue;
        var waited = Stopwatch.StartNew();
        while (!isServerSilent && IsServerAsked && waited.Elapsed < LongestAnswer)
        {
            queue.WaitForPost(LongestAnswer);
            queue.Drain();
        }
        isServerSilent = IsServerAsked;
    }

    static bool IsServerAsked => ZRWss.Exists && ZRWss.Instance is { IsOpen: true, IsIdle: false };

    /// <summary>Waits until the server has answered everything it was asked.</summary>
    public void Answered()
    {
        // Nothing tells when a request has been answered that was not queued and that nobody waits for, so some quiet frames follow.
        var end = DateTime.UtcNow + TimeSpan.FromSeconds(60);
        for (int calm = 0; calm < 60 && DateTime.UtcNow < end; calm = ZRWss.Instance.IsIdle && !NetWaits.Instance.Any ? calm + 1 : 0)
        {
            Driver.Step();
            Thread.Sleep(2);
        }
    }

    /// <summary>Runs the game until a condition holds. Pauses now and then, because the server and the loading of pictures take real time.</summary>
    public bool Comes(Func<bool> holds, float seconds = 60)
    {
        var end = DateTime.UtcNow.AddMinutes(1);
        for (int left = (int)(seconds / Clock.Step); !holds() && (left > 0 || DateTime.UtcNow < end); left--)
        {
            Driver.Step();
            if (left % 10 == 0 || left < 0) Thread.Sleep(1);
        }
        return holds();
    }

    /// <summary>
    /// Closes all windows, also those that still wait to open: some greet the player, others tell of what an earlier test has brought.
    /// </summary>
    public void PutWindowsAway()
    {
        if (UIManager.Instance.CurrentUI() is FeatureUnlock announcement) announcement.Close(); // or it would come again
        for (var waiting = GUserData.Instance.DPop; waiting.IsNeedPop;) waiting.RemovePopUIInfo();
        UIManager.Instance.BackMain();
        Driver.Step();
    }

    public string Read(string name) => Driver.Find(name)!.GetInChildren<Text>()!.Content;
    public bool Sees(string name) => Driver.Find(name) != null;

    void Note(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error) Errors.Add(entry.Message + entry.Stack);
    }

    /// <summary>One player for all tests of a class. Each begins on the main screen, without tips.</summary>
    public abstract class Shared(int gameServer, bool isDistant = false) : IDisposable
    {
        MainSceneGame? game;

        /// <summary>
        /// The game, which starts when the first test asks for it. If the content is missing, that test
        /// can say so; the fixture's constructor could not.
        /// </summary>
        public MainSceneGame Game
        {
            get
            {
                game ??= new(gameServer, isDistant: isDistant);
                game.Tips.Clear();
                game.PutWindowsAway();
                return game;
            }
        }

        public void Dispose() => game?.Dispose();
    }

    public sealed class Newcomer() : Shared(1);

    public sealed class Veteran() : Shared(Veterans);

    public sealed class DistantVeteran() : Shared(Veterans, isDistant: true);

    /// <summary>Ends the program and starts it again on the main screen, for the same player.</summary>
    /// <param name="isKilled">Whether the program ends at once, without reporting anything to the server.</param>
    public MainSceneGame StartAgain(bool isKilled)
    {
        if (isKilled)
        {
            ZRWss.Instance.Close(); // or it would store for the next start what the server has not heard of
            line?.Dispose();
            program.Dispose();
        }
        End();
        return new(gameServer, GSceneManager.SceneMain, folder, clock, hoursEast, line != null, luck);
    }

    void End()
    {
        Log.Written -= Note;
        host.Dispose();
        Singletons.Reset();
    }

    public void Dispose()
    {
        End();
        Directory.Delete(folder, recursive: true);
    }
}
