using System.Text.Json;
using SDL;
using static SDL.SDL3;

namespace Mosslight.Engine.Sdl;

/// <summary>Where a window stands while it is neither maximised nor fills the screen, and whether it is or does.</summary>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height, bool IsMaximised = false, bool FillsScreen = false)
{
    /// <summary>The height of a tall title bar, by which the player moves the window.</summary>
    const int TitleBar = 40;

    /// <summary>The place for a player's first window: in the shape of the monitor, with room for title and task bars around it.</summary>
    static WindowPlace First()
    {
        var monitor = Bounds(SDL_GetPrimaryDisplay());
        int height = Math.Min((int)(monitor.h * 0.86f), 1920);
        return height < 480 ? Centred(540, 960) : Centred((int)(height * Math.Min((float)monitor.w / monitor.h, GameWindow.Widest)), height);
    }

    internal static WindowPlace Centred(int width, int height) => new((int)SDL_WINDOWPOS_CENTERED, (int)SDL_WINDOWPOS_CENTERED, width, height);

    /// <summary>
    /// This place, moved as far as its monitor needs to show all of the window: the last one may have been larger. If no monitor has room for
    /// it, perhaps because its own is no longer there, that of a first window.
    /// </summary>
    internal unsafe WindowPlace OnMonitor()
    {
        var title = new SDL_Point { x = X + Width / 2, y = Y };
        var monitor = Bounds(SDL_GetDisplayForPoint(&title));
        bool isThere = Width > 0 && Width <= monitor.w && Height > 0 && Height <= monitor.h
            && title.x >= monitor.x && title.x < monitor.x + monitor.w && title.y >= monitor.y && title.y < monitor.y + monitor.h;
        if (!isThere) return First() with { IsMaximised = IsMaximised, FillsScreen = FillsScreen };
        return this with
        {
            X = Math.Clamp(X, monitor.x, monitor.x + monitor.w - Width),
            Y = Math.Min(Y, monitor.y + Math.Max(monitor.h - Height, TitleBar))
        };
    }

    /// <summary>The place that a window has left in this file; nowhere if there is none.</summary>
    public static WindowPlace Read(string file)
    {
        try { return JsonSerializer.Deserialize<WindowPlace>(File.ReadAllText(file)); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException) { return default; }
    }

    public void Write(string file)
    {
        try { SafeFile.Write(file, JsonSerializer.SerializeToUtf8Bytes(this)); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { /* the next window opens elsewhere */ }
    }

    static unsafe SDL_Rect Bounds(SDL_DisplayID display)
    {
        SDL_Rect monitor;
        SDL_GetDisplayBounds(display, &monitor);
        return monitor;
    }
}
