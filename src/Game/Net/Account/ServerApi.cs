using System.Text.Json;
using Mosslight.Engine;

/// <summary>The base of the account service's requests: records and replies travel as JSON.</summary>
public abstract class ServerApi<TSelf> : ZRSingleton<TSelf> where TSelf : ServerApi<TSelf>, new()
{
    protected static void Post<TReply>(
        string path, object? record, Action<TReply>? success, Action<ResponseError>? error) where TReply : class =>
        Post(path, record, (string text) => Take(text, success, error), error);

    /// <summary>Sends a request and passes on the text of its reply, without decoding it.</summary>
    protected static void Post(string path, object? record, Action<string>? success, Action<ResponseError>? error)
    {
        string? signValue = null;
        var form = record == null ? null : ZRHttp.GetForm(record, out signValue);
        ZRHttp.Instance.Post(path, form, success, error, signValue);
    }

    protected static void Take<TReply>(
        string text, Action<TReply>? success, Action<ResponseError>? error) where TReply : class
    {
        TReply? reply = null;
        try
        {
            reply = MsgHelper.Deserialize<TReply>(text);
        }
        catch (JsonException e)
        {
            Log.Error($"对请求返回的JSON转换失败：{typeof(TReply).Name} {e.Path}");
        }
        if (reply != null) success?.Invoke(reply);
        else ZRNet.DoneError(new ResponseError { errCode = StatusCode.NetError, errMsg = EarlyText.NoAnswer }, error);
    }
}
