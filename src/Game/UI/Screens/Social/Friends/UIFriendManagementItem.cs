using Mosslight.Engine;
using static UIFriendManagement;

/// <summary>A player who is blocked, was found, or would like to be a friend, with buttons to unblock, invite or answer him.</summary>
public class UIFriendManagementItem : Component
{
    public sealed record FriendItem(FriendType Type, long UID, string? Nickname, string? AvatarId, int Level)
    {
        /// <summary>The ID of the invitation, if this player has sent one.</summary>
        public long ID { get; init; }
    }

    [Bound] Text _name = null!, _level = null!;
    [Bound] UIImageAdjust _icon = null!;
    [Bound] SceneObject _agree = null!, _reject = null!, _application = null!, _moveout = null!;

    FriendItem _item = null!;

    static GUserDataFriend Friends => GUserData.Instance.DFriend;

    /// <summary>Called when this player may have to leave the list.</summary>
    public System.Action? ActionRefresh { get; set; }

    public void Init(FriendItem player)
    {
        _item = player;
        _name.Content = PlayerWords.Plain(player.Nickname);
        _level.Content = PlayerWords.Level(player.Level);
        _icon.ShowFace(player.AvatarId);
        _agree.Active = _reject.Active = player.Type == FriendType.Application;
        _application.Active = player.Type == FriendType.Add && player.UID != GUserData.Instance.DPlayer.UserID && !Friends.IsFriend(player.UID);
        _moveout.Active = player.Type == FriendType.Black;
    }

    // The row may show somebody else by the time the server answers.

    void OnClickAgree()
    {
        long invitation = _item.ID;
        Friends.AgreeWithFriends(invitation, isDone =>
        {
            if (!isDone) return;
            Friends.RemoveFriendApplyList(invitation);
            ActionRefresh?.Invoke();
            Friends.UpdateData(null);
        }, ActionRefresh);
    }

    void OnClickReject()
    {
        long invitation = _item.ID;
        Friends.RejectFriends(invitation, isDone =>
        {
            if (isDone) Friends.RemoveFriendApplyList(invitation);
            ActionRefresh?.Invoke();
        });
    }

    void OnClickApplication()
    {
        var invited = _item;
        Friends.GetAddingFriends(invited.UID, isDone =>
        {
            if (!isDone) return;
            if (this.Alive() && _item == invited) _application.Active = false;
            PlayerTip.Show("apply_success");
        }, () => Friends.UpdateData(() =>
        {
            if (this.Alive() && _item == invited) Init(invited); // he may be a friend by now
        }));
    }

    void OnClickRemove()
    {
        long blocked = _item.UID;
        Friends.RemoveBlacklist(blocked, isDone =>
        {
            if (isDone) Friends.RemoveFriendBlackList(blocked);
            ActionRefresh?.Invoke();
            if (isDone) PlayerTip.Show("remove_success");
        });
    }

    void OnClickAvatar() => UIAvatarPage.Show(_item.UID);
}
