using System.Numerics;

namespace Mosslight.Engine;

public enum InputKind
{
    /// <summary>The left mouse button or a finger goes down at <see cref="InputEvent.Position"/>.</summary>
    PointerDown,
    PointerMove,
    PointerUp,
    /// <summary>The mouse wheel turns by <see cref="InputEvent.Amount"/> notches: Y away from the player, X to the right, as touchpads do.</summary>
    Wheel,
    /// <summary>A key goes down or repeats. What keys write arrives as <see cref="Character"/>.</summary>
    KeyDown,
    KeyUp,
    /// <summary>One written character of any script: <see cref="InputEvent.Character"/> is its code point.</summary>
    Character,
    /// <summary>An input method composes <see cref="InputEvent.Text"/>, which stands at the caret until it is written, changed or, when empty, gone.</summary>
    Composing,
    /// <summary><see cref="InputEvent.Text"/> is to be inserted at the caret.</summary>
    Paste,
    FocusGained,
    FocusLost,
}

/// <summary>The keys the game and its text fields know.</summary>
public enum Key
{
    None,
    Enter, Escape, Backspace, Delete, Tab, Space,
    Left, Right, Up, Down, Home, End, PageUp, PageDown,
    Shift, Control, Alt,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9, // also those of the number pad
    Plus, Minus, BackQuote,
}

public readonly record struct InputEvent(InputKind Kind)
{
    /// <summary>Where the pointer is, in viewport pixels from the lower left corner; set for pointer and wheel events.</summary>
    public Vector2 Position { get; init; }

    /// <summary>The number of the finger; 0 for the first one and for the mouse.</summary>
    public int Pointer { get; init; }

    public Vector2 Amount { get; init; }
    public Key Key { get; init; }
    public bool Control { get; init; }
    public bool Shift { get; init; }

    /// <summary>Whether the key has been held long enough to come again.</summary>
    public bool Repeated { get; init; }

    public int Character { get; init; }
    public string? Text { get; init; }
}
