/*
 * Delivers a player's whole state in one reply, GameDataGet, and records single world events
 * through WorldEventLogSave. The snapshot gathers records that other messages also send alone,
 * such as Equip, DailyChallenge, GoddessDefense and GuildInfo, so a key change in one of those
 * alters this reply too. Inside the Response namespace those names mean the response classes, even
 * where Request has a namesake.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class WorldEventLogSave
    {
        [Key(0)] public int type;
        [Key(1)] public int number;
    }
}

namespace VDKNetWork.Response
{
    /// <summary>
    /// The keys run from 0 to 40 without a gap, so a new field takes 41. Inserting one earlier
    /// would shift what follows: a client expecting Map at 2 would read some other value. Lists and
    /// records can be null, so a reader tests them before looping or reading a member.
    /// </summary>
    [MessagePackObject]
    public class GameDataGet
    {
        [Key(0)] public long maxTs;
        [Key(1)] public int Exp;
        [Key(2)] public int Map;
        [Key(3)] public int TeamLeader;
        [Key(4)] public int EquipMaxInstanceID;
        [Key(5)] public PubData Pub;
        [Key(6)] public List<Item> Items;
        [Key(7)] public List<Item> ItemMaxes;
        [Key(8)] public List<Hero> Heroes;
        [Key(9)] public List<TeamData> Teams;
        [Key(10)] public List<Equip> Equips;
        [Key(11)] public List<Building> Buildings;
        [Key(12)] public int GuardTowerRemindTime;
        [Key(13)] public int TreasureExp;
        [Key(14)] public int TreasureDailyNumber;
        [Key(15)] public bool IsFirstLogin;
        [Key(16)] public int AbyssKeyCount;
        [Key(17)] public int ResurrectionAdsCount;
        [Key(18)] public int OfflineExploreNumber;
        [Key(19)] public List<Tower> Towers;
        [Key(20)] public List<DailyChallenge> DailyChallenges;
        [Key(21)] public TaskItem TaskMain;
        [Key(22)] public TaskData TaskDaily;
        [Key(23)] public TaskData TaskWeekly;
        [Key(24)] public List<GoddessBlessItem> GoddessBlessList;
        [Key(25)] public GoddessDefense GoddessDefense;
        [Key(26)] public AbyssData Abyss;
        [Key(27)] public List<AbyssShopData> AbyssShop;
        [Key(28)] public List<Event> Events;
        [Key(29)] public List<SignInData> SignIn7Day;
        [Key(30)] public List<Email> Emails;
        [Key(31)] public List<BuildingUnlockConsume> BuildingUnlockConsumes;
        [Key(32)] public WorldPortal WorldPortal;
        [Key(33)] public List<PotionBuff> PotionBuffs;
        [Key(34)] public int AutoFightDeadline;
        [Key(35)] public bool IsShowGiftPackPush;
        [Key(36)] public List<PrivilegeInfo> Privileges;
        [Key(37)] public Dungeon Dungeon;
        [Key(38)] public int GoddessLevel;
        [Key(39)] public int TeamPower;
        [Key(40)] public GuildInfo GuildInfo;
    }

    /// <summary>
    /// Repeats type and number from the request next to result, so the reply can be matched to an
    /// event without remembering what was sent.
    /// </summary>
    [MessagePackObject]
    public class WorldEventLogSave
    {
        [Key(0)] public bool result;
        [Key(1)] public int type;
        [Key(2)] public int number;
    }

    [MessagePackObject]
    public class Event
    {
        [Key(0)] public int Type;
        [Key(1)] public int Number;
    }

    [MessagePackObject]
    public class PrivilegeInfo
    {
        [Key(0)] public int ID;
        [Key(1)] public int RemainTime;
    }
}
