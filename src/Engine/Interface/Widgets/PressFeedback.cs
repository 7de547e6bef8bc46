using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// Lets a branch of the interface answer the pointer: it grows and shines a little under the mouse, shrinks while pressed, and springs
/// back. Only its looks change, not where it can be tapped.
/// </summary>
public sealed class PressFeedback : Component
{
    /// <summary>The share of its size by which a pressed widget shrinks, and the most pixels that this may be: wide rows would jump.</summary>
    const float Give = 0.06f, MostGive = 16;

    /// <summary>How much a widget grows under the mouse, as a share of what it shrinks when pressed.</summary>
    const float Rise = 0.6f;

    const float TimeDown = 0.05f, TimeUp = 0.1f;

    /// <summary>The width and height beyond which a widget does not react to the pointer, since it covers the screen and is no button.</summary>
    const float Cover = 900;

    static readonly Colour light = new(255, 255, 255, 20);

    bool isPressed, isUnderMouse;
    float depth;

    /// <summary>Shows that a widget is pressed, or that it was let go.</summary>
    public static void Press(SceneObject widget, bool isPressed)
    {
        if (Of(widget, isPressed) is { } feedback) feedback.isPressed = isPressed;
    }

    public static void Hover(SceneObject widget, bool isOver)
    {
        if (Of(widget, isOver) is { } feedback) feedback.isUnderMouse = isOver;
    }

    static PressFeedback? Of(SceneObject widget, bool isNeeded)
    {
        if (Face(widget) is not { } face) return null;
        return face.Get<PressFeedback>() ?? (isNeeded ? face.Add<PressFeedback>() : null);
    }

    /// <summary>The object that shrinks when a widget is pressed: the widget itself or, if that is invisible, the card around it.</summary>
    static SceneObject? Face(SceneObject widget)
    {
        if (widget.Rect is not { } rect || rect.Width > Cover && rect.Height > Cover) return null;
        if (IsSeen(widget)) return widget;
        return widget.Parent is { Rect: { } around } card && around.Width < rect.Width * 1.3f && around.Height < rect.Height * 1.3f ? card : null;
    }

    static bool IsSeen(SceneObject o)
    {
        if (o.Get<Graphic>() is { Colour.A: > 0 }) return true;
        for (int i = 0; i < o.ChildCount; i++)
            if (o.Child(i).Active && IsSeen(o.Child(i))) return true;
        return false;
    }

    protected override void Hidden() => (isPressed, isUnderMouse, depth) = (false, false, 0);

    protected override void Step()
    {
        float step = Runtime.Clock.RealDelta;
        float goal = isPressed ? 1 : isUnderMouse ? -Rise : 0;
        depth = depth < goal ? MathF.Min(goal, depth + step / TimeDown) : MathF.Max(goal, depth - step / TimeUp);
    }

    /// <summary>Makes the branch, which is drawn next, a little smaller while it is pressed, and a little larger and brighter under the mouse.</summary>
    internal void Apply(DrawList list)
    {
        if (isUnderMouse) list.Light = light;
        if (depth == 0) return;
        var area = Object.Rect!.Local;
        float give = MathF.Min(Give, MostGive / MathF.Max(1, MathF.Max(area.Width, area.Height)));
        list.View = Matrix3x2.CreateScale(1 - give * depth, Object.ToWorld(area.Centre)) * list.View;
    }
}
