using System.Collections.Frozen;

namespace VDKNetWork;

/// <summary>Which message class travels under which action, for code that handles messages of every kind.</summary>
public static class MessageTypes
{
    static readonly FrozenDictionary<Action, Type> requests = ByAction("Request");
    static readonly FrozenDictionary<Action, Type> replies = ByAction("Response");

    /// <summary>Every message class, those included that occur only inside others.</summary>
    public static IEnumerable<Type> All =>
        typeof(Action).Assembly.GetTypes().Where(type =>
            type.IsClass && type.Namespace is "VDKNetWork.Request" or "VDKNetWork.Response");

    public static Type RequestOf(Action action) => requests.GetValueOrDefault(action, typeof(RequestEmpty));

    /// <summary>The class of a reply or push, or null for a number under which the server never sends.</summary>
    public static Type? ReplyOf(Action action) => action switch
    {
        // Chat pushes carry the record itself, without the wrapping that their names suggest.
        Action.ChatWorldMessageReceive => typeof(Response.ChatWorldMessage),
        Action.ChatPrivateMessageReceive => typeof(Response.ChatPrivateMessage),
        _ => replies.GetValueOrDefault(action),
    };

    static FrozenDictionary<Action, Type> ByAction(string side) =>
        Enum.GetValues<Action>()
            .Select(action => (action, type: typeof(Action).Assembly.GetType($"VDKNetWork.{side}.{action}")))
            .Where(pair => pair.type != null)
            .ToFrozenDictionary(pair => pair.action, pair => pair.type!);
}
