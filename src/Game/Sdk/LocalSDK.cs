using System.Globalization;
using Mosslight.Engine;

/// <summary>
/// The desktop in the place of a phone's platform. The account that played here last is logged in again; at first that is the device's own
/// guest. Nothing costs money: the game server is told of a payment, and may refuse it.
/// </summary>
public class LocalSDK(SDKMgr manager) : DefaultSDK(manager)
{
    /// <summary>The settings key of the token of the last log-in to an account with a name. The password is kept nowhere.</summary>
    const string SessionKey = "account_session";

    /// <summary>Stands in the token's place after a log-out. The account service refuses it, and the log-in screen asks for the password.</summary>
    const string Ended = "ended";

    /// <summary>
    /// Called when the player wants to see to his account: the log-in screen then shows a page for it, the settings ask whether to log out.
    /// </summary>
    public System.Action? AccountPage { get; set; }

    /// <summary>Whether the player has an account with a name, rather than being this device's guest.</summary>
    public static bool HasAccount => ZRPrefsX.GetString(SessionKey) != "";

    public override void Login() => Answer(() => Manager.OnLoginSuccess(HasAccount
        ? Request.ApiThirdPartyLogin.Session + ZRPrefsX.GetString(SessionKey)
        : PVManager.Instance.Login.DeviceUniqueIdentifier()));

    public override void Logout()
    {
        if (HasAccount)
        {
            Remember(""); // or the older copy of the settings would keep the token, which still opens the account
            Remember(Ended);
        }
        Answer(Manager.OnLogoutSuccess);
    }

    /// <summary>
    /// Reports a payment to the game server, whose answer makes the game wait for the goods. Until that answer nothing can be pressed, because a
    /// second press would pay twice.
    /// </summary>
    public override void Pay(string data)
    {
        var player = GUserData.Instance;
        var payment = MsgHelper.Deserialize<PVIAP.CustomPayParam>(data)!;
        if (!player.Spending.TryBegin(isStep: true)) return;
        var request = new PlayerRequest<bool>(player, _ =>
        {
            Manager.OnPaySuccess();
            PlayerTip.Show("nothing_charged");
        }, GUserData.NetErrorTip, player.Spending.End)
        {
            Wait = NetWait.Begin(),
        };
        Runtime.Current.MainQueue.Post(() =>
        {
            ServerOrder.Instance.OrderBuy(int.Parse(payment.order_id, CultureInfo.InvariantCulture), 0, payment.cp_order_id,
                payment.product_id, "", ServerOrder.OrderPlatform.Android, request.Succeeded, request.Failed);
        });
    }

    public override void Exit() => Runtime.Current.Quit();
    public override void ExitDirectly() => Runtime.Current.Quit();

    public override void OtherCall(string _function_name)
    {
        if (_function_name == SDKMgr.ShowSettingCall) AccountPage?.Invoke();
        if (_function_name == SDKMgr.GetSystemLanguageCall) Answer(() => Manager.OnGetSystemLanguage(""));
    }

    /// <summary>Notes who has logged in, for the next start.</summary>
    /// <param name="session">The token of an account with a name; empty for a guest.</param>
    public static void Remember(string session)
    {
        ZRPrefsX.SetString(SessionKey, session);
        ZRPrefsX.Save();
    }

    // Like a plugin's, an answer comes later, never inside the call.
    static void Answer(System.Action answer) => Runtime.Current.MainQueue.Post(answer);
}
