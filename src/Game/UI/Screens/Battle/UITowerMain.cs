using Mosslight.Engine;

/// <summary>The time limit of a tower floor. When it is over, the fight is lost.</summary>
public class UITowerMain : GameBehaviour
{
    [Bound] SceneObject _countdownObj = null!;
    [Bound] UICountdown _ui_countdown = null!;

    float _remindTime;

    /// <summary>Seconds from the end of a pause until the clock counts the next second of the fight.</summary>
    protected virtual float FirstTick => 1;

    /// <summary>The floor or level that is shown beside the time.</summary>
    protected virtual int Level => GUserData.Instance.CurrentTowerFloor;

    /// <summary>Seconds for the whole fight, and those that are left.</summary>
    protected float Limit { get; private set; }
    protected float Left => _remindTime;

    protected override void Created() => _countdownObj.Active = false;

    protected override void Started()
    {
        Listen<float>(GEventKey.E_BOSS_START_COUNT_DOWN, StartCountdown);
        Listen(GEventKey.E_BOSS_START_COUNT_STOP, StartCountstop);
        Listen(GEventKey.E_BOSS_START_COUNT_CONTINUE, StartCountcontinue);
        Listen(GEventKey.E_UI_DUNGEON_FINISH, GameFinish);
    }

    void StartCountdown(float seconds)
    {
        Limit = _remindTime = seconds;
        _ui_countdown.SetCurrTime(seconds);
        _ui_countdown.SetLevel(Level);
        _countdownObj.Active = true;
        CancelLater(BeginCountdown);
        Every(BeginCountdown, 1, 1);
    }

    void StartCountstop() => CancelLater(BeginCountdown);
    void GameFinish() => CancelLater(BeginCountdown);

    void StartCountcontinue()
    {
        CancelLater(BeginCountdown);
        Every(BeginCountdown, FirstTick, 1);
    }

    void BeginCountdown()
    {
        _remindTime--;
        _ui_countdown.FromatTime((int)_remindTime);
        if (_remindTime > 0) return;
        CancelLater(BeginCountdown);
        Post(GEventKey.E_UI_DUNGEON_FINISH, new UIDungeonFinish.FinishInfo { IsWin = false });
    }
}
