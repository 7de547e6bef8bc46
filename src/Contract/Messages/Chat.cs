/*
 * Carries world chat and private chat: sending, paging through messages, unread counts, read marks
 * and dialogs. A send is answered with only result, id and create_time, so the sender has to join
 * these with the body it sent. Pages and pushes bring full records, ChatWorldMessage and
 * ChatPrivateMessage; for the two pushes MessageTypes names these classes outright, ahead of its
 * lookup by name.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class ChatWorldMessageSend
    {
        [Key(0)] public int type;
        [Key(1)] public ChatMessageBody body;
    }

    /// <summary>Asks for the newest page (id -1, operate 1), or the one after (operate 1) or before (operate -1) the message of this id.</summary>
    [MessagePackObject]
    public class ChatWorldMessageListGet
    {
        [Key(0)] public long id;
        /// <summary>
        /// If 40 is the earliest message held, id 40 with operate -1 asks for the page before it.
        /// The two values work as a pair, so set them together.
        /// </summary>
        [Key(1)] public int operate;
    }

    [MessagePackObject]
    public class ChatPrivateMessageReadSet
    {
        [Key(0)] public long friendId;
        [Key(1)] public long id;
    }

    [MessagePackObject]
    public class ChatPrivateDialogClose
    {
        [Key(0)] public long friendId;
    }

    [MessagePackObject]
    public class ChatPrivateMessageSend
    {
        [Key(0)] public long receiver;
        [Key(1)] public int type;
        [Key(2)] public ChatMessageBody body;
    }

    /// <summary>Asks for a page like <see cref="ChatWorldMessageListGet"/>.</summary>
    [MessagePackObject]
    public class ChatPrivateMessageListGet
    {
        /// <summary>
        /// Taking position 0, friend_id moves id and operate one place further than in the request
        /// for world chat.
        /// </summary>
        [Key(0)] public long friend_id;
        [Key(1)] public long id;
        [Key(2)] public int operate;
    }

    /// <summary>
    /// Twin of the ChatMessageBody in the Response namespace, with the same three positions. Add a
    /// field to both under the same number, or sent and received bodies will differ in layout.
    /// </summary>
    [MessagePackObject]
    public class ChatMessageBody
    {
        [Key(0)] public string text;
        [Key(1)] public string src;
        /// <summary>
        /// Text rather than a number, so it must be parsed before any arithmetic.
        /// </summary>
        [Key(2)] public string duration;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class ChatWorldMessageSend
    {
        [Key(0)] public bool result;
        [Key(1)] public long id;
        [Key(2)] public long create_time;
    }

    [MessagePackObject]
    public class ChatWorldMessageListGet
    {
        [Key(0)] public List<ChatWorldMessage> list;
    }

    [MessagePackObject]
    public class ChatPrivateMessageUnreadGet
    {
        [Key(0)] public List<ChatPrivateMessageUnread> list;
    }

    [MessagePackObject]
    public class ChatPrivateMessageReadSet
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class ChatPrivateDialogListGet
    {
        [Key(0)] public List<ChatPrivateDialog> list;
    }

    [MessagePackObject]
    public class ChatPrivateDialogClose
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class ChatPrivateMessageSend
    {
        [Key(0)] public bool result;
        [Key(1)] public long id;
        [Key(2)] public long create_time;
    }

    [MessagePackObject]
    public class ChatPrivateMessageListGet
    {
        [Key(0)] public List<ChatPrivateMessage> list;
    }

    /// <summary>Not in use: the push of this name carries a <see cref="ChatWorldMessage"/>.</summary>
    [MessagePackObject]
    public class ChatWorldMessageReceive
    {
        /// <summary>
        /// ChatWorldMessage has serverId at 0, so every field here sits one place earlier than
        /// there. Its bytes, read as this class, would put serverId into id and then fail at
        /// position 2, where the number of the sender meets the text field sender_name.
        /// </summary>
        [Key(0)] public long id;
        [Key(1)] public long sender;
        [Key(2)] public string sender_name;
        [Key(3)] public string sender_avatar;
        [Key(4)] public int type;
        [Key(5)] public ChatMessageBody body;
        [Key(6)] public long create_time;
    }

    /// <summary>Not in use: the push of this name carries a <see cref="ChatPrivateMessage"/>.</summary>
    [MessagePackObject]
    public class ChatPrivateMessageReceive
    {
        /// <summary>
        /// All ten positions match those of ChatPrivateMessage, so decoding would succeed here too,
        /// yet a cast of the result to ChatPrivateMessage would fail because the types are
        /// unrelated.
        /// </summary>
        [Key(0)] public long id;
        [Key(1)] public long sender;
        [Key(2)] public string sender_name;
        [Key(3)] public string sender_avatar;
        [Key(4)] public long receiver;
        [Key(5)] public string receiver_name;
        [Key(6)] public string receiver_avatar;
        [Key(7)] public int type;
        [Key(8)] public ChatMessageBody body;
        [Key(9)] public long create_time;
    }

    [MessagePackObject]
    public class ChatMessageBody
    {
        [Key(0)] public string text;
        [Key(1)] public string src;
        [Key(2)] public string duration;
    }

    [MessagePackObject]
    public class ChatPrivateDialog
    {
        [Key(0)] public long uid;
        [Key(1)] public string nickname;
        [Key(2)] public string avatar_id;
        [Key(3)] public int level;
    }

    [MessagePackObject]
    public class ChatPrivateMessage
    {
        [Key(0)] public long id;
        [Key(1)] public long sender;
        [Key(2)] public string sender_name;
        [Key(3)] public string sender_avatar;
        [Key(4)] public long receiver;
        [Key(5)] public string receiver_name;
        [Key(6)] public string receiver_avatar;
        [Key(7)] public int type;
        [Key(8)] public ChatMessageBody body;
        [Key(9)] public long create_time;
    }

    /// <summary>
    /// Gives only a number for each friend; the messages themselves are fetched with
    /// ChatPrivateMessageListGet.
    /// </summary>
    [MessagePackObject]
    public class ChatPrivateMessageUnread
    {
        [Key(0)] public long friend_id;
        [Key(1)] public int count;
    }

    /// <summary>
    /// Serves both the push and the pages of ChatWorldMessageListGet, so a change of layout affects
    /// both paths.
    /// </summary>
    [MessagePackObject]
    public class ChatWorldMessage
    {
        [Key(0)] public int serverId;
        [Key(1)] public long id;
        [Key(2)] public long sender;
        [Key(3)] public string sender_name;
        [Key(4)] public string sender_avatar;
        [Key(5)] public int type;
        [Key(6)] public ChatMessageBody body;
        [Key(7)] public long create_time;
    }
}
