
/// <summary>
/// Goods of a shop (<c>Shop</c>, key <c>ID</c>). <c>Consume</c> is the price, the JSON of one <see cref="ConsumeItem"/>:
/// <c>{ "Type": 3, "ID": 2000, "Need": 50 }</c>.
/// </summary>
public sealed class DataShopItem
{
    public int ID;
    public string Name = ""; // language key
    public string Icon = "";
    public DataShopType ShopType;
    public LabelType Label;
    public TitleType Title;
    public BuyLimitType Limit;
    public int BuyLimit;
    public int Discount; // what is left of the full price, in ten-thousandths; only shown, because Consume is the lower price
    [JsonText] public string Consume = "";
    public ConsumeItem ConsumeParse { get; set; } = new(); // read from Consume when the table loads, no column
    public List<DataShopReward> Reward = [];
    public int IsDouble;
    public int OrderID; // for goods paid with money
    public DataUnlockInfoID UnlockID; // 0 = always open
}

public sealed class ConsumeItem
{
    public ConsumeType Type;
    public int ID; // CostItem: the item paid with
    public int Need;
}

public enum ConsumeType
{
    CostMoney = 1, // as an order of the store, see DataShopItem.OrderID
    CostFree = 2,
    CostItem = 3,
}

public sealed class DataShopReward
{
    public int ID; // item id
    public int Value;
}

public enum DataShopType
{
    Shop = 1,
    EnergyShop = 2,
    FishShop = 3,
    Abyssal = 4,
    GroceryStore = 5,
    FirstPay = 6,
    WarOrder = 7,
    PayFundGrow = 8,
    PayFundTrial = 9,
    GuildShop = 10,
    ActivityShop = 11,
    StarUpgrade = 12,
}

/// <summary>The tabs of the main shop.</summary>
public enum LabelType
{
    Gifts = 1,
    Resources = 2,
    Privilege = 3,
}

/// <summary>The headings under which a shop groups its goods.</summary>
public enum TitleType
{
    None = 0,
    Diamond = 1,
    Coin = 2,
    Resources = 3,
    Map = 4,
    GoddessKey = 5,
    AbyssKey = 6,
    Advertising = 7,
    GiftPack = 8,
    Divine = 9,
}

public enum BuyLimitType
{
    None = 0,
    Day = 1,
    Week = 2,
    Month = 3,
    Life = 4,
    Season = 5,
}

/// <summary>A product that is paid for with money (<c>Order</c>, key <c>ID</c>).</summary>
public sealed class DataOrderItem
{
    public int ID;
    public string AndroidProductID = "";
    public string IOSProductID = "";
    public int ShopType;
    public int ShopID;
    public string Price = ""; // the text shown
    public float USD;
}

/// <summary>A privilege card (<c>PrivilegeCard</c>, key <c>ID</c>).</summary>
public sealed class DataPrivilegeItem
{
    public int ID;
    public string Name = ""; // language key
    public int Price;
    public DataShopType Type;
    public int OrderId;
    public int Duration; // days; 0 = for ever
    public int MaxNum;
    public List<PlayerRecords.Item> Reward = []; // given with the card
    public List<PlayerRecords.Item> DayReward = []; // once a day
    public List<PrivilegeFunctionID> Privilege = [];
}

/// <summary>A privilege that cards grant, and how large its effect is (<c>PrivilegeFunction</c>, key <c>ID</c>).</summary>
public sealed class DataPrivilegeFunctionItem
{
    public PrivilegeFunctionID ID;
    public int Param;
    public string Icon = "";
    public string Desc = ""; // language key
}

public enum PrivilegeFunctionID
{
    FreeAd = 101,
    OfflineRewardIncomeBonus = 201,
    OfflineRewardTimeBonus = 202,
    PubRefreshIntervalReduce = 301,
    RecruitRateUp = 401,
    BossBoxNum = 501,
}
