using System.Globalization;
using Mosslight.Engine;

/// <summary>A friend with whom a talk is open.</summary>
public class UIPrivateIconItem : Component
{
    [Bound] UIImageAdjust _icon = null!;
    [Bound] Text _text_name = null!, _new_message_count = null!;
    [Bound] SceneObject _message_count_obj = null!, _close = null!, _select = null!;

    static GUserDataChatting Chat => GUserData.Instance.DChatting;

    public Action<long>? ActionSelect { get; set; }
    public Response.ChatPrivateDialog Item { get; private set; } = null!;

    public void Init(Response.ChatPrivateDialog dialog, bool isChosen)
    {
        Item = dialog;
        _icon.ShowFace(dialog.avatar_id);
        _text_name.Content = PlayerWords.Plain(dialog.nickname);
        _select.Active = _close.Active = isChosen;
        RefreshUnread();
    }

    public void RefreshUnread()
    {
        int count = Chat.GetUnreadPrivate(Item.uid);
        _message_count_obj.Active = count > 0 && !_select.Active;
        _new_message_count.Content = count.ToString(CultureInfo.InvariantCulture);
    }

    void OnClickSelect()
    {
        long friend = Item.uid; // after the choice this cell may show another friend
        ActionSelect?.Invoke(friend);
        Chat.ClearUnreadPrivate(friend);
    }

    void OnClickCloseIcon() => Chat.ClosePrivateChatIcon(Item.uid, null);
}
