using System.Numerics;
using Mosslight.Engine;
using Window = UIManager.UIName;

/// <summary>The panel that slides in from the right: who plays, and the ways to mail, tasks, friends, bag, grocer and settings.</summary>
public class UIMainSidebar : ZRSingletonInScene<UIMainSidebar>
{
    [Bound] SceneObject _node_container = null!;
    [Bound] Button _btn_bg_close = null!, _btn_close = null!;

    /// <summary>The dimmed screen, which comes and goes with the panel.</summary>
    [Bound] Group _ground = null!;
    [Bound] UIImageAdjust _img_avatar = null!;
    [Bound] Text _text_name = null!, _text_id = null!, _text_version = null!;
    [Bound] Button _btn_setting = null!, _btn_mail = null!, _btn_task = null!, _btn_friend = null!, _btn_bag = null!, _btn_easy_shop = null!;
    [Bound] SceneObject _node_mail_red_dot = null!, _node_task_red_dot = null!, _node_friend_red_dot = null!;

    /// <summary>Catches all taps while the panel slides.</summary>
    [Bound] SceneObject _img_block = null!;

    /// <summary>Seconds for sliding in or out.</summary>
    [Bound] float _duration = 0.2f;

    Vector2 _hide_pos, _show_pos;
    Routine? _coro;

    static GUserData Player => GUserData.Instance;

    /// <summary>Whether the panel lies over the map.</summary>
    public static bool IsOpen => Current?.Object.Active == true;

    public static bool IsMailNew => Player.DEmail.IsCanGet();
    public static bool IsFriendWaiting => Player.DFriend.FriendInviteCount > 0;
    public static bool IsTaskDone =>
        Player.DTask.DailyCon.IsShowRedDot(DataTaskDailyType.Daily) || Player.DTask.DailyCon.IsShowRedDot(DataTaskDailyType.Week);

    protected override void Created()
    {
        base.Created();
        Object.Active = false;
        _hide_pos = Vector2.Zero;
        _show_pos = new(-_node_container.Rect!.Width, 0);
        MoveTo(_hide_pos.X);
    }

    protected override void Started()
    {
        _btn_bg_close.Clicked.Add(Close);
        _btn_close.Clicked.Add(Close);
        _btn_setting.Clicked.Add(OnSettingBtnClick);
        _btn_mail.Clicked.Add(OnMailBtnClick);
        _btn_task.Clicked.Add(OnTaskBtnClick);
        _btn_friend.Clicked.Add(OnFriendBtnClick);
        _btn_bag.Clicked.Add(OnBagBtnClick);
        _btn_easy_shop.Clicked.Add(OnEasyShopBtnClick);

        Listen(GEventKey.REFRESH_THE_NAME, ShowName);
        Listen(GEventKey.E_EMAIL_DATA_SYNC, ShowMail);
        Listen(GEventKey.E_EMAIL_UI_UPDATE, ShowMail);
        Listen(GEventKey.E_TASK_DATA_DAILY_STATE, ShowTasks);
        Listen(GEventKey.E_TASK_DAILY_BOX_GET, ShowTasks);
        Listen(GEventKey.E_FRIEND_RED_POIENT, ShowFriends);
        Listen<int>(GEventKey.E_UI_INTERFSACE_GUID, path =>
        {
            // The panel would cover what a task leads to. Some tasks only give advice, and their window stays open.
            if (Object.Active && GConfigData.Instance.DataPath.TryGetInfo(path, out var way) && way.Type != PathType.TextPrompts) Close();
        });
    }

    public void Open()
    {
        Object.Active = true;
        ZRAudio.Instance.PlayEffect(GAudioKey.E_PAGE_OPEN);
        _img_avatar.UpdateSprite(GSpriteAtlas.Instance.Icon(GConfigData.Instance.DHero.Icon(Player.Data.TeamLeader)));
        ShowName();
        _text_id.Content = $"UID: {GUserData.Instance.DPlayer.UserID}";
        _text_version.Content = $"V:{GVersion.Instance.AndroidVersion}_{GVersion.Instance.Build}";
        Slide(_hide_pos.X, _show_pos.X, null);
        ShowMail();
        ShowTasks();
        ShowFriends();
    }

    public void Close() => Slide(_show_pos.X, _hide_pos.X, () => Object.Active = false);

    void ShowName() => _text_name.Content = PlayerWords.Plain(Player.Data.NickName);

    void OnSettingBtnClick() => FeatureAccess.Open(Window.Setting);
    void OnMailBtnClick() => FeatureAccess.Open(Window.Email, DataUnlockInfoID.Email);
    void OnTaskBtnClick() => FeatureAccess.Open(Window.TaskDaily, DataUnlockInfoID.DailyTasks);
    void OnFriendBtnClick() => FeatureAccess.Open(Window.Friend, DataUnlockInfoID.Friend);
    void OnBagBtnClick() => FeatureAccess.Open(Window.Pack);
    void OnEasyShopBtnClick() => FeatureAccess.Open(Window.EasyShop, DataUnlockInfoID.EasyShop);

    void ShowMail() => _node_mail_red_dot.Active = IsMailNew;
    void ShowTasks() => _node_task_red_dot.Active = IsTaskDone;
    void ShowFriends() => _node_friend_red_dot.Active = IsFriendWaiting;

    void Slide(float from, float to, System.Action? finish)
    {
        _coro?.Stop();
        _img_block.Active = true;
        _coro = Run(CoroMove(from, to, finish));
    }

    IEnumerator<Wait> CoroMove(float from, float to, System.Action? finish)
    {
        for (float t = 0; t <= _duration;)
        {
            t += Runtime.Clock.Delta;
            MoveTo(from + Math.Clamp(t / _duration, 0, 1) * (to - from));
            yield return Wait.EndOfFrame;
        }
        _img_block.Active = false;
        finish?.Invoke();
    }

    void MoveTo(float x)
    {
        _node_container.Rect!.Offset = _node_container.Rect.Offset with { X = x };
        _ground.Opacity = x / _show_pos.X;
    }
}
