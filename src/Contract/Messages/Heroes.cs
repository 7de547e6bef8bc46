/*
 * Exchanges hero growth, team membership and the choice of leader: requests name heroes and teams
 * by number, and replies bring a success flag, the items consumed or the resulting data. Fields
 * are matched by Key number alone, so two int fields that trade places still decode without an
 * error and silently swap their meaning.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class HeroUpgrade
    {
        [Key(0)] public int Id;
    }

    [MessagePackObject]
    public class HeroFragmentSynthesis
    {
        [Key(0)] public int heroID;
    }

    [MessagePackObject]
    public class HeroUpgradeStar
    {
        [Key(0)] public int heroID;
    }

    [MessagePackObject]
    public class TeamJoin
    {
        [Key(0)] public int Id;
        /// <summary>
        /// Second in the array, as in TeamLeave: Id 1 with Hero 205 is written as [1, 205].
        /// </summary>
        [Key(1)] public int Hero;
    }

    [MessagePackObject]
    public class TeamLeave
    {
        [Key(0)] public int Id;
        [Key(1)] public int Hero;
    }

    [MessagePackObject]
    public class GameWorldLeaderSet
    {
        [Key(0)] public int LeaderId;
    }

    [MessagePackObject]
    public class TeamJoinWithOneClick
    {
        [Key(0)] public List<int> memberList;
        [Key(1)] public int leaderId;
        [Key(2)] public int teamType;
    }

    [MessagePackObject]
    public class TeamPowerSet
    {
        [Key(0)] public int total;
        /// <summary>
        /// Comes after total, whereas TeamData puts its Type first; the two layouts are not
        /// interchangeable.
        /// </summary>
        [Key(1)] public int type;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class HeroDataGet
    {
        [Key(0)] public List<Hero> Heros;
    }

    [MessagePackObject]
    public class HeroUpgrade
    {
        [Key(0)] public bool result;
        [Key(1)] public List<DetailItem> consume;
    }

    [MessagePackObject]
    public class HeroFragmentSynthesis
    {
        /// <summary>
        /// There is no success flag beside it, unlike in HeroUpgrade. Value is signed, so a cost of
        /// 30 arrives as -30 and is added to the holding, not subtracted from it.
        /// </summary>
        [Key(0)] public List<Item> cost;
    }

    [MessagePackObject]
    public class HeroUpgradeStar
    {
        [Key(0)] public List<Item> cost;
    }

    [MessagePackObject]
    public class TeamJoin
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class TeamLeave
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class GameWorldLeaderSet
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class TeamJoinWithOneClick
    {
        /// <summary>
        /// The reply repeats the request's three fields at the same positions in place of a result
        /// flag, so the team is read from here.
        /// </summary>
        [Key(0)] public List<int> memberList;
        [Key(1)] public int leaderId;
        [Key(2)] public int teamType;
    }

    [MessagePackObject]
    public class TeamPowerSet
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class Hero
    {
        [Key(0)] public int ID;
        [Key(1)] public int Level;
        [Key(2)] public int StarLevel;
    }

    [MessagePackObject]
    public class TeamData
    {
        [Key(0)] public int Type;
        [Key(1)] public int TeamMax;
        [Key(2)] public List<int> Team;
    }
}
