using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Rl = Raylib_cs.Raylib;

namespace Mosslight.Engine.Raylib;

/// <summary>
/// The game's window and its loop. Only one can be open at a time, and everything about it belongs to the thread that opened it.
/// The game's picture fills the window as far as the window's shape suits a portrait game; the rest shows a calm pattern.
/// </summary>
public sealed class GameWindow : IWindow, IDisposable
{
    /// <summary>
    /// The widest and the slimmest shape of the game's picture, as width divided by height. Wider windows get bars at the sides,
    /// slimmer ones above and below.
    /// </summary>
    public const float Widest = 3 / 4f, Slimmest = 9 / 22f;

    /// <summary>Pictures a second where the monitor doesn't say how many it shows.</summary>
    const int UsualRate = 60;

    /// <summary>Seconds between two calls that keep the screen awake. No screen goes dark sooner.</summary>
    const int StayAwake = 30;

    /// <summary>
    /// What the library logs when there is no suitable driver: no OpenGL at all, none of this version, none with the wanted
    /// colours.
    /// </summary>
    static readonly string[] noSuitableDriver = ["GLFW: Error: 65542 ", "GLFW: Error: 65543 ", "GLFW: Error: 65545 ", "GLFW: Failed to initialize"];

    static readonly Colour Surround = Colour.Parse("#2B1926"), Rim = Colour.Parse("#43273A");

    /// <summary>The width of the line around the picture, as a share of the window's height.</summary>
    const float RimWidth = 1 / 200f;

    /// <summary>How drivers without a graphics card call themselves.</summary>
    static readonly string[] processorDrivers = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "Microsoft Basic Render", "Apple Software"];

    /// <summary>Whether there is no graphics card, or none that is used, so that every pixel costs time.</summary>
    internal static bool DrawsByProcessor { get; private set; }

    readonly WindowInput input;
    bool closed;

    /// <summary>The pattern that fills the rest of a window whose shape does not suit the game.</summary>
    public Texture? Pattern { get; set; }

    public RaylibGraphics Graphics { get; }
    public RaylibAudio? Audio { get; set; }

    /// <summary>Opens the window; without a size, as high as the monitor comfortably allows.</summary>
    /// <exception cref="InvalidOperationException">No window can open; the message says what to do.</exception>
    public GameWindow(string title, int width = 0, int height = 0)
    {
        if (Display.Problem() is { } problem) throw new InvalidOperationException(problem);
        Rl.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.VSyncHint);
        bool fits = width > 0 && height > 0;
        Open(fits ? width : 540, fits ? height : 960, title);
        if (!fits) FitToMonitor();
        Rl.SetWindowMinSize(270, 480);
        Rl.SetExitKey(KeyboardKey.Null);
        Measure();
        Graphics = new(this);
        input = new(this);
    }

    /// <summary>
    /// Opens the window, and listens to the library's log meanwhile, the only place where it names the driver. Without a suitable
    /// one it only mutters a warning, goes on without a window and would crash: at that warning the player is told, and the program
    /// ends.
    /// </summary>
    static unsafe void Open(int width, int height, string title)
    {
        Rl.SetTraceLogLevel(TraceLogLevel.Info);
        Rl.SetTraceLogCallback(&Hear);
        Rl.InitWindow(width, height, title);
        Rl.SetTraceLogCallback(null);
        Rl.SetTraceLogLevel(TraceLogLevel.Error);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void Hear(int level, sbyte* text, sbyte* values)
    {
        string message = Logging.GetLogMessage((nint)text, (nint)values);
        if (message.Contains("Renderer: ")) DrawsByProcessor = Array.Exists(processorDrivers, message.Contains);
        if (!Array.Exists(noSuitableDriver, message.Contains)) return;
        StartError.Show("The graphics driver offers no OpenGL 3.3, which the game needs. A newer driver may help.");
        Environment.Exit(1);
    }

    static void FitToMonitor()
    {
        int monitor = Rl.GetCurrentMonitor();
        int room = (int)(Rl.GetMonitorHeight(monitor) * 0.86f);
        if (room < 480) return;
        int height = Math.Min(room, 1920), width = height * 9 / 16;
        Rl.SetWindowSize(width, height);
        var corner = Rl.GetMonitorPosition(monitor);
        Rl.SetWindowPosition((int)corner.X + (Rl.GetMonitorWidth(monitor) - width) / 2,
            (int)corner.Y + (Rl.GetMonitorHeight(monitor) - height) / 2);
    }

    /// <summary>Sets the picture in the title and task bars, in several sizes. macOS takes it from the program's bundle instead.</summary>
    public unsafe void SetIcon(Picture[] sizes)
    {
        if (OperatingSystem.IsMacOS()) return;
        var images = new Raylib_cs.Image[sizes.Length];
        var pixels = Array.ConvertAll(sizes, size => GCHandle.Alloc(size.Rgba, GCHandleType.Pinned));
        for (int i = 0; i < sizes.Length; i++)
            images[i] = new()
            {
                Data = (void*)pixels[i].AddrOfPinnedObject(),
                Width = sizes[i].Width,
                Height = sizes[i].Height,
                Mipmaps = 1,
                Format = Raylib_cs.PixelFormat.UncompressedR8G8B8A8,
            };
        fixed (Raylib_cs.Image* first = images) Rl.SetWindowIcons(first, images.Length);      // copies them
        foreach (var handle in pixels) handle.Free();
    }

    /// <summary>The game's part of the window, in pixels from its lower left corner.</summary>
    public PixelRect Viewport { get; private set; }

    public Vector2 Size => new(Viewport.Width, Viewport.Height);
    public bool HasFocus => Rl.IsWindowFocused();
    public List<InputEvent> Events { get; } = [];

    public string Clipboard
    {
        get => Rl.GetClipboardText_() ?? "";
        set => Rl.SetClipboardText(value);
    }

    public bool OpenAddress(string address)
    {
        if (!WebAddress.IsAllowed(address)) return false;
        try
        {
            // The address goes over as one argument, never through a shell.
            string url = new Uri(address).AbsoluteUri;
            var start = OperatingSystem.IsWindows() ? new ProcessStartInfo(url) { UseShellExecute = true }
                : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open") { ArgumentList = { url } };
            using var started = Process.Start(start);
            return true;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            return false;   // no browser is set up
        }
    }

    /// <summary>Ends <see cref="Run"/> after this frame.</summary>
    public void Close() => closed = true;

    /// <summary>
    /// Runs until the window closes: 60 steps a second whatever the monitor does, and a picture for each refresh.
    /// Events stay in the list for exactly one step. While the player is here, the screen does not go dark: the team also fights and
    /// gathers when he presses nothing.
    /// </summary>
    public void Run(Action step, Action draw)
    {
        var pacer = new FramePacer();
        long last = Stopwatch.GetTimestamp(), next = last, drowsy = last;
        while (!closed)
        {
            long now = Stopwatch.GetTimestamp();
            for (int i = pacer.StepsAfter(Stopwatch.GetElapsedTime(last, now).TotalSeconds); i > 0 && !closed; i--)
            {
                Poll();
                Step(step);
            }
            last = now;
            if (now >= drowsy && HasFocus)
            {
                Display.StayAwake();
                drowsy = now + StayAwake * Stopwatch.Frequency;
            }
            if (Rl.IsWindowMinimized()) Audio?.Update();
            else Frame(draw);
            next = Math.Max(next + Interval(), now);
            Rest(next);
        }
    }

    /// <summary>
    /// The time between two pictures. Usually showing one waits for the monitor, but some drivers ignore that wish, and virtual screens
    /// and minimised windows never wait. Rates arrive rounded, so one more picture a second is allowed, or refreshes would be missed.
    /// </summary>
    static long Interval()
    {
        int rate = Rl.IsWindowMinimized() ? 0 : Rl.GetMonitorRefreshRate(Rl.GetCurrentMonitor());
        return Stopwatch.Frequency / (rate > 0 ? rate + 1 : UsualRate);
    }

    /// <summary>Waits until a point in time, and gathers what the player does meanwhile.</summary>
    void Rest(long until)
    {
        while (!closed && Stopwatch.GetTimestamp() < until)
        {
            Thread.Sleep(1);
            Poll();
        }
    }

    /// <summary>Takes one step, which uses up the events that have gathered.</summary>
    public void Step(Action step)
    {
        step();
        Events.Clear();
    }

    /// <summary>Draws one picture, shows it, and gathers what the player did meanwhile.</summary>
    public void Frame(Action draw)
    {
        Measure();
        Rl.BeginDrawing();
        Rl.ClearBackground(Opaque(Surround));
        DrawSurround();
        draw();
        Poll();
        Rl.EndDrawing();        // polls as well
        Collect();
        Audio?.Update();
    }

    static Color Opaque(Colour colour) => new(colour.R, colour.G, colour.B, (byte)255);

    void DrawSurround()
    {
        int width = Rl.GetRenderWidth(), height = Rl.GetRenderHeight(), right = Viewport.X + Viewport.Width, below = Viewport.Y + Viewport.Height;
        Rlgl.Viewport(0, 0, width, height);     // the last picture has narrowed it to the game's part
        Fill(0, 0, Viewport.X, height);
        Fill(right, 0, width - right, height);
        Fill(Viewport.X, 0, Viewport.Width, Viewport.Y);
        Fill(Viewport.X, below, Viewport.Width, height - below);
        int rim = (int)MathF.Ceiling(height * RimWidth);
        if (Viewport.Width < width || Viewport.Height < height)
            Rl.DrawRectangleLinesEx(new(Viewport.X - rim, Viewport.Y - rim, Viewport.Width + 2 * rim, Viewport.Height + 2 * rim), rim, Opaque(Rim));

        void Fill(int x, int y, int wide, int high)
        {
            if (wide <= 0 || high <= 0 || Pattern is not { } pattern) return;
            float scale = 1920f / height;       // shows the pattern at the size of its drawing, as if the window had the design's height
            var tile = new Texture2D { Id = pattern.DeviceId, Width = pattern.Width, Height = pattern.Height, Mipmaps = 1, Format = Raylib_cs.PixelFormat.UncompressedR8G8B8A8 };
            Rl.DrawTexturePro(tile, new Rectangle(x * scale, y * scale, wide * scale, high * scale), new Rectangle(x, y, wide, high), Vector2.Zero, 0, Color.White);
        }
    }

    /// <summary>
    /// Gathers what the player has done. The library forgets a click that begins and ends between two polls, so one for each
    /// picture is not enough.
    /// </summary>
    void Poll()
    {
        Rl.PollInputEvents();
        Collect();
    }

    /// <summary>Takes over what the last poll has found, since the next one forgets it, also that the window shall close.</summary>
    void Collect()
    {
        input.Collect();
        closed |= Rl.WindowShouldClose();
    }

    void Measure()
    {
        int width = Math.Max(1, Rl.GetRenderWidth()), height = Math.Max(1, Rl.GetRenderHeight());
        int wide = Math.Min(width, (int)MathF.Round(height * Widest));
        int high = Math.Min(height, (int)MathF.Round(width / Slimmest));
        Viewport = new((width - wide) / 2, (height - high) / 2, wide, high);
    }

    /// <summary>Turns the library's pointer position, counted from the window's upper left corner in its own units, into viewport pixels.</summary>
    internal Vector2 ToViewport(Vector2 pointer)
    {
        float width = Rl.GetRenderWidth(), height = Rl.GetRenderHeight();
        var pixel = pointer * new Vector2(width / Math.Max(1, Rl.GetScreenWidth()), height / Math.Max(1, Rl.GetScreenHeight()));
        return new(pixel.X - Viewport.X, height - pixel.Y - Viewport.Y);
    }

    public void Dispose()
    {
        Audio?.Dispose();
        Rl.CloseWindow();
    }
}
