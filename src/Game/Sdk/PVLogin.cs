using Mosslight.Engine;

/// <summary>
/// The ways to log in to the account service. Each one ends in <see cref="ActionLoginSuccess"/>, from where the log-in screen
/// goes on to the game server.
/// </summary>
public class PVLogin : PVBase
{
    Routine? _coro_login_success;
    bool isLoggingIn;

    /// <summary>Called when a log-in has succeeded. Set by the log-in screen.</summary>
    public Action<Response.ApiLogin>? ActionLoginSuccess { get; set; }

    static GUserData Player => GUserData.Instance;

    /// <summary>The number by which the account service knows this device.</summary>
    public string DeviceUniqueIdentifier() => DeviceNumber.Get();

    public void ShowLoginUI() => DoTarnwellLogin();
    public void DoTarnwellLogin() => SDKMgr.Instance.Login();

    /// <summary>Logs in to the account service with what the platform's own log-in has returned.</summary>
    public void LoginByTarnwell(string _login_data) => LogIn((ok, bad) => ServerLogin.Instance.LoginBySdk(_login_data, ok, bad), Welcome, error =>
    {
        if (ZRNet.IsShown(error)) return;
        Post(GEventKey.E_UI_TIP_SHOW, string.IsNullOrEmpty(error.errMsg) ? EarlyText.NoAnswer : error.errMsg);
        if (LocalSDK.HasAccount && !isLoggingIn) SDKMgr.Instance.ShowSetting(); // the password is asked for again
    });

    /// <summary>Logs in as a guest of this device.</summary>
    public void LoginByDeviceId(Action<bool, ResponseError?>? _action) => LogIn(
        (ok, bad) => ServerLogin.Instance.LoginByDeviceId(DeviceUniqueIdentifier(), ok, bad), LoggedIn(_action), error => _action?.Invoke(false, error));

    public void LoginByPassword(string _account, string _pwd, Action<bool, ResponseError?>? _action) => LogIn(
        (ok, bad) => ServerLogin.Instance.LoginByAccount(_account, _pwd, ok, bad), LoggedIn(_action), error => _action?.Invoke(false, error));

    /// <summary>Makes an account, without logging in to it.</summary>
    public void RegisterByAccount(string _account, string _pwd, Action<bool, ResponseError?>? _call_back)
    {
        var request = new PlayerRequest<bool>(
            Player, _ => _call_back?.Invoke(true, null), error => _call_back?.Invoke(false, error))
        {
            Wait = NetWait.Begin(),
        };
        ServerLogin.Instance.RegisterByAccount(_account, _pwd, request.Succeeded, request.Failed);
    }

    /// <summary>Deletes the account that is logged in, with all its players.</summary>
    public void AccountDestroy(Action<bool, ResponseError?>? _action) => ServerLogin.Instance.ApiAccountDestroy(() =>
    {
        Log.Info("删除账号成功");
        LocalSDK.Remember("");
        _action?.Invoke(true, null);
    }, error =>
    {
        Log.Info("删除账号失败");
        GUserData.NetErrorTip(error);
        _action?.Invoke(false, error);
    });

    /// <summary>
    /// Logs in. Whoever was logged in before is logged out first. Nobody else can log in until the answer is there: of two at a time, it
    /// would be luck which one counts in the end.
    /// </summary>
    void LogIn(Action<Action<Response.ApiLogin>, Action<ResponseError>> send, Action<Response.ApiLogin> success, Action<ResponseError> error)
    {
        if (isLoggingIn)
        {
            error(new() { errMsg = GConfigData.Instance.DLanguage.GetString("ui_one_moment") });
            return;
        }
        isLoggingIn = true;
        if (Player.IsLogin) Player.Logout(GUserData.LogoutType.Manual);
        else
        {
            Player.ClearData();
            ZRNet.LoginOut();
        }
        var request = new PlayerRequest<Response.ApiLogin>(Player, reply =>
        {
            LocalSDK.Remember(reply.userInfo?.platform == "account" ? reply.token : "");
            success(reply);
        }, error, () => isLoggingIn = false)
        {
            Wait = NetWait.Begin(),
        };
        send(request.Succeeded, request.Failed);
    }

    Action<Response.ApiLogin> LoggedIn(Action<bool, ResponseError?>? action) => reply =>
    {
        ActionLoginSuccess?.Invoke(reply);
        action?.Invoke(true, null);
    };

    void Welcome(Response.ApiLogin reply)
    {
        Log.Info("从服务器拿到用户数据");
        if (reply.isNew)
        {
            Player.DTrack.NewPlayer();
            PVManager.Instance.Report.Register();
        }
        Player.DPlayer.Age = reply.userInfo.age;
        Player.DPlayer.IsVerified = reply.userInfo.isVerified;
        Player.DPlayer.IsAdult = reply.userInfo.isAdult;
        Player.DPlayer.IsPlayTime = reply.isPlayTime;

        _coro_login_success?.Stop();
        _coro_login_success = PVManager.Instance.Run(GoOn(reply));
    }

    /// <summary>Passes a successful log-in to the log-in screen, as soon as that scene has loaded.</summary>
    IEnumerator<Wait> GoOn(Response.ApiLogin reply)
    {
        var scenes = GSceneManager.Instance;
        while (scenes.IsInLoad || !scenes.IsCurrentScene(GSceneManager.SceneLogin)) yield return Wait.Frame;
        ActionLoginSuccess?.Invoke(reply);
    }
}
