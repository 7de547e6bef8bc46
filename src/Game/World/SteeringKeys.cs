using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// The arrow keys and WASD that the player holds. They are followed all the time, also while a scene is loading or the stick is hidden, so that
/// a key that is held meanwhile steers afterwards.
/// </summary>
public sealed class SteeringKeys(IWindow window) : IFrameService
{
    readonly HashSet<Key> held = [];

    public static SteeringKeys Of(Runtime runtime) =>
        runtime.FindService<SteeringKeys>() ?? runtime.Use(new SteeringKeys(runtime.Service<IWindow>()));

    public FrameStage Stage => FrameStage.Input;
    public bool IsHeld => held.Count > 0;

    /// <summary>Whether the player steered with them last, and not by dragging the stick.</summary>
    public bool WereLast { get; set; }

    /// <summary>The direction that the keys give together, one unit long; zero when no key is held or the keys pull against each other.</summary>
    public Vector2 Direction { get; private set; }

    public void Step()
    {
        foreach (var e in window.Events)
            if (e.Kind == InputKind.FocusLost) held.Clear();
            else if (e.Kind == InputKind.KeyUp) held.Remove(e.Key);
            else if (e is { Kind: InputKind.KeyDown, Control: false } && Way(e.Key) != Vector2.Zero) held.Add(e.Key);
        var sum = Vector2.Zero;
        foreach (var key in held) sum += Way(key);
        Direction = Aim.Unit(sum);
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
