using Mosslight.Engine;

/// <summary>Lets the space bar and the Enter key press a button that leads on, such as the one under a dialogue.</summary>
public sealed class GoOnKey : EscapeKey
{
    protected override bool Means(Key key) => key is Key.Space or Key.Enter;
}
