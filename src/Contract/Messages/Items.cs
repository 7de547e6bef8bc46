/*
 * Moves items, experience, energy, treasure and potion buffs between client and server, and
 * defines the item records that the other messages reuse. Amounts come in three forms: Item as a
 * signed change, Item as a total owned, and DetailItem with both at once. Which form an Item list
 * holds depends on the message around it, so check that before adding its values to a balance or
 * overwriting the balance with them.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class BuffUsePotion
    {
        [Key(0)] public int id;
    }

    [MessagePackObject]
    public class GamePackItemsAdd
    {
        /// <summary>What has been gained and spent; what was spent is negative.</summary>
        [Key(0)] public List<Item> list;
    }

    [MessagePackObject]
    public class GamePackItemsGet
    {
        [Key(0)] public List<int> list;
    }

    [MessagePackObject]
    public class GamePackItemMaxesSet
    {
        [Key(0)] public List<Item> list;
    }

    [MessagePackObject]
    public class GameExpAdd
    {
        [Key(0)] public int Exp;
    }

    [MessagePackObject]
    public class GameAddEnergyByItem
    {
        [Key(0)] public int itemId;
    }

    [MessagePackObject]
    public class GameCollectHerb
    {
        [Key(0)] public int herbBuildingId;
    }

    [MessagePackObject]
    public class GameCollectOre
    {
        [Key(0)] public int oreBuildingId;
    }

    [MessagePackObject]
    public class Item
    {
        /// <summary>
        /// Has the same layout as the Response type of this name, so both give the same bytes, but
        /// to C# they are unrelated types and a list of one must be converted by hand to a list of
        /// the other.
        /// </summary>
        [Key(0)] public int ID;
        [Key(1)] public int Value;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class BuffUsePotion
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class BuffAutoFight
    {
        /// <summary>
        /// A long, as is PotionBuff.Deadline, so the two can be held and compared without
        /// narrowing.
        /// </summary>
        [Key(0)] public long AutoFightDeadline;
    }

    [MessagePackObject]
    public class GamePackItemsAdd
    {
        [Key(0)] public bool result;

        /// <summary>How much the player owns of each changed item.</summary>
        [Key(1)] public List<Item> list;
    }

    [MessagePackObject]
    public class GamePackItemsGet
    {
        [Key(0)] public bool result;
        [Key(1)] public List<Item> list;
    }

    [MessagePackObject]
    public class GamePackItemMaxesSet
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class GameExpAdd
    {
        [Key(0)] public bool result;
        [Key(1)] public int Exp;
    }

    [MessagePackObject]
    public class GameAddEnergyByItem
    {
        [Key(0)] public List<Item> itemChange;
    }

    [MessagePackObject]
    public class GameCollectHerb
    {
        [Key(0)] public List<Item> itemChange;
    }

    [MessagePackObject]
    public class GameEnergyDataGet
    {
        [Key(0)] public int energy;
        /// <summary>
        /// EnergyModifyReceive repeats energy and gap at the same positions, so one routine can
        /// apply either message once the two fields are read out.
        /// </summary>
        [Key(1)] public int gap;
    }

    [MessagePackObject]
    public class TreasureGet
    {
        [Key(0)] public int TreasureExp;
        [Key(1)] public int TreasureDialyNumber;
    }

    [MessagePackObject]
    public class TreasureOpen
    {
        [Key(0)] public bool result;
        /// <summary>
        /// Sits one place later than in TreasureGet, because result takes position 0 here; bytes of
        /// one type can't be read as the other.
        /// </summary>
        [Key(1)] public int TreasureExp;
        [Key(2)] public int TreasureDialyNumber;
        [Key(3)] public List<Item> Reward;
        /// <summary>
        /// A second list beside Reward; either may be null on its own, so test them separately.
        /// </summary>
        [Key(4)] public List<Item> RewardAd;
    }

    [MessagePackObject]
    public class TreasureReceiveAd
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class GameCollectOre
    {
        [Key(0)] public List<Item> itemChange;
    }

    [MessagePackObject]
    public class EnergyModifyReceive
    {
        [Key(0)] public int energy;
        [Key(1)] public int gap;
    }

    /// <summary>A change of an item: the signed difference, and the amount after it.</summary>
    [MessagePackObject]
    public class DetailItem
    {
        [Key(0)] public int ID;
        /// <summary>
        /// The amount before the change is Final minus Diff: Diff -20 with Final 30 means that 50
        /// were held.
        /// </summary>
        [Key(1)] public int Diff;
        [Key(2)] public int Final;
    }

    /// <summary>An item and an amount. As the outcome of a request it is a signed change: what was paid is negative.</summary>
    [MessagePackObject]
    public class Item
    {
        [Key(0)] public int ID;
        /// <summary>
        /// Carries no amount after the change, so a receiver that needs the new balance must add
        /// this to the one it holds: 50 held and Value -20 give 30.
        /// </summary>
        [Key(1)] public int Value;
    }

    [MessagePackObject]
    public class PotionBuff
    {
        [Key(0)] public int ID;
        [Key(1)] public int Group;
        [Key(2)] public long Deadline;
    }
}
