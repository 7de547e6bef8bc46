namespace VDKNetWork;

/// <summary>How a request went. Everything but <see cref="StatusOK"/> is an error.</summary>
public static class StatusCode
{
    public const int StatusOK = 1;
    public const int StatusMaintaining = -100000;
    public const int StatusAlreadyLogin = 410;
    public const int StatusDisablePlayTime = 90003;
    public const int StatusNotFound = 404;
    public const int SignError = 10003;

    /// <summary>There is an answer, but it can't be read. Whatever was asked may well have been done.</summary>
    public const int NetError = 502;

    /// <summary>The server can't save anything, for example because its disk is full. The request has had no effect and may be sent again.</summary>
    public const int NotSaved = 507;

    /// <summary>Whether the server is in trouble itself: the same request may succeed later.</summary>
    public static bool IsServersFault(int code) => code is >= 500 and < 600;
}
