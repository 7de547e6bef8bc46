using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// Tells whether a press is meant for what it hits. Players press on while things come and go under their finger, and press twice where they mean it
/// once.
/// </summary>
public sealed class Intent(Canvases canvases, Clock clock)
{
    /// <summary>Longest time between two presses that count as a double click, in seconds.</summary>
    public const float DoubleTapTime = 0.4f;

    /// <summary>Seconds that a player needs at least to see what has come up, or to decide on another press.</summary>
    public const float HurryTime = 0.25f;

    /// <summary>Seconds after which he has seen what lies under his finger, whether he presses on or rests.</summary>
    const float SeenTime = 1;

    /// <summary>How far two taps on one place may lie apart, in pixels at the design size: fingers don't hit it as well as the mouse.</summary>
    const float SamePlace = 48;

    /// <summary>A press, kept to judge the next one by.</summary>
    /// <param name="On">What the player was aiming at; see <see cref="AimedAt"/>.</param>
    /// <param name="CameUp">See <see cref="Pointer.CameUp"/>.</param>
    /// <param name="Counted">When one of the player's presses on this place last hit a button and was no repeat.</param>
    readonly record struct Press(double Time, Vector2 Place, Component? On, double? CameUp, double? Counted);

    static readonly Press none = new(double.NegativeInfinity, new(float.PositiveInfinity), null, null, null);
    Press last = none;

    /// <summary>Seconds since the last press, wherever it landed.</summary>
    internal double Rested => clock.RealTime - last.Time;

    /// <summary>
    /// Judges a press by the one before, and keeps it to judge the next. Sets its <see cref="Pointer.IsRepeat"/> and <see cref="Pointer.CameUp"/>.
    /// </summary>
    /// <param name="hit">What the press hits, if that can be pressed.</param>
    /// <returns>The same, or nothing if the player can't have seen it yet, such as the button behind a window that he has just closed.</returns>
    internal Component? Judge(Pointer p, Component? hit)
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
    Component? AimedAt(Vector2 place) => Pointers.Presser(canvases.At(place, out _, static o => Pointers.Presser(o) != null));

    /// <summary>Lets the next press stand alone, because the player has moved something else under his finger himself.</summary>
    internal void Forget() => last = none with { Time = last.Time };
}

/// <summary>
/// Marks a button, or a panel with all its buttons, that ignores the second half of a double click: that was meant for what was there before, or would
/// undo what the first half has done.
/// </summary>
public sealed class SinglePress : Component
{
    double shownAt;

    /// <summary>
    /// If the button has come up under a player's presses, however calm: the seconds for which he has to go on until a press counts. One also counts
    /// after his hand has rested for a second. This is for buttons that destroy, spend or undo something, or lead away.
    /// </summary>
    [Bound] public float Insist { get; set; }

    protected override void Shown() => shownAt = Runtime.Clock.RealTime;

    internal bool Counts(Pointer pointer)
    {
        if (pointer.IsRepeat) return false;
        if (pointer.CameUp is not { } cameUp) return true;
        double now = Runtime.Clock.RealTime;
        return now - cameUp >= Insist && now - shownAt > Intent.HurryTime; // it may have come long after the press that asked for it
    }
}
