using Mosslight.Engine;

/// <summary>The player's friends, the players who have asked to become his friends, and those whom he has blocked.</summary>
/// <remarks>Requests that change a list on the server don't change it here: the screens fetch or correct the lists that they show.</remarks>
public class GUserDataFriend(GUserData root) : GUserDataBase(root)
{
    public int MaxFriendNumber { get; private set; }

    /// <summary>How many players have asked to become friends and wait for an answer.</summary>
    public int FriendInviteCount { get; private set; }

    public Dictionary<long, Response.Friend> AllFriends { get; } = [];
    public List<Response.FriendInvite> FriendInviteList { get; private set; } = [];
    public List<Response.BlacklistUser> BlackList { get; private set; } = [];

    public override void DataLoad()
    {
        UpdateData(null);
        GetApplication(null);
        GetBlackData(null);
        Unsubscribe(); // an earlier load may have broken off
        ServerFriend.Instance.OnFriendInvite += OnMessageInvite;
        ServerFriend.Instance.OnFriendInviteAgree += OnMessageInviteAgree;
    }

    public override void Reconnected()
    {
        UpdateData(null);
        GetApplication(null);
        GetBlackData(null);
    }

    public override void DataClear()
    {
        MaxFriendNumber = FriendInviteCount = 0;
        AllFriends.Clear();
        FriendInviteList = [];
        BlackList = [];
        Unsubscribe();
    }

    void Unsubscribe()
    {
        ServerFriend.Instance.OnFriendInvite -= OnMessageInvite;
        ServerFriend.Instance.OnFriendInviteAgree -= OnMessageInviteAgree;
    }

    /// <summary>The picture of a player who has chosen this item, mostly a hero, to represent him.</summary>
    public Sprite? GetFriendIcon(int hero_id) => GSpriteAtlas.Instance.Icon(GConfigData.Instance.DItem.Info(hero_id).Icon);

    public bool IsFriend(long id) => AllFriends.ContainsKey(id);

    /// <summary>Looks up a friend by his user id. For anybody else this is an error.</summary>
    public Response.Friend FriendInfo(long id) => AllFriends[id];

    public bool BlockBlacklistMessages(long uid)
    {
        foreach (var blocked in BlackList)
            if (blocked.uid == uid) return true;
        return false;
    }

    public void RemoveFriendApplyList(long id)
    {
        int position = FriendInviteList.FindIndex(invitation => invitation.id == id);
        if (position >= 0) FriendInviteList.RemoveAt(position);
    }

    public void RemoveFriendBlackList(long uid)
    {
        int position = BlackList.FindIndex(blocked => blocked.uid == uid);
        if (position >= 0) BlackList.RemoveAt(position);
    }

    public void UpdateData(System.Action? success) => Tell<Response.FriendListGet>(ServerFriend.Instance.GetData, reply =>
    {
        AllFriends.Clear();
        foreach (var friend in reply.list ?? []) AllFriends[friend.uid] = friend;
        MaxFriendNumber = reply.maxFriendNum;
        success?.Invoke();
        Post(GEventKey.E_FRIEND_LIST_UPDATE);
    }, GUserData.NetErrorTip);

    public void GetApplication(System.Action? success) => Ask<Response.FriendInviteListGet>(
        ServerFriend.Instance.GetApplication, reply =>
        {
            FriendInviteList = reply.list ?? [];
            FriendInviteCount = FriendInviteList.Count;
            success?.Invoke();
        }, isOverlayFirst: true);

    public void GetBlackData(System.Action? success) => Ask<Response.BlacklistUserListGet>(
        ServerFriend.Instance.GetBlackData, reply =>
        {
            BlackList = reply.list ?? [];
            success?.Invoke();
            Post(GEventKey.E_CHATTING_WORLD_MAIN_REFRESH);
        }, isOverlayFirst: true);

    /// <summary>Fetches another player's profile and stores it in <see cref="UserData.FriendInformationDatas"/>.</summary>
    public void GetIconMessage(long uid, System.Action? result, System.Action? failed = null) => Ask<Response.UserInfoGet>(
        (ok, error) => ServerFriend.Instance.GetIconMessage(uid, ok, error), reply =>
        {
            Data.FriendInformationDatas = reply;
            result?.Invoke();
        }, isOverlayFirst: true, failed);

    /// <summary>Asks a player to become a friend.</summary>
    public void GetAddingFriends(long respondent, Action<bool>? result, System.Action? failed = null) => Ask<Response.FriendInviteRequest>(
        (ok, error) => ServerFriend.Instance.GetAddingFriends(respondent, ok, error),
        reply => result?.Invoke(reply.result), isOverlayFirst: true, failed: failed);

    public void AgreeWithFriends(long id, Action<bool>? result, System.Action? failed = null) => Ask<Response.FriendInviteAgree>(
        (ok, error) => ServerFriend.Instance.AgreeWithFriends(id, ok, error),
        reply => result?.Invoke(reply.result), isOverlayFirst: true, failed: failed);

    public void RejectFriends(long id, Action<bool>? result) => Ask<Response.FriendInviteReject>(
        (ok, error) => ServerFriend.Instance.RejectFriends(id, ok, error),
        reply => result?.Invoke(reply.result), isOverlayFirst: true, failed: () => result?.Invoke(false));

    public void JoinBlacklist(long target_id, Action<bool>? result) => Ask<Response.BlacklistUserAdd>(
        (ok, error) => ServerFriend.Instance.JoinBlacklist(target_id, ok, error), reply =>
        {
            result?.Invoke(reply.result);
            Root.DChatting.ClosePrivateChatIcon(target_id, null);
        }, isOverlayFirst: true);

    public void RemoveBlacklist(long target_id, Action<bool>? result) => Ask<Response.BlacklistUserRemove>(
        (ok, error) => ServerFriend.Instance.RemoveBlacklist(target_id, ok, error),
        reply => result?.Invoke(reply.result), isOverlayFirst: true, failed: () => result?.Invoke(false));

    public void RemoveFriend(long friend_id, Action<bool>? result) => Ask<Response.FriendDelete>(
        (ok, error) => ServerFriend.Instance.RemoveFriend(friend_id, ok, error), reply =>
        {
            result?.Invoke(reply.result);
            Root.DChatting.ClosePrivateChatIcon(friend_id, null);
        }, isOverlayFirst: true, failed: () => result?.Invoke(false));

    public void OnMessageInvite(object? sender, Response.FriendInviteRequestReceive push)
    {
        FriendInviteCount = push.number;
        Post(GEventKey.E_FRIEND_RED_POIENT);
    }

    /// <summary>Fetches the new friend, and then what he has written already: a message is dropped while its sender is not known as a friend.</summary>
    public void OnMessageInviteAgree(object? sender, Response.FriendInviteAgreeReceive push) => UpdateData(Root.DChatting.Reconnected);
}
