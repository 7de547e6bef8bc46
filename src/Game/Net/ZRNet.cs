using Mosslight.Engine;

/// <summary>
/// What the calls to the account service and the connection to the game server share: the log-in, the counter of requests and
/// the way errors are dealt with.
/// </summary>
public static class ZRNet
{
    /// <summary>More bytes than a server ever sends at once. Longer replies are broken off: one without end would fill the memory.</summary>
    public const int LongestReply = 16 << 20;

    sealed class State : ZRSingleton<State>
    {
        public string AccessToken = "";
        public long MaxTs;
        public INetPlayer? Player;
    }

    /// <summary>The token that proves to both servers who has logged in. It is never written to a log.</summary>
    public static string AccessToken { get => State.Instance.AccessToken; set => State.Instance.AccessToken = value; }

    /// <summary>The number of the last request. At log-in the server tells from which number to continue.</summary>
    public static long MaxTs { get => State.Instance.MaxTs; set => State.Instance.MaxTs = value; }

    /// <summary>The player's data, once there is one.</summary>
    public static INetPlayer? Player { get => State.Instance.Player; set => State.Instance.Player = value; }

    public static long NextTimestamp() => ++State.Instance.MaxTs;

    public static void LoginOut()
    {
        if (ZRWss.Exists) ZRWss.Instance.Leave();
        AccessToken = "";
    }

    /// <summary>
    /// Deals with errors that concern the whole game, such as a log-in elsewhere. The caller hears of
    /// every error, to stop waiting or to send again.
    /// </summary>
    public static void DoneError(ResponseError data, Action<ResponseError>? error)
    {
        if (!string.IsNullOrEmpty(data.errMsg) && Text(data.errMsg) is { Length: > 0 } text) data.errMsg = text;

        switch (data.errCode)
        {
            case StatusCode.SignError or StatusCode.NetError:
                Tip(data.errMsg);
                data.errMsg = "";
                break;
            case StatusCode.StatusAlreadyLogin:
                Log.Info("踢出登陆");
                Player?.KickOut();
                data.errMsg = "";
                break;
            case StatusCode.StatusDisablePlayTime:
                ZREvents.Instance.PostEvent(GEventKey.E_UNDERAGE_LOGIN_FAILURE, data.errMsg ?? "");
                data.errMsg = "";
                break;
        }
        error?.Invoke(data);
    }

    /// <summary>Whether the player has seen a message about the error already, so that the caller need not show one.</summary>
    public static bool IsShown(ResponseError error) => error.errCode is StatusCode.SignError or StatusCode.NetError;

    /// <summary>The text of a key in the player's language, or the key itself.</summary>
    internal static string Text(string key) => GConfigData.Instance.DLanguage.GetString(key);

    internal static void Tip(string? text) => ZREvents.Instance.PostEvent(GEventKey.E_UI_TIP_SHOW, text ?? "");
}
