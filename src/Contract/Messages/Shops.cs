/*
 * Covers buying: shop goods, numbered orders, privilege cards, first payment rewards, pushed gift
 * packs and funds. An order takes two steps, since OrderNumberGet returns the order number that
 * OrderPurchase then carries along with the product and channel. Types ending in PurchaseReceive
 * report what a purchase brought and include an orderID, so the result can be tied to its order.
 * Several messages share fields but not positions, so copy between them by field and never assume
 * equal Key numbers.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class ShopEnterDataGet
    {
        [Key(0)] public int type;
        /// <summary>
        /// Goes with type to select the shop. An absent value reads as 0, so 0 can't be told apart
        /// from a field that was left out.
        /// </summary>
        [Key(1)] public int activityID;
    }

    [MessagePackObject]
    public class ShopFreePurchase
    {
        [Key(0)] public int id;
        [Key(1)] public int num;
        [Key(2)] public int type;
        [Key(3)] public int activityID;
    }

    [MessagePackObject]
    public class ShopPaidBuy
    {
        [Key(0)] public int id;
    }

    [MessagePackObject]
    public class OrderPurchase
    {
        [Key(0)] public int orderId;
        /// <summary>
        /// The string handed out by OrderNumberGet. It must be obtained first, and it is text,
        /// unlike the numeric orderId before it.
        /// </summary>
        [Key(1)] public string orderNumber;
        [Key(2)] public string channelNo;
        [Key(3)] public int platform;
        [Key(4)] public string productId;
        [Key(5)] public int activityID;
    }

    [MessagePackObject]
    public class OrderNumberGet
    {
        [Key(0)] public int orderId;
        /// <summary>
        /// One place earlier than in OrderPurchase, which has orderNumber in between. The shift is
        /// uneven: productId is at 2 here and 4 there, while platform is at 3 in both.
        /// </summary>
        [Key(1)] public string channelNo;
        [Key(2)] public string productId;
        [Key(3)] public int platform;
        [Key(4)] public int activityID;
    }

    [MessagePackObject]
    public class PrivilegeCardBuy
    {
        [Key(0)] public int id;
    }

    [MessagePackObject]
    public class PrivilegeCardDailyRewardGet
    {
        [Key(0)] public int id;
    }

    [MessagePackObject]
    public class FirstPayReceive
    {
        [Key(0)] public int day;
    }

    [MessagePackObject]
    public class GiftPackPushPurchase
    {
        [Key(0)] public int id;
    }

    [MessagePackObject]
    public class FundRewardGet
    {
        [Key(0)] public int type;
    }

    [MessagePackObject]
    public class FundDataGet
    {
        [Key(0)] public int type;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class ShopEnterDataGet
    {
        [Key(0)] public List<ShopItem> shopItems;
        /// <summary>
        /// Pairs of type and time rather than a list indexed by type, so look an entry up by its
        /// type and allow for none being found.
        /// </summary>
        [Key(1)] public List<ShopTimeLimitResetData> limitResetAt;
    }

    [MessagePackObject]
    public class ShopFreePurchase
    {
        [Key(0)] public List<DetailItem> reward;
    }

    [MessagePackObject]
    public class OrderPurchase
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class OrderNumberGet
    {
        [Key(0)] public string orderNumber;
    }

    [MessagePackObject]
    public class PrivilegeCardEnterDataGet
    {
        [Key(0)] public List<PrivilegeCardItem> privilegeCardItems;
        /// <summary>
        /// Belongs to the reply as a whole, not to one card, which is why it stands outside
        /// PrivilegeCardItem.
        /// </summary>
        [Key(1)] public int charge;
    }

    [MessagePackObject]
    public class PrivilegeCardBuy
    {
        [Key(0)] public List<Item> Reward;
    }

    [MessagePackObject]
    public class PrivilegeCardDailyRewardGet
    {
        [Key(0)] public List<Item> Reward;
    }

    [MessagePackObject]
    public class FirstPayEnterDataGet
    {
        /// <summary>0 not bought yet, 1 rewards left to claim, 2 all claimed.</summary>
        [Key(0)] public int Status;
        /// <summary>
        /// One entry per day with its own claimed flag, which gives the detail behind Status: with
        /// Status 1, look here for the days whose isReceive is still false.
        /// </summary>
        [Key(1)] public List<FirstPayDayData> received;
        [Key(2)] public int dayNum;
        [Key(3)] public bool isNeedPop;
    }

    [MessagePackObject]
    public class FirstPayReceive
    {
        [Key(0)] public List<Item> reward;
        /// <summary>
        /// Lets the caller see that nothing is left to claim without asking for
        /// FirstPayEnterDataGet again.
        /// </summary>
        [Key(1)] public bool isReceiveAll;
    }

    [MessagePackObject]
    public class FirstPayPurchase
    {
        [Key(0)] public List<Item> reward;
    }

    [MessagePackObject]
    public class GiftPackPushEnterDataGet
    {
        [Key(0)] public List<GiftPackPushData> giftPackList;
    }

    [MessagePackObject]
    public class GiftPackPushPurchase
    {
        [Key(0)] public int id;
        [Key(1)] public List<Item> reward;
        [Key(2)] public bool isReceiveAll;
    }

    [MessagePackObject]
    public class FundRewardGet
    {
        [Key(0)] public List<Item> reward;
    }

    [MessagePackObject]
    public class FundDataGet
    {
        [Key(0)] public bool isPay;
        /// <summary>
        /// The free and the paid side are recorded in separate lists, so a number in one says
        /// nothing about the other. Either list may be null.
        /// </summary>
        [Key(1)] public List<int> freeReceive;
        [Key(2)] public List<int> payReceive;
    }

    [MessagePackObject]
    public class GiftPackPushReceive
    {
        /// <summary>
        /// Same shape as the GiftPackPushEnterDataGet reply, so both lists can go through the same
        /// handling.
        /// </summary>
        [Key(0)] public List<GiftPackPushData> giftPackList;
    }

    [MessagePackObject]
    public class FirstPayPurchaseReceive
    {
        [Key(0)] public List<Item> reward;
        /// <summary>
        /// Position 1 here, but 2 or 3 in the other purchase results of this group, so there is no
        /// common place from which to read an order before the message type is known.
        /// </summary>
        [Key(1)] public int orderID;
    }

    [MessagePackObject]
    public class GiftPackPushPurchaseReceive
    {
        [Key(0)] public int id;
        [Key(1)] public List<Item> reward;
        [Key(2)] public bool isReceiveAll;
        /// <summary>
        /// Added after the three fields of GiftPackPushPurchase, whose positions stay the same; the
        /// part that applies the reward can treat both alike.
        /// </summary>
        [Key(3)] public int orderID;
    }

    [MessagePackObject]
    public class ShopPurchaseReceive
    {
        [Key(0)] public int type;
        /// <summary>
        /// Signed amounts as elsewhere: goods received are positive, so 5 gained arrives as Value
        /// 5.
        /// </summary>
        [Key(1)] public List<Item> reward;
        [Key(2)] public int activityID;
        [Key(3)] public int orderID;
    }

    [MessagePackObject]
    public class PrivilegeCardPurchaseReceive
    {
        [Key(0)] public List<Item> Reward;
        [Key(1)] public List<PrivilegeInfo> Privileges;
        [Key(2)] public int orderID;
    }

    [MessagePackObject]
    public class PayFundPurchaseReceive
    {
        [Key(0)] public int payFundType;
        /// <summary>
        /// This result carries a flag and no reward list, so nothing is to be added to the balance
        /// from it.
        /// </summary>
        [Key(1)] public bool result;
        [Key(2)] public int orderID;
    }

    [MessagePackObject]
    public class FirstPayDayData
    {
        [Key(0)] public int Day;
        [Key(1)] public bool isReceive;
    }

    [MessagePackObject]
    public class GiftPackPushData
    {
        [Key(0)] public int id;
        /// <summary>
        /// A long, while ShopTimeLimitResetData.resetAt is an int; mixing the two in a calculation
        /// widens to long, and storing back into an int needs a cast.
        /// </summary>
        [Key(1)] public long deadline;
    }

    [MessagePackObject]
    public class PrivilegeCardItem
    {
        [Key(0)] public int ID;
        [Key(1)] public int canPurchaseNum;
        [Key(2)] public int effectiveTime;
        [Key(3)] public int remainTime;
        [Key(4)] public bool isReceive;
    }

    [MessagePackObject]
    public class ShopItem
    {
        [Key(0)] public int ID;
        [Key(1)] public int purchaseTimes;
        /// <summary>
        /// Sent as its own flag, so a reader need not work it out from purchaseTimes. Absent, it
        /// reads as false, which means not for sale.
        /// </summary>
        [Key(2)] public bool canPurchase;
        [Key(3)] public int lastPurchaseTime;
        [Key(4)] public bool showDouble;
    }

    [MessagePackObject]
    public class ShopTimeLimitResetData
    {
        [Key(0)] public int type;
        [Key(1)] public int resetAt;
    }
}
