/// <summary>
/// Sends and reads world and private chat, and turns the pushes of new messages into events. Reads
/// go out directly: without a connection they fail at once and can be asked for again. Whatever
/// changes something is lasting, so it is sent again after a lost connection. Neither kind waits in
/// the queue behind other requests.
/// </summary>
public class ServerChatting : ServerFeature<ServerChatting>
{
    /// <summary>Whether to fetch the messages after a known one (down) or those before it (up).</summary>
    public enum ChatOperate
    {
        /// <summary>
        /// These numbers are sent to the server as they stand, so changing them changes the
        /// protocol.
        /// </summary>
        down = 1,
        up = -1,
    }

    /// <summary>The message ID to give when the newest messages are wanted, not those before or after a known one.</summary>
    public const long Newest = -1;

    public event EventHandler<Response.ChatWorldMessage>? OnMessage;
    public event EventHandler<Response.ChatPrivateMessage>? OnPrivate;

    public ServerChatting()
    {
        // The events are still null at this point. Each lambda looks its event up when a push
        // arrives, so later listeners are reached.
        Raises(Action.ChatWorldMessageReceive, () => OnMessage);
        Raises(Action.ChatPrivateMessageReceive, () => OnPrivate);
    }

    public void ChatWorldMessageSend(string str, Action<Response.ChatWorldMessageSend>? success, Action<ResponseError>? error) =>
        Lasting(Action.ChatWorldMessageSend,
            new Request.ChatWorldMessageSend { body = new Request.ChatMessageBody { text = str } }, success, error);

    /// <summary>
    /// With ID 120, down asks for the messages after it and up for those before it.
    /// </summary>
    public void ChatWorldMessageListGet(
        long id, ChatOperate operate, Action<Response.ChatWorldMessageListGet>? success, Action<ResponseError>? error) =>
        Direct(Action.ChatWorldMessageListGet,
            new Request.ChatWorldMessageListGet { id = id, operate = (int)operate }, success, error);

    public void ChatPrivateMessageUnreadGet(
        Action<Response.ChatPrivateMessageUnreadGet>? success, Action<ResponseError>? error) =>
        Direct(Action.ChatPrivateMessageUnreadGet, success, error);

    /// <summary>
    /// Both IDs are longs, so swapped arguments compile. The message comes first, as in
    /// ChatPrivateMessageListGet.
    /// </summary>
    public void ChatPrivateMessageReadSet(
        long id, long friendId, Action<Response.ChatPrivateMessageReadSet>? success, Action<ResponseError>? error) =>
        Lasting(Action.ChatPrivateMessageReadSet,
            new Request.ChatPrivateMessageReadSet { friendId = friendId, id = id }, success, error);

    public void ChatPrivateDialogListGet(Action<Response.ChatPrivateDialogListGet>? success, Action<ResponseError>? error) =>
        Direct(Action.ChatPrivateDialogListGet, success, error);

    public void ChatPrivateDialogClose(
        long friendId, Action<Response.ChatPrivateDialogClose>? success, Action<ResponseError>? error) =>
        Lasting(Action.ChatPrivateDialogClose, new Request.ChatPrivateDialogClose { friendId = friendId }, success, error);

    /// <summary>
    /// The text is wrapped in the same body type as a world message; only the receiver is added.
    /// </summary>
    public void ChatPrivateMessageSend(
        long receiver, string str, Action<Response.ChatPrivateMessageSend>? success, Action<ResponseError>? error) =>
        Lasting(Action.ChatPrivateMessageSend, new Request.ChatPrivateMessageSend
        {
            receiver = receiver,
            body = new Request.ChatMessageBody { text = str },
        }, success, error);

    /// <summary>
    /// Pages as the world chat does, but within the dialog with one friend.
    /// </summary>
    public void ChatPrivateMessageListGet(
        long id, long friendId, ChatOperate operate,
        Action<Response.ChatPrivateMessageListGet>? success, Action<ResponseError>? error) =>
        Direct(Action.ChatPrivateMessageListGet, new Request.ChatPrivateMessageListGet
        {
            friend_id = friendId,
            id = id,
            operate = (int)operate,
        }, success, error);
}
