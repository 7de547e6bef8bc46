using Mosslight.Engine;

/// <summary>
/// The chat with everybody and the private chats with friends, as far as messages were loaded or received since the log-in. What the
/// player writes is added when the server sends it back, like the messages of others. The texts are written by players and hold no markup.
/// </summary>
public class GUserDataChatting(GUserData root) : GUserDataBase(root)
{
    /// <summary>How many older messages are shown at a time.</summary>
    const int PageSize = 10;

    readonly ChatHistory<Response.ChatWorldMessage> _world_messages = new(static message => message.id);
    readonly Dictionary<long, ChatHistory<Response.ChatPrivateMessage>> _private_messages = [];
    readonly Dictionary<long, Response.ChatPrivateMessageUnread> _private_unread = [];

    /// <summary>The private chats that are open, by the user id of the friend.</summary>
    public Dictionary<long, Response.ChatPrivateDialog> PrivateDialogs { get; } = [];

    public override void Init()
    {
        _world_messages.IsHidden = message => Root.DFriend.BlockBlacklistMessages(message.sender);
        Unsubscribe(); // runs again when a load is tried again
        ServerChatting.Instance.OnMessage += OnMessageWordEvent;
        ServerChatting.Instance.OnPrivate += OnMessagePrivateEvent;
    }

    public override void DataLoad()
    {
        ServerLoadWorldMessage(ServerChatting.Newest, ServerChatting.ChatOperate.down, null);
        ServerChatPrivateDialogListGet(() =>
        {
            foreach (long friend in PrivateDialogs.Keys)
                ServerChatPrivateMessageListGet(friend, ServerChatting.Newest, ServerChatting.ChatOperate.down, null);
        });
        ServerChatPrivateMessageUnreadGet(null);
    }

    public override void Reconnected()
    {
        CatchUp(_world_messages, (last, take) => LoadWorld(last, ServerChatting.ChatOperate.down, take),
            static () => Post(GEventKey.E_CHATTING_WORLD_PUSH));
        ServerChatPrivateMessageUnreadGet(null);
        ServerChatPrivateDialogListGet(() =>
        {
            foreach (long friend in PrivateDialogs.Keys)
                CatchUp(Talk(friend), (last, take) => LoadPrivate(friend, last, ServerChatting.ChatOperate.down, take),
                    () =>
                    {
                        if (IsHasPrivateDialog(friend)) Post(GEventKey.E_CHATTING_PRIVATE_PUSH, friend); // the player may have ended the talk
                    });
        });
    }

    /// <summary>Fetches the messages of a chat that were missed while the connection was lost, page by page.</summary>
    static void CatchUp<T>(ChatHistory<T> talk, Action<long, Action<List<T>>> load, System.Action heard) where T : class =>
        load(talk.Miss(), page =>
        {
            if (talk.Fill(page)) CatchUp(talk, load, heard);
            else heard();
        });

    public override void DataClear()
    {
        Unsubscribe();
        _world_messages.Clear();
        PrivateDialogs.Clear();
        _private_messages.Clear();
        _private_unread.Clear();
    }

    void Unsubscribe()
    {
        ServerChatting.Instance.OnMessage -= OnMessageWordEvent;
        ServerChatting.Instance.OnPrivate -= OnMessagePrivateEvent;
    }

    public Response.ChatWorldMessage? LastWorldMessage() => _world_messages.Last;
    public List<Response.ChatWorldMessage> LastWorldMessage(int number) => _world_messages.Newest(number);

    /// <summary>The given message and all that follow it; if it is unknown, the newest <paramref name="number"/> messages.</summary>
    public List<Response.ChatWorldMessage> GetWorldMessage(long id, int number) => _world_messages.From(id, number);

    public bool IsHasPrivateDialog() => PrivateDialogs.Count > 0;
    public bool IsHasPrivateDialog(long f_id) => PrivateDialogs.ContainsKey(f_id);
    public bool IsFriendMessage(long uid) => _private_messages.ContainsKey(uid);
    public int GetUnreadPrivate(long uid) => _private_unread.TryGetValue(uid, out var unread) ? unread.count : 0;

    public bool IsHasUnreadPrivate()
    {
        foreach (var unread in _private_unread.Values)
            if (unread.count >= 1) return true;
        return false;
    }

    // The messages to and from a friend; null where nothing was said yet.
    public Response.ChatPrivateMessage? LastPrivateMessage(long f_id) => _private_messages.GetValueOrDefault(f_id)?.Last;
    public List<Response.ChatPrivateMessage>? LastPrivateMessage(long f_id, int number) =>
        _private_messages.GetValueOrDefault(f_id)?.Newest(number);
    public List<Response.ChatPrivateMessage>? GetPrivateMessage(long f_id, long id, int number) =>
        _private_messages.GetValueOrDefault(f_id)?.From(id, number);

    /// <summary>Whom the player talks to in a private message: its receiver if he has sent it himself, otherwise its sender.</summary>
    public static long MessageFriendID(long sender, long receiver) => sender == ServerLogin.Instance.uid ? receiver : sender;

    public void ClearUnreadPrivate(long uid)
    {
        if (_private_unread.TryGetValue(uid, out var unread)) unread.count = 0;
        Post(GEventKey.E_CHATTING_PRIVATE_READ_MESSAGE);
    }

    /// <summary>Finds the messages before a given one, and fetches them if they are not loaded yet.</summary>
    /// <param name="ac">Called with true and the messages right before the given one, or with false if nobody has written anything yet.</param>
    public void GetWorldPreMessage(long id, Action<bool, List<Response.ChatWorldMessage>?>? ac) => LookBack(
        _world_messages, id, (first, done) => ServerLoadWorldMessage(first, ServerChatting.ChatOperate.up, done), ac);

    public void GetPrivatePreMessage(long f_id, long id, Action<bool, List<Response.ChatPrivateMessage>?>? ac) => LookBack(
        _private_messages.GetValueOrDefault(f_id), id,
        (first, done) => ServerChatPrivateMessageListGet(f_id, first, ServerChatting.ChatOperate.up, done), ac);

    static void LookBack<T>(
        ChatHistory<T>? history, long id, Action<long, System.Action> loadOlder, Action<bool, List<T>?>? ac) where T : class
    {
        if (history is null or { IsEmpty: true })
        {
            ac?.Invoke(false, null);
            return;
        }
        int position = history.Position(id);
        if (position < 0) Log.Info($"未找到消息::{id}");
        else if (position >= PageSize - 1) ac?.Invoke(true, history.Before(position, PageSize));
        else loadOlder(history.FirstId, () => ac?.Invoke(true, history.Before(history.Position(id), PageSize)));
    }

    public void ServerLoadWorldMessage(long id, ServerChatting.ChatOperate operate, System.Action? success) => LoadWorld(id, operate, page =>
    {
        _world_messages.Add([.. page]);
        success?.Invoke();
    });

    void LoadWorld(long id, ServerChatting.ChatOperate operate, Action<List<Response.ChatWorldMessage>> take) =>
        Tell<Response.ChatWorldMessageListGet>(
            (ok, error) => ServerChatting.Instance.ChatWorldMessageListGet(id, operate, ok, error),
            reply => take(reply.list ?? []), GUserData.NetErrorTip);

    public void ServerChatPrivateDialogListGet(System.Action? success) => Tell<Response.ChatPrivateDialogListGet>(
        ServerChatting.Instance.ChatPrivateDialogListGet, reply =>
        {
            foreach (var dialog in reply.list ?? []) PrivateDialogs[dialog.uid] = dialog;
            success?.Invoke();
        }, GUserData.NetErrorTip);

    public void ServerChatPrivateMessageUnreadGet(System.Action? success) => Tell<Response.ChatPrivateMessageUnreadGet>(
        ServerChatting.Instance.ChatPrivateMessageUnreadGet, reply =>
        {
            foreach (var unread in reply.list ?? []) _private_unread[unread.friend_id] = unread;
            success?.Invoke();
        }, GUserData.NetErrorTip);

    public void ServerChatPrivateMessageListGet(
        long friend_id, long mes_id, ServerChatting.ChatOperate operate, System.Action? success) =>
        LoadPrivate(friend_id, mes_id, operate, page =>
        {
            if (page.Count > 0) Talk(friend_id).Add([.. page]);
            success?.Invoke();
        });

    void LoadPrivate(long friend, long id, ServerChatting.ChatOperate operate, Action<List<Response.ChatPrivateMessage>> take) =>
        Tell<Response.ChatPrivateMessageListGet>(
            (ok, error) => ServerChatting.Instance.ChatPrivateMessageListGet(id, friend, operate, ok, error),
            reply => take(reply.list ?? []), GUserData.NetErrorTip);

    ChatHistory<Response.ChatPrivateMessage> Talk(long friend)
    {
        if (!_private_messages.TryGetValue(friend, out var talk))
            _private_messages[friend] = talk = new(static message => message.id);
        return talk;
    }

    /// <summary>Sends a message to everybody.</summary>
    public void SendWordMessage(string str, Action<bool>? result) => Tell<Response.ChatWorldMessageSend>(
        (ok, error) => ServerChatting.Instance.ChatWorldMessageSend(str, ok, error),
        reply => result?.Invoke(reply.result), TipThen(result));

    public void SendPrivateChatMessage(long friendId, string str, Action<bool>? result) => Tell<Response.ChatPrivateMessageSend>(
        (ok, error) => ServerChatting.Instance.ChatPrivateMessageSend(friendId, str, ok, error),
        reply => result?.Invoke(reply.result), TipThen(result));

    /// <summary>Tells the server that the player has read a friend's messages up to this one.</summary>
    public void FriendReadAlready(long friend_id, long mes_id, Action<bool>? result) => Tell<Response.ChatPrivateMessageReadSet>(
        (ok, error) => ServerChatting.Instance.ChatPrivateMessageReadSet(mes_id, friend_id, ok, error), reply =>
        {
            _private_unread.Remove(friend_id);
            result?.Invoke(reply.result);
            Post(GEventKey.E_CHATTING_PRIVATE_READ_MESSAGE);
        }, TipThen(result));

    static Action<ResponseError> TipThen(Action<bool>? result) => error =>
    {
        GUserData.NetErrorTip(error);
        result?.Invoke(false);
    };

    /// <summary>Closes the private chat with a friend and forgets its messages.</summary>
    public void ClosePrivateChatIcon(long friendId, Action<bool>? result) => Ask<Response.ChatPrivateDialogClose>(
        (ok, error) => ServerChatting.Instance.ChatPrivateDialogClose(friendId, ok, error), reply =>
        {
            Log.Info($"关闭好友聊天::{friendId}");
            PrivateDialogs.Remove(friendId);
            _private_messages.Remove(friendId);
            _private_unread.Remove(friendId);
            result?.Invoke(reply.result);
        }, then: () => Post(GEventKey.E_CHATTING_PRIVATE_CLOSE_DIALOG, friendId));

    public void OnMessageWordEvent(object? sender, Response.ChatWorldMessage message)
    {
        if (Root.DFriend.BlockBlacklistMessages(message.sender)) return;
        _world_messages.Add(message);
        Post(GEventKey.E_CHATTING_WORLD_PUSH);
    }

    /// <summary>Adds a private message that has arrived, if it is from or to a friend.</summary>
    public void OnMessagePrivateEvent(object? sender, Response.ChatPrivateMessage message)
    {
        long friend = MessageFriendID(message.sender, message.receiver);
        if (!Root.DFriend.IsFriend(friend)) return;
        if (!IsHasPrivateDialog(friend))
        {
            bool isOwn = friend == message.receiver;
            PrivateDialogs[friend] = new()
            {
                uid = friend,
                nickname = isOwn ? message.receiver_name : message.sender_name,
                avatar_id = isOwn ? message.receiver_avatar : message.sender_avatar,
                level = Root.DFriend.FriendInfo(friend).level,
            };
        }
        var talk = Talk(friend);
        bool isNew = talk.Position(message.id) < 0; // after a break of the line, it may have been fetched, or be sent twice
        talk.Add(message);
        if (isNew && message.sender == friend) // the player's own messages are never unread
        {
            if (_private_unread.TryGetValue(friend, out var unread)) unread.count++;
            else _private_unread[friend] = new() { friend_id = friend, count = 1 };
        }
        Post(GEventKey.E_CHATTING_PRIVATE_PUSH, friend);
    }
}
