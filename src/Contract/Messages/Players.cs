/*
 * Renames a player and fetches a player's profile, which combines server, level, equipment and
 * team in one reply.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class AccountScreenNameUpdate
    {
        [Key(0)] public string screenName;
    }

    [MessagePackObject]
    public class UserInfoGet
    {
        [Key(0)] public long targetId;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class AccountScreenNameUpdate
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class UserInfoGet
    {
        [Key(0)] public int serverId;
        [Key(1)] public string serverName;
        [Key(2)] public string nickname;
        [Key(3)] public string avatar;
        [Key(4)] public List<Equip> equips;
        /// <summary>
        /// Null can occur at two levels: the record itself, and the Team list inside it. Test both
        /// before reading members; a missing level, by contrast, simply reads as 0.
        /// </summary>
        [Key(5)] public TeamData team;
        [Key(6)] public int level;
        [Key(7)] public bool isFriend;
    }

    [MessagePackObject]
    public class UserRenameTimeGet
    {
        [Key(0)] public int remainTime;
    }
}
