using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Lets the wheel press the button that this object belongs to: the cover around a bubble, which lies over a list. The next turn moves the list.
/// </summary>
public sealed class WheelKey : Component, IWheelable
{
    public bool Wheel(Pointer pointer, Vector2 notches)
    {
        Object.GetInParents<Button>()!.Click();
        return true;
    }
}
