using Mosslight.Engine;

/// <summary>What the client asks before anybody logs in: hosts, version, time and the configuration tables.</summary>
public class ServerConfig : ServerApi<ServerConfig>, IConfigSource
{
    public void AppCheck(Action<Response.ApiAppCheck>? success, Action<ResponseError>? error) =>
        Post("/kvrt/api/app_check", null, success, error);

    /// <summary>Sends all later requests to the hosts that the service names, if it names any that are safe.</summary>
    public void UseHosts(Response.ApiAppCheck reply)
    {
        if (!reply.checking) return;
        if (NetAddress.IsHost(reply.apiHost, "http")) ZRHttp.Instance.Hostname = reply.apiHost;
        if (NetAddress.IsHost(reply.wsHost, "ws")) ZRWss.Instance.WssAddress = reply.wsHost;
    }

    public void GetTablesMD5(Action<Response.ApiConfigInfoGet>? success, Action<ResponseError>? error) =>
        Post("/kvrt/api/config/info", null, success, error);

    public void GetTables(
        string[] names, Action<float>? progress, Action<Response.ApiConfigDataGet>? success, Action<ResponseError>? error)
    {
        var form = ZRHttp.GetForm(new Request.ApiConfigDataGet { names = string.Join(',', names) }, out string signValue);
        ZRHttp.Instance.PostProgress(
            "/kvrt/api/config", form, progress, text => Take(text, success, error), error, signValue);
    }

    /// <summary>
    /// Asks whether there is a newer client. The download address in the reply may be opened only if <see cref="WebAddress.IsAllowed"/>.
    /// </summary>
    public void CheckVersion(Action<Response.ApiCheckVersion>? success, Action<ResponseError>? error) =>
        Post("/kvrt/api/version_check", null, success, error);

    public void GetServerTimestamp(Action<Response.ApiServerTimestamp>? success, Action<ResponseError>? error) =>
        Post("/kvrt/api/server_timestamp", null, success, error);
}
