using Mosslight.Engine;

/// <summary>A button that can be held: it tells when a finger comes down on it, and when the finger is lifted.</summary>
public class MyButton : Button
{
    [Bound] public Signal onPressDown = new();
    [Bound] public Signal onPressUp = new();

    /// <summary>Whether the button reacts to being held. A click counts in either case.</summary>
    [Bound] public bool Enable { get; set; } = true;

    public override void PointerDown(Pointer pointer)
    {
        if (!Enable) return;
        base.PointerDown(pointer);
        onPressDown.Invoke();
    }

    public override void PointerUp(Pointer pointer)
    {
        if (!Enable) return;
        base.PointerUp(pointer);
        onPressUp.Invoke();
    }
}
