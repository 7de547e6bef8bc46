using Mosslight.Engine;

/// <summary>Shows a dialogue between two speakers who face each other, without their names.</summary>
public class DialogVPUI : DialogBase
{
    public sealed record UIVPDialog(int _dialogid, System.Action? _action = null);

    [Bound] DialogSide _left_obj = null!;
    [Bound] DialogSide _right_obj = null!;

    protected override void Started()
    {
        Listen<UIVPDialog>(GEventKey.E_UI_INTERFSACE_GET_VP_DIALOG, dialog =>
        {
            Enable(true);
            Begin(dialog._dialogid, dialog._action);
        });
        _left_obj.Show(false);
        _right_obj.Show(false);
    }

    protected override void ShowLine(DataStoryItem line)
    {
        _left_obj.Show(line.Position == 0);
        _right_obj.Show(line.Position == 1);
        var side = line.Position == 0 ? _left_obj : _right_obj;
        side.Write(line);
        GConfigData.Instance.DHero.VerticaIPantingModel(line.Spine, template =>
        {
            if (template != null && this.Alive() && IsSpoken(line)) side.ShowSpeaker(template);
        });
    }
}
