using System.Runtime.InteropServices;

namespace Mosslight.Engine.Sdl;

/// <summary>Says why the game cannot start: in the terminal and, on Windows, where it has none, in a message box.</summary>
public static class StartError
{
    public static void Show(string text)
    {
        Log.Print(text);
        const uint errorSign = 0x10;
        if (OperatingSystem.IsWindows()) MessageBoxW(0, text, "Mosslight", errorSign); // the window library may be what is missing
    }

    [DllImport("user32.dll", CharSet = CharSet.Unicode)]
    static extern int MessageBoxW(nint owner, string text, string title, uint kind);
}
