using System.Text.Encodings.Web;
using System.Text.Json;
using MessagePack;

namespace VDKNetWork;

/// <summary>
/// Encodes messages for the connection and decodes them. A message travels as the array of its fields, in the order of their <c>Key</c> attributes.
/// </summary>
public static class MsgHelper
{
    static readonly MessagePackSerializerOptions options =
        MessagePackSerializerOptions.Standard.WithSecurity(MessagePackSecurity.UntrustedData);

    /// <summary>How the account service's JSON is written: members named after the fields, Chinese characters not escaped.</summary>
    public static readonly JsonSerializerOptions Json = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    static int serializerRegistered;

    /// <summary>Prepares the codecs of all messages in the background. Otherwise the game would stutter at the first message of each kind.</summary>
    public static void RegisterMessagepack()
    {
        if (Interlocked.Exchange(ref serializerRegistered, 1) == 0) Task.Run(PrepareCodecs);
    }

    static void PrepareCodecs()
    {
        Type[] first = [typeof(WsRequest), typeof(WsResponse), typeof(Response.GameDataGet)];
        foreach (var type in first.Concat(MessageTypes.All))
            Deserialize(SerializeData(Activator.CreateInstance(type)), type);
    }

    public static byte[] SerializeData(object? data) =>
        data == null ? [MessagePackCode.Nil] : MessageCodec.Of(data.GetType()).Write(data, options);

    /// <exception cref="MessagePackSerializationException">The bytes hold no such message.</exception>
    public static T? Deserialize<T>(ReadOnlyMemory<byte> message) where T : class =>
        MessagePackSerializer.Deserialize<T?>(message, options);

    /// <exception cref="MessagePackSerializationException">The bytes hold no such message.</exception>
    public static object? Deserialize(ReadOnlyMemory<byte> message, Type type) =>
        MessageCodec.Of(type).Read(message, options);

    /// <exception cref="JsonException">The text holds no such record.</exception>
    public static T? Deserialize<T>(string message) where T : class => JsonSerializer.Deserialize<T>(message, Json);

    /// <summary>Builds a signed request frame.</summary>
    public static byte[] Serialize(Action action, object? data, long timestamp, string clientSecret)
    {
        byte[] body = SerializeData(data);
        return SerializeData(new WsRequest
        {
            action = action,
            body = body,
            timestamp = timestamp,
            sign = Signature.OfFrame(body, action, timestamp, clientSecret),
        });
    }

    /// <summary>Opens a frame from the server and returns its body, still encoded.</summary>
    /// <exception cref="MessagePackSerializationException">The bytes are no frame.</exception>
    public static byte[]? Parse(ReadOnlyMemory<byte> message, out ResponseError? error, out Action action)
    {
        var response = Deserialize<WsResponse>(message)
            ?? throw new MessagePackSerializationException("A frame from the server is empty.");
        action = response.action;
        error = ErrorOf(response.status_code, response.status_message);
        return response.body;
    }

    /// <summary>Opens a reply of the account service and returns its body: JSON text, or null when there is an error.</summary>
    public static string? Parse(string message, out ResponseError? error)
    {
        ApiResponse? response;
        try
        {
            response = message == "" ? null : Deserialize<ApiResponse>(message);
        }
        catch (JsonException exception)
        {
            error = new ResponseError { errCode = StatusCode.NetError, errMsg = "网络异常", detail = exception.Message };
            return null;
        }
        error = response == null
            ? new ResponseError { errCode = StatusCode.NetError, errMsg = "502" }
            : ErrorOf(response.status_code, response.status_message);
        return error == null ? response!.body : null;
    }

    static ResponseError? ErrorOf(int code, string? message) =>
        code == StatusCode.StatusOK ? null : new ResponseError { errCode = code, errMsg = message };
}
