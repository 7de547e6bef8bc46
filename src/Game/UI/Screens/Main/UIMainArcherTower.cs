using Mosslight.Engine;

/// <summary>
/// The team's stay on the archer tower: how long it may last, how it ends, and the rest after it, which the main screen counts down.
/// </summary>
public class UIMainArcherTower : GameBehaviour
{
    [Bound] SceneObject _node = null!;
    [Bound] UIProgressImage _time_progress = null!;
    [Bound] Text _text_time = null!;
    [Bound] Button _btn_close = null!;

    /// <summary>Counts how long the heroes have gathered by themselves since the player last took what they bring.</summary>
    [Bound] UITimeKeeping _ui_time_keeping = null!;

    int _player_level;

    /// <summary>Whether the archers rest, so that the team can't go up.</summary>
    public bool IsCD { get; set; }

    /// <summary>Seconds that the archers still rest.</summary>
    public float CDTime { get; set; }

    /// <summary>Whether the panel with the time of the stay is on the screen.</summary>
    public bool IsShown => _node.Active;

    static GUserData Player => GUserData.Instance;
    static GUserDataArcherTower Tower => Player.DArcherTower;

    protected override void Started() => _btn_close.Clicked.Add(OnCloseBtnClick);

    public void EnableShow(bool isShow)
    {
        _node.Active = isShow;
        if (isShow) Player.DOffline.ShowOfflineReward((_, time, limit) =>
        {
            if (_ui_time_keeping.Alive()) _ui_time_keeping.InitTime(limit, time);
        });
    }

    /// <summary>Sends the team up, if the archers are not resting and the server grants some time.</summary>
    public void Show(System.Action? start)
    {
        if (!IsCD) Tower.Start(() => Begin(start));
    }

    void Begin(System.Action? start)
    {
        if (!this.Alive() || LateAnswers.Instance.AreBeingHandled) return; // the team has gone on
        if (Tower.RemingTime < 1)
        {
            PlayerTip.Show("time_out");
            return;
        }
        if (!UIManager.Instance.IsUILoad(UIManager.UIName.ArcherTowerFinish)) UIManager.Instance.LoadUI(UIManager.UIName.ArcherTowerFinish, null);
        _player_level = Player.DPlayer.Level;
        Post(GEventKey.E_ARCHER_TOWER_START);
        ShowTime();
        CancelLater(CheckArcherTowerTime);
        Every(CheckArcherTowerTime, 0, 1);
        Tell(DataTaskArcherTowerType.Use, 1);
        start?.Invoke();
    }

    void CheckArcherTowerTime()
    {
        if (Tower.CountTime()) OnCloseBtnClick();
        else ShowTime();
    }

    void OnCloseBtnClick()
    {
        CloseArcherTower();
        EnableShow(false);
    }

    void CloseArcherTower()
    {
        CancelLater(CheckArcherTowerTime);
        IsCD = true;
        CDTime = GConfigData.Instance.DParameter.ArcherTowerCD;
        Post(GEventKey.E_ARCHER_TOWER_END, Tower.UseTime);
        Tell(DataTaskArcherTowerType.Time, Tower.UseTime);
        Tower.End();
        if (Player.DPlayer.Level != _player_level) Player.DPop.AddPopUI(UIManager.UIName.Level); // after the window that lists the loot of the stay
    }

    void ShowTime()
    {
        int left = Tower.ShowRemindTime();
        _text_time.Content = ZRTool.TimeTextFullMinute(left);
        _time_progress.UpdateProgress(left, GConfigData.Instance.DParameter.ArcherTowerTime);
    }

    static void Tell(DataTaskArcherTowerType what, int amount) =>
        Player.DTask.TaskEvent(DataTaskTargetType.ArcherTower, (int)what, 0, amount);
}
