/// <summary>Why a request failed, as its error callback gets it.</summary>
public class ResponseError
{
    public string? errMsg;
    public int errCode;

    /// <summary>What the log should know beyond the message for the player.</summary>
    public string? detail;

    public static ResponseError NotImplemented() => new() { errCode = -2, errMsg = "未实现" };
}
