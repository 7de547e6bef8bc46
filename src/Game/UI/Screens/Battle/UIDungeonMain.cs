using Mosslight.Engine;

/// <summary>The boss of a battle: his name and health, and the time to beat him. When it is over, the fight is lost.</summary>
public class UIDungeonMain : GameBehaviour
{
    /// <summary>The time limit in seconds; 0 for a fight without one.</summary>
    [Bound] int _countdownTime;
    [Bound] SceneObject _countdownObj = null!, _node_boss = null!;
    [Bound] Text _countdownText = null!, _text_name = null!, _text_level = null!, _text_hp = null!;
    [Bound] Image _hp = null!;

    int _remindTime;
    bool isRunning;

    protected override void Created()
    {
        _countdownObj.Active = _node_boss.Active = false;
        Listen<float>(GEventKey.E_UI_DUNGEON_MAIN_UPDATE_HP, UpdateHp);
        if (_countdownTime <= 0) return;
        Listen(GEventKey.E_BOSS_START_COUNT_DOWN, StartCountdown);
        Listen(GEventKey.E_BOSS_START_COUNT_STOP, () => CancelLater(BeginCountdown));
        Listen(GEventKey.E_BOSS_START_COUNT_CONTINUE, Continue);
        Listen(GEventKey.E_UI_DUNGEON_FINISH, Finish);
    }

    /// <param name="level">The level of the challenge that the player has chosen.</param>
    public void ShowBoss(DataMonsterItem boss, int level)
    {
        _node_boss.Active = true;
        _text_name.Content = GConfigData.Instance.DLanguage.GetString(boss.Name);
        _text_level.Content = $"Lv.{level}";
        UpdateHp(1);
        CancelLater(BeginCountdown); // some bosses start the clock when they appear, and nobody fights yet
    }

    void UpdateHp(float share)
    {
        _hp.Share = share;
        _text_hp.Content = ZRString.Format("{0}%", (int)MathF.Ceiling(share * 100));
    }

    void StartCountdown()
    {
        _remindTime = _countdownTime;
        isRunning = _countdownObj.Active = true;
        ShowTime();
        Continue();
    }

    void Continue()
    {
        CancelLater(BeginCountdown);
        if (isRunning) Every(BeginCountdown, 1, 1);
    }

    void Finish()
    {
        isRunning = false;
        CancelLater(BeginCountdown);
    }

    void ShowTime() => _countdownText.Content = ZRTool.TimeTextFullMinute(_remindTime);

    void BeginCountdown()
    {
        _remindTime--;
        ShowTime();
        if (_remindTime < 1) Post(GEventKey.E_UI_DUNGEON_FINISH, new UIDungeonFinish.FinishInfo());
    }
}
