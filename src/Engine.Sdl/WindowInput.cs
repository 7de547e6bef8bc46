using System.Numerics;
using SDL;
using static SDL.SDL_EventType;
using static SDL.SDL_Keymod;
using static SDL.SDL_Scancode;

namespace Mosslight.Engine.Sdl;

/// <summary>Turns what the window library reports into the game's events.</summary>
sealed class WindowInput(GameWindow window)
{
    const int LeftButton = 1;

    public void Take(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EVENT_MOUSE_MOTION: Move(e.motion.x, e.motion.y); break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.button == LeftButton: Add(InputKind.PointerDown, e.button.x, e.button.y); break;
            case SDL_EVENT_MOUSE_BUTTON_UP when e.button.button == LeftButton: Add(InputKind.PointerUp, e.button.x, e.button.y); break;
            case SDL_EVENT_MOUSE_WHEEL: Add(InputKind.Wheel, e.wheel.mouse_x, e.wheel.mouse_y, new(e.wheel.x, e.wheel.y)); break;
            case SDL_EVENT_KEY_DOWN: Press(e.key); break;
            case SDL_EVENT_KEY_UP when KeyOf(e.key) is var key and not Key.None: Add(new(InputKind.KeyUp) { Key = key }); break;
            case SDL_EVENT_TEXT_INPUT: Write(e.text.GetText() ?? ""); break;
            case SDL_EVENT_TEXT_EDITING: Add(new(InputKind.Composing) { Text = e.edit.GetText() }); break;
            case SDL_EVENT_WINDOW_FOCUS_GAINED: Add(new(InputKind.FocusGained)); break;
            case SDL_EVENT_WINDOW_FOCUS_LOST: Add(new(InputKind.FocusLost)); break;
        }
    }

    void Add(in InputEvent input) => window.Events.Add(input);

    void Add(InputKind kind, float x, float y, Vector2 amount = default) => Add(new(kind) { Position = window.ToViewport(new(x, y)), Amount = amount });

    /// <summary>Of several moves in a row the last one counts.</summary>
    void Move(float x, float y)
    {
        if (window.Events is [.., { Kind: InputKind.PointerMove }]) window.Events.RemoveAt(window.Events.Count - 1);
        Add(InputKind.PointerMove, x, y);
    }

    void Press(in SDL_KeyboardEvent e)
    {
        bool commands = (e.mod & (SDL_KMOD_CTRL | SDL_KMOD_GUI)) != 0;
        // Shortcuts go by the letter on the key.
        var key = commands && e.key is >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z ? Key.A + (int)(e.key - SDL_Keycode.SDLK_A) : KeyOf(e);
        if (key == Key.None) return;
        // Neither F11 and Alt Enter, which ask for the whole screen, nor Alt Space, which opens the window's menu, are meant for the game.
        bool alt = (e.mod & SDL_KMOD_ALT) != 0;
        if (key == Key.F11 || key == Key.Enter && alt)
        {
            if (!e.repeat) window.FillsScreen = !window.FillsScreen;
            return;
        }
        if (key == Key.Space && alt) return;
        Add(new(InputKind.KeyDown) { Key = key, Control = commands, Shift = (e.mod & SDL_KMOD_SHIFT) != 0, Repeated = e.repeat });
        if (key == Key.V && commands && window.Clipboard is { Length: > 0 } text) Add(new(InputKind.Paste) { Text = text });
    }

    void Write(string text)
    {
        foreach (var rune in text.EnumerateRunes()) Add(new(InputKind.Character) { Character = rune.Value });
    }

    /// <summary>Names a key by its place, so that the team is steered with the same four on every keyboard.</summary>
    static Key KeyOf(in SDL_KeyboardEvent e) => e.scancode switch
    {
        >= SDL_SCANCODE_A and <= SDL_SCANCODE_Z => Key.A + (e.scancode - SDL_SCANCODE_A),
        SDL_SCANCODE_0 or SDL_SCANCODE_KP_0 => Key.D0,
        >= SDL_SCANCODE_1 and <= SDL_SCANCODE_9 => Key.D1 + (e.scancode - SDL_SCANCODE_1),
        >= SDL_SCANCODE_KP_1 and <= SDL_SCANCODE_KP_9 => Key.D1 + (e.scancode - SDL_SCANCODE_KP_1),
        >= SDL_SCANCODE_F1 and <= SDL_SCANCODE_F12 => Key.F1 + (e.scancode - SDL_SCANCODE_F1),
        SDL_SCANCODE_EQUALS or SDL_SCANCODE_KP_PLUS => Key.Plus,
        SDL_SCANCODE_MINUS or SDL_SCANCODE_KP_MINUS => Key.Minus,
        SDL_SCANCODE_GRAVE => Key.BackQuote,
        SDL_SCANCODE_RETURN or SDL_SCANCODE_KP_ENTER => Key.Enter,
        SDL_SCANCODE_ESCAPE => Key.Escape,
        SDL_SCANCODE_BACKSPACE => Key.Backspace,
        SDL_SCANCODE_DELETE => Key.Delete,
        SDL_SCANCODE_TAB => Key.Tab,
        SDL_SCANCODE_SPACE => Key.Space,
        SDL_SCANCODE_LEFT => Key.Left,
        SDL_SCANCODE_RIGHT => Key.Right,
        SDL_SCANCODE_UP => Key.Up,
        SDL_SCANCODE_DOWN => Key.Down,
        SDL_SCANCODE_HOME => Key.Home,
        SDL_SCANCODE_END => Key.End,
        SDL_SCANCODE_PAGEUP => Key.PageUp,
        SDL_SCANCODE_PAGEDOWN => Key.PageDown,
        SDL_SCANCODE_LSHIFT or SDL_SCANCODE_RSHIFT => Key.Shift,
        SDL_SCANCODE_LCTRL or SDL_SCANCODE_RCTRL => Key.Control,
        SDL_SCANCODE_LALT or SDL_SCANCODE_RALT => Key.Alt,
        _ => Key.None,
    };
}
