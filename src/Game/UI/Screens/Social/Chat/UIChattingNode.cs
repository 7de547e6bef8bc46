using Mosslight.Engine;

/// <summary>The talk of all players. What the player says shows when it comes back from the server.</summary>
public class UIChattingNode : ChatView
{
    static GUserDataChatting Chat => GUserData.Instance.DChatting;

    public void Open()
    {
        Show(Chat.LastWorldMessage(FirstMessages));
        Listen(GEventKey.E_CHATTING_WORLD_PUSH, PushEvent);
    }

    public void Close()
    {
        StopListening(GEventKey.E_CHATTING_WORLD_PUSH, PushEvent);
        Clear();
    }

    protected override void LoadBefore(long id) => Chat.GetWorldPreMessage(id, (isFound, messages) =>
    {
        if (isFound && this.Alive()) AddAbove(id, messages!);
    });

    void PushEvent()
    {
        if (Chat.LastWorldMessage() is { } message) AddBelow(message);
    }
}
