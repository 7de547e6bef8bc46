/// <summary>
/// Lets the Escape key press a button, such as the one for the menu, when there is nothing that it closes or leads back from: this button is asked
/// after all others.
/// </summary>
public sealed class MenuKey : EscapeKey
{
    protected override void Step() { }
    protected override void LateStep() => base.Step();
}
