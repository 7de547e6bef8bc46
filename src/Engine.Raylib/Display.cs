using System.Runtime.InteropServices;

namespace Mosslight.Engine.Raylib;

/// <summary>Tells whether a window can open at all: trying without asking would end the process. And keeps the screen from going dark.</summary>
public static partial class Display
{
    const string Xlib = "libX11.so.6";
    const uint DisplayRequired = 2;

    [LibraryImport(Xlib, StringMarshalling = StringMarshalling.Utf8)] private static partial nint XOpenDisplay(string? name);
    [LibraryImport(Xlib)] private static partial int XResetScreenSaver(nint display);
    [LibraryImport(Xlib)] private static partial int XFlush(nint display);
    [LibraryImport("kernel32.dll")] private static partial uint SetThreadExecutionState(uint state);

    /// <summary>
    /// The connection to the display. It stays open: a virtual screen starts anew when its last client leaves, and a window that
    /// opens in that moment would end the process.
    /// </summary>
    internal static nint Connection { get; private set; }

    /// <summary>Null if a window can open, otherwise what is missing, for the player to read.</summary>
    public static string? Problem()
    {
        if (!OperatingSystem.IsLinux() || Connection != 0) return null;
        if (!NativeLibrary.TryLoad("libGL.so.1", out _))
            return "The library libGL.so.1 is missing, so the game cannot draw. On Debian: apt install libgl1";
        try
        {
            Connection = XOpenDisplay(null);
            return Connection != 0 ? null : "No display can be reached, so the game cannot open its window. "
                + "Start it from a desktop, or under a virtual screen with: xvfb-run -a";
        }
        catch (DllNotFoundException)
        {
            return "The library libX11.so.6 is missing, so the game cannot open its window. On Debian: apt install libx11-6 libgl1";
        }
    }

    /// <summary>Puts off the moment at which the screen goes dark, as if the player had pressed a key.</summary>
    public static void StayAwake()
    {
        if (OperatingSystem.IsWindows()) SetThreadExecutionState(DisplayRequired);
        if (Connection == 0) return;
        XResetScreenSaver(Connection);
        XFlush(Connection);
    }
}
