using Mosslight.Engine;

/// <summary>A button for what lasts as long as a finger is down.</summary>
public class MyButton : Button
{
    [Bound] public Signal onPressDown = new();
    [Bound] public Signal onPressUp = new();

    /// <summary>Off, it is deaf to being held. A click still counts.</summary>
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
