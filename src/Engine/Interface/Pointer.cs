using System.Numerics;

namespace Mosslight.Engine;

/// <summary>A finger or the mouse: where it is, what it is over, and whether it is down.</summary>
public sealed class Pointer(int id)
{
    /// <summary>The number of the finger; 0 is the first one, or the mouse.</summary>
    public int Id { get; } = id;

    /// <summary>Where the pointer is, in viewport pixels from the lower left corner.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 Start { get; internal set; }

    /// <summary>How far the pointer has moved since the last event, in pixels.</summary>
    public Vector2 Delta { get; internal set; }
    public bool IsDown { get; internal set; }
    public bool IsDragging { get; internal set; }

    /// <summary>What lies under the pointer: the interface object that catches it, or nothing.</summary>
    public SceneObject? Over { get; internal set; }

    /// <summary>Whether the press has landed in the world, or on a sign that stands there.</summary>
    internal bool IsOnWorld;

    /// <summary>See <see cref="Pointers.IsRepeat"/>.</summary>
    internal bool IsRepeat;

    /// <summary>
    /// When something new came up under the player's presses on this place, such as a window. Null if nothing did: the press can't be meant for anything
    /// that lay there before.
    /// </summary>
    internal double? CameUp;

    internal Component? Pressed, Dragged, Hovered;

    /// <summary>The pointer's place in an object's own units.</summary>
    public Vector2 In(SceneObject o) => o.GetInParents<Canvas>() is { } canvas ? o.ToLocal(canvas.FromScreen(Position)) : Vector2.Zero;
}

/// <summary>A component that is told when it is pressed and when it is let go.</summary>
public interface IPressable
{
    void PointerDown(Pointer pointer);
    void PointerUp(Pointer pointer);
}

/// <summary>A component that is told of a tap: pressed and released on the same thing, while nothing around it was dragged.</summary>
public interface ITappable
{
    /// <summary>Whether the component takes taps. If not, they go on to what lies above in the tree.</summary>
    bool TakesTaps => true;

    void Tapped(Pointer pointer);
}

/// <summary>A component that follows a pointer that moves while it is down.</summary>
public interface IDraggable
{
    /// <summary>
    /// Whether the component follows drags in this direction. If not, they are left to what lies above in the tree, if that wants
    /// them.
    /// </summary>
    bool Follows(Vector2 way) => true;

    /// <summary>Pixels at the design size that a pointer may wander on the component before a drag begins.</summary>
    float Unsteadiness => Pointers.DragDistance;

    /// <summary>
    /// Called with every press on the component or on anything in it, whether or not a drag follows. True keeps the press from what it has hit.
    /// </summary>
    bool Touched() => false;

    void DragStarted(Pointer pointer);
    void Dragged(Pointer pointer);
    void DragEnded(Pointer pointer);
}

/// <summary>A component that reacts to the mouse wheel, which on a desktop also stands for pinching with two fingers.</summary>
public interface IWheelable
{
    /// <summary>Called when the wheel turns over the component. False passes the turn on to what lies above in the tree.</summary>
    bool Wheel(Pointer pointer, Vector2 notches);
}

/// <summary>A component that is told when the mouse comes over it and when it leaves.</summary>
public interface IHoverable
{
    void HoverChanged(bool over);
}
