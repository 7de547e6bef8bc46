/*
 * Defines what travels for the abyss actions: level, shop, keys, ranking and rewards. The Request
 * classes hold what the client sends and the Response classes what it gets back. MessageTypes
 * finds the class of an action by namespace and class name, so renaming one cuts that tie. The
 * integer keys are positions in a MessagePack array; field names do not travel.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class AbyssLevelSet
    {
        [Key(0)] public int Level;
    }

    [MessagePackObject]
    public class AbyssItemBuy
    {
        [Key(0)] public int id;
    }

    [MessagePackObject]
    public class AbyssRankSet
    {
        /// <summary>
        /// Here time comes before score, yet RankItem holds Score at 5 and Time at 6. Both are
        /// integers, so a swap would decode without any error.
        /// </summary>
        [Key(0)] public int time;
        [Key(1)] public int score;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class AbyssGet
    {
        [Key(0)] public AbyssData Abyss;
        [Key(1)] public List<AbyssShopData> AbyssShop;
        [Key(2)] public int AbyssKeyCount;
    }

    [MessagePackObject]
    public class AbyssLevelSet
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class AbyssItemBuy
    {
        [Key(0)] public bool result;
        [Key(1)] public List<Item> list;
    }

    [MessagePackObject]
    public class AbyssKeyBuy
    {
        [Key(0)] public bool result;
        [Key(1)] public List<Item> list;
    }

    [MessagePackObject]
    public class AbyssRankGet
    {
        [Key(0)] public RankData data;
    }

    [MessagePackObject]
    public class AbyssRankSet
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class AbyssRewardGet
    {
        [Key(0)] public bool result;
        [Key(1)] public List<Item> list;
    }

    /// <summary>
    /// Reached through AbyssRankGet.data. The player's own entry comes apart in mine, so nobody has
    /// to search the list for it.
    /// </summary>
    [MessagePackObject]
    public class RankData
    {
        [Key(0)] public List<RankItem> list;
        [Key(1)] public RankItem mine;
    }

    [MessagePackObject]
    public class RankItem
    {
        [Key(0)] public long Uid;
        [Key(1)] public string ScreenName;
        [Key(2)] public string Avatar;
        [Key(3)] public int Leader;
        [Key(4)] public int Rank;
        [Key(5)] public int Score;
        [Key(6)] public int Time;
    }

    [MessagePackObject]
    public class AbyssData
    {
        [Key(0)] public int Level;
        [Key(1)] public int MaxLevel;
        [Key(2)] public int AbyssUpdateTime;
    }

    [MessagePackObject]
    public class AbyssShopData
    {
        [Key(0)] public int Id;
        [Key(1)] public int MaxCostCount;
    }
}
