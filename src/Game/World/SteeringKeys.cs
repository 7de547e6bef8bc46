using System.Numerics;
using Mosslight.Engine;

/// <summary>The direction that the arrow keys and WASD give together.</summary>
public sealed class SteeringKeys
{
    readonly HashSet<Key> held = [];
    bool isElsewhere;

    /// <summary>The direction, one unit long; zero when no key is held or the keys pull against each other.</summary>
    public Vector2 Direction { get; private set; }
    public bool IsHeld => held.Count > 0 && !isElsewhere;

    /// <param name="isElsewhere">
    /// Whether the player types or looks at a window, so that no key counts. Those that he still holds afterwards count then.
    /// </param>
    public void Take(List<InputEvent> events, bool isElsewhere)
    {
        this.isElsewhere = isElsewhere;
        foreach (var e in events)
            if (e.Kind == InputKind.FocusLost) held.Clear();
            else if (e.Kind == InputKind.KeyUp) held.Remove(e.Key);
            else if (e is { Kind: InputKind.KeyDown, Control: false } && Way(e.Key) != Vector2.Zero) held.Add(e.Key);
        var sum = Vector2.Zero;
        if (!isElsewhere)
            foreach (var key in held) sum += Way(key);
        Direction = Aim.Unit(sum);
    }

    public void Clear()
    {
        held.Clear();
        Direction = Vector2.Zero;
    }

    static Vector2 Way(Key key) => key switch
    {
        Key.Left or Key.A => -Vector2.UnitX,
        Key.Right or Key.D => Vector2.UnitX,
        Key.Up or Key.W => Vector2.UnitY,
        Key.Down or Key.S => -Vector2.UnitY,
        _ => Vector2.Zero,
    };
}
