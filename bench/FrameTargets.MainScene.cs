using System.Diagnostics;
using Mosslight.Client;
using Mosslight.Engine;
using Mosslight.Engine.Sdl;

namespace Mosslight.Bench;

// The main scene with a full team: what a frame takes, and whether scene switches leave anything behind.
static partial class FrameTargets
{
    const int Veterans = 99;

    /// <summary>By how many bytes the memory in use may differ after many scene switches, because of caches and connections.</summary>
    const int ToleratedBytes = 4_000_000;

    static void MainScene(string built)
    {
        using var game = new PlayedGame(built);
        game.Steps(1200);
        Measure(game, "the main scene");
        WayBack(game);
    }

    /// <summary>
    /// Measures the slowest step while the village loads. The loading picture moves on meanwhile, so no step
    /// may take long. Time that other programs take does not count.
    /// </summary>
    static void WayBack(PlayedGame game)
    {
        double Slowest()
        {
            double slowest = 0;
            game.Switch(GSceneManager.SceneLogin);
            GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneMain);
            while (GSceneManager.Instance.IsInLoad) slowest = Math.Max(slowest, Milliseconds(game.Host.Step));
            return slowest;
        }
        Report("the slowest step on the way into the village", Enumerable.Range(0, 6).Min(_ => Slowest()), null, 50);
    }

    /// <summary>
    /// Measures the main screen in a real window. Without a graphics card the processor fills the pixels, on all its cores
    /// together.
    /// </summary>
    static void RealPicture(string what, int width, int height)
    {
        if (Display.Problem() is { } problem)
        {
            Console.WriteLine(problem);
            return;
        }
        string folder = Directory.CreateTempSubdirectory("picture-").FullName;
        try
        {
            Singletons.Reset();
            using var engine = new EngineWindow(width, height, folder, sound: false);
            new GameProgram(engine.Host, folder).Open(GSceneManager.SceneMain, Veterans);
            GUserData.Instance.DPop.IsBlockPop = true; // an offer would lie over it
            engine.Driver.Step(1200);
            const int pictures = 60;
            double Time()
            {
                var before = Process.GetCurrentProcess().TotalProcessorTime;
                for (int i = 0; i < pictures; i++) engine.Window.Frame(engine.Host.Draw);
                return (Process.GetCurrentProcess().TotalProcessorTime - before).TotalMilliseconds / pictures;
            }
            Report(what, Enumerable.Range(0, 4).Min(_ => Time()), null, null);
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    /// <param name="tend">Keeps the play going. It is called every second, and its time does not count.</param>
    static void Measure(PlayedGame game, string what, double allowed = 1, System.Action? tend = null)
    {
        const int steps = 1800;
        for (int i = 0; i < steps; i++) // until the code is warm
        {
            if (i % 60 == 0) tend?.Invoke();
            game.Host.Step();
            game.Host.Draw();
        }
        double[] times = new double[steps];
        long bytes = 0;
        for (int i = 0; i < steps; i++)
        {
            if (i % 60 == 0) tend?.Invoke();
            long before = GC.GetAllocatedBytesForCurrentThread();
            times[i] = Milliseconds(game.Host.Step);
            bytes += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        bytes /= steps;
        Report("a step of " + what, times.Average(), null, allowed);
        Array.Sort(times);
        Report("   the slowest in a hundred", times[steps * 99 / 100], null, null);
        Report("   and its picture", Average(game.Host.Draw, 300), null, 2);
        long drawn = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 300; i++) game.Host.Draw();
        drawn = (GC.GetAllocatedBytesForCurrentThread() - drawn) / 300;
        Console.WriteLine($"{"   new objects a step, a picture",-44}{bytes,10} B{drawn,10} B");
    }

    /// <summary>Goes to and fro between the log-in and the main scene, and tells what memory and textures that leaves in use.</summary>
    public static int Switches(int count)
    {
        using var game = new PlayedGame(Repository.BuiltContent);
        const int warmUp = 10;
        long first = 0, last = 0;
        int textures = 0;
        for (int i = 0; i < warmUp + count; i++)
        {
            double time = Milliseconds(() => game.Switch(i % 2 == 0 ? GSceneManager.SceneLogin : GSceneManager.SceneMain));
            if (i % 2 == 0 || i < warmUp - 1) continue;
            last = GC.GetTotalMemory(forceFullCollection: true);
            if (first == 0) (first, textures) = (last, game.Textures);
            if (i % 50 == warmUp - 1) Console.WriteLine($"{i + 1,6} switches {last / 1e6,9:0.00} MB {time,8:0} ms");
        }
        textures = game.Textures - textures;
        Console.WriteLine($"{(last - first) / 1e6:0.00} MB and {textures} textures more after {count} switches");
        return last - first < ToleratedBytes && textures == 0 ? 0 : 1;
    }

    /// <summary>The game without a window, in the main scene.</summary>
    sealed class PlayedGame : IDisposable
    {
        readonly string folder = Directory.CreateTempSubdirectory("main-scene-").FullName;

        public PlayedGame(string built)
        {
            Singletons.Reset(); // an earlier game has left its own
            Host = new EngineHost(Devices.None(), new ContentStore(built), new StoredSettings(Path.Combine(folder, "settings.json")));
            new GameProgram(Host, folder).Open(GSceneManager.SceneMain, Veterans);
            GUserData.Instance.DPop.IsBlockPop = true; // an offer would stop the fights
        }

        public EngineHost Host { get; }
        public int Textures => ((NoGraphics)Host.Devices.Graphics).Textures.Count;

        public void Steps(int count)
        {
            for (int i = 0; i < count; i++) Host.Step();
        }

        public void Until(Func<bool> holds)
        {
            for (int left = 20_000; !holds(); left--)
            {
                if (left == 0) throw new TimeoutException("It did not happen");
                Host.Step();
                Thread.Sleep(1); // the server needs its time
            }
        }

        public void Switch(string scene)
        {
            GSceneManager.Instance.LoadSceneAsync(scene);
            while (GSceneManager.Instance.IsInLoad) Host.Step();
        }

        public void Dispose()
        {
            Host.Dispose();
            Directory.Delete(folder, recursive: true);
        }
    }
}
