using Mosslight.Engine;

/// <summary>A white flash, behind which the scene can change.</summary>
public class UIWhiteScreen : GameBehaviour
{
    /// <param name="ActionWhite">Called when nothing but white can be seen.</param>
    /// <param name="ActionEnd">Called when the white is gone.</param>
    public readonly record struct Info(System.Action? ActionWhite, System.Action? ActionEnd = null);

    [Bound] UIWhiteScreenAction _white_action = null!;

    protected override void Started()
    {
        _white_action.Object.Active = false;
        Listen<Info>(GEventKey.E_UI_WHITE_SCREEN, info => _white_action.Play(info.ActionWhite, info.ActionEnd));
    }
}
