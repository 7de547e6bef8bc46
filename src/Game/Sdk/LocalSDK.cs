using System.Globalization;
using Mosslight.Engine;

/// <summary>
/// The desktop in the place of a phone: every device has one account of its own, which the account service knows by a secret
/// that is made here once. Nothing costs money: a payment is a word to the game server, which may refuse it.
/// </summary>
public class LocalSDK(SDKMgr manager) : DefaultSDK(manager)
{
    const string AccountKey = "local_account";

    /// <summary>Opens the page on which players look after their account. Set by the screen that has one.</summary>
    public System.Action? AccountPage { get; set; }

    public override void Login() => Answer(() => Manager.OnLoginSuccess(Account()));
    public override void Logout() => Answer(Manager.OnLogoutSuccess);

    /// <summary>
    /// The server's answer starts the wait for the goods, so only the success itself is told on. Until then nothing can be
    /// pressed, as under a platform's own page; a second press would pay twice.
    /// </summary>
    public override void Pay(string data)
    {
        Wait(true);
        Runtime.Current.MainQueue.Post(() =>
        {
            var payment = MsgHelper.Deserialize<PVIAP.CustomPayParam>(data)!;
            var request = new PlayerRequest<bool>(
                GUserData.Instance, _ => Manager.OnPaySuccess(), GUserData.NetErrorTip, static () => Wait(false));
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

    static string Account()
    {
        if (!ZRPrefsX.HasKey(AccountKey))
        {
            ZRPrefsX.SetString(AccountKey, Guid.NewGuid().ToString());
            ZRPrefsX.Save(); // without it the player's progress could not be found again
        }
        return ZRPrefsX.GetString(AccountKey);
    }

    static void Wait(bool isWaiting) => ZREvents.Instance.PostEvent(GEventKey.E_NET_WAIT_UI, isWaiting);

    // Like a plugin's, an answer comes later, never inside the call.
    static void Answer(System.Action answer) => Runtime.Current.MainQueue.Post(answer);
}
