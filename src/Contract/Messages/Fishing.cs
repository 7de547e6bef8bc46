/*
 * Carries the fishing feature: casting and settling a catch, orders, titles, the pond and the
 * catalog. FishingDataGet is the one request body here; it picks a spot and a bait, and its reply
 * holds the outcome of that cast. FishingSettlementDataGet reports totals over a list of fish, and
 * FishingCleanSettlementDataSend answers with a bare bool. Orders, titles and the pond each pair a
 * reply that describes the current state with others for upgrading, refreshing or collecting.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class FishingDataGet
    {
        [Key(0)] public int fishSpot;
        [Key(1)] public int fishBait;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class FishingEnterDataGet
    {
        [Key(0)] public bool isHandle;
        [Key(1)] public int newFish;
        [Key(2)] public int feedFish;
        [Key(3)] public int fishingProbability;
    }

    /// <summary>
    /// fishData is a record and may be null, so test it as well as isFishing before reading the
    /// catch.
    /// </summary>
    [MessagePackObject]
    public class FishingDataGet
    {
        [Key(0)] public List<Item> consume;
        [Key(1)] public bool isFishing;
        [Key(2)] public FishingData fishData;
    }

    [MessagePackObject]
    public class FishingSettlementDataGet
    {
        [Key(0)] public List<FishDetail> fishList;
        [Key(1)] public List<FishingTypeData> typeList;
        [Key(2)] public List<Item> consume;
        [Key(3)] public int emptyHook;
        [Key(4)] public int totalFish;
    }

    [MessagePackObject]
    public class FishingCleanSettlementDataSend
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class FishingOrderEnterDataGet
    {
        [Key(0)] public int endTime;
        [Key(1)] public bool canRefresh;
        [Key(2)] public List<FishingOrderData> orderData;
        [Key(3)] public int refreshTime;
        [Key(4)] public int maxRefreshTimes;
        /// <summary>
        /// A single record, unlike the cost lists in the neighbouring replies, so having no cost
        /// shows as null and not as an empty list.
        /// </summary>
        [Key(5)] public Item nextRefreshCost;
    }

    /// <summary>
    /// Overwrite the held amounts with this list and do not subtract it: with 100 held and 30 paid
    /// it says 70, and subtracting 70 would wrongly leave 30.
    /// </summary>
    [MessagePackObject]
    public class FishingOrderRefresh
    {
        /// <summary>How much the player has left of the items that were paid, not how much was paid.</summary>
        [Key(0)] public List<Item> cost;
    }

    [MessagePackObject]
    public class FishingOrderRewardAllGet
    {
        [Key(0)] public List<Item> reward;
    }

    [MessagePackObject]
    public class FishingTitleDataGet
    {
        [Key(0)] public bool isMax;
        [Key(1)] public int promote;
        [Key(2)] public int title;
        [Key(3)] public List<FishingTitleCondition> condition;
        [Key(4)] public List<Item> cost;
        [Key(5)] public bool canUpgrade;
    }

    [MessagePackObject]
    public class FishingTitleUpgrade
    {
        [Key(0)] public List<Item> cost;
    }

    [MessagePackObject]
    public class FishingPondDataGet
    {
        [Key(0)] public Item income;
        [Key(1)] public List<int> myFish;
        [Key(2)] public int pondLv;
        [Key(3)] public int offlineTime;
        [Key(4)] public int comfort;
    }

    /// <summary>
    /// Both configs are one type, so a screen can set them side by side, such as Produce 5 now and
    /// 8 next. Check isMax and test the next config for null before showing an upgrade.
    /// </summary>
    [MessagePackObject]
    public class FishingPondUpgradeInfoGet
    {
        [Key(0)] public bool isMax;
        [Key(1)] public FishingPondConfig currentFishPondConfig;
        [Key(2)] public FishingPondConfig nextFishPondConfig;
    }

    [MessagePackObject]
    public class FishingPondUpgrade
    {
        [Key(0)] public List<Item> cost;
    }

    [MessagePackObject]
    public class FishingPondOfflineRewardGet
    {
        [Key(0)] public List<Item> reward;
    }

    [MessagePackObject]
    public class FishingRecycle
    {
        [Key(0)] public List<Item> sell;
    }

    [MessagePackObject]
    public class FishingReplace
    {
        [Key(0)] public List<Item> sell;
    }

    [MessagePackObject]
    public class FishingCatalogGet
    {
        [Key(0)] public List<FishingCatalogData> catalog;
    }

    /// <summary>
    /// id and FishId are separate values under keys 0 and 3, and both are ints, so the compiler
    /// will not notice if one is used for the other.
    /// </summary>
    [MessagePackObject]
    public class FishDetail
    {
        [Key(0)] public int id;
        [Key(1)] public int quality;
        [Key(2)] public int type;
        [Key(3)] public int FishId;
        [Key(4)] public int num;
    }

    /// <summary>
    /// Groups the entries by area: area 2 with fish 101 collected and 102 not collected travels as
    /// [2, [[101, true], [102, false]]].
    /// </summary>
    [MessagePackObject]
    public class FishingCatalogData
    {
        [Key(0)] public int area;
        [Key(1)] public List<FishingCatalogStats> stats;
    }

    [MessagePackObject]
    public class FishingCatalogStats
    {
        [Key(0)] public int fishId;
        [Key(1)] public bool collect;
    }

    [MessagePackObject]
    public class FishingData
    {
        /// <summary>
        /// An int cannot show that it is absent, so read this flag before trusting FeedFish; a 0
        /// there says nothing by itself.
        /// </summary>
        [Key(0)] public bool hasFeedFish;
        [Key(1)] public int FeedFish;
        [Key(2)] public int newFish;
    }

    /// <summary>
    /// finish and canReceive are independent flags, so a reader must look at both and not derive
    /// one from the other.
    /// </summary>
    [MessagePackObject]
    public class FishingOrderData
    {
        [Key(0)] public int id;
        [Key(1)] public int taskId;
        [Key(2)] public bool finish;
        [Key(3)] public bool canReceive;
        [Key(4)] public int completeNum;
    }

    [MessagePackObject]
    public class FishingPondConfig
    {
        [Key(0)] public int Lv;
        [Key(1)] public int Produce;
        [Key(2)] public int NeedComfort;
        [Key(3)] public List<Item> Cost;
    }

    /// <summary>
    /// Progress is sent as two counts and no flag: need 10 with completeNum 7 is 7 of 10. Whether
    /// the title as a whole can be raised is canUpgrade in FishingTitleDataGet.
    /// </summary>
    [MessagePackObject]
    public class FishingTitleCondition
    {
        [Key(0)] public string LanguageFishTitleTask;
        [Key(1)] public int need;
        [Key(2)] public int completeNum;
    }

    [MessagePackObject]
    public class FishingTypeData
    {
        [Key(0)] public int type;
        [Key(1)] public int num;
    }
}
