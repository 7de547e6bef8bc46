/*
 * Carries friend invitations, the friend list and the blacklist. An invitation is sent to a user
 * by target_id, shows up in FriendInviteListGet, and is then agreed to or rejected by its own id.
 * The two classes whose names end in Receive have no request of the same name here and tell a
 * client about invitations and agreements. The replies to changes hold a bool alone, so the caller
 * updates its lists from its own request or fetches them again.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class BlacklistUserAdd
    {
        [Key(0)] public long target_id;
    }

    [MessagePackObject]
    public class BlacklistUserRemove
    {
        [Key(0)] public long target_id;
    }

    [MessagePackObject]
    public class FriendInviteRequest
    {
        [Key(0)] public long target_id;
    }

    /// <summary>
    /// Takes the id of the invitation, FriendInvite.id, and not the applicant's user id. Both are
    /// long, so a mix-up compiles: for an invitation with id 7 from applicant 5001, send 7.
    /// </summary>
    [MessagePackObject]
    public class FriendInviteAgree
    {
        [Key(0)] public long id;
    }

    [MessagePackObject]
    public class FriendInviteReject
    {
        [Key(0)] public long id;
    }

    [MessagePackObject]
    public class FriendDelete
    {
        [Key(0)] public long target_id;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class BlacklistUserListGet
    {
        [Key(0)] public List<BlacklistUser> list;
    }

    [MessagePackObject]
    public class BlacklistUserAdd
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class BlacklistUserRemove
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class FriendInviteRequest
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class FriendInviteAgree
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class FriendInviteReject
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class FriendInviteListGet
    {
        [Key(0)] public List<FriendInvite> list;
    }

    [MessagePackObject]
    public class FriendListGet
    {
        [Key(0)] public List<Friend> list;
        /// <summary>
        /// Arrives beside the list so that a client can compare it with the number of friends;
        /// count a null list as none.
        /// </summary>
        [Key(1)] public int maxFriendNum;
    }

    [MessagePackObject]
    public class FriendDelete
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class FriendInviteRequestReceive
    {
        /// <summary>
        /// Only a number arrives, so who sent the invitations has to come from FriendInviteListGet.
        /// </summary>
        [Key(0)] public int number;
    }

    [MessagePackObject]
    public class FriendInviteAgreeReceive
    {
        [Key(0)] public long target_id;
    }

    [MessagePackObject]
    public class BlacklistUser
    {
        [Key(0)] public long uid;
        [Key(1)] public string nickname;
        [Key(2)] public string avatar_id;
        [Key(3)] public int level;
    }

    /// <summary>
    /// Keys 0 to 3 match BlacklistUser, and online follows at 4. FriendInvite starts with two ids,
    /// so its nickname is at 2 and not at 1.
    /// </summary>
    [MessagePackObject]
    public class Friend
    {
        [Key(0)] public long uid;
        [Key(1)] public string nickname;
        [Key(2)] public string avatar_id;
        [Key(3)] public int level;
        [Key(4)] public bool online;
    }

    [MessagePackObject]
    public class FriendInvite
    {
        [Key(0)] public long id;
        [Key(1)] public long applicant;
        [Key(2)] public string nickname;
        [Key(3)] public string avatar_id;
        [Key(4)] public int level;
    }
}
