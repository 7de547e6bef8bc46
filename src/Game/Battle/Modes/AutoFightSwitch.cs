using Mosslight.Engine;

/// <summary>
/// The button that lets the heroes look for their foes by themselves. An advert allows it for some minutes, which also pass outside battles.
/// </summary>
public class AutoFightSwitch : GameBehaviour
{
    [Bound] SceneObject _btn_auto_fight = null!;
    [Bound] Image _look = null!;
    [Bound] Text _text_auto_fight_countdown = null!;

    /// <summary>The part of the button that turns while the heroes fight by themselves.</summary>
    [Bound] ClipPlayer _turn = null!;
    [Bound] UIDungeonAutoFightConfirm _ui_auto_fight_confirm = null!;

    float _timer = 1;
    bool _is_auto_fight, isBegun;

    static GUserData Player => GUserData.Instance;
    static int Left => Player.Data.AutoFightDeadline - ZRTool.UTCTimeSecondInt();

    protected override void Created()
    {
        _btn_auto_fight.Active = false;
        Listen(GEventKey.E_UI_DUNGEON_FINISH, EndAutoFight);
    }

    public void EnableShow(bool isShown)
    {
        _btn_auto_fight.Active = isShown && FeatureAccess.IsUnlock(DataUnlockInfoID.AutoFight);
        Show(false);
    }

    /// <summary>Called when the fight begins. If the player has minutes left, the heroes look for their foes at once.</summary>
    public void Begin()
    {
        isBegun = true;
        StartAutoFight();
        var battle = Object.GetInParents<BattleMode>();
        _ui_auto_fight_confirm.ActionAsked = isAsked => battle?.Hold(isAsked);
        _ui_auto_fight_confirm.ActionFinish = () => Player.DBuff.AutoFight(() =>
        {
            if (this.Alive()) StartAutoFight(); // on the map, nothing could stop it again
        });
    }

    public void OnAutoFightBtnClick()
    {
        if (!isBegun)
        {
            PlayerTip.Show("ui_the_fight_has_not_begun");
            return;
        }
        if (Left <= 0) _ui_auto_fight_confirm.Open();
        else if (_is_auto_fight) EndAutoFight();
        else StartAutoFight();
    }

    public void StartAutoFight()
    {
        if (Left <= 0)
        {
            EndAutoFight();
            return;
        }
        RoleManager.Instance.StartAutoFight();
        Show(true);
    }

    public void EndAutoFight()
    {
        if (_is_auto_fight) RoleManager.Instance.EndAutoFight();
        _text_auto_fight_countdown.Content = "";
        Show(false);
    }

    void Show(bool isOn)
    {
        _is_auto_fight = isOn;
        _look.Grey = isOn ? 0 : 1;
        if (isOn) _turn.Play("turn");
        else _turn.Stop();
    }

    protected override void Step()
    {
        if (!_is_auto_fight || (_timer += Runtime.Clock.Delta) <= 1) return;
        _timer = 0;
        _text_auto_fight_countdown.Content = ZRTool.TimeTextFullMinute(Math.Max(0, Left));
        if (Left <= 0) EndAutoFight();
    }
}
