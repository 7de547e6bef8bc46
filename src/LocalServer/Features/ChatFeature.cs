using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>
/// The chat of a whole game server, and private chats between friends. Senders see their own message only when it comes back as a push.
/// </summary>
sealed class ChatFeature : Feature
{
    const int Page = 10, Newer = 1;

    // Neighbours answer with signs that need no translation.
    static readonly string[] answers = [":)", "^_^", "o/", ":D", "<3"];

    [Answers(Action.ChatWorldMessageSend)]
    static Response.ChatWorldMessageSend SendToAll(Call call, Request.ChatWorldMessageSend request)
    {
        var message = Say(call, Person.Self(call), request.body.text, request.type);
        return new Response.ChatWorldMessageSend { result = true, id = message.id, create_time = message.create_time };
    }

    /// <summary>Sends a message of this speaker to everybody on the game server.</summary>
    internal static Response.ChatWorldMessage Say(Call call, Person speaker, string words, int type = 0)
    {
        var message = new Response.ChatWorldMessage
        {
            serverId = call.Player.ServerId,
            id = NextId(call),
            sender = speaker.Id,
            sender_name = speaker.Name,
            sender_avatar = speaker.Avatar,
            type = type,
            body = Body(call, words),
            create_time = call.Clock.Seconds,
        };
        Append(call.Shared<WorldTalk>().Messages, message, call.Tables.Parameter.WordChatMaxMessageCount);
        call.PushToAll(Action.ChatWorldMessageReceive, message);
        return message;
    }

    /// <summary>
    /// Whether the chat has begun, and nobody has said anything in it for so many seconds. A message from the future, when the clock was wrong,
    /// counts as an old one.
    /// </summary>
    internal static bool IsSilent(Call call, int seconds) =>
        call.Shared<WorldTalk>().Messages is [.., var last] && Math.Abs(call.Clock.Seconds - last.create_time) >= seconds;

    /// <summary>What the last so many messages of the chat say.</summary>
    internal static IEnumerable<string> Latest(Call call, int count) =>
        call.Shared<WorldTalk>().Messages.TakeLast(count).Select(message => message.body.text);

    [Answers(Action.ChatWorldMessageListGet)]
    static Response.ChatWorldMessageListGet ReadWorld(Call call, Request.ChatWorldMessageListGet request)
    {
        var talk = call.Shared<WorldTalk>();
        if (talk.LastId == 0) Begin(call, talk);
        return new() { list = PageOf(talk.Messages, message => message.id, request.id, request.operate) };
    }

    /// <summary>Fills the chat of a new game server with messages of simulated neighbours, so that its first player does not find silence.</summary>
    static void Begin(Call call, WorldTalk talk)
    {
        var neighbours = Person.Neighbours(call).Where(person => person.IsOnline).ToList();
        foreach (string words in call.Content.SmallTalk)
        {
            var sender = neighbours[talk.Messages.Count % neighbours.Count];
            talk.Messages.Add(new Response.ChatWorldMessage
            {
                serverId = call.Player.ServerId,
                id = NextId(call),
                sender = sender.Id,
                sender_name = sender.Name,
                sender_avatar = sender.Avatar,
                body = new Response.ChatMessageBody { text = words },
                create_time = call.Clock.Seconds,
            });
        }
    }

    [Answers(Action.ChatPrivateMessageSend)]
    static Response.ChatPrivateMessageSend SendToFriend(Call call, Request.ChatPrivateMessageSend request)
    {
        var receiver = Person.Find(call, request.receiver);
        if (receiver == null) throw new GameRefusal("player_not_found");
        if (!call.Player.Get<Friends>().Ids.Contains(receiver.Id)) throw new GameRefusal("not_friends");
        var message = Deliver(call, Person.Self(call), receiver, request.body.text, seconds: 0);
        if (receiver.IsNeighbour)
            Deliver(call, receiver, Person.Self(call), answers[call.Random.Next(answers.Length)], seconds: 2);
        return new Response.ChatPrivateMessageSend { result = true, id = message.id, create_time = message.create_time };
    }

    [Answers(Action.ChatPrivateMessageListGet)]
    static Response.ChatPrivateMessageListGet ReadPrivate(Call call, Request.ChatPrivateMessageListGet request) => new()
    {
        list = PageOf(call.Player.Get<PrivateTalks>().With.GetValueOrDefault(request.friend_id)?.Messages ?? [],
            message => message.id, request.id, request.operate),
    };

    [Answers(Action.ChatPrivateDialogListGet)]
    static Response.ChatPrivateDialogListGet Dialogs(Call call) => new()
    {
        list = [.. Person.FindAll(call, call.Player.Get<PrivateTalks>().With.Keys)
            .Select(friend => new Response.ChatPrivateDialog
            {
                uid = friend.Id,
                nickname = friend.Name,
                avatar_id = friend.Avatar,
                level = friend.Level,
            })],
    };

    [Answers(Action.ChatPrivateMessageUnreadGet)]
    static Response.ChatPrivateMessageUnreadGet Unread(Call call) => new()
    {
        // The talk with a player who has deleted the account can't be opened any more.
        list = [.. call.Player.Get<PrivateTalks>().With.Where(talk => talk.Value.Unread > 0 && Person.Find(call, talk.Key) != null)
            .Select(talk => new Response.ChatPrivateMessageUnread { friend_id = talk.Key, count = talk.Value.Unread })],
    };

    [Answers(Action.ChatPrivateMessageReadSet)]
    static void MarkRead(Call call, Request.ChatPrivateMessageReadSet request)
    {
        if (call.Player.Get<PrivateTalks>().With.TryGetValue(request.friendId, out var talk)) talk.Unread = 0;
    }

    [Answers(Action.ChatPrivateDialogClose)]
    static void Close(Call call, Request.ChatPrivateDialogClose request) =>
        call.Player.Get<PrivateTalks>().With.Remove(request.friendId);

    static Response.ChatPrivateMessage Deliver(Call call, Person sender, Person receiver, string text, int seconds)
    {
        var message = new Response.ChatPrivateMessage
        {
            id = NextId(call),
            sender = sender.Id,
            sender_name = sender.Name,
            sender_avatar = sender.Avatar,
            receiver = receiver.Id,
            receiver_name = receiver.Name,
            receiver_avatar = receiver.Avatar,
            body = Body(call, text),
            create_time = call.Clock.Seconds,
        };
        foreach (var (owner, other) in ((Person, Person)[])[(sender, receiver), (receiver, sender)])
        {
            if (owner.IsNeighbour) continue;
            var talks = call.Find(owner.Id)!.Get<PrivateTalks>().With;
            if (!talks.TryGetValue(other.Id, out var talk)) talks.Add(other.Id, talk = new PrivateTalk());
            Append(talk.Messages, message, call.Tables.Parameter.PrivateChatMaxMessageCount);
            if (owner == receiver) talk.Unread++;
            call.Push(owner.Id, Action.ChatPrivateMessageReceive, message, seconds);
        }
        return message;
    }

    static Response.ChatMessageBody Body(Call call, string text)
    {
        int longest = call.Tables.Parameter.ChatSendMessageLength is > 0 and var length ? length : 60;
        if (string.IsNullOrWhiteSpace(text) || text.Signs() > longest || !text.IsLine()) throw new GameRefusal("invalid_input");
        return new Response.ChatMessageBody { text = text };
    }

    static long NextId(Call call) => ++call.Shared<WorldTalk>().LastId;

    static void Append<T>(List<T> messages, T message, int kept)
    {
        messages.Add(message);
        if (messages.Count > Math.Max(Page, kept)) messages.RemoveAt(0);
    }

    /// <summary>
    /// A page of messages: the newest ones if <paramref name="anchor"/> is -1, else those after (<paramref name="operate"/> 1) or before the message
    /// with that ID.
    /// </summary>
    static List<T> PageOf<T>(List<T> messages, Func<T, long> id, long anchor, int operate)
    {
        if (anchor < 0) return [.. messages.TakeLast(Page)];
        return operate == Newer
            ? [.. messages.Where(message => id(message) > anchor).Take(Page)]
            : [.. messages.Where(message => id(message) < anchor).TakeLast(Page)];
    }
}

sealed class WorldTalk
{
    public long LastId;
    public List<Response.ChatWorldMessage> Messages = [];
}

sealed class PrivateTalks
{
    public Dictionary<long, PrivateTalk> With = [];
}

sealed class PrivateTalk
{
    public int Unread;
    public List<Response.ChatPrivateMessage> Messages = [];
}
