using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using Mosslight.Client;
using Mosslight.Engine;

namespace Mosslight.Bench;

/// <summary>Measures whole frames of the real scenes, without a window, beside the plain cost of the same work with bare arrays.</summary>
static partial class FrameTargets
{
    const int Fighters = 200, Sprites = 10_000;

    static bool missed;

    /// <returns>The exit code: 1 when a measured value is above the allowed one, or an error was logged.</returns>
    public static int Run()
    {
        string built = Repository.BuiltContent;
        Log.Written += entry =>
        {
            if (entry.Level != LogLevel.Error) return;
            Console.Error.WriteLine(entry.Message);
            missed = true;
        };
        RuntimeHelpers.RunModuleConstructor(typeof(EngineWindow).Module.ModuleHandle); // loads the assembly with the gallery's components
        Console.WriteLine($"{"",-44}{"needed",12}{"plain",12}{"allowed",12}");
        Fight(built, "GalleryFight", mayLeave: 0);
        Fight(built, "GalleryArmies", mayLeave: 6000);
        MainScene(built);
        Crowds(built);
        TenThousandSprites();
        WindowCopy(built);
        FirstFrame();
        RealPicture("the main screen in a real window, all cores", 522, 928);
        RealPicture("   and in one that fills the monitor", 1920, 1080);
        return missed ? 1 : 0;
    }

    /// <param name="mayLeave">Bytes of new objects that a step may make: bullets, effects and the texts of numbers come and go.</param>
    static void Fight(string built, string scene, int mayLeave)
    {
        using var host = new EngineHost(Devices.None(), new ContentStore(built));
        host.Runtime.Clock.Random = new Random(1);
        GameStage.Prepare(host.Runtime);
        host.Runtime.Scenes.Load(scene);
        for (int i = 0; i < 3600; i++) host.Step();

        const int steps = 1800;
        double[] times = new double[steps];
        System.Action step = host.Step;
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < steps; i++) times[i] = Milliseconds(step);
        bytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / steps;
        Report($"a step of {scene}, {Fighters} actors", times.Average(), PlainFight(), 4);
        Array.Sort(times);
        Report("   the slowest in a hundred", times[steps * 99 / 100], null, null);
        Report("   and its picture", Average(host.Draw, 300), null, null);
        int allowed = 20 + mayLeave; // a list that grows once is no garbage of every frame
        Console.WriteLine($"{"   new objects a step",-44}{bytes,10} B{0,10} B{allowed,10} B");
        missed |= bytes > allowed;
    }

    /// <summary>
    /// The milliseconds that one frame of a fight takes with bare arrays: all actors move and are compared with each other,
    /// and fifteen parts of each are turned into place.
    /// </summary>
    static double PlainFight()
    {
        var at = new Vector2[Fighters];
        var parts = new Matrix3x2[Fighters * 15];
        int touching = 0;
        return Average(() =>
        {
            for (int i = 0; i < at.Length; i++) at[i] += new Vector2(0.01f, 0.02f);
            for (int i = 0; i < at.Length; i++)
                for (int j = 0; j < i; j++)
                    if (Vector2.DistanceSquared(at[i], at[j]) < 0.5f) touching++;
            for (int i = 0; i < parts.Length; i++)
                parts[i] = Matrix3x2.CreateRotation(i * 0.01f) * Matrix3x2.CreateTranslation(at[i / 15]);
        });
    }

    static void TenThousandSprites()
    {
        var sprite = new Sprite
        {
            Name = "s", Page = new(2048, 2048), UvMin = default, UvMax = Vector2.One, Size = new(100, 80), Pivot = new(50, 80),
        };
        var places = new Matrix3x2[Sprites];
        for (int i = 0; i < Sprites; i++)
            places[i] = DrawList.WorldScale * Matrix3x2.CreateRotation(i) * Matrix3x2.CreateTranslation(i % 10 - 5, i % 18 - 9);
        var list = new DrawList();
        var view = new CameraView(Vector2.Zero, 9.6f, new(1080, 1920)).Matrix;
        var corners = new Vertex[Sprites * 4];
        Report("10,000 sprites submitted", Average(() =>
        {
            list.Begin(new(1080, 1920));
            list.View = view;
            foreach (ref var place in places.AsSpan()) list.Quad(sprite, place, Colour.White);
        }), Average(() =>
        {
            for (int i = 0; i < corners.Length; i++) corners[i] = new() { At = new(i, i), Uv = new(0, 1), Tint = uint.MaxValue };
        }), 1);
    }

    static void WindowCopy(string built)
    {
        using var host = new EngineHost(Devices.None(), new ContentStore(built));
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>();
        Template template = null!;
        Report("a window's template read", Milliseconds(() => template = host.Runtime.Templates.Get("GalleryWindow")), null, null);
        SceneObject first = null!;
        Report("   and copied for the first time", Milliseconds(() => first = template.Copy(canvas)), null, null);
        int objects = Count(first), parts = 0;
        double copy = Average(() => template.Copy(canvas).DestroyNow(), 200);
        double plain = Average(() =>
        {
            var tree = new List<object>();
            for (int i = 0; i < objects * 3; i++) tree.Add(new Vector2[8]);
            parts += tree.Count;
        }, 200);
        Report($"a window of {objects} objects copied", copy, plain, 2);
    }

    static int Count(SceneObject o)
    {
        int count = 1;
        for (int i = 0; i < o.ChildCount; i++) count += Count(o.Child(i));
        return count;
    }

    /// <summary>
    /// Measures the time from the game's start to its first picture, once it has been started before; beside it, a start that only prints the help.
    /// The picture has to be saved to be noticed, which costs a little too. Time that other programs take does not count.
    /// </summary>
    static void FirstFrame()
    {
        string folder = Directory.CreateTempSubdirectory("mosslight").FullName, shot = Path.Combine(folder, "first.png");
        double Start(string arguments, string? until = null)
        {
            var watch = Stopwatch.StartNew();
            using var process = Process.Start(new ProcessStartInfo("dotnet", $"{typeof(EngineWindow).Assembly.Location} {arguments}")
            {
                RedirectStandardOutput = true, RedirectStandardError = true,
            })!;
            double queued = 0;
            while (!(until != null && File.Exists(until)) && !process.WaitForExit(1)) queued = Processor.Queued(process.Id) ?? queued;
            double time = until == null || File.Exists(until) ? watch.Elapsed.TotalMilliseconds - queued : double.NaN;
            process.WaitForExit();
            if (until != null) File.Delete(until);
            return time;
        }
        double Picture() => Start($"--size 540x960 --player {folder} --steps 1 --shot {shot}", shot);
        try
        {
            Picture();
            double time = Enumerable.Range(0, 5).Min(_ => Picture());
            if (double.IsNaN(time)) Console.WriteLine("the first picture needs a display: xvfb-run -a");
            else Report("from the start to the first picture", time, Enumerable.Range(0, 3).Min(_ => Start("--help")), 1000);
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    /// <summary>
    /// The average milliseconds that a piece of work takes in warm code: the runtime makes it quick only after it has run for a
    /// while.
    /// </summary>
    static double Average(System.Action work, int times = 500)
    {
        var warmUp = Stopwatch.StartNew();
        for (int i = 0; i < times || warmUp.ElapsedMilliseconds < 500; i++) work();
        return Milliseconds(() => { for (int i = 0; i < times; i++) work(); }) / times;
    }

    static double Milliseconds(System.Action work)
    {
        double start = Processor.Milliseconds;
        work();
        return Processor.Milliseconds - start;
    }

    static void Report(string what, double needed, double? plain, double? allowed)
    {
        Console.WriteLine($"{what,-44}{needed,9:0.000} ms{Column(plain)}{Column(allowed)}{(needed > allowed ? "   too slow" : "")}");
        missed |= needed > allowed;
    }

    static string Column(double? time) => time == null ? new string(' ', 12) : $"{time,9:0.000} ms";
}
