using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Lets the Escape key press the button that this object belongs to, as a tap would, unless something covers it. So one press closes only the
/// window in front.
/// </summary>
public class EscapeKey : GameBehaviour
{
    Button? button;

    /// <summary>Whether there were words in the text field that had the focus in the last frame.</summary>
    bool wasWriting;

    /// <summary>Whether a press of this key is meant for the button.</summary>
    protected virtual bool IsMeant(Key key) => key == Key.Escape;

    protected override void Created() => button = Object.GetInParents<Button>();

    protected override void Step()
    {
        bool isWriting = wasWriting;
        wasWriting = Runtime.FindService<Typing>() is { IsBusy: true, Field.IsEmpty: false };
        var events = Runtime.Service<IWindow>().Events;
        for (int i = 0; i < events.Count; i++)
        {
            if (events[i] is not { Kind: InputKind.KeyDown, Repeated: false } pressed || !IsMeant(pressed.Key)) continue;
            if (isWriting || !IsInReach()) return; // a press only leaves the text field, unless that is empty
            events.RemoveAt(i);
            button!.Click();
            return;
        }
    }

    bool IsInReach()
    {
        if (button?.Object.GetInParents<Canvas>() is not { } canvas) return false;
        var (o, size) = (button.Object, Runtime.Service<IWindow>().Size);
        var centre = canvas.ToScreen(o.ToWorld(o.Rect!.Local.Centre));
        return IsHit(centre) || IsHit(Vector2.Clamp(canvas.ToScreen(o.ToWorld(new(o.Rect.Local.X, o.Rect.Local.Y))), Vector2.One, size - Vector2.One));
    }

    /// <summary>
    /// Whether a tap at this place of the screen would reach the button. A large button may be covered in its middle and free at its edge.
    /// </summary>
    bool IsHit(Vector2 place)
    {
        for (var hit = Runtime.Service<Canvases>().At(place, out bool usable); usable && hit != null; hit = hit.Parent)
            if (hit == button!.Object) return true;
        return false;
    }
}
