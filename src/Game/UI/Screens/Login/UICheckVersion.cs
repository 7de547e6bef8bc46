using Mosslight.Engine;

/// <summary>Asks for a newer client. While there is one, the player can only go and fetch it.</summary>
public sealed class UICheckVersion : GameBehaviour
{
    [Bound] SceneObject _node = null!;
    [Bound] Text _text_content = null!;

    string _version_url = "";

    /// <summary>The log-in has to wait.</summary>
    public bool IsCheckVersion { get; set; }

    public void EnableShow(bool isShow) => _node.SetShown(isShow);

    public void CheckVersion()
    {
        IsCheckVersion = true;
        var request = new PlayerRequest<Response.ApiCheckVersion>(GUserData.Instance, Answered, Failed) { Wait = NetWait.Begin() };
        ServerConfig.Instance.CheckVersion(request.Succeeded, request.Failed);
    }

    void Answered(Response.ApiCheckVersion reply)
    {
        IsCheckVersion = reply.result;
        if (!reply.result) return;
        _text_content.Content = GConfigData.Instance.DLanguage.GetString("main_find_new_version") + ":V" + reply.version;
        _version_url = reply.url ?? "";
        EnableShow(true);
    }

    // Nobody is kept out because the question could not be asked.
    void Failed(ResponseError error)
    {
        IsCheckVersion = false;
        if (!ZRNet.IsShown(error)) GUserData.NetErrorTip(error);
    }

    void OnClickSure() => Runtime.Service<IWindow>().OpenAddress(_version_url);
}
