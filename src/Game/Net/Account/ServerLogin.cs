using System.Globalization;
using Mosslight.Engine;

/// <summary>The requests with which a player logs in to his account and to a game server. What they send is never written to a log.</summary>
public class ServerLogin : ServerApi<ServerLogin>
{
    Response.ApiLogin? _api_login;

    /// <summary>The id of the player whom the game is connected for. An account has another one on each server.</summary>
    public long uid { get; private set; }

    /// <summary>The id of the account that has logged in last.</summary>
    public long Account => _api_login?.userInfo?.accountId ?? 0;

    /// <summary>Whether the player logs in even if progress that the server has not received yet may be lost.</summary>
    public bool AcceptsLoss { get; set; }

    public void LoginByDeviceId(string deviceId, Action<Response.ApiLogin>? success, Action<ResponseError>? error) =>
        Login("/kvrt/api/guest/login", new Request.ApiGuestLogin { deviceid = deviceId }, success, error);

    public void LoginByAccount(string account, string pwd, Action<Response.ApiLogin>? success, Action<ResponseError>? error) =>
        Login("/kvrt/api/account/login", new Request.ApiAccountLogin { account = account, password = pwd }, success, error);

    /// <param name="data">What the store's own log-in returned.</param>
    public void LoginBySdk(string data, Action<Response.ApiLogin>? success, Action<ResponseError>? error)
    {
        Log.Info("调用服务端登录, LoginData是");
        Login("/kvrt/api/tarnwell/oversea/login", new Request.ApiThirdPartyLogin { data = data }, success, error);
    }

    /// <summary>Creates an account. <paramref name="success"/> always gets true, because a refusal comes as an error.</summary>
    public void RegisterByAccount(string account, string pwd, Action<bool>? success, Action<ResponseError>? error) =>
        Post("/kvrt/api/account/register", new Request.ApiAccountRegister { account = account, password = pwd },
            (string _) => success?.Invoke(true), error);

    public void GetSensitiveWords(string text, Action<Response.CheckSensitiveWords>? success, Action<ResponseError>? error) =>
        Post("/vdk/account/checkSensitiveWords", new Request.CheckSensitiveWords { text = text }, success, error);

    /// <summary>Fetches the servers, and the players of the account that has logged in last: who has logged out chooses among them where to go on.</summary>
    public void ApiServerListGet(Action<Response.ApiServerListGet>? success, Action<ResponseError>? error) =>
        GetPlayersOf(_api_login?.token ?? "", success, error);

    public void ApiServerLogin(int serverId, Action<Response.ApiServerLogin>? success, Action<ResponseError>? error) =>
        Post("/kvrt/api/server/login", new Request.ApiServerLogin { serverId = serverId }, success, error);

    /// <summary>Deletes the account that has logged in last.</summary>
    /// <exception cref="InvalidOperationException">Nobody has logged in yet.</exception>
    public void ApiAccountDestroy(System.Action? success, Action<ResponseError>? error)
    {
        var account = _api_login?.userInfo ?? throw new InvalidOperationException("Only a logged-in account can be deleted");
        Post("/kvrt/api/account/destroy", new Request.ApiAccountDestroy { accountId = account.accountId },
            (string _) => success?.Invoke(), error);
    }

    public void UpdateCardInfo(
        string idcard, string name, Action<ZRNetwork.ResponseCardInfo>? success, Action<ResponseError>? error) =>
        error?.Invoke(ResponseError.NotImplemented());

    /// <summary>Connects to a game server. A connection that is still open is closed first.</summary>
    /// <param name="player">The player's id on this server.</param>
    public void WssConnect(int serverId, long player)
    {
        ZRWss.Instance.Close();
        uid = player;
        ZRWss.Instance.Connect(ZRNet.AccessToken, serverId.ToString(CultureInfo.InvariantCulture));
        LeftBehind.Send();
    }

    void Login(string path, object record, Action<Response.ApiLogin>? success, Action<ResponseError>? error) =>
        LeftBehind.Check(counting => Post<Response.ApiLogin>(path, record, reply =>
        {
            HandleApiLogin(reply);
            LeftBehind.GoOn(counting);
            success?.Invoke(reply);
        }, error), error);

    /// <summary>Fetches an account's players by the token of one of its log-ins. There are none if that log-in has ended.</summary>
    internal void GetPlayersOf(string logIn, Action<Response.ApiServerListGet>? success, Action<ResponseError>? error) =>
        ZRHttp.Instance.Get("/kvrt/api/server/list", null, text => Take(text, success, error), error, logIn: logIn);

    // Without a token nobody is logged in, least of all under the token of the account before.
    void HandleApiLogin(Response.ApiLogin reply)
    {
        _api_login = reply;
        AcceptsLoss = false;
        ZRNet.AccessToken = reply.token ?? "";
        ZRNet.Player?.SetServer(reply.lastServer);
        if (ZRNet.AccessToken != "") ZRNet.Player?.LoginSuccess();
    }
}
