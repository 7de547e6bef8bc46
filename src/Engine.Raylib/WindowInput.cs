using System.Numerics;
using Raylib_cs;
using Rl = Raylib_cs.Raylib;

namespace Mosslight.Engine.Raylib;

/// <summary>
/// Turns the library's polled state into a list of events, once after every poll. Under X11, those of the mouse come from
/// <see cref="XPointer"/>.
/// </summary>
sealed class WindowInput(GameWindow window)
{
    readonly ComposingKeys composing = new();
    readonly XPointer? mouse = XPointer.OverOwnWindow();
    readonly List<(KeyboardKey Native, Key Key)> held = [];
    readonly List<KeyboardKey> pressed = [];
    readonly List<int> written = [];
    readonly Modifier
        control = new(KeyboardKey.LeftControl, KeyboardKey.RightControl, KeyboardKey.LeftSuper, KeyboardKey.RightSuper),
        shift = new(KeyboardKey.LeftShift, KeyboardKey.RightShift), alt = new(KeyboardKey.LeftAlt);
    Vector2 pointer = new(float.NaN);
    bool hadFocus = true;

    public void Collect()
    {
        CollectFocus();
        int before = window.Events.Count;
        if (mouse != null) mouse.Collect(window.Events, window.ToViewport);
        else CollectPointer();
        if (window.Events.FindIndex(before, static e => e.Kind == InputKind.PointerDown) >= 0) composing.Reset();
        CollectKeys();
    }

    void Add(in InputEvent input) => window.Events.Add(input);

    void CollectFocus()
    {
        bool focus = Rl.IsWindowFocused();
        if (focus == hadFocus) return;
        hadFocus = focus;
        composing.Reset();
        Add(new(focus ? InputKind.FocusGained : InputKind.FocusLost));
    }

    void CollectPointer()
    {
        var at = window.ToViewport(Rl.GetMousePosition());
        if (at != pointer)
        {
            pointer = at;
            Add(new(InputKind.PointerMove) { Position = at });
        }
        if (Rl.IsMouseButtonPressed(MouseButton.Left)) Add(new(InputKind.PointerDown) { Position = at });
        if (Rl.IsMouseButtonReleased(MouseButton.Left)) Add(new(InputKind.PointerUp) { Position = at });
        float wheel = Rl.GetMouseWheelMove();
        if (wheel != 0) Add(new(InputKind.Wheel) { Position = at, Amount = wheel });
    }

    void CollectKeys()
    {
        written.Clear();
        for (int c; (c = Rl.GetCharPressed()) != 0;)
        {
            written.Add(c);
            Add(new(InputKind.Character) { Character = c });
        }
        bool wrote = written.Count > 0;

        pressed.Clear();
        for (int k; (k = Rl.GetKeyPressed()) != 0;) pressed.Add((KeyboardKey)k);
        control.Poll(pressed);
        shift.Poll(pressed);
        alt.Poll(pressed);
        foreach (var native in pressed)
        {
            var key = KeyNames.Of(native);
            // Whoever lets go of Control and writes on in the same moment means the letter.
            bool commands = control.Held && !written.Contains(char.ToLowerInvariant((char)native));
            bool writes = (int)native is >= 32 and <= 96 && !commands && !alt.Held;
            if (!composing.IsForGame(key, writes, wrote) || key == Key.None) continue;
            held.Add((native, key));
            Add(new(InputKind.KeyDown) { Key = key, Control = commands, Shift = shift.Held });
            if (key == Key.V && commands && window.Clipboard is { Length: > 0 } text) Add(new(InputKind.Paste) { Text = text });
        }
        composing.EndPoll(wrote);

        for (int i = held.Count - 1; i >= 0; i--)
        {
            var (native, key) = held[i];
            if (!Rl.IsKeyDown(native))
            {
                held.RemoveAt(i);
                Add(new(InputKind.KeyUp) { Key = key });
            }
            else if ((int)native is < 32 or > 96 && !composing.IsComposing && Rl.IsKeyPressedRepeat(native))
                Add(new(InputKind.KeyDown) { Key = key, Control = control.Held, Shift = shift.Held, Repeated = true });
        }
    }
}

/// <summary>A key such as Control, which changes what others mean, also when all were pressed and released between two polls.</summary>
sealed class Modifier(params KeyboardKey[] keys)
{
    bool isDown;

    /// <summary>Whether the key was down at the previous poll or at any time since.</summary>
    public bool Held { get; private set; }

    public void Poll(List<KeyboardKey> pressed)
    {
        bool wasDown = isDown;
        isDown = Array.Exists(keys, static key => Rl.IsKeyDown(key));
        Held = wasDown || isDown || Array.Exists(keys, pressed.Contains);
    }
}

static class KeyNames
{
    public static Key Of(KeyboardKey key) => key switch
    {
        >= KeyboardKey.A and <= KeyboardKey.Z => Key.A + (key - KeyboardKey.A),
        >= KeyboardKey.Zero and <= KeyboardKey.Nine => Key.D0 + (key - KeyboardKey.Zero),
        >= KeyboardKey.F1 and <= KeyboardKey.F12 => Key.F1 + (key - KeyboardKey.F1),
        >= KeyboardKey.Kp0 and <= KeyboardKey.Kp9 => Key.D0 + (key - KeyboardKey.Kp0),
        KeyboardKey.Equal or KeyboardKey.KpAdd => Key.Plus,
        KeyboardKey.Minus or KeyboardKey.KpSubtract => Key.Minus,
        KeyboardKey.Grave => Key.BackQuote,
        KeyboardKey.Enter or KeyboardKey.KpEnter => Key.Enter,
        KeyboardKey.Escape => Key.Escape,
        KeyboardKey.Backspace => Key.Backspace,
        KeyboardKey.Delete => Key.Delete,
        KeyboardKey.Tab => Key.Tab,
        KeyboardKey.Space => Key.Space,
        KeyboardKey.Left => Key.Left,
        KeyboardKey.Right => Key.Right,
        KeyboardKey.Up => Key.Up,
        KeyboardKey.Down => Key.Down,
        KeyboardKey.Home => Key.Home,
        KeyboardKey.End => Key.End,
        KeyboardKey.PageUp => Key.PageUp,
        KeyboardKey.PageDown => Key.PageDown,
        KeyboardKey.LeftShift or KeyboardKey.RightShift => Key.Shift,
        KeyboardKey.LeftControl or KeyboardKey.RightControl => Key.Control,
        KeyboardKey.LeftAlt or KeyboardKey.RightAlt => Key.Alt,
        _ => Key.None,
    };
}
