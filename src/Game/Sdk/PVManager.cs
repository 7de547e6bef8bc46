using Mosslight.Engine;

/// <summary>Holds the parts that use the platform's services: crash reports, purchases, adverts, milestone reports and log-in.</summary>
public class PVManager : ZRSingletonMono<PVManager>
{
    public PVCrash Crash { get; } = new();
    public PVIAP IAP { get; } = new();
    public PVAds Ads { get; } = new();
    public PVReport Report { get; } = new();
    public PVLogin Login { get; } = new();
    public bool IsInit { get; private set; }

    protected override void Created()
    {
        foreach (var part in (PVBase[])[Crash, IAP, Ads, Report, Login]) part.InitData();
        IsInit = true;
    }

    protected override void Destroyed()
    {
        Crash.Stop();
        base.Destroyed();
    }

    public void ShowAccountCenter()
    {
        Log.Info("显示个人中心~");
        SDKMgr.Instance.ShowSetting();
    }

    public void ShowCustomerService()
    {
        Log.Info("显示客服~");
        ShowText("ui_help", "ui_help_text");
    }

    public void ShowUserAgreement() => ShowText("ui_user_agreement", "ui_agreement_text");
    public void ShowPrivacyPolicy() =>
        ShowText("ui_privacy_policy", Runtime.FindService<IOwnServer>() != null ? "ui_privacy_text_alone" : "ui_privacy_text");

    static void ShowText(string title, string text)
    {
        var language = GConfigData.Instance.DLanguage;
        Post(GEventKey.E_UI_TIP_CONFIRM, new UIConfirm.Data
        {
            Title = language.GetString(title), Content = language.GetString(text), TextConfirm = language.GetString("ui_close"), IsNotice = true,
        });
    }
}

public abstract class PVBase
{
    public virtual void InitData() { }

    protected static void Post(EventKey eventName) => ZREvents.Instance.PostEvent(eventName);
    protected static void Post<T>(EventKey<T> eventName, T data) => ZREvents.Instance.PostEvent(eventName, data);
}
