using Mosslight.Engine;

/// <summary>The chat with everybody. What the player writes appears when it comes back from the server.</summary>
public class UIChattingNode : ChatView
{
    static GUserDataChatting Chat => GUserData.Instance.DChatting;

    public void Open()
    {
        ShowNewest();
        Listen(GEventKey.E_CHATTING_WORLD_MAIN_REFRESH, BlockingChanged);
        Listen(GEventKey.E_CHATTING_WORLD_PUSH, PushEvent);
    }

    public void Close()
    {
        StopListening(GEventKey.E_CHATTING_WORLD_MAIN_REFRESH, BlockingChanged);
        StopListening(GEventKey.E_CHATTING_WORLD_PUSH, PushEvent);
        Clear();
    }

    void ShowNewest() => Show(Chat.LastWorldMessage(FirstMessages));

    /// <summary>Shows the newest messages anew, if some on the screen are from a blocked player or if there are only a few.</summary>
    void BlockingChanged()
    {
        var friends = GUserData.Instance.DFriend;
        if (Bubbles.Count < FirstMessages || Bubbles.Any(bubble => friends.BlockBlacklistMessages(bubble.ItemData.sender))) ShowNewest();
    }

    protected override void LoadBefore(long id) => Chat.GetWorldPreMessage(id, (isFound, messages) =>
    {
        if (isFound && this.Alive()) AddAbove(id, messages!);
    });

    void PushEvent() => AddBelow(Chat.GetWorldMessage(FirstId, FirstMessages));
}
