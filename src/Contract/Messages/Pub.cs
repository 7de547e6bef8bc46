/*
 * Runs the pub, where heroes are drawn: choosing a lucky hero, drawing and refreshing cards,
 * setting wishes, and the separate senior draw with its score. PubDataGet brings the card state as
 * one nested PubData, while the senior draw reports its own counters in its replies.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class PubLuckyHeroSelect
    {
        [Key(0)] public int heroId;
    }

    [MessagePackObject]
    public class PubCardDraw
    {
        /// <summary>
        /// Unsigned, so a negative multiple can't be expressed and makes decoding fail. Zero still
        /// passes, and is also what an absent field reads as.
        /// </summary>
        [Key(0)] public uint Multiple;
    }

    [MessagePackObject]
    public class PubCardRefresh
    {
        [Key(0)] public int type;
    }

    [MessagePackObject]
    public class PubWishAdd
    {
        /// <summary>
        /// Null and empty are different on the wire, nil against an array of length 0, so a reader
        /// must handle both.
        /// </summary>
        [Key(0)] public List<int> list;
    }

    [MessagePackObject]
    public class PubSeniorDraw
    {
        [Key(0)] public bool isDiamond;
        [Key(1)] public int drawTimes;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class PubLuckyHeroSelect
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class PubDataGet
    {
        [Key(0)] public PubData data;
    }

    [MessagePackObject]
    public class PubCardDraw
    {
        [Key(0)] public List<DetailItem> detailItem;
    }

    [MessagePackObject]
    public class PubCardRefresh
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class PubWishAdd
    {
        [Key(0)] public bool result;
    }

    [MessagePackObject]
    public class PubSeniorDraw
    {
        /// <summary>
        /// A bool despite its name: it can tell yes or no, not how many.
        /// </summary>
        [Key(0)] public bool freeTimes;
        /// <summary>
        /// Pushes drawTime and drawScore to positions 2 and 3, while PubEnterSeniorDraw has them at
        /// 1 and 2. Values are signed, so something paid and something won can stand in the same
        /// list.
        /// </summary>
        [Key(1)] public List<Item> itemChange;
        [Key(2)] public int drawTime;
        [Key(3)] public int drawScore;
    }

    [MessagePackObject]
    public class PubSeniorScoreDraw
    {
        [Key(0)] public List<Item> Reward;
    }

    [MessagePackObject]
    public class PubEnterSeniorDraw
    {
        [Key(0)] public bool freeTimes;
        [Key(1)] public int drawTime;
        [Key(2)] public int drawScore;
    }

    [MessagePackObject]
    public class PubData
    {
        [Key(0)] public List<PubHeroCard> PubCards;
        [Key(1)] public int GetMul;
        [Key(2)] public int GetNumber;
        [Key(3)] public bool IsDiscount;
        [Key(4)] public int PubCountdown;
        [Key(5)] public int PubAdsUpdateNumber;
        [Key(6)] public int LuckyProgress;
        [Key(7)] public int LuckyHero;
    }

    [MessagePackObject]
    public class PubHeroCard
    {
        [Key(0)] public int Hero;
        [Key(1)] public int Num;
        /// <summary>
        /// Third here but second in PubWishHeroCard, which has no Num; the two cards need separate
        /// types even though their other fields match.
        /// </summary>
        [Key(2)] public bool IsGet;
    }

    [MessagePackObject]
    public class PubWishHeroCard
    {
        [Key(0)] public int Hero;
        [Key(1)] public bool IsGet;
    }
}
