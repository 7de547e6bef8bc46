/*
 * Describes activities that open and close: quests, draws, shops and hero star upgrades. Each kind
 * is fetched as a list whose entries carry an id, and later messages refer to that id instead of
 * repeating the entry. Draws are split into settings (ActivityDrawConfigData) and counts
 * (ActivityDraw), quests into full records (ActivityQuest) and short updates
 * (ActivityQuestModify). Joining the halves by id is left to whoever reads the messages.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class ActivityQuestRewardGet
    {
        [Key(0)] public int id;
    }

    [MessagePackObject]
    public class ActivityDrawConduct
    {
        [Key(0)] public int id;
        [Key(1)] public int count;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class ActivityQuestListGet
    {
        [Key(0)] public List<ActivityQuest> list;
    }

    [MessagePackObject]
    public class ActivityQuestRewardGet
    {
        [Key(0)] public int id;
        [Key(1)] public List<DetailItem> reward;
        /// <summary>
        /// A list in spite of its singular name, so one reply can report several tasks.
        /// </summary>
        [Key(2)] public List<int> awardTaskId;
    }

    [MessagePackObject]
    public class ActivityDrawConfigListGet
    {
        [Key(0)] public List<ActivityDrawConfigData> list;
    }

    [MessagePackObject]
    public class ActivityDrawListGet
    {
        [Key(0)] public List<ActivityDraw> list;
    }

    [MessagePackObject]
    public class ActivityDrawConduct
    {
        [Key(0)] public int id;
        [Key(1)] public List<DetailItem> itemChange;
        /// <summary>
        /// Travels as a MessagePack map of integer pairs, in the shape of ActivityDraw.drawCount
        /// but at position 2 instead of 1.
        /// </summary>
        [Key(2)] public Dictionary<int, int> drawCount;
    }

    [MessagePackObject]
    public class ActivityShopConfigListGet
    {
        [Key(0)] public List<ActivityShopConfigListData> list;
    }

    [MessagePackObject]
    public class ActivityHeroStarUpgradeConfigListGet
    {
        [Key(0)] public List<ActivityHeroStarUpgradeConfigListData> list;
    }

    /// <summary>
    /// Brings changes, not whole quests. Match each entry with an ActivityQuest by id, then its
    /// tasks and conditions by their own ids, and copy the states over; replacing the fetched
    /// records would lose texts, rewards and target values, which are not in here.
    /// </summary>
    [MessagePackObject]
    public class ActivityQuestModifyReceive
    {
        [Key(0)] public List<ActivityQuestModify> list;
    }

    [MessagePackObject]
    public class ActivityDraw
    {
        [Key(0)] public int id;
        [Key(1)] public Dictionary<int, int> drawCount;
    }

    [MessagePackObject]
    public class ActivityDrawConfig
    {
        [Key(0)] public int ItemID;
        [Key(1)] public int Num;
        [Key(2)] public int Rate;
        [Key(3)] public int Repeat;
        [Key(4)] public int NeedOwn;
        [Key(5)] public int Series;
    }

    /// <summary>
    /// The opening and closing times sit at 5 and 6 here, but at 1 and 2 in the entries for shops
    /// and star upgrades.
    /// </summary>
    [MessagePackObject]
    public class ActivityDrawConfigData
    {
        [Key(0)] public int id;
        [Key(1)] public List<ActivityDrawConfig> list;
        [Key(2)] public Dictionary<int, int> guarantee;
        [Key(3)] public List<int> recommend;
        [Key(4)] public List<Item> consume;
        [Key(5)] public int openAt;
        [Key(6)] public int closeAt;
        [Key(7)] public string banner;
    }

    [MessagePackObject]
    public class ActivityHeroStarUpgradeConfigLevelItem
    {
        [Key(0)] public int free;
        [Key(1)] public int paid;
    }

    /// <summary>
    /// Indexing a dictionary with an absent key throws, so look up a star level in lvMap with
    /// TryGetValue unless it is known to be there.
    /// </summary>
    [MessagePackObject]
    public class ActivityHeroStarUpgradeConfigListData
    {
        [Key(0)] public int id;
        [Key(1)] public int openAt;
        [Key(2)] public int closeAt;
        [Key(3)] public int target;

        /// <summary>What the shop offers at each star level of the hero.</summary>
        [Key(4)] public Dictionary<int, ActivityHeroStarUpgradeConfigLevelItem> lvMap;
        [Key(5)] public string banner;
    }

    [MessagePackObject]
    public class ActivityQuest
    {
        [Key(0)] public int id;
        [Key(1)] public string config;
        [Key(2)] public List<ActivityTask> taskList;
        [Key(3)] public int openAt;
        [Key(4)] public int closeAt;
    }

    [MessagePackObject]
    public class ActivityQuestModify
    {
        [Key(0)] public int id;
        [Key(1)] public List<ActivityQuestModifyTask> taskList;
    }

    /// <summary>
    /// Position 1 holds the conditions here but the tag in ActivityTask, so neither class can
    /// decode the other's bytes.
    /// </summary>
    [MessagePackObject]
    public class ActivityQuestModifyTask
    {
        [Key(0)] public int id;
        [Key(1)] public List<ActivityQuestModifyTaskCondition> conditions;
        [Key(2)] public bool unlocked;
        [Key(3)] public bool completed;
        [Key(4)] public bool awarded;
    }

    /// <summary>
    /// Position 1 is progress here but targetValue in ActivityTaskCondition. Read as that class,
    /// the array [5, 3] would give condition 5 a target of 3 and a progress of 0, without any
    /// error.
    /// </summary>
    [MessagePackObject]
    public class ActivityQuestModifyTaskCondition
    {
        [Key(0)] public int id;
        [Key(1)] public int progress;
    }

    [MessagePackObject]
    public class ActivityShopConfigListData
    {
        [Key(0)] public int id;
        [Key(1)] public int openAt;
        [Key(2)] public int closeAt;
        [Key(3)] public string banner;
    }

    [MessagePackObject]
    public class ActivityTask
    {
        [Key(0)] public int id;
        [Key(1)] public string tag;
        [Key(2)] public List<ActivityTaskCondition> conditions;
        [Key(3)] public bool unlocked;
        [Key(4)] public bool completed;
        [Key(5)] public List<Item> reward;
        [Key(6)] public bool awarded;
        [Key(7)] public string desc;
    }

    [MessagePackObject]
    public class ActivityTaskCondition
    {
        [Key(0)] public int id;
        [Key(1)] public int targetValue;
        [Key(2)] public int progress;
        [Key(3)] public string desc;
    }
}
