using Mosslight.Engine;

/// <summary>The newest messages of the chat with everybody, on the main screen. A tap opens the chat.</summary>
public class UIChattingMainMessage : GameBehaviour
{
    /// <summary>The lines for the newest messages, the oldest of them on top.</summary>
    [Bound] Text[] _chat_items = [];

    protected override void Started()
    {
        Listen(GEventKey.E_CHATTING_WORLD_PUSH, UpdateShowMessage);
        Listen(GEventKey.E_CHATTING_WORLD_MAIN_REFRESH, UpdateShowMessage);
        UpdateShowMessage();
    }

    void UpdateShowMessage()
    {
        var messages = GUserData.Instance.DChatting.LastWorldMessage(_chat_items.Length);
        for (int i = 0; i < _chat_items.Length; i++)
            _chat_items[i].Content = i < messages.Count ? Line(messages[i], GUserData.Instance.DPlayer.UserID) : "";
        Object.Child(0).Active = messages.Count > 0;
    }

    /// <summary>Channel, name and words; what the player said stands out.</summary>
    public static string Line(Response.ChatWorldMessage message, long self)
    {
        string channel = GConfigData.Instance.DLanguage.GetString("chat_channel_world");
        string line = $"[{channel}] {PlayerWords.Plain(message.sender_name)}: {PlayerWords.Plain(message.body?.text)}";
        return message.sender == self ? $"<color=#82fbda>{line}</color>" : line;
    }

    void OnClickOpenChatWindow() => FeatureAccess.Open(UIManager.UIName.Chatting);
}
