/*
 * Carries the hero trial activity between client and server: its settings, entering, the ranking,
 * starting a challenge and reporting the damage done. Types that share a name in the Request and
 * Response namespaces are the two halves of one exchange, so code that imports both namespaces
 * must qualify them. MessagePack writes each object as an array in which the Key number is the
 * position; a field can be renamed without changing the bytes, but a moved or reused number makes
 * the other side read the wrong value.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class ActivityHeroTrialEnterDataGet
    {
        [Key(0)] public int id;
    }

    [MessagePackObject]
    public class ActivityHeroTrialRankListGet
    {
        [Key(0)] public int id;
    }

    [MessagePackObject]
    public class ActivityHeroTrialChallengeStart
    {
        [Key(0)] public int id;
    }

    [MessagePackObject]
    public class ActivityHeroTrialChallengeCompleted
    {
        [Key(0)] public int id;
        /// <summary>
        /// A long, like damage in the rank and damage reward records, so a figure above
        /// 2,147,483,647 still fits.
        /// </summary>
        [Key(1)] public long damage;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class ActivityHeroTrialConfigListGet
    {
        [Key(0)] public List<ActivityHeroTrialConfigListData> list;
    }

    [MessagePackObject]
    public class ActivityHeroTrialEnterDataGet
    {
        [Key(0)] public int myDamage;
        [Key(1)] public List<ActivityHeroTrialRank> topRank;
        [Key(2)] public List<int> topsLeader;
    }

    [MessagePackObject]
    public class ActivityHeroTrialRankListGet
    {
        [Key(0)] public List<ActivityHeroTrialRank> list;
        /// <summary>
        /// Travels apart from list, so a reader need not search the list for it. Test it for null
        /// first: a missing record arrives as null, not as an entry with rank 0.
        /// </summary>
        [Key(1)] public ActivityHeroTrialRank myRank;
    }

    [MessagePackObject]
    public class ActivityHeroTrialChallengeStart
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class ActivityHeroTrialChallengeCompleted
    {
        [Key(0)] public List<DetailItem> rewards;
        [Key(1)] public int boxs;
    }

    [MessagePackObject]
    public class ActivityHeroTrialConfigClock
    {
        [Key(0)] public int hour;
        [Key(1)] public int minute;
        [Key(2)] public int second;
    }

    [MessagePackObject]
    public class ActivityHeroTrialConfigDamageReward
    {
        [Key(0)] public int id;
        [Key(1)] public long damage;
        [Key(2)] public int reward;
    }

    [MessagePackObject]
    public class ActivityHeroTrialConfigHero
    {
        [Key(0)] public int id;
        [Key(1)] public int position;
    }

    [MessagePackObject]
    public class ActivityHeroTrialConfigListData
    {
        [Key(0)] public int id;
        [Key(1)] public List<ActivityHeroTrialConfigRankReward> rankReward;
        [Key(2)] public List<ActivityHeroTrialConfigDamageReward> damageReward;
        [Key(3)] public int heroLevel;
        [Key(4)] public int attackBonus;
        [Key(5)] public List<ActivityHeroTrialConfigHero> heroes;
        /// <summary>
        /// A nested record rather than a number, which keeps a missing clock (null) distinct from
        /// midnight (a record holding 0, 0, 0).
        /// </summary>
        [Key(6)] public ActivityHeroTrialConfigClock dayOpen;
        [Key(7)] public ActivityHeroTrialConfigClock dayClose;
        [Key(8)] public int battleDuration;
        [Key(9)] public int openAt;
        [Key(10)] public int closeAt;
        [Key(11)] public string banner;
    }

    [MessagePackObject]
    public class ActivityHeroTrialConfigRankReward
    {
        [Key(0)] public List<int> rank;
        [Key(1)] public List<Item> reward;
    }

    [MessagePackObject]
    public class ActivityHeroTrialRank
    {
        [Key(0)] public int rank;
        [Key(1)] public int userID;
        [Key(2)] public string avatar;
        [Key(3)] public string nickname;
        [Key(4)] public int level;
        [Key(5)] public int teamPower;
        [Key(6)] public long damage;
    }
}
