using Mosslight.Engine;

/// <summary>Asks for the player's name and identity number, which say whether the play-time limits apply.</summary>
public sealed class UIRealNameRegistration : UIBase
{
    [Bound] SceneObject _realname = null!;
    [Bound] SceneObject _realname_tip = null!;
    [Bound] TextField _input_name = null!;
    [Bound] TextField _input_numbert = null!;
    [Bound] int _maxlimit = 20;

    protected override void Started() => _input_name.Limit = _input_numbert.Limit = _maxlimit;

    void OnClickSubmit() => GUserData.Instance.DPlayer.UpdateCardInfo(_input_numbert.Value, _input_name.Value, () =>
    {
        if (!this.Alive() || !IsSelf) return;
        if (GUserData.Instance.DPlayer.IsAdult)
        {
            Close();
            return;
        }
        _realname_tip.Active = true;
        _realname.Active = false;
    });

    void CloseRealTip() => _realname_tip.Active = false;
}
