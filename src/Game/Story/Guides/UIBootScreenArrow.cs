using Mosslight.Engine;

/// <summary>Shows an arrow beside a button for a while when <see cref="UIBootScreen"/> asks for it.</summary>
public class UIBootScreenArrow : GameBehaviour
{
    [Bound] SceneObject _arrow = null!;
    [Bound] string _key = "";

    [Bound] UIUpAndDown _ui_up_down = null!;

    /// <summary>How often the arrow swings up and down before it is hidden.</summary>
    [Bound] int _show_time = 5;

    protected override void Started()
    {
        _arrow.Active = false;
        Listen<string>(GEventKey.E_UI_INTERFSACE_GUID_BTN_ARROW, key =>
        {
            if (key != _key) return;
            CancelLater(Hide);
            _arrow.Active = true;
            Later(Hide, _ui_up_down.FloatingTime * _show_time);
        });
    }

    void Hide() => _arrow.Active = false;
}
