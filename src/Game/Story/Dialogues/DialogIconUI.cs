using Mosslight.Engine;

/// <summary>The window in which somebody speaks to the player, on the left or on the right, with figure and name.</summary>
public class DialogIconUI : UIBase
{
    /// <inheritdoc cref="DialogUI.DialogData"/>
    /// <param name="IsSceneBright">Whether the scene is hardly dimmed, because they speak of what can be seen there.</param>
    public sealed record DialogData(int DialogID, UserData.EventType CurrentKey, System.Action? _action = null, bool IsSceneBright = false);

    /// <summary>The opacity of what dims the scene.</summary>
    const float Dim = 0.5f, HardlyDim = 0.12f;

    [Bound] DialogSide _left_obj = null!;
    [Bound] DialogSide _right_obj = null!;
    [Bound] Button _btn_click = null!;

    readonly DialogLines _lines = new();
    DialogData? _dialog;

    public bool IsSceneBright => _dialog is { IsSceneBright: true };

    protected override void Started() => _btn_click.Clicked.Add(OnClick);

    public override void Open(object? value)
    {
        base.Open(value);
        _left_obj.Show(false);
        _right_obj.Show(false);
        _dialog = value as DialogData;
        if (_dialog == null) return;
        var cover = _btn_click.Get<Image>()!;
        cover.Colour = cover.Colour.WithAlpha(IsSceneBright ? HardlyDim : Dim);
        Speech.Begin(this);
        Show(_lines.Start(_dialog.DialogID));
    }

    /// <summary>Ends the dialogue when all windows have been closed, so that the guide or story that waits for its end goes on.</summary>
    protected override void Step()
    {
        if (_dialog != null && !IsSelf && UIManager.Instance.CurrentUI() == null) Finish();
    }

    void OnClick()
    {
        if (_lines.Current != null) Show(_lines.Next());
    }

    void Show(bool goesOn)
    {
        if (!goesOn)
        {
            Finish();
            return;
        }
        var line = _lines.Current!;
        _left_obj.Show(line.Position == 0);
        _right_obj.Show(line.Position == 1);
        var side = line.Position == 0 ? _left_obj : _right_obj;
        side.Write(line);
        if (line.Spine == "") return;
        GAAAssetUtil.Instance.Prefab("ui_" + line.Spine, template =>
        {
            if (this.Alive() && _lines.Current == line) side.ShowSpeaker(template);
        });
    }

    void Finish()
    {
        var dialog = _dialog!;
        bool isOpen = IsSelf;
        _dialog = null;
        Speech.End(this);
        if (isOpen) Close(); // the next dialogue may open in this very call
        dialog._action?.Invoke();
        Post(GEventKey.E_UI_INTERFSACE_GetDIALOG_END, dialog.CurrentKey);
    }
}
