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

    /// <summary>Longest time between two presses that count as a double click, in seconds.</summary>
    public const float DoubleTapTime = 0.4f;

    /// <summary>Seconds that a player needs at least to see what has come up, or to decide on another press.</summary>
    public const float HurryTime = 0.25f;

    /// <summary>Seconds after which he has seen what lies under his finger, whether he presses on or rests.</summary>
    const float SeenTime = 1;

    /// <summary>How far two taps on one place may lie apart, in pixels at the design size: fingers don't hit it as well as the mouse.</summary>
    const float SamePlace = 48;

    readonly Dictionary<int, Pointer> pointers = [];

    /// <summary>A press, kept to judge the next one by.</summary>
    /// <param name="On">What the player was aiming at; see <see cref="AimedAt"/>.</param>
    /// <param name="CameUp">See <see cref="Pointer.CameUp"/>.</param>
    /// <param name="Counted">When one of the player's presses on this place last hit a button and was no repeat.</param>
    readonly record struct Press(double Time, Vector2 Place, Component? On, double? CameUp, double? Counted);

    static readonly Press none = new(double.NegativeInfinity, default, null, null, null);
    Press last = none;

    public FrameStage Stage => FrameStage.Input;

    /// <summary>
    /// Whether the press or tap that is being handled came so soon after another one on the same place that the player may have meant only
    /// one. If he goes on pressing one button, a press counts again after each <see cref="DoubleTapTime"/> at a calm pace, and after a second at any.
    /// </summary>
    public bool IsRepeat => telling is { IsRepeat: true };
    Pointer? telling;

    /// <summary>Seconds since the last press, wherever it landed.</summary>
    public double Rested => clock.RealTime - last.Time;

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
        p.Pressed = Judge(p, usable ? Presser(p.Over) : null);
        p.Dragged = Handler<IDraggable>(p.Over);
        for (var c = p.Dragged; c != null; c = Handler<IDraggable>(c.Object.Parent))
            if (((IDraggable)c).Touched()) p.Pressed = null;
        AnyDown.Invoke(p);
        p.IsOnWorld = p.Over?.GetInParents<Canvas>() is null or { Kind: CanvasKind.World };
        (p.Pressed as IPressable)?.PointerDown(p);
    }

    /// <summary>
    /// Judges a press by the one before, and keeps it to judge the next. Sets its <see cref="Pointer.IsRepeat"/> and <see cref="Pointer.CameUp"/>.
    /// </summary>
    /// <param name="hit">What the press hits, if that can be pressed.</param>
    /// <returns>The same, or nothing if the player can't have seen it yet, such as the button behind a window that he has just closed.</returns>
    Component? Judge(Pointer p, Component? hit)
    {
        double now = clock.RealTime, pause = now - last.Time;
        var on = AimedAt(p.Position);
        bool isSame = on != null && on == last.On;
        bool goesOn = pause <= SeenTime && (isSame || Vector2.Distance(p.Position, last.Place) <= SamePlace * canvases.ScreenScale);
        bool isNew = goesOn && !isSame && AimedAt(last.Place) != last.On;
        if (!goesOn) last = none;

        p.CameUp = isNew ? last.Time : last.CameUp;
        bool isUnseen = now - p.CameUp <= SeenTime;
        bool isAgain = now - last.Counted <= (pause > HurryTime ? DoubleTapTime : SeenTime);
        p.IsRepeat = pause <= DoubleTapTime && (isUnseen || isAgain);
        last = new(now, p.Position, on, p.CameUp, hit != null && !p.IsRepeat ? now : last.Counted);
        return isNew && pause <= HurryTime ? null : hit;
    }

    /// <summary>What can be pressed at a place, even if it is covered, as everything is while an answer is awaited, or can't be pressed yet.</summary>
    Component? AimedAt(Vector2 place) => Presser(canvases.At(place, out _, static o => Presser(o) != null));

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
                last = none; // nor is it the first half of a double click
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
                    last = none; // as after a drag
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
    static Component? Presser(SceneObject? from)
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
