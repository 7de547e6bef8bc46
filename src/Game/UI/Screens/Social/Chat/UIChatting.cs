using Mosslight.Engine;

/// <summary>The chat: with everybody, or with friends. Opened with an <see cref="OpenInfo"/> it turns to the friend named there.</summary>
public class UIChatting : UIBase
{
    public enum ChatingType { World = 1, Private = 2 }

    public record struct OpenInfo(ChatingType Type, long FriendID);

    [Bound] UIChattingNode _chattingNode = null!;
    [Bound] UIChattingSend _chatting_send = null!;
    [Bound] UIPrivate _private_chat = null!;
    [Bound] Toggle _btn_word = null!, _btn_private_chat = null!;
    [Bound] SceneObject _private_red_point = null!;

    ChatingType _chat_type = ChatingType.World;

    static GUserDataChatting Chat => GUserData.Instance.DChatting;

    /// <summary>Closes all windows and opens the chat with a friend.</summary>
    public static void TalkTo(long friend)
    {
        UIManager.Instance.BackMain();
        UIManager.Instance.OpenUI(UIManager.UIName.Chatting, new OpenInfo(ChatingType.Private, friend));
    }

    protected override void Started()
    {
        _chatting_send.ActionSend = Send;
        Listen<long>(GEventKey.E_PRIVATE_CHAT_JUMP, TurnTo);
        Listen(GEventKey.E_CHATTING_PRIVATE_PUSH, RefreshRed);
        Listen(GEventKey.E_CHATTING_PRIVATE_READ_MESSAGE, RefreshRed);
    }

    public override void Open(object? value)
    {
        // Whoever is writing to a friend must not find himself among everybody.
        var talk = IsComingBack ? new(_chat_type, _private_chat.CurrentUID) : value as OpenInfo?;
        base.Open(value);
        _chattingNode.Open();
        _private_chat.Open();
        if (talk is { Type: ChatingType.Private, FriendID: var friend }) TurnTo(friend);
        else Choose(ChatingType.World);
    }

    protected override void Step() => _chatting_send.TurnTo(_chat_type == ChatingType.World ? UIChattingSend.Everybody : _private_chat.CurrentUID);

    public override void Close()
    {
        base.Close();
        _chattingNode.Close();
        _private_chat.Close();
    }

    void TurnTo(long friend)
    {
        Choose(ChatingType.Private);
        _private_chat.SelectDialog(friend);
    }

    void Choose(ChatingType type)
    {
        _chat_type = type;
        bool isWorld = type == ChatingType.World;
        _btn_word.SetQuietly(isWorld);
        _btn_private_chat.SetQuietly(!isWorld);
        _chattingNode.Object.Active = isWorld;
        _private_chat.EnableShow(!isWorld);
        if (isWorld) _chattingNode.SetContentDown();
        _chatting_send.Focus();
        RefreshRed();
    }

    void RefreshRed() => _private_red_point.Active = Chat.IsHasUnreadPrivate();

    void OnClickWord(bool isOn)
    {
        if (isOn) Choose(ChatingType.World);
    }

    void OnClickPrivateChat(bool isOn)
    {
        if (isOn) Choose(ChatingType.Private);
    }

    bool Send(string words)
    {
        if (_chat_type == ChatingType.World) Chat.SendWordMessage(words, null);
        else if (_private_chat.CurrentUID != TalkList.Nobody) Chat.SendPrivateChatMessage(_private_chat.CurrentUID, words, null);
        else
        {
            PlayerTip.Show("no_chat_partners");
            return false;
        }
        return true;
    }
}
