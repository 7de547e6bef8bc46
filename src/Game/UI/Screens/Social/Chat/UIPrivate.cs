using Mosslight.Engine;

/// <summary>The talks with friends: a row of friends, and below it the talk with one of them.</summary>
public class UIPrivate : GameBehaviour
{
    [Bound] CellPool<UIPrivateIconItem> _icon_items = null!;
    [Bound] ScrollView _strip = null!;
    [Bound] UIPrivateMessage _private_message = null!;
    [Bound] Text _text_name = null!;

    /// <summary>Shown while nobody is chosen: says where friends are to be found.</summary>
    [Bound] UILanguageTMP _friend_null = null!;

    readonly TalkList talks = new();

    static GUserData Player => GUserData.Instance;

    /// <summary>The friend to whom the player is talking; -1 for nobody.</summary>
    public long CurrentUID => talks.Chosen;

    public void Open()
    {
        Listen<long>(GEventKey.E_CHATTING_PRIVATE_PUSH, PushEvent);
        Listen<long>(GEventKey.E_CHATTING_PRIVATE_CLOSE_DIALOG, CloseDialogEvent);
        Listen(GEventKey.E_CHATTING_PRIVATE_READ_MESSAGE, UpdateUnread);
        Listen(GEventKey.E_FRIEND_LIST_UPDATE, ShowFriends);
        _private_message.ShowMessage(false); // until the window has turned to friends
        talks.Fill(Player.DChatting.PrivateDialogs.Values.Select(static talk => Player.DFriend.IsFriend(talk.uid) ? TalkWith(talk.uid) : talk)); // the name may be new
        ShowTalk();
    }

    public void Close()
    {
        StopListening(GEventKey.E_CHATTING_PRIVATE_PUSH, PushEvent);
        StopListening(GEventKey.E_CHATTING_PRIVATE_CLOSE_DIALOG, CloseDialogEvent);
        StopListening(GEventKey.E_CHATTING_PRIVATE_READ_MESSAGE, UpdateUnread);
        StopListening(GEventKey.E_FRIEND_LIST_UPDATE, ShowFriends);
        _private_message.ShowMessage(false);
        _private_message.Clear();
    }

    public void EnableShow(bool isShown)
    {
        Object.Active = isShown;
        _private_message.ShowMessage(isShown);
    }

    /// <summary>Opens the talk with a friend, even if nothing has been said in it yet.</summary>
    public void SelectDialog(long friend)
    {
        if (!talks.Has(friend) && Player.DFriend.IsFriend(friend)) talks.Add(TalkWith(friend));
        if (talks.Choose(friend)) ShowTalk();
    }

    static Response.ChatPrivateDialog TalkWith(long friend)
    {
        var info = Player.DFriend.FriendInfo(friend);
        return new() { uid = friend, nickname = info.nickname, avatar_id = info.avatar_id, level = info.level };
    }

    void ShowTalk()
    {
        ShowFriends();
        _strip.HorizontalPosition = 0;
        _private_message.Init(talks.Chosen);
    }

    void ShowFriends()
    {
        _icon_items.Show(talks.Shown, (icon, talk) =>
        {
            icon.ActionSelect = SelectDialog;
            icon.Init(talk, talk.uid == talks.Chosen);
        });
        bool isNobody = talks.Chosen == TalkList.Nobody;
        _friend_null.Object.Active = isNobody;
        _friend_null.SetKey(Player.DFriend.AllFriends.Count > 0 ? "ui_choose_a_friend_under_all" : "ui_you_have_no_friends_here");
        _friend_null.Refresh();
        _text_name.Object.Active = !isNobody;
        if (isNobody) return;
        string name = PlayerWords.Plain(talks.Shown[0].nickname);
        _text_name.Content = GConfigData.Instance.DLanguage.GetStringFormat("chat_object", name);
    }

    void PushEvent(long friend)
    {
        if (!talks.Has(friend) && Player.DFriend.IsFriend(friend))
        {
            talks.Add(TalkWith(friend));
            if (talks.Chosen == TalkList.Nobody)
            {
                SelectDialog(friend); // shows what was just said, too
                return;
            }
            ShowFriends();
        }
        _private_message.ReceivePushMessage(friend);
        UpdateUnread();
    }

    void CloseDialogEvent(long friend)
    {
        bool isChosen = friend == talks.Chosen;
        talks.Remove(friend);
        if (isChosen) ShowTalk();
        else ShowFriends();
    }

    void UpdateUnread()
    {
        foreach (var icon in _icon_items.Cells) icon.RefreshUnread();
    }

    void OnClickFriend()
    {
        if (!FeatureAccess.CanEnter(DataUnlockInfoID.Friend)) return;
        UIManager.Instance.BackMain();
        UIManager.Instance.OpenUI(UIManager.UIName.Friend);
    }
}
