/*
 * Transfers the war order, a levelled reward track with a free and a paid side: its state and
 * settings, raising the level, buying and claiming. WarOrderGet brings everything in one
 * WarOrderData, and later replies update parts of it. Rewards and claims are split by side
 * throughout.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class WarOrderExpAdd
    {
        [Key(0)] public int level;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class WarOrderGet
    {
        [Key(0)] public WarOrderData passData;
    }

    [MessagePackObject]
    public class WarOrderExpAdd
    {
        /// <summary>
        /// Level comes before exp here and in WarOrderConfig, but after it in WarOrderData. Both
        /// are ints, so a mix-up of positions would go unnoticed.
        /// </summary>
        [Key(0)] public int level;
        [Key(1)] public int exp;
        [Key(2)] public List<Item> consume;
    }

    [MessagePackObject]
    public class WarOrderPurchase
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class WarOrderRewardGet
    {
        [Key(0)] public List<Item> reward;
        /// <summary>
        /// Sent with its paid twin beside the items, so the caller can refresh the two lists of the
        /// same names in WarOrderData.
        /// </summary>
        [Key(1)] public List<int> free_reward_receive;
        [Key(2)] public List<int> paid_reward_receive;
    }

    [MessagePackObject]
    public class WarOrderPurchaseReceive
    {
        [Key(0)] public bool result;
        [Key(1)] public int orderID;
    }

    [MessagePackObject]
    public class WarOrderConfig
    {
        [Key(0)] public int Level;
        [Key(1)] public int Exp;
        [Key(2)] public List<Item> FreeRewards;
        [Key(3)] public List<Item> PaidRewards;
    }

    [MessagePackObject]
    public class WarOrderData
    {
        [Key(0)] public bool isInActivity;
        [Key(1)] public int diamondExchangeExp;
        [Key(2)] public List<WarOrderConfig> config;
        [Key(3)] public int start_time;
        [Key(4)] public int end_time;
        [Key(5)] public int exp;
        [Key(6)] public int level;
        /// <summary>
        /// An int, not a bool, so compare it with a number; absent, it reads as 0.
        /// </summary>
        [Key(7)] public int purchase;
        [Key(8)] public List<int> free_reward_receive;
        [Key(9)] public List<int> paid_reward_receive;
    }
}
