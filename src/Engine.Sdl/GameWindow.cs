using System.Diagnostics;
using System.Numerics;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Mosslight.Engine.Sdl;

/// <summary>
/// The game's window and its loop. Everything about it belongs to the thread that opened it. The game's picture fills the window, be it
/// as slim as a phone or as wide as a cinema's screen; beyond that, the rest shows a calm pattern.
/// </summary>
public sealed unsafe class GameWindow : IWindow, IDisposable
{
    /// <summary>
    /// The widest and the slimmest shape of the game's picture, as width divided by height. Wider windows get bars at the sides,
    /// slimmer ones above and below. The widest is that of an ultrawide monitor less a title bar.
    /// </summary>
    public const float Widest = 18 / 7f, Slimmest = 9 / 22f;

    /// <summary>Pictures a second where the monitor doesn't say how many it shows.</summary>
    const int UsualRate = 60;

    static readonly Colour Surround = Colour.Parse("#2B1926"), Rim = Colour.Parse("#43273A");

    /// <summary>The width of the line around the picture, as a share of the window's height.</summary>
    const float RimWidth = 1 / 200f;

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly SDL_Cursor* caret;
    readonly GL gl;
    readonly WindowInput input;
    readonly DrawList surround = new();
    readonly FramePacer pacer = new();
    volatile bool closed;

    /// <summary>Where the player writes, and where the game's part of the window lay when the input method was told.</summary>
    (Rect? Place, PixelRect Viewport) writing;

    /// <summary>The pattern that fills the rest of a window whose shape does not suit the game.</summary>
    public Texture? Pattern { get; set; }

    public OpenGlGraphics Graphics { get; }

    /// <summary>Opens the window; without a size, where the last one was left.</summary>
    /// <exception cref="InvalidOperationException">No window can open; the message says what to do.</exception>
    public GameWindow(string title, int width = 0, int height = 0, WindowPlace last = default)
    {
        SDL_SetAppMetadata(title, null, title.ToLowerInvariant()); // what volume mixers and task bars call the game
        if (Display.Problem() is { } problem) throw new InvalidOperationException(problem);
        var place = width > 0 && height > 0 ? WindowPlace.Centred(width, height) : last.OnMonitor();
        Place = place;
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        // Pictures are drawn from back to front; a buffer for depths would only keep the driver from leaving out what is hidden.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 0);
        window = SDL_CreateWindow(title, place.Width, place.Height, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        context = window == null ? null : SDL_GL_CreateContext(window);
        if (context == null)
            throw new InvalidOperationException($"The graphics driver offers no OpenGL 3.3, which the game needs. A newer driver may help. ({SDL_GetError()})");
        SDL_SetWindowMinimumSize(window, 270, 480);
        SDL_SetWindowPosition(window, place.X, place.Y);
        if (place.IsMaximised) SDL_MaximizeWindow(window);
        if (place.FillsScreen) FillsScreen = true;
        SDL_ShowWindow(window);
        Display.ListenAt(window);
        SDL_GL_SetSwapInterval(1);
        gl = GL.GetApi(static name => SDL_GL_GetProcAddress(name));
        Measure();
        Graphics = new(this, gl);
        input = new(this);
        caret = SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT);
    }

    /// <summary>Sets the picture in the title and task bars.</summary>
    public void SetIcon(Picture picture)
    {
        fixed (byte* pixels = picture.Rgba)
        {
            var surface = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PIXELFORMAT_RGBA32, (nint)pixels, picture.Width * 4);
            SDL_SetWindowIcon(window, surface); // copies it
            SDL_DestroySurface(surface);
        }
    }

    /// <summary>The game's part of the window, in pixels from its lower left corner.</summary>
    public PixelRect Viewport { get; private set; }

    public Vector2 Size => new(Viewport.Width, Viewport.Height);
    public bool HasFocus => Has(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS);
    public bool IsMinimised => Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);

    /// <summary>Whether the window covers the whole screen.</summary>
    public bool FillsScreen
    {
        get => Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        set => SDL_SetWindowFullscreen(window, value);
    }

    /// <summary>Where the window stands, for the next one to open there.</summary>
    public WindowPlace Place { get; private set; }

    public List<InputEvent> Events { get; } = [];
    public float StepShare => pacer.Share;

    bool Has(SDL_WindowFlags flag) => (SDL_GetWindowFlags(window) & flag) != 0;

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public bool OpenAddress(string address) => WebAddress.IsAllowed(address) && SDL_OpenURL(new Uri(address).AbsoluteUri);

    public Rect? Writing
    {
        get => writing.Place;
        set
        {
            if (writing == (value, Viewport)) return;
            if (value is not { } place) SDL_StopTextInput(window);
            else
            {
                Vector2 corner = ToWindow(new(place.X, place.Y + place.Height)), end = ToWindow(new(place.X + place.Width, place.Y));
                var area = new SDL_Rect { x = (int)corner.X, y = (int)corner.Y, w = (int)(end.X - corner.X), h = (int)(end.Y - corner.Y) };
                SDL_SetTextInputArea(window, &area, 0);
                if (writing.Place == null) SDL_StartTextInput(window);
            }
            writing = (value, Viewport);
        }
    }

    public bool IsOverText { set => SDL_SetCursor(value ? caret : SDL_GetDefaultCursor()); }

    /// <summary>Ends <see cref="Run"/> after this frame. Any thread may call it.</summary>
    public void Close() => closed = true;

    /// <summary>Runs until the window closes: 60 steps a second whatever the monitor does, and a picture for each refresh.</summary>
    public void Run(Action step, Action draw)
    {
        long last = Stopwatch.GetTimestamp(), next = last;
        while (!closed)
        {
            long now = Stopwatch.GetTimestamp();
            for (int i = pacer.StepsAfter(Stopwatch.GetElapsedTime(last, now).TotalSeconds); i > 0 && !closed; i--) Step(step);
            last = now;
            if (!IsMinimised) Frame(draw);
            next = Math.Max(next + Interval(), now);
            if (next - Stopwatch.GetTimestamp() is var rest and > 0) SDL_DelayNS((ulong)(rest * 1_000_000_000 / Stopwatch.Frequency));
        }
    }

    /// <summary>
    /// The time between two pictures. Usually showing one waits for the monitor, but some drivers ignore that wish, and virtual screens
    /// and minimised windows never wait. One more picture a second is allowed, or refreshes would be missed.
    /// </summary>
    long Interval()
    {
        var mode = IsMinimised ? null : SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        return (long)(Stopwatch.Frequency / (mode != null && mode->refresh_rate > 0 ? mode->refresh_rate + 1 : UsualRate));
    }

    /// <summary>Takes one step, which uses up what the player has done since the last one.</summary>
    public void Step(Action step)
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            input.Take(e);
            if (e.Type == SDL_EventType.SDL_EVENT_QUIT) closed = true;
            // The screen does not go dark while the player is here: the team also fights and gathers when he presses nothing.
            if (e.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED)
            {
                SDL_DisableScreenSaver();
                SDL_GL_SetSwapInterval(1); // pictures wait for the monitor again, see Frame
            }
            if (e.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST) SDL_EnableScreenSaver();
        }
        NotePlace();
        step();
        Events.Clear();
    }

    void NotePlace()
    {
        if (IsMinimised) return;
        if (FillsScreen) Place = Place with { FillsScreen = true }; // one that was maximised will be again afterwards
        else if (Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED)) Place = Place with { IsMaximised = true, FillsScreen = false };
        else
        {
            int x, y, width, height;
            SDL_GetWindowPosition(window, &x, &y);
            SDL_GetWindowSize(window, &width, &height);
            Place = new(x, y, width, height);
        }
    }

    /// <summary>Draws one picture and shows it.</summary>
    public void Frame(Action draw)
    {
        long start = Stopwatch.GetTimestamp();
        Measure();
        DrawSurround();
        draw();
        SDL_GL_SwapWindow(window);
        // Some desktops hold back each picture of a hidden window for a second, and would hold up the game with it.
        if (!HasFocus && Stopwatch.GetElapsedTime(start).TotalSeconds > 0.5) SDL_GL_SetSwapInterval(0);
    }

    void DrawSurround()
    {
        var (width, height) = PixelSize();
        gl.ClearColor(Surround.R / 255f, Surround.G / 255f, Surround.B / 255f, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        if (Viewport.Width == width && Viewport.Height == height) return;
        surround.Begin(new(width, height));
        int right = Viewport.X + Viewport.Width, above = Viewport.Y + Viewport.Height, rim = (int)MathF.Ceiling(height * RimWidth);
        Fill(0, 0, Viewport.X, height);
        Fill(right, 0, width - right, height);
        Fill(0, 0, width, Viewport.Y);
        Fill(0, above, width, height - above);
        surround.Line([new(Viewport.X, Viewport.Y), new(right, Viewport.Y), new(right, above), new(Viewport.X, above)],
            rim * 2, rim * 2, Matrix3x2.Identity, Rim, closed: true);
        Graphics.Draw(surround, new(0, 0, width, height));

        void Fill(int x, int y, int wide, int high)
        {
            if (wide <= 0 || high <= 0 || Pattern is not { } pattern) return;
            // Shows the pattern at the size of its drawing, as if the window had the design's height.
            var scale = new Vector2(Canvas.DesignSize.Y / height) / new Vector2(pattern.Width, pattern.Height);
            surround.Quad(pattern, new(x, y), new(x + wide, y + high), new Vector2(x, height - y - high) * scale, new Vector2(x + wide, height - y) * scale,
                Matrix3x2.Identity, Colour.White);
        }
    }

    (int Width, int Height) PixelSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        return (Math.Max(1, width), Math.Max(1, height));
    }

    void Measure()
    {
        var (width, height) = PixelSize();
        int wide = Math.Min(width, (int)MathF.Round(height * Widest));
        int high = Math.Min(height, (int)MathF.Round(width / Slimmest));
        Viewport = new((width - wide) / 2, (height - high) / 2, wide, high);
    }

    /// <summary>Turns a place in the library's units, counted from the window's upper left corner, into viewport pixels.</summary>
    internal Vector2 ToViewport(Vector2 place)
    {
        var pixel = place * SDL_GetWindowPixelDensity(window);
        return new(pixel.X - Viewport.X, PixelSize().Height - pixel.Y - Viewport.Y);
    }

    Vector2 ToWindow(Vector2 pixel) =>
        new Vector2(Viewport.X + pixel.X, PixelSize().Height - Viewport.Y - pixel.Y) / SDL_GetWindowPixelDensity(window);

    public void Dispose()
    {
        SDL_DestroyCursor(caret);
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
    }
}
