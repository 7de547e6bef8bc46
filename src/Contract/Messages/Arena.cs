/*
 * Covers the arena: entering, buying tickets, listing opponents, fighting or crushing one, and
 * reading battle reports. Opponents are listed as ArenaRankData, and the requests name one by uid
 * together with isBot. A fight takes two exchanges: ArenaChallengeStart brings the opponent's
 * ArenaOpponentData, then ArenaChallengeCompleted sends the outcome and returns reward and score.
 * ArenaCrushOpponent gets reward and score in a single exchange.
 */
using MessagePack;

#nullable disable // any text, list or record may be missing in a message

namespace VDKNetWork.Request
{
    [MessagePackObject]
    public class ArenaTicketBuy
    {
        [Key(0)] public int number;
    }

    /// <summary>
    /// Take uid and isBot from the same ArenaRankData entry; the number alone does not tell a bot
    /// from a player.
    /// </summary>
    [MessagePackObject]
    public class ArenaChallengeStart
    {
        [Key(0)] public int uid;
        [Key(1)] public bool isBot;
    }

    /// <summary>
    /// Repeats uid and isBot from the start of the fight, since the message has no other reference
    /// to it.
    /// </summary>
    [MessagePackObject]
    public class ArenaChallengeCompleted
    {
        [Key(0)] public int uid;
        [Key(1)] public bool isBot;
        [Key(2)] public bool success;
    }

    [MessagePackObject]
    public class ArenaCrushOpponent
    {
        [Key(0)] public int uid;
        [Key(1)] public bool isBot;
    }
}

namespace VDKNetWork.Response
{
    [MessagePackObject]
    public class ArenaEnterDataGet
    {
        [Key(0)] public bool result;
        [Key(1)] public List<int> topsLeader;
        [Key(2)] public List<ArenaRankData> list;
        [Key(3)] public ArenaRankData mine;
        /// <summary>
        /// ArenaRankData has no field for a rank, so the player's own comes beside mine.
        /// </summary>
        [Key(4)] public int myRank;
        [Key(5)] public int seasonEndAt;
        [Key(6)] public int seasonSettleEndAt;
        [Key(7)] public int ticketResetAt;
        [Key(8)] public int ticketNumber;
        [Key(9)] public int ticketPurchasedNumber;
    }

    [MessagePackObject]
    public class ArenaTicketBuy
    {
        [Key(0)] public List<DetailItem> reward;
    }

    [MessagePackObject]
    public class ArenaOpponentListGet
    {
        [Key(0)] public List<ArenaRankData> list;
    }

    [MessagePackObject]
    public class ArenaChallengeStart
    {
        [Key(0)] public bool result;
        [Key(1)] public List<DetailItem> consume;
        [Key(2)] public ArenaOpponentData opponentData;
    }

    [MessagePackObject]
    public class ArenaChallengeCompleted
    {
        [Key(0)] public bool result;
        [Key(1)] public List<DetailItem> reward;
        [Key(2)] public int diffScore;
        [Key(3)] public int finalScore;
    }

    /// <summary>
    /// Has the same four positions as ArenaChallengeCompleted, but the two types share no base
    /// class, so common code must copy the fields.
    /// </summary>
    [MessagePackObject]
    public class ArenaCrushOpponent
    {
        [Key(0)] public bool result;
        [Key(1)] public List<DetailItem> reward;
        [Key(2)] public int diffScore;
        [Key(3)] public int finalScore;
    }

    [MessagePackObject]
    public class ArenaBattleReportGet
    {
        [Key(0)] public List<ArenaBattleReportData> list;
    }

    [MessagePackObject]
    public class ArenaBattleReportData
    {
        [Key(0)] public int type;
        [Key(1)] public int userID;
        [Key(2)] public string avatar;
        [Key(3)] public string nickname;
        [Key(4)] public int teamPower;
        [Key(5)] public int scoreChange;
        [Key(6)] public bool isBot;
        [Key(7)] public bool isWin;
        [Key(8)] public int createdAt;
    }

    [MessagePackObject]
    public class ArenaOpponentData
    {
        [Key(0)] public List<Equip> equips;
        [Key(1)] public List<Hero> heroes;
        [Key(2)] public List<GoddessBlessItem> goddessBlessList;
        [Key(3)] public int goddessLevel;
        [Key(4)] public List<GemSlotInfo> gems;
        /// <summary>
        /// The same type as heroes at position 1, so mixing up the two numbers would go unnoticed
        /// in decoding.
        /// </summary>
        [Key(5)] public List<Hero> waitingHeroes;
    }

    [MessagePackObject]
    public class ArenaRankData
    {
        /// <summary>
        /// An int, whereas RankItem.Uid is a long; a number above 2,147,483,647 fails to decode
        /// here.
        /// </summary>
        [Key(0)] public int userID;
        [Key(1)] public string avatar;
        [Key(2)] public string nickname;
        [Key(3)] public int teamPower;
        [Key(4)] public int score;
        [Key(5)] public bool isBot;
    }
}
