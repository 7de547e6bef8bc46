using MessagePack;

namespace VDKNetWork;

/// <summary>One frame from the client.</summary>
[MessagePackObject]
public class WsRequest
{
    [Key(0)] public Action action;
    [Key(1)] public byte[]? body;
    [Key(2)] public long timestamp;
    [Key(3)] public string? sign;
}

/// <summary>One frame from the server: the reply to a request, or a push.</summary>
[MessagePackObject]
public class WsResponse
{
    [Key(0)] public Action action;
    [Key(1)] public byte[]? body;
    [Key(2)] public int status_code;

    /// <summary>A key of the language table, or a text to show as it stands.</summary>
    [Key(3)] public string? status_message;
}

/// <summary>A reply of the account service. Its <see cref="body"/> is again JSON, as text.</summary>
public class ApiResponse
{
    public string? request_id;
    public string? body;
    public int status_code;
    public string? status_message;
}

/// <summary>The body of a request that asks without arguments.</summary>
[MessagePackFormatter(typeof(EmptyMessageFormatter<RequestEmpty>))]
public class RequestEmpty;

/// <summary>A push that the client has received, its body still encoded.</summary>
public class PushArgs
{
    public Action action;
    public byte[]? body;
}
