/// <summary>
/// The base of the game server's requests: each feature has a class with one method for every action and one event for every push. Queued
/// requests wait for the connection and for their turn; direct ones go out at once or fail; lasting ones go out at once too, but are sent again
/// after a lost connection. A request that changes the player's data is queued or lasting.
/// </summary>
/// <remarks>
/// The body is encoded during the call. The reply is decoded even when nobody waits for it.
/// </remarks>
public abstract class ServerFeature<TSelf> : ZRSingleton<TSelf> where TSelf : ServerFeature<TSelf>, new()
{
    static readonly RequestEmpty nothing = new();
    readonly Dictionary<Action, Action<byte[]>> pushes = [];

    protected static void Queued<TReply>(Action action, object body, Action<TReply>? success, Action<ResponseError>? error)
        where TReply : class => ZRWss.Instance.SendQ(action, body, Decode(success), error);

    protected static void Queued<TReply>(Action action, Action<TReply>? success, Action<ResponseError>? error)
        where TReply : class => Queued(action, nothing, success, error);

    /// <summary>
    /// Queues a report of progress, such as that of a task. A newer report replaces one of the same ID that
    /// still waits, so that the queue does not fill up.
    /// </summary>
    protected static void Latest<TReply>(Action action, int id, object body, Action<TReply>? success, Action<ResponseError>? error)
        where TReply : class => ZRWss.Instance.SendQ(action, body, Decode(success), error, id);

    protected static void Direct<TReply>(Action action, object body, Action<TReply>? success, Action<ResponseError>? error)
        where TReply : class => ZRWss.Instance.Send(action, body, Decode(success), error);

    protected static void Direct<TReply>(Action action, Action<TReply>? success, Action<ResponseError>? error)
        where TReply : class => Direct(action, nothing, success, error);

    protected static void Lasting<TReply>(Action action, object body, Action<TReply>? success, Action<ResponseError>? error)
        where TReply : class => ZRWss.Instance.SendLasting(action, body, Decode(success), error);

    protected static void Lasting<TReply>(Action action, Action<TReply>? success, Action<ResponseError>? error)
        where TReply : class => Lasting(action, nothing, success, error);

    static Action<byte[]> Decode<TReply>(Action<TReply>? success) where TReply : class => body =>
    {
        var reply = MsgHelper.Deserialize<TReply>(body);
        success?.Invoke(reply!); // null only if the server has sent just that
    };

    /// <summary>Turns a push into an event. While nobody listens it is not even decoded.</summary>
    protected void Raises<TPush>(Action push, Func<EventHandler<TPush>?> handlers) where TPush : class =>
        Raises<TPush, TPush>(push, handlers, static record => record);

    protected void Raises<TPush, TValue>(Action push, Func<EventHandler<TValue>?> handlers, Func<TPush, TValue> value)
        where TPush : class => Hears(push, body =>
        {
            if (handlers() is { } all && MsgHelper.Deserialize<TPush>(body) is { } record) all.Raise(this, value(record));
        });

    protected void Hears(Action push, Action<byte[]> handler)
    {
        if (pushes.Count == 0) ZRWss.Instance.OnPush += OnPush;
        pushes.Add(push, handler);
    }

    void OnPush(object? sender, PushArgs push)
    {
        if (pushes.TryGetValue(push.action, out var handler)) handler(push.body ?? []);
    }
}
