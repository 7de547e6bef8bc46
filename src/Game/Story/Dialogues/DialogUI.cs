using Mosslight.Engine;

/// <summary>Shows a dialogue in a box on the screen, with the speaker's name.</summary>
public class DialogUI : DialogBase
{
    /// <param name="DialogID">The id of the dialogue's first line.</param>
    /// <param name="CurrentKey">The guide to which the dialogue belongs. It goes on when the dialogue is over.</param>
    /// <param name="_action">Called once when the dialogue is over.</param>
    public sealed record DialogData(int DialogID, UserData.EventType CurrentKey, System.Action? _action = null);

    [Bound] Text _dialog_name = null!;
    [Bound] UITMPTypeWritter _type_writter = null!;

    DialogData? _dialog;

    protected override void Started() => Listen<DialogData>(GEventKey.E_UI_INTERFSACE_GETDIALOG, dialog =>
    {
        _dialog = dialog;
        Enable(true);
        Begin(dialog.DialogID, dialog._action);
    });

    protected override void ShowLine(DataStoryItem line)
    {
        _dialog_name.Content = DialogLines.TextOf(line.Speaker);
        _type_writter.Speak(line);
    }

    protected override void Ended(System.Action? action)
    {
        var key = _dialog!.CurrentKey;
        base.Ended(action);
        Post(GEventKey.E_UI_INTERFSACE_GetDIALOG_END, key);
    }
}
