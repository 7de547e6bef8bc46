using SDL;
using static SDL.SDL3;

namespace Mosslight.Engine.Sdl;

/// <summary>Says why the game cannot start: in the terminal and, on Windows, where it has none, in a message box.</summary>
public static class StartError
{
    public static unsafe void Show(string text)
    {
        Log.Print(text);
        if (OperatingSystem.IsWindows()) SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, "Mosslight", text, null);
    }
}
