using Mosslight.Engine;

/// <summary>Asks the server whether there is a newer client. If there is one, the player can only go and fetch it.</summary>
public sealed class UICheckVersion : GameBehaviour
{
    [Bound] SceneObject _node = null!;
    [Bound] Text _text_content = null!;

    string _version_url = "";

    /// <summary>Whether the log-in has to wait, for the answer or for a newer client.</summary>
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

    // Without an answer the player may log in all the same.
    void Failed(ResponseError error)
    {
        IsCheckVersion = false;
        if (!ZRNet.IsShown(error)) GUserData.NetErrorTip(error);
    }

    void OnClickSure() => Runtime.Service<IWindow>().OpenAddress(_version_url);
}
