/// <summary>
/// Handles friends, invitations and the blacklist, and turns the pushes of an invitation and of its
/// acceptance into events. Lookups go out directly and fail at once without a connection, while
/// changes are lasting and are sent again after a lost one. No list is kept here: after a change
/// the caller has to update its own copy or fetch it again.
/// </summary>
public class ServerFriend : ServerFeature<ServerFriend>
{
    public event EventHandler<Response.FriendInviteRequestReceive>? OnFriendInvite;
    public event EventHandler<Response.FriendInviteAgreeReceive>? OnFriendInviteAgree;

    public ServerFriend()
    {
        // Both events are raised with this instance as sender, and only while someone listens.
        Raises(Action.FriendInviteRequestReceive, () => OnFriendInvite);
        Raises(Action.FriendInviteAgreeReceive, () => OnFriendInviteAgree);
    }

    /// <summary>Fetches what every player may know about another one.</summary>
    public void GetIconMessage(long uid, Action<Response.UserInfoGet>? success, Action<ResponseError>? error) =>
        Direct(Action.UserInfoGet, new Request.UserInfoGet { targetId = uid }, success, error);

    /// <summary>
    /// Direct, so it does not wait for a connection; the caller has to ask again after a failure.
    /// </summary>
    public void GetData(Action<Response.FriendListGet>? success, Action<ResponseError>? error) =>
        Direct(Action.FriendListGet, success, error);

    /// <summary>
    /// The friend's ID goes out as target_id, the field that also names the player in invitations
    /// and blacklist changes.
    /// </summary>
    public void RemoveFriend(long friendId, Action<Response.FriendDelete>? success, Action<ResponseError>? error) =>
        Lasting(Action.FriendDelete, new Request.FriendDelete { target_id = friendId }, success, error);

    public void GetApplication(Action<Response.FriendInviteListGet>? success, Action<ResponseError>? error) =>
        Direct(Action.FriendInviteListGet, success, error);

    /// <summary>Asks a player to become a friend.</summary>
    public void GetAddingFriends(long respondent, Action<Response.FriendInviteRequest>? success, Action<ResponseError>? error) =>
        Lasting(Action.FriendInviteRequest, new Request.FriendInviteRequest { target_id = respondent }, success, error);

    /// <summary>
    /// The value goes out as id, not as the target_id of the calls that name a player, so do not
    /// assume that a player's ID fits here.
    /// </summary>
    public void AgreeWithFriends(long id, Action<Response.FriendInviteAgree>? success, Action<ResponseError>? error) =>
        Lasting(Action.FriendInviteAgree, new Request.FriendInviteAgree { id = id }, success, error);

    /// <summary>
    /// Takes its id in the same way as AgreeWithFriends; only the action and the types differ.
    /// </summary>
    public void RejectFriends(long id, Action<Response.FriendInviteReject>? success, Action<ResponseError>? error) =>
        Lasting(Action.FriendInviteReject, new Request.FriendInviteReject { id = id }, success, error);

    public void GetBlackData(Action<Response.BlacklistUserListGet>? success, Action<ResponseError>? error) =>
        Direct(Action.BlacklistUserListGet, success, error);

    /// <summary>
    /// Sends this one action and does not call RemoveFriend, so the caller must not take the friend
    /// list as updated by it.
    /// </summary>
    public void JoinBlacklist(long targetId, Action<Response.BlacklistUserAdd>? success, Action<ResponseError>? error) =>
        Lasting(Action.BlacklistUserAdd, new Request.BlacklistUserAdd { target_id = targetId }, success, error);

    /// <summary>
    /// Lasting, because a removal lost with the connection would leave the player on the list.
    /// </summary>
    public void RemoveBlacklist(long targetId, Action<Response.BlacklistUserRemove>? success, Action<ResponseError>? error) =>
        Lasting(Action.BlacklistUserRemove, new Request.BlacklistUserRemove { target_id = targetId }, success, error);
}
