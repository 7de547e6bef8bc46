using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Mosslight.Engine.Sdl;

/// <summary>Tells whether a window can open at all, and when the desktop around it ends.</summary>
public static unsafe class Display
{
    static bool reached;

    /// <summary>
    /// Called on the window's thread when the desktop ends, as when the player logs out of his computer. The program may be cut off right after
    /// that.
    /// </summary>
    public static event Action? Lost;

    /// <summary>Null if a window can open, otherwise what is missing, for the player to read.</summary>
    public static string? Problem()
    {
        if (reached) return null;
        var drivers = OperatingSystem.IsLinux() ? "x11,wayland"u8 : ""u8;
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, drivers);
        if (OperatingSystem.IsLinux())
        {
            SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0"); // with it, a quick click may come twice
            SDL_setenv_unsafe("DBUS_SESSION_BUS_ADDRESS", "disabled:", 0); // where no desktop runs, its services would be started
            KeepMemory();
        }
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);           // Control C ends the program
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);     // the click that brings the window to the front counts too
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8); // text fields show what is being composed
        reached = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        if (!reached)
        {
            // A variable that is meant for another program or desktop may name a driver that isn't there.
            SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, drivers, SDL_HintPriority.SDL_HINT_OVERRIDE);
            reached = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        }
        if (SDL_GetCurrentVideoDriver() == "x11")
        {
            XSetErrorHandler(&Survive);
            end = XSetIOErrorHandler(&Leave);
        }
        return reached ? null : "No display can be reached, so the game cannot open its window. "
            + "Start it from a desktop, or under a virtual screen with: xvfb-run -a";
    }

    /// <summary>
    /// X11 ends a program at its first fault if nobody answers. A graphics driver that doesn't load is a fault, and so is another
    /// program that asks for copied text and is closed before it gets it.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Survive(nint display, nint fault) => 0;

    /// <summary>How X11 itself takes the loss of the desktop: it says so and ends the program.</summary>
    static delegate* unmanaged[Cdecl]<nint, int> end;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Leave(nint display)
    {
        Lost?.Invoke();
        return end(display);
    }

    /// <summary>
    /// Lets native code keep the memory that it frees. Without a graphics card, the driver takes some megabytes for each picture, and asking the
    /// system for them every time took up to a third of the picture's time.
    /// </summary>
    static void KeepMemory()
    {
        const int trimThreshold = -1, topPad = -2, mapThreshold = -3;
        try
        {
            mallopt(trimThreshold, 64 << 20);
            mallopt(topPad, 16 << 20);
            mallopt(mapThreshold, 32 << 20);
        }
        catch (TypeLoadException) { /* this system has another C library, which can't be told */ }
    }

    /// <summary>Listens for what Windows tells only windows, and the window library does not pass on: that the player logs out.</summary>
    internal static void ListenAt(SDL_Window* window)
    {
        if (!OperatingSystem.IsWindows()) return;
        const int procedure = -4;
        nint handle = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);
        listener = SetWindowLongPtrW(handle, procedure, &Hear);
    }

    /// <summary>The window library's own listener, which hears every message after this one.</summary>
    static nint listener;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    static nint Hear(nint window, uint message, nint value, nint more)
    {
        const uint endSession = 0x16;
        if (message == endSession && value != 0) Lost?.Invoke(); // 0: the player stays after all
        return CallWindowProcW(listener, window, message, value, more);
    }

    [DllImport("user32.dll")]
    static extern nint SetWindowLongPtrW(nint window, int what, delegate* unmanaged[Stdcall]<nint, uint, nint, nint, nint> procedure);

    [DllImport("user32.dll")]
    static extern nint CallWindowProcW(nint listener, nint window, uint message, nint value, nint more);

    [DllImport("libc.so.6")]
    static extern int mallopt(int what, int value);

    [DllImport("libX11.so.6")]
    static extern nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [DllImport("libX11.so.6")]
    static extern delegate* unmanaged[Cdecl]<nint, int> XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);
}
