using System.Globalization;
using Mosslight.Engine;

/// <summary>A friend: whether he is online, and the way to his page and to the talk with him.</summary>
public class UIFriendMainItem : Component
{
    [Bound] Text _name = null!, _level = null!, _state = null!, _count = null!;
    [Bound] UIImageAdjust _icon = null!;
    [Bound] SceneObject _node_count = null!;
    [Bound] Image _image_bg = null!, _ring = null!, _dot = null!;
    [Bound] Sprite _bg_online = null!, _bg_offline = null!;
    [Bound] Colour _colour_name, _colour_level, _colour_online, _colour_offline;

    Response.Friend _Item = null!;

    public void Init(Response.Friend friend)
    {
        _Item = friend;
        _name.Content = PlayerWords.Plain(friend.nickname);
        _level.Content = PlayerWords.Level(friend.level);
        _state.Content = GConfigData.Instance.DLanguage.GetString(friend.online ? "online" : "offline");
        _icon.ShowFace(friend.avatar_id);
        ShowOnline(friend.online);

        int unread = GUserData.Instance.DChatting.GetUnreadPrivate(friend.uid);
        _node_count.Active = unread > 0;
        _count.Content = unread.ToString(CultureInfo.InvariantCulture);
    }

    void ShowOnline(bool isOnline)
    {
        _image_bg.Sprite = isOnline ? _bg_online : _bg_offline;
        _icon.Image.Grey = _ring.Grey = isOnline ? 0 : 1;
        _name.Colour = isOnline ? _colour_name : _colour_offline;
        _level.Colour = isOnline ? _colour_level : _colour_offline;
        _state.Colour = _dot.Colour = isOnline ? _colour_online : _colour_offline;
    }

    void OnClickAvatar() => UIAvatarPage.Show(_Item.uid);
    void InterfaceJump() => UIChatting.TalkTo(_Item.uid);
}
