using System.Numerics;
using Raylib_cs;
using Rl = Raylib_cs.Raylib;

namespace Mosslight.Engine.Raylib;

/// <summary>Turns the library's polled state into a list of events, once after every poll.</summary>
sealed class WindowInput(GameWindow window)
{
    readonly ComposingKeys composing = new();
    readonly List<(KeyboardKey Native, Key Key)> held = [];
    readonly List<KeyboardKey> pressed = [];
    Vector2 pointer = new(float.NaN);
    bool hadFocus = true;

    public void Collect()
    {
        CollectFocus();
        CollectPointer();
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
        if (Rl.IsMouseButtonPressed(MouseButton.Left))
        {
            composing.Reset();
            Add(new(InputKind.PointerDown) { Position = at });
        }
        if (Rl.IsMouseButtonReleased(MouseButton.Left)) Add(new(InputKind.PointerUp) { Position = at });
        float wheel = Rl.GetMouseWheelMove();
        if (wheel != 0) Add(new(InputKind.Wheel) { Position = at, Amount = wheel });
    }

    void CollectKeys()
    {
        bool control = Rl.IsKeyDown(KeyboardKey.LeftControl) || Rl.IsKeyDown(KeyboardKey.RightControl)
            || Rl.IsKeyDown(KeyboardKey.LeftSuper) || Rl.IsKeyDown(KeyboardKey.RightSuper);
        bool alt = Rl.IsKeyDown(KeyboardKey.LeftAlt);
        bool shift = Rl.IsKeyDown(KeyboardKey.LeftShift) || Rl.IsKeyDown(KeyboardKey.RightShift);

        bool wrote = false;
        for (int c; (c = Rl.GetCharPressed()) != 0; wrote = true) Add(new(InputKind.Character) { Character = c });

        pressed.Clear();
        for (int k; (k = Rl.GetKeyPressed()) != 0;) pressed.Add((KeyboardKey)k);
        foreach (var native in pressed)
        {
            var key = KeyNames.Of(native);
            bool writes = (int)native is >= 32 and <= 96 && !control && !alt;
            if (!composing.IsForGame(key, writes, wrote) || key == Key.None) continue;
            held.Add((native, key));
            Add(new(InputKind.KeyDown) { Key = key, Control = control, Shift = shift });
            if (key == Key.V && control && window.Clipboard is { Length: > 0 } text) Add(new(InputKind.Paste) { Text = text });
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
                Add(new(InputKind.KeyDown) { Key = key, Control = control, Shift = shift, Repeated = true });
        }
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
