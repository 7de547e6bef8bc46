using Mosslight.Engine;

/// <summary>The talk with one friend. What the player sees of it counts as read.</summary>
public class UIPrivateMessage : ChatView
{
    bool _is_show_ui;

    static GUserDataChatting Chat => GUserData.Instance.DChatting;

    /// <summary>The ID of the friend with whom the talk is; -1 for nobody.</summary>
    public long DialogID { get; private set; } = -1;

    public void Init(long friend)
    {
        DialogID = friend;
        Show((Chat.LastPrivateMessage(friend, FirstMessages) ?? []).Select(AsSaid));
        DoReadMessage();
    }

    public void ShowMessage(bool isShown)
    {
        _is_show_ui = isShown;
        DoReadMessage();
    }

    public void ReceivePushMessage(long friend)
    {
        if (friend != DialogID) return;
        AddBelow((Chat.GetPrivateMessage(friend, FirstId, FirstMessages) ?? []).Select(AsSaid));
        DoReadMessage();
    }

    protected override void LoadBefore(long id)
    {
        long friend = DialogID;
        Chat.GetPrivatePreMessage(friend, id, (isFound, messages) =>
        {
            if (isFound && this.Alive() && friend == DialogID) AddAbove(id, messages!.ConvertAll(AsSaid));
        });
    }

    // Looks at the object too, as the window may have been hidden without a call of ShowMessage.
    void DoReadMessage()
    {
        if (_is_show_ui && Object.ActiveInTree && DialogID >= 0 && Chat.LastPrivateMessage(DialogID) is { } message)
            Chat.FriendReadAlready(DialogID, message.id, null);
    }

    static Response.ChatWorldMessage AsSaid(Response.ChatPrivateMessage message) => new()
    {
        id = message.id,
        sender = message.sender,
        sender_name = message.sender_name,
        sender_avatar = message.sender_avatar,
        type = message.type,
        body = message.body,
        create_time = message.create_time,
    };
}
