using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// Turns the window's events into presses, taps and drags on interface objects. What the interface does not catch goes on to
/// the world through the signals here.
/// </summary>
public sealed class Pointers(IWindow window, Canvases canvases, Clock clock) : IFrameService
{
    /// <summary>Pixels at the design size that a pointer may wander before a tap becomes a drag.</summary>
    public const float DragDistance = 24;

    readonly Dictionary<int, Pointer> pointers = [];
    readonly Intent intent = new(canvases, clock);

    public FrameStage Stage => FrameStage.Input;

    /// <summary>
    /// Whether the press or tap that is being handled came so soon after another one on the same place that the player may have meant only
    /// one. If he goes on pressing one button, a press counts again after each <see cref="Intent.DoubleTapTime"/> at a calm pace, and after a
    /// second at any.
    /// </summary>
    public bool IsRepeat => telling is { IsRepeat: true };
    Pointer? telling;

    /// <summary>Seconds since the last press, wherever it landed.</summary>
    public double Rested => intent.Rested;

    /// <summary>Called with drags that no interface object caught; the next ones with releases, taps (no repeats) and turns of the wheel.</summary>
    public Signal<Pointer> WorldDragged { get; } = new();
    public Signal<Pointer> WorldUp { get; } = new();
    public Signal<Pointer> WorldTapped { get; } = new();
    public Signal<float> WorldWheel { get; } = new();

    /// <summary>Called with every press, wherever it lands.</summary>
    public Signal<Pointer> AnyDown { get; } = new();

    /// <summary>The number of fingers or mouse buttons that are down.</summary>
    public int DownCount { get; private set; }

    public Pointer Get(int id = 0)
    {
        if (!pointers.TryGetValue(id, out var pointer)) pointers[id] = pointer = new Pointer(id);
        return pointer;
    }

    public void Step()
    {
        for (int i = 0; i < window.Events.Count; i++)
        {
            var e = window.Events[i];
            switch (e.Kind)
            {
                case InputKind.PointerDown: Down(Move(e)); break;
                case InputKind.PointerMove: Moved(Move(e)); break;
                case InputKind.PointerUp: Up(Move(e)); break;
                case InputKind.Wheel: Wheel(Move(e), e.Amount); break;
                case InputKind.FocusLost: ReleaseAll(); break;
            }
        }
        telling = null;
    }

    Pointer Move(in InputEvent e)
    {
        var p = Get(e.Pointer);
        p.Delta = e.Position - p.Position;
        p.Position = e.Position;
        p.Over = canvases.At(e.Position, out _);
        telling = p;
        return p;
    }

    void Down(Pointer p)
    {
        if (p.IsDown) return;
        (p.IsDown, p.IsDragging, p.Start) = (true, false, p.Position);
        DownCount++;
        canvases.At(p.Position, out bool usable);
        p.Pressed = intent.Judge(p, usable ? Presser(p.Over) : null);
        p.Dragged = Handler<IDraggable>(p.Over);
        for (var c = p.Dragged; c != null; c = Handler<IDraggable>(c.Object.Parent))
            if (((IDraggable)c).Touched()) p.Pressed = null;
        AnyDown.Invoke(p);
        p.IsOnWorld = p.Over?.GetInParents<Canvas>() is null or { Kind: CanvasKind.World };
        (p.Pressed as IPressable)?.PointerDown(p);
    }

    void Moved(Pointer p)
    {
        if (!p.IsDown)
        {
            Hover(p);
            return;
        }
        float unsteadiness = (p.Dragged as IDraggable)?.Unsteadiness ?? DragDistance;
        if (!p.IsDragging && Vector2.Distance(p.Position, p.Start) > unsteadiness * canvases.ScreenScale)
        {
            var follower = Follower(p.Dragged, p.Position - p.Start);
            // If the list can't go there, or a sign in the world is still under the pointer, the hand has slipped, and the press still counts.
            if (follower == null && (p.Dragged.Alive() || p.IsOnWorld && p.Pressed != null && Presser(p.Over) == p.Pressed)) return;
            (p.IsDragging, p.Dragged) = (true, follower);
            if (p.Dragged.Alive())
            {
                if (p.Dragged != p.Pressed) Release(p); // the list scrolls, the button under the finger is let go
                intent.Forget(); // nor is it the first half of a double click
                // On a slow computer the hand may be far away by now. What it drags shall still follow the whole way.
                var hand = p.Position;
                p.Position = p.Start + Vector2.Normalize(hand - p.Start) * unsteadiness * canvases.ScreenScale;
                ((IDraggable)p.Dragged).DragStarted(p);
                p.Position = hand;
            }
            else if (p.IsOnWorld) Release(p);
        }
        if (!p.IsDragging) return;
        if (p.Dragged.Alive()) ((IDraggable)p.Dragged).Dragged(p);
        else if (p.IsOnWorld) WorldDragged.Invoke(p);
    }

    void Up(Pointer p)
    {
        if (!p.IsDown) return;
        p.IsDown = false;
        DownCount--;
        var pressed = p.Pressed;
        bool tapped = pressed.Alive() && pressed.IsActive && pressed is ITappable && Presser(p.Over) == pressed;
        Release(p);
        Hover(p);
        if (p.IsDragging && p.Dragged.Alive()) ((IDraggable)p.Dragged).DragEnded(p);
        if (tapped) ((ITappable)pressed!).Tapped(p);
        else if (p.IsOnWorld)
        {
            if (!p.IsDragging && p.Over == null && !p.IsRepeat) WorldTapped.Invoke(p);
            WorldUp.Invoke(p);
        }
        (p.Dragged, p.IsDragging) = (null, false);
    }

    /// <summary>Ends the press and tells the component that it is let go. A tap is reported separately.</summary>
    static void Release(Pointer p)
    {
        var pressed = p.Pressed;
        p.Pressed = null;
        if (pressed.Alive() && pressed is IPressable pressable) pressable.PointerUp(p);
    }

    void Wheel(Pointer p, Vector2 notches)
    {
        for (var o = p.Over; o != null; o = o.Parent)
            foreach (var c in o.Components)
                if (c is IWheelable wheelable && c.IsActive && wheelable.Wheel(p, notches))
                {
                    intent.Forget(); // as after a drag
                    return;
                }
        if (p.Over == null) WorldWheel.Invoke(notches.Y);
    }

    static void Hover(Pointer p)
    {
        var over = Handler<IHoverable>(p.Over);
        if (over == p.Hovered) return;
        var before = p.Hovered;
        p.Hovered = over;
        if (before.Alive()) ((IHoverable)before).HoverChanged(false);
        (over as IHoverable)?.HoverChanged(true);
    }

    /// <summary>Releases everything that is pressed, because the window has lost the focus.</summary>
    void ReleaseAll()
    {
        foreach (var p in pointers.Values)
        {
            if (!p.IsDown) continue;
            Release(p);
            if (p.IsDragging && p.Dragged.Alive()) ((IDraggable)p.Dragged).DragEnded(p);
            (p.IsDown, p.IsDragging, p.Dragged) = (false, false, null);
            DownCount--;
            if (p.IsOnWorld) WorldUp.Invoke(p);
        }
    }

    /// <summary>The nearest component that can be pressed or tapped.</summary>
    internal static Component? Presser(SceneObject? from)
    {
        for (var o = from; o != null; o = o.Parent)
            foreach (var c in o.Components)
                if (c is IPressable or ITappable { TakesTaps: true } && c.IsActive) return c;
        return null;
    }

    /// <summary>The nearest component that follows this drag: a list that scrolls sideways leaves upright drags to the one around it.</summary>
    static Component? Follower(Component? nearest, Vector2 way)
    {
        for (var c = nearest; c.Alive(); c = Handler<IDraggable>(c.Object.Parent))
            if (((IDraggable)c).Follows(way)) return c;
        return null;
    }

    static Component? Handler<T>(SceneObject? from)
    {
        for (var o = from; o != null; o = o.Parent)
            foreach (var c in o.Components)
                if (c is T && c.IsActive) return c;
        return null;
    }
}
