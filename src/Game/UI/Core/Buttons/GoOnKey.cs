using Mosslight.Engine;

/// <summary>
/// Lets the space bar and the Enter key press a button that leads on, such as the one under a dialogue. A press that comes right after the button
/// was meant for what has been there before.
/// </summary>
public sealed class GoOnKey : EscapeKey
{
    double shownAt;

    protected override void Shown() => shownAt = Runtime.Clock.RealTime;

    protected override bool IsMeant(Key key) => key is Key.Space or Key.Enter && Runtime.Clock.RealTime - shownAt > Intent.HurryTime;
}
