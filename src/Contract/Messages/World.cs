/*
 * Deals with the world outside the menus: towers and floors, the portal, the guard tower timer,
 * the current map, and rewards for time away. Most setters answer with a plain flag, while the
 * reward replies add the items and a time. Time fields are bare ints with no unit attached, so the
 * unit has to be agreed by both sides.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class TowerFloorSet
    {
        [Key(0)] public int Type;
        [Key(1)] public int Floor;
    }

    [MessagePackObject]
    public class WorldPortalSet
    {
        [Key(0)] public bool IsShow;
        /// <summary>
        /// Written even when IsShow is false, and 0 if unset, so check IsShow before using the
        /// coordinates.
        /// </summary>
        [Key(1)] public double TargetX;
        [Key(2)] public double TargetY;
    }

    [MessagePackObject]
    public class GuardTowerTimeUpdate
    {
        [Key(0)] public int time;
    }

    [MessagePackObject]
    public class GuardTowerTimeGet
    {
        [Key(0)] public int mapId;
    }

    /// <summary>
    /// There are no fields to number, so a formatter named here handles the type in place of the
    /// Key layout used by the other messages. Adding a field would have no effect on the bytes
    /// unless that formatter wrote it.
    /// </summary>
    [MessagePackFormatter(typeof(EmptyMessageFormatter<GameOfflineRewardsInfoGet>))]
    public class GameOfflineRewardsInfoGet;

    [MessagePackObject]
    public class GameWorldMapUpdate
    {
        [Key(0)] public int MapId;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class TowerFloorSet
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class WorldPortalSet
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class GuardTowerTimeUpdate
    {
        [Key(0)] public bool result;
        /// <summary>
        /// At position 1 behind result, but at 0 in GuardTowerTimeGet, which has no flag.
        /// </summary>
        [Key(1)] public int ArcherTowerRemindTime;
    }

    [MessagePackObject]
    public class GuardTowerTimeGet
    {
        [Key(0)] public int ArcherTowerRemindTime;
    }

    [MessagePackObject]
    public class WorldDailyRewardsGet
    {
        [Key(0)] public bool result;
        [Key(1)] public List<Item> list;
    }

    [MessagePackObject]
    public class WorldResurrectionByAds
    {
        [Key(0)] public bool result;
        [Key(1)] public int ResurrectionAdsCount;
    }

    [MessagePackObject]
    public class GameOfflineRewardsGet
    {
        [Key(0)] public bool result;
        [Key(1)] public List<Item> list;
        [Key(2)] public int time;
    }

    [MessagePackObject]
    public class GameOfflineRewardsInfoGet
    {
        [Key(0)] public bool result;
        [Key(1)] public List<Item> list;
        [Key(2)] public int time;
        /// <summary>
        /// The three offline and two-hour reward replies agree on positions 0 to 2. Position 3 is
        /// this limit here and OfflineExploreNumber in GameTwoHoursRewardGet, both ints, so
        /// decoding as the wrong type raises no error.
        /// </summary>
        [Key(3)] public int timeUpperLimit;
    }

    [MessagePackObject]
    public class GameTwoHoursRewardGet
    {
        [Key(0)] public bool result;
        [Key(1)] public List<Item> list;
        [Key(2)] public int time;
        [Key(3)] public int OfflineExploreNumber;
    }

    [MessagePackObject]
    public class GameWorldMapUpdate
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class Tower
    {
        [Key(0)] public int Type;
        [Key(1)] public int Floor;
        [Key(2)] public bool IsOpen;
        /// <summary>
        /// May be null as well as empty; check before searching it.
        /// </summary>
        [Key(3)] public List<int> Weeks;
    }

    [MessagePackObject]
    public class WorldPortal
    {
        /// <summary>
        /// The three fields match the WorldPortalSet request in order and type, so what was set
        /// reads back in the same layout.
        /// </summary>
        [Key(0)] public bool IsShow;
        [Key(1)] public double TargetX;
        [Key(2)] public double TargetY;
    }
}
