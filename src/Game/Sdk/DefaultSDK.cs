/// <summary>A platform that does nothing for the game.</summary>
public class DefaultSDK(SDKMgr manager) : ISDK
{
    protected SDKMgr Manager => manager;

    public void Init() => manager.OnInit();
    public virtual void Login() { }
    public virtual void Logout() { }
    public virtual void Pay(string data) { }
    public virtual void Record(string data) { }
    public virtual void ShowAgreement() { }
    public virtual void Exit() { }
    public virtual void ExitDirectly() { }
    public virtual void OtherCall(string _function_name) { }
    public virtual void OtherCall(string _function_name, string data) { }
}
