using System.Globalization;
using System.Text.Json;
using Mosslight.Engine;

/// <summary>The bridge to the platform: calls go out through <see cref="ISDK"/>, answers come in through the On… methods.</summary>
public class SDKMgr : ZRSingletonMono<SDKMgr>
{
    public const string GetSystemLanguageCall = "GetSystemLanguage";
    public const string ShowSettingCall = "ShowSetting";

    /// <summary>The events at which the platform is told about the player.</summary>
    public static class EventName
    {
        public const string CREATE = "create";
        public const string ONLINE = "online";
        public const string OFFLINE = "offline";
        public const string LEVELE_UP = "level_up";
        public const string DELETE = "delete";
        public const string RECHARGE = "recharge";
        public const string OTHER = "other";
    }

    /// <summary>The player whom a report is about. It travels as JSON, all members as texts and in this order.</summary>
    public class RoleData
    {
        public string event_name = "", server_id = "", server_name = "", cp_role_id = "", role_name = "", role_level = "";
    }

    bool isInit, isLogout;

    /// <summary>The platform that the game runs on.</summary>
    public ISDK sdk { get; set; }

    public SDKMgr() => sdk = new LocalSDK(this);

    /// <summary>Whether the platform's log-in is open.</summary>
    public bool IsLogining { get; private set; }

    public void Init()
    {
        if (!isInit) sdk.Init();
    }

    /// <exception cref="InvalidOperationException">The platform's log-in is open already.</exception>
    public void Login()
    {
        if (IsLogining) throw new InvalidOperationException("正在登录中");
        IsLogining = true;
        Log.Info("调用SDK登录");
        sdk.Login();
    }

    /// <exception cref="InvalidOperationException">The platform is logging out already.</exception>
    public void Logout()
    {
        if (isLogout) throw new InvalidOperationException("正在登出中");
        isLogout = true;
        sdk.Logout();
    }

    public void Pay(string data) => sdk.Pay(data);
    public void Record(string data) => sdk.Record(data);
    public void ShowAgreement() => sdk.ShowAgreement();
    public void Exit() => sdk.Exit();
    public void ExitDirectly() => sdk.ExitDirectly();
    public void Restart() => Exit();
    public void GetSystemLanguage() => sdk.OtherCall(GetSystemLanguageCall);
    public void ShowSetting() => sdk.OtherCall(ShowSettingCall);
    public void ShowMaxRewardedAd() => sdk.OtherCall("ShowMaxRewardedAd");
    public void ShowMaxAdInsertPageAd() => sdk.OtherCall("ShowMaxAdInsertPageAd");
    public void AppEvent(string data) => sdk.OtherCall("AppEvent", data);

    /// <summary>Reports to the platform who plays, on which server and at which level. See <see cref="EventName"/> for the occasions.</summary>
    public void RoleInfoCallBack(string event_name)
    {
        var player = GUserData.Instance;
        sdk.OtherCall("SetRoleReporting", JsonSerializer.Serialize(new RoleData
        {
            event_name = event_name,
            server_id = Text(player.DServer.ServerId),
            server_name = player.DServer.ServerName,
            cp_role_id = Text(ServerLogin.Instance.uid),
            role_name = player.Data?.NickName ?? "",
            role_level = Text(player.DPlayer.Level),
        }, MsgHelper.Json));

        static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
    }

    public void OnInit() => isInit = true;

    // Nobody knows yet how platforms name languages.
    public void OnGetSystemLanguage(string language) => GUserData.Instance.SetAppLanguage(SystemLanguage.English);

    /// <param name="data">What proves the log-in to the account service. It opens the account, so it is never logged.</param>
    public void OnLoginSuccess(string data)
    {
        IsLogining = false;
        Log.Info("登录成功");
        PVManager.Instance.Report.FinishLoading();
        PVManager.Instance.Login.LoginByTarnwell(data);
    }

    public void OnLoginCancel() => IsLogining = false;

    public void OnLoginFailure(string reason)
    {
        IsLogining = false;
        Log.Info("登录失败");
    }

    public void OnLogoutSuccess()
    {
        isLogout = false;
        RoleInfoCallBack(EventName.OFFLINE);
        GUserData.Instance.Logout(GUserData.LogoutType.Manual);
        Run(WaitForLoginScene());
    }

    static IEnumerator<Wait> WaitForLoginScene()
    {
        using var wait = NetWait.Begin();
        while (GSceneManager.Instance.IsInLoad) yield return Wait.Frame;
    }

    public void OnLogoutFailure()
    {
        isLogout = false;
        Post(GEventKey.E_UI_TIP_SHOW, "Logout Failure");
    }

    public void OnAccountDestroy() => PVManager.Instance.Login.AccountDestroy(null);

    public void OnPaySuccess()
    {
        Log.Info("购买成功.等待发货");
        RoleInfoCallBack(EventName.RECHARGE);
    }

    public void OnPaySuccessHandle(string order_id)
    {
        int order = int.Parse(order_id, CultureInfo.InvariantCulture);
        Log.Info("订单处理中：order_id=" + order_id);
        PVManager.Instance.IAP.HandleStart(order);
    }

    public void OnAdCallback(string name) => PVManager.Instance.Ads.AdCallback(name);
}
