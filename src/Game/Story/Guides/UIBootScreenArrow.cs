using Mosslight.Engine;

/// <summary>Shows the arrow beside a button for a while when a guide names its key.</summary>
public class UIBootScreenArrow : GameBehaviour
{
    [Bound] SceneObject _arrow = null!;
    [Bound] string _key = "";

    /// <summary>How often the arrow swings before it goes.</summary>
    [Bound] int _show_time = 3;

    /// <summary>Seconds that one swing takes.</summary>
    [Bound] float _floatingtime = 1.6f;

    protected override void Started()
    {
        _arrow.Active = false;
        Listen<string>(GEventKey.E_UI_INTERFSACE_GUID_BTN_ARROW, key =>
        {
            if (key != _key) return;
            CancelLater(Hide);
            _arrow.Active = true;
            Later(Hide, _floatingtime * _show_time);
        });
    }

    void Hide() => _arrow.Active = false;
}
