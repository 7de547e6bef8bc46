using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// A window onto content that is larger than itself. Pulled past its ends it gives way and springs back; meanwhile
/// <see cref="Position"/> is below 0 or above 1.
/// </summary>
public class ScrollView : Component, IDraggable, IWheelable, IPressable
{
    const float Elasticity = 0.1f, Slowdown = 0.135f, WheelStep = 120;

    /// <summary>Units a second up to which a player can aim at what glides by.</summary>
    const float Aimable = 300;

    Vector2 lastOffset, dragOffset, dragStart;
    bool dragging;

    [Bound("changed")] public Signal<Vector2> Changed = new();
    [Bound] public SceneObject Content { get; set; } = null!;
    [Bound] public bool Horizontal { get; set; }
    [Bound] public bool Vertical { get; set; } = true;

    /// <summary>How fast the content moves, in units a second; set to zero to stop it.</summary>
    public Vector2 Velocity { get; set; }
    public bool IsDragging => dragging;

    /// <summary>Whether the player can't scroll for now.</summary>
    public bool IsHeld { get; set; }

    protected Vector2 ViewSize => Object.Rect!.Size;
    protected Vector2 ContentSize => Content.Rect!.Size * Content.Scale;

    /// <summary>Which part of the content is shown: 0, 0 is its lower left, 1, 1 its upper right. Content that fits stands at 0, 1.</summary>
    public Vector2 Position
    {
        get
        {
            var (low, slack) = (Low, Slack);
            return new(slack.X > 0 ? -low.X / slack.X : 0, slack.Y > 0 ? -low.Y / slack.Y : 1);
        }
        set
        {
            var slack = Slack;
            var wanted = new Vector2(slack.X > 0 ? -value.X * slack.X : 0, slack.Y > 0 ? -value.Y * slack.Y : slack.Y * -1);
            var move = wanted - Low;
            Shift(new(Horizontal ? move.X : 0, Vertical ? move.Y : 0));
            Velocity = Vector2.Zero;
            Tell();
        }
    }

    public float VerticalPosition { get => Position.Y; set => Position = Position with { Y = value }; }
    public float HorizontalPosition { get => Position.X; set => Position = Position with { X = value }; }

    /// <summary>Lets the view begin with one of the content's equally high rows, as far as the content is long enough.</summary>
    public void BeginWith(int row, int rows)
    {
        if (Slack.Y > 0) VerticalPosition = 1 - Math.Clamp(ContentSize.Y * row / rows / Slack.Y, 0, 1);
    }

    Vector2 Slack => ContentSize - ViewSize;

    /// <summary>The place of the content's lower left corner, counted from that of the view.</summary>
    Vector2 Low
    {
        get
        {
            var rect = Content.Rect!;
            return Content.Position - rect.Pivot * ContentSize - Object.Rect!.Local.Min;
        }
    }

    void Shift(Vector2 by)
    {
        if (by != Vector2.Zero) Content.Rect!.Offset += by;
    }

    /// <summary>Moves the content and stops it there. A player who is dragging it drags on from its new place.</summary>
    public void MoveContent(Vector2 by)
    {
        Shift(by);
        (dragOffset, lastOffset, Velocity) = (dragOffset + by, lastOffset + by, Vector2.Zero);
    }

    /// <summary>
    /// Stops the content, so that it doesn't glide away from under a finger that means what it has come down on. If it went too fast for that,
    /// the press was only meant to stop it.
    /// </summary>
    public bool Touched()
    {
        bool isBlind = Velocity.Length() > Aimable;
        Velocity = Vector2.Zero;
        return isBlind;
    }

    // A press beside the rows ends here, so that it reaches no button behind the list.
    public void PointerDown(Pointer pointer) { }
    public void PointerUp(Pointer pointer) { }

    public bool Follows(Vector2 way) =>
        !IsHeld && (MathF.Abs(way.X) > MathF.Abs(way.Y) ? Horizontal && Slack.X > 0 : Vertical && Slack.Y > 0);

    public virtual void DragStarted(Pointer pointer)
    {
        dragging = true;
        (dragStart, dragOffset) = (pointer.In(Object), Content.Rect!.Offset);
    }

    public virtual void Dragged(Pointer pointer)
    {
        var way = pointer.In(Object) - dragStart;
        var wanted = dragOffset + new Vector2(Horizontal ? way.X : 0, Vertical ? way.Y : 0);
        Shift(wanted - Content.Rect!.Offset);
        var over = Overshoot();
        Shift(new(Give(over.X, ViewSize.X) - over.X, Give(over.Y, ViewSize.Y) - over.Y));
        Tell();
    }

    public virtual void DragEnded(Pointer pointer) => dragging = false;

    public virtual bool Wheel(Pointer pointer, Vector2 notches)
    {
        bool isHigh = Vertical && Slack.Y > 0, isWide = Horizontal && Slack.X > 0;
        if (IsHeld || !isHigh && !isWide) return false;
        if (!isHigh) notches.X -= notches.Y; // a list that only goes sideways follows the usual wheel, too
        MoveContent(new Vector2(isWide ? -notches.X : 0, isHigh ? -notches.Y : 0) * WheelStep);
        MoveContent(-Overshoot());
        Tell();
        return true;
    }

    protected override void Hidden() => Velocity = Vector2.Zero; // or it would glide on when it is shown again

    protected override void LateStep()
    {
        float time = Runtime.Clock.RealDelta;
        var offset = Content.Rect!.Offset;
        if (dragging)
        {
            Velocity = Vector2.Lerp(Velocity, (offset - lastOffset) / time, MathF.Min(1, time * 10));
            lastOffset = offset;
            return;
        }
        var over = Overshoot();
        if (over == Vector2.Zero && Velocity == Vector2.Zero) { lastOffset = offset; return; }
        var (x, speedX) = Settle(over.X, Velocity.X, time);
        var (y, speedY) = Settle(over.Y, Velocity.Y, time);
        Velocity = new(speedX, speedY);
        Shift(new(x, y));
        lastOffset = Content.Rect.Offset;
        Tell();
    }

    /// <summary>The next move and the speed after it, on one axis: back when past the end, else gliding on and slowing down.</summary>
    static (float Move, float Speed) Settle(float over, float speed, float time)
    {
        if (over != 0)
        {
            float back = -over * (1 - MathF.Exp(-time / Elasticity * 1.6f));
            return MathF.Abs(over) < 0.5f ? (-over, 0) : (back, 0);
        }
        speed *= MathF.Pow(Slowdown, time);
        return MathF.Abs(speed) < 5 ? (0, 0) : (speed * time, speed);
    }

    /// <summary>How far the content has been pulled past its ends. Content that fits belongs to the upper left.</summary>
    Vector2 Overshoot()
    {
        var (low, slack) = (Low, Slack);
        float x = slack.X <= 0 ? low.X : low.X > 0 ? low.X : low.X < -slack.X ? low.X + slack.X : 0;
        float y = slack.Y <= 0 ? low.Y + slack.Y : low.Y > 0 ? low.Y : low.Y < -slack.Y ? low.Y + slack.Y : 0;
        return new(Horizontal ? x : 0, Vertical ? y : 0);
    }

    /// <summary>How far the content follows a pull past its end: the further it is pulled, the less.</summary>
    static float Give(float over, float view) =>
        over == 0 || view <= 0 ? 0 : (1 - 1 / (MathF.Abs(over) * 0.55f / view + 1)) * view * MathF.Sign(over);

    void Tell() => Changed.Invoke(Position);
}
