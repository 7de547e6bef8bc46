using System.Numerics;
using static SDL.SDL3;

namespace EndToEnd;

/// <summary>The game's window as it lies on the screen, for tests on its thread. Places count from upper left corners.</summary>
static unsafe class OpenWindow
{
    public static Vector2 Corner
    {
        get
        {
            int x, y;
            SDL_GetWindowPosition(SDL_GL_GetCurrentWindow(), &x, &y);
            return new(x, y);
        }
    }

    /// <summary>Where input methods show what they offer.</summary>
    public static Vector2 TextCorner
    {
        get
        {
            SDL.SDL_Rect area;
            SDL_GetTextInputArea(SDL_GL_GetCurrentWindow(), &area, null);
            return new(area.x, area.y);
        }
    }

    public static void Resize(int width, int height) => SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), width, height);

    public static void PutMouse(int x, int y) => SDL_WarpMouseInWindow(SDL_GL_GetCurrentWindow(), x, y);
}
