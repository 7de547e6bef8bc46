using Mosslight.Client;
using Mosslight.Engine;
using Mosslight.Engine.Sdl;

namespace Mosslight.SelfPlay;

/// <summary>Thrown when the power fails and the program ends from one moment to the next.</summary>
sealed class PowerCut : Exception;

/// <summary>
/// The program with its server, from start to close, without a window. Frames run as fast as the machine allows, but wait for the server: it must not
/// seem slower than it is to a player.
/// </summary>
sealed class GameRun : IDisposable
{
    /// <summary>Frames that pass before the game waits for an answer of the server.</summary>
    const int Latency = 6;

    readonly EngineHost host;
    readonly NoWindow window = new();
    readonly PlayClock clock;
    readonly Diary diary;
    readonly GameProgram game;
    readonly string settings;
    int awaited;

    /// <param name="folder">What belongs to the player: settings and the server's data.</param>
    /// <param name="distance">How far away the server is, and how often the line to it breaks.</param>
    /// <param name="begin">Begins the game, in another scene for example; null for the usual start.</param>
    public GameRun(string folder, PlayClock clock, int seed, Diary diary, Distance distance, Action<GameProgram>? begin = null)
    {
        settings = Path.Combine(folder, "settings.json");
        (this.clock, this.diary) = (clock, diary);
        Singletons.Reset();
        host = new EngineHost(new Devices(window, new NoGraphics { WantsPixels = false }, new NoAudio(), new PlainGlyphs()),
            new ContentStore(Folders.BuiltContent ?? throw new InvalidOperationException("The content has not been built")), new StoredSettings(settings));
        host.Runtime.Clock.Random = new Random(seed);
        host.Runtime.Clock.UtcNow = host.Runtime.Clock.LocalNow = () => clock.Now.UtcDateTime;
        host.Runtime.Use<IPictureReader>(new PictureReader());
        Screen = new Driver(host, Step);
        Line = new SlowLine(host.Runtime, seed) { Delay = distance.Delay, Listener = diary.Tell };
        game = new GameProgram(host, folder, clock: clock) { Route = Line.To };
        if (begin == null) game.Begin();
        else begin(game);
        Line.BreakEvery(distance.Minutes); // not earlier: a game that begins with another scene has logged in by now
    }

    public Driver Screen { get; }
    public NoWindow Window => window;
    public SlowLine Line { get; }

    /// <summary>What <see cref="Diary.Clock"/> will say when the power fails.</summary>
    public double PowerCutAt { get; init; } = double.PositiveInfinity;

    void Step(int count)
    {
        for (int i = 0; i < count; i++)
        {
            clock.Now += TimeSpan.FromSeconds(Clock.Step);
            diary.Clock += Clock.Step / 60;
            host.Step();
            window.Events.Clear();
            WaitForServer();
            if (diary.Clock < PowerCutAt) continue;
            Kill();
            throw new PowerCut();
        }
    }

    void WaitForServer()
    {
        if (Line.TakesTime) return;
        bool isLoggedIn = GUserData.Exists && GUserData.Instance.IsLoadData;
        if (isLoggedIn && ZRWss.Instance.IsIdle) awaited = 0;
        else if (++awaited > Latency)
        {
            // The log-in may take its time on a busy machine: the longer it does, the longer each step waits for it.
            int longest = isLoggedIn ? 1 : Math.Min(1 + awaited / 60, 16);
            if (host.Runtime.MainQueue.WaitForPost(TimeSpan.FromMilliseconds(longest)) && isLoggedIn) awaited = 0;
        }
    }

    /// <summary>Ends the program as a power cut does: what has not reached the server's file or the settings by now is lost.</summary>
    public void Kill()
    {
        byte[]? stored = File.Exists(settings) ? File.ReadAllBytes(settings) : null;
        Line.Dispose();
        game.Dispose();
        host.Dispose();
        if (stored != null) File.WriteAllBytes(settings, stored);
    }

    /// <summary>Ends the program as closing its window does.</summary>
    public void Dispose() => host.Dispose();
}
