using System.Runtime.InteropServices;

namespace Mosslight.Engine.Raylib;

/// <summary>Says why the game cannot start: in the terminal and, on Windows, where it has none, in a message box.</summary>
public static partial class StartError
{
    const uint ErrorSign = 0x10;

    public static void Show(string text)
    {
        Console.Error.WriteLine(text);
        if (OperatingSystem.IsWindows()) MessageBox(0, text, "Mosslight", ErrorSign);
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, uint kind);
}
