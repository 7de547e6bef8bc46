using System.Numerics;

namespace Mosslight.Engine;

/// <summary>A finger or the mouse on its way from press to release.</summary>
public sealed class Pointer(int id)
{
    /// <summary>0 is the first finger or the left button.</summary>
    public int Id { get; } = id;

    /// <summary>In viewport pixels from the lower left corner.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 Start { get; internal set; }

    /// <summary>The way since the last event, in pixels.</summary>
    public Vector2 Delta { get; internal set; }
    public bool IsDown { get; internal set; }
    public bool IsDragging { get; internal set; }

    /// <summary>What lies under the pointer: the interface object that catches it, or nothing.</summary>
    public SceneObject? Over { get; internal set; }

    /// <summary>The press has landed beside the whole interface.</summary>
    internal bool IsOnWorld;

    /// <summary>See <see cref="Pointers.IsRepeat"/>.</summary>
    internal bool IsRepeat;

    internal Component? Pressed, Dragged, Hovered;

    /// <summary>The pointer's place in an object's own units.</summary>
    public Vector2 In(SceneObject o) => o.GetInParents<Canvas>() is { } canvas ? o.ToLocal(canvas.FromScreen(Position)) : Vector2.Zero;
}

/// <summary>Is told of a press and its end.</summary>
public interface IPressable
{
    void PointerDown(Pointer pointer);
    void PointerUp(Pointer pointer);
}

/// <summary>Is told of a tap: pressed and released on the same thing, with no drag between.</summary>
public interface ITappable
{
    /// <summary>False lets a tap go on to what lies above in the tree.</summary>
    bool TakesTaps => true;

    void Tapped(Pointer pointer);
}

/// <summary>Follows a pointer that moves while it is down.</summary>
public interface IDraggable
{
    /// <summary>False leaves drags in this direction to what lies above in the tree, if that wants them.</summary>
    bool Follows(Vector2 way) => true;

    void DragStarted(Pointer pointer);
    void Dragged(Pointer pointer);
    void DragEnded(Pointer pointer);
}

/// <summary>Takes the wheel, which is also the pinch of a desktop.</summary>
public interface IWheelable
{
    /// <summary>False passes it on to what lies above in the tree.</summary>
    bool Wheel(Pointer pointer, float notches);
}

/// <summary>Is told when the mouse comes over it and goes.</summary>
public interface IHoverable
{
    void HoverChanged(bool over);
}
