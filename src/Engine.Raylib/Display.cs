using System.Runtime.InteropServices;

namespace Mosslight.Engine.Raylib;

/// <summary>Whether a window can open at all. Trying without asking would end the process.</summary>
public static partial class Display
{
    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    /// <summary>Null if a window can open, otherwise what is missing, for the player to read.</summary>
    public static string? Problem()
    {
        if (!OperatingSystem.IsLinux()) return null;
        try
        {
            nint display = XOpenDisplay(null);
            if (display == 0)
            {
                return "No display can be reached, so the game cannot open its window. "
                    + "Start it from a desktop, or under a virtual screen with: xvfb-run -a";
            }
            XCloseDisplay(display);
            return null;
        }
        catch (DllNotFoundException)
        {
            return "The library libX11.so.6 is missing, so the game cannot open its window. On Debian: apt install libx11-6 libgl1";
        }
    }
}
