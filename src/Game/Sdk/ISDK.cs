/// <summary>
/// What the platform does for the game: its log-in, payments, reports. Nothing is answered at once; answers come as calls on
/// <see cref="SDKMgr"/>.
/// </summary>
public interface ISDK
{
    void Init();
    void Login();
    void Logout();

    /// <param name="data">The payment as JSON.</param>
    void Pay(string data);
    void Record(string data);
    void ShowAgreement();
    void Exit();
    void ExitDirectly();

    /// <summary>Calls another function of the platform by its name.</summary>
    void OtherCall(string _function_name) { }
    void OtherCall(string _function_name, string data) { }
}
