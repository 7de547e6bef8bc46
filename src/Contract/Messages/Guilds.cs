/*
 * Carries guild life: creating, listing and joining guilds, reviewing applicants, changing roles,
 * signing in and fighting the guild boss. Applicants and members are named by uid and guilds by an
 * int id. Many actions answer with a bool alone, so the caller works out the new state itself or
 * fetches it through GuildEnterHall or GuildEnterReview. The classes ending in Receive report what
 * happened to a guild or its members, and each carries guildID so the receiver can check which
 * guild is meant. GuildInfo, GuildMemberInfo and GuildApplyMemberInfo are shared by several of
 * these messages.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class GuildCreate
    {
        [Key(0)] public string name;
        [Key(1)] public int joinMethod;
        [Key(2)] public int joinLv;
        [Key(3)] public int emblem;
        [Key(4)] public int flag;
        [Key(5)] public string desc;
    }

    [MessagePackObject]
    public class GuildJoin
    {
        [Key(0)] public int id;
    }

    [MessagePackObject]
    public class GuildCancelApply
    {
        [Key(0)] public int id;
    }

    /// <summary>
    /// Has the same one-int layout as GuildApplyReject and GuildFireMember, so only the message
    /// type sent with it decides what happens to this uid.
    /// </summary>
    [MessagePackObject]
    public class GuildReview
    {
        [Key(0)] public int uid;
    }

    [MessagePackObject]
    public class GuildUpgradeVicePresident
    {
        [Key(0)] public int uid;
    }

    [MessagePackObject]
    public class GuildCancelVicePresident
    {
        [Key(0)] public int uid;
    }

    [MessagePackObject]
    public class GuildFireMember
    {
        [Key(0)] public int uid;
    }

    [MessagePackObject]
    public class GuildApplyReject
    {
        [Key(0)] public int uid;
    }

    [MessagePackObject]
    public class GetGuildList
    {
        [Key(0)] public string name;
        [Key(1)] public bool filter;
        [Key(2)] public int page;
        [Key(3)] public int limit;
    }

    /// <summary>
    /// Repeats GuildCreate without the name, which moves each key down by one: joinMethod is 1
    /// there and 0 here. There is no marker for an unchanged field, so fill in the current values;
    /// a field left alone goes out as 0 or null.
    /// </summary>
    [MessagePackObject]
    public class GuildModify
    {
        [Key(0)] public int joinMethod;
        [Key(1)] public int joinLv;
        [Key(2)] public int emblem;
        [Key(3)] public int flag;
        [Key(4)] public string desc;
    }

    [MessagePackObject]
    public class GuildBossChallengeCompleted
    {
        /// <summary>
        /// A long, because damage may pass the int limit of 2,147,483,647. Keep it long in sums and
        /// in the ranking rows.
        /// </summary>
        [Key(0)] public long damage;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class GuildCreate
    {
        [Key(0)] public GuildInfo data;
    }

    [MessagePackObject]
    public class GuildJoin
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class GuildCancelApply
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class GuildReview
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class GuildEnterReview
    {
        [Key(0)] public List<GuildApplyMemberInfo> list;
    }

    [MessagePackObject]
    public class GuildUpgradeVicePresident
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class GuildCancelVicePresident
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class GuildQuit
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class GuildFireMember
    {
        [Key(0)] public bool result;
    }

    /// <summary>
    /// The contribution of the member and that of the guild are separate ints under keys 1 and 2.
    /// The guild's experience and level come along, so a client can refresh them without another
    /// call.
    /// </summary>
    [MessagePackObject]
    public class GuildSign
    {
        [Key(0)] public List<DetailItem> reward;
        [Key(1)] public int contribution;
        [Key(2)] public int guildContribution;
        [Key(3)] public int guildExp;
        [Key(4)] public int guildLv;
    }

    [MessagePackObject]
    public class GuildApplyReject
    {
        [Key(0)] public bool result;
    }

    /// <summary>
    /// Can succeed in part: of three applicants, two may be in successList and one in failureList,
    /// so read both lists and not just result. The ids are long while GuildApplyMemberInfo.uid is
    /// int; comparing them widens the int, but storing one back needs a cast.
    /// </summary>
    [MessagePackObject]
    public class GuildApplyOneKeyAgree
    {
        [Key(0)] public bool result;
        [Key(1)] public List<long> successList;
        [Key(2)] public List<long> failureList;
    }

    [MessagePackObject]
    public class GuildApplyOneKeyReject
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class GetGuildList
    {
        [Key(0)] public List<GuildInfo> list;
        /// <summary>
        /// Holds ids and no records; look them up against GuildInfo.Id in the list to mark guilds
        /// already applied to. An id may belong to a guild that is not in this list.
        /// </summary>
        [Key(1)] public List<int> appliedList;
    }

    [MessagePackObject]
    public class GuildModify
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class GuildDisband
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class GuildEnterHall
    {
        [Key(0)] public GuildInfo guildInfo;
        [Key(1)] public bool canSign;
        [Key(2)] public List<GuildMemberInfo> memberList;
    }

    [MessagePackObject]
    public class GuildEnterBossChallenge
    {
        [Key(0)] public long myDamage;
        [Key(1)] public List<GuildBossChallengeRank> topRank;
    }

    /// <summary>
    /// A ranking row has no rank number, so one guild's place is sent apart in guildRank, next to
    /// its row in guild. Test that row for null before showing it.
    /// </summary>
    [MessagePackObject]
    public class GuildBossChallengeRankListGet
    {
        [Key(0)] public List<GuildBossChallengeRank> list;
        [Key(1)] public GuildBossChallengeRank guild;
        [Key(2)] public int guildRank;
    }

    [MessagePackObject]
    public class GuildBossChallengeStart
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class GuildBossChallengeCompleted
    {
        [Key(0)] public List<DetailItem> rewards;
        [Key(1)] public int boxs;
    }

    [MessagePackObject]
    public class GuildMemberQuitReceive
    {
        [Key(0)] public int guildID;
        [Key(1)] public int userID;
        [Key(2)] public int guildContribution;
    }

    [MessagePackObject]
    public class GuildDisbandReceive
    {
        [Key(0)] public int guildID;
    }

    /// <summary>
    /// Carries a list, so one message can announce several new members; loop over it and do not
    /// take just the first.
    /// </summary>
    [MessagePackObject]
    public class GuildMemberJoinReceive
    {
        [Key(0)] public int guildID;
        [Key(1)] public List<GuildMemberInfo> list;
    }

    [MessagePackObject]
    public class GuildMembershipApplyReceive
    {
        [Key(0)] public int guildID;
        [Key(1)] public GuildApplyMemberInfo data;
    }

    /// <summary>
    /// The numbers for role are explained at GuildMemberInfo.role, so a member made vice president
    /// arrives with 2 and one set back to member with 99.
    /// </summary>
    [MessagePackObject]
    public class GuildMemberRoleChangeReceive
    {
        [Key(0)] public int guildID;
        [Key(1)] public int userID;
        [Key(2)] public int role;
    }

    [MessagePackObject]
    public class GuildInfo
    {
        [Key(0)] public int Id;
        [Key(1)] public string name;
        [Key(2)] public string desc;
        [Key(3)] public int level;
        [Key(4)] public int exp;
        [Key(5)] public int emblem;
        [Key(6)] public int flag;
        [Key(7)] public int joinMethod;
        [Key(8)] public int joinLv;
        [Key(9)] public int memberNum;
        [Key(10)] public int contribution;
    }

    /// <summary>
    /// Matches GuildMemberInfo for keys 0 to 3 and then parts from it: key 4 is teamPower here and
    /// role there, and onlineStatus is 5 here and 6 there. Turning an accepted applicant into a
    /// member therefore needs a copy by field and a role set by hand.
    /// </summary>
    [MessagePackObject]
    public class GuildApplyMemberInfo
    {
        [Key(0)] public int uid;
        [Key(1)] public string nickname;
        [Key(2)] public string avatar;
        [Key(3)] public int level;
        [Key(4)] public int teamPower;
        [Key(5)] public bool onlineStatus;
    }

    /// <summary>
    /// Has memberMax beside memberNum, which GuildInfo does not, so a row can show 18 of 30 without
    /// further data.
    /// </summary>
    [MessagePackObject]
    public class GuildBossChallengeRank
    {
        [Key(0)] public int id;
        [Key(1)] public long damage;
        [Key(2)] public string name;
        [Key(3)] public int emblem;
        [Key(4)] public int flag;
        [Key(5)] public int level;
        [Key(6)] public int memberNum;
        [Key(7)] public int memberMax;
    }

    /// <summary>
    /// The role codes are labels and not a scale with even steps. An unset role reads as 0, which
    /// is none of the listed codes, so treat it as unknown and not as a plain member.
    /// </summary>
    [MessagePackObject]
    public class GuildMemberInfo
    {
        [Key(0)] public int uid;
        [Key(1)] public string nickname;
        [Key(2)] public string avatar;
        [Key(3)] public int level;

        /// <summary>1 president, 2 vice president, 99 member.</summary>
        [Key(4)] public int role;
        [Key(5)] public int contribution;
        [Key(6)] public bool onlineStatus;
    }
}
