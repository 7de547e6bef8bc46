using Mosslight.Engine;

/// <summary>What the game does with the platform, one class for each purpose.</summary>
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

    public void ShowAccountCenter()
    {
        Log.Info("显示个人中心~");
        SDKMgr.Instance.ShowSetting();
    }

    public void ShowCustomerService() => Log.Info("显示客服~");
    public void ShowUserAgreement() => Log.Info("显示用户协议");
    public void ShowPrivacyPolicy() => Log.Info("显示隐私政策");
}

public abstract class PVBase
{
    public virtual void InitData() { }

    protected static void Post(string eventName, object? data = null) => ZREvents.Instance.PostEvent(eventName, data);
}
