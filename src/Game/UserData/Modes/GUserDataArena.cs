/// <summary>The arena: the season, the ranking, the tickets, and the fight that is under way.</summary>
public partial class GUserDataArena(GUserData root) : GUserDataBase(root)
{
    const float RefreshInterval = 3;

    /// <summary>The kind of report that tells of an attack by somebody else.</summary>
    const int Attacked = 0;

    int _ticket_reset_at;
    int _current_challenge_id;
    bool _current_challenge_is_bot;

    public int TicketItemId => 2205;
    public int TicketPurchaseNum { get; private set; }

    /// <summary>0 before the arena has been entered.</summary>
    public int MyRank { get; private set; }

    // Seconds since 1970, UTC. When a season ends its rewards are settled for a while.
    public int SeasonEndAt { get; private set; }
    public int SettleEndAt { get; private set; }
    public bool IsHasSeason => SeasonEndAt > 0;

    public List<Response.ArenaRankData> RankDataList { get; private set; } = [];

    /// <summary>The player's own entry in the ranking; none before the arena has been entered.</summary>
    public Response.ArenaRankData? MyRankData { get; private set; }

    /// <summary>The leading heroes of the best three players; 0 for a place that nobody holds.</summary>
    public int[] TopLeader { get; } = new int[3];

    /// <summary>The opponent of the fight that is under way.</summary>
    public Response.ArenaOpponentData? CurrentChallengeData { get; private set; }

    /// <summary>Whom the player has chosen to fight.</summary>
    public Response.ArenaRankData? CurrentOpponent { get; set; }

    /// <summary>Seconds until other opponents may be asked for. The screen counts them down.</summary>
    public float RefreshChallengeCd { get; set; }

    /// <summary>Whether somebody has attacked since the player last read the reports.</summary>
    public bool IsHasNewReport { get; set; }

    public override void DataLoad() => ArenaBattleReportGet(null);

    public override void DataClear()
    {
        (MyRank, SeasonEndAt, SettleEndAt, _ticket_reset_at, TicketPurchaseNum) = (0, 0, 0, 0, 0);
        RankDataList = [];
        MyRankData = null;
        CurrentChallengeData = null;
        IsHasNewReport = false;
    }

    /// <summary>Fetches the arena's data anew, because a new day brings tickets and may have ended the season.</summary>
    public override void NewDay()
    {
        if (IsHasSeason) ArenaEnterDataGet(null);
    }

    /// <summary>
    /// Once the season has been settled or new tickets are due, refreshes the arena's screen every second until new data has been fetched.
    /// </summary>
    public override void UpdateSecond()
    {
        if (!IsHasSeason) return;
        int now = ZRTool.UTCTimeSecondInt();
        if (SettleEndAt < now || _ticket_reset_at < now) Post(GEventKey.E_ARENA_SEASON_STATUS_CHANGE);
    }

    /// <param name="failed">Called when the request has failed, or when the player has stopped waiting for its answer.</param>
    public void ArenaEnterDataGet(System.Action? success, System.Action? failed = null) => Ask<Response.ArenaEnterDataGet>(
        ServerArena.Instance.ArenaEnterDataGet, reply =>
        {
            (MyRank, SeasonEndAt, SettleEndAt) = (reply.myRank, reply.seasonEndAt, reply.seasonSettleEndAt);
            (_ticket_reset_at, TicketPurchaseNum) = (reply.ticketResetAt, reply.ticketPurchasedNumber);
            (RankDataList, MyRankData) = (reply.list ?? [], reply.mine);
            for (int i = 0; i < TopLeader.Length; i++) TopLeader[i] = reply.topsLeader?.ElementAtOrDefault(i) ?? 0;
            Root.DItem.SetItemValue(TicketItemId, reply.ticketNumber);
            Post(GEventKey.E_ARENA_SEASON_STATUS_CHANGE);
            success?.Invoke();
        }, isOverlayFirst: true, failed: failed, left: failed);

    /// <param name="is_refresh">Whether the player has asked for other opponents, which he can only do again after a moment.</param>
    public void ArenaOpponentListGet(bool is_refresh, Action<List<Response.ArenaRankData>>? success) =>
        Ask<Response.ArenaOpponentListGet>(ServerArena.Instance.ArenaOpponentListGet, reply =>
        {
            if (is_refresh) RefreshChallengeCd = RefreshInterval;
            success?.Invoke(reply.list ?? []);
        }, isOverlayFirst: true);

    public void ArenaTicketBuy(int number, System.Action? success)
    {
        Spend<Response.ArenaTicketBuy>((ok, error) => ServerArena.Instance.ArenaTicketBuy(number, ok, error), reply =>
        {
            TicketPurchaseNum += number;
            Root.DoReward(reply.reward ?? []);
            success?.Invoke();
        }, isOverlayFirst: true);
    }

    /// <summary>Takes a ticket and fetches the opponent's team.</summary>
    /// <param name="success">Called when the fight can begin.</param>
    public void ArenaChallengeStart(int id, bool is_bot, System.Action? success) =>
        Spend<Response.ArenaChallengeStart>((ok, error) => ServerArena.Instance.ArenaChallengeStart(id, is_bot, ok, error), reply =>
        {
            (_current_challenge_id, _current_challenge_is_bot) = (id, is_bot);
            CurrentChallengeData = Known(reply.opponentData);
            Root.BeginFight(reply.consume, success);
        }, isOverlayFirst: true);

    /// <summary>Leaves out the heroes and the gear that only newer tables know, or nobody would come to the fight.</summary>
    static Response.ArenaOpponentData? Known(Response.ArenaOpponentData? opponent)
    {
        var (heroes, equipment) = (GConfigData.Instance.DHero.DicData, GConfigData.Instance.DEquip.DicData);
        opponent?.heroes?.RemoveAll(hero => !heroes.ContainsKey(hero.ID));
        opponent?.waitingHeroes?.RemoveAll(hero => !heroes.ContainsKey(hero.ID));
        opponent?.equips?.RemoveAll(piece => !equipment.ContainsKey(piece.id));
        return opponent;
    }

    /// <summary>Reports how the fight has ended.</summary>
    /// <param name="success">Is told how the score has changed, and what was gained.</param>
    /// <param name="failed">Called when the report has failed, or when the player has stopped waiting for the answer.</param>
    public void ChallengeCompleted(bool is_win, Action<int, List<UserData.Item>>? success, System.Action? failed = null)
    {
        var (id, isBot) = (_current_challenge_id, _current_challenge_is_bot);
        Conclude<Response.ArenaChallengeCompleted>((ok, error) => ServerArena.Instance.ArenaChallengeCompleted(id, isBot, is_win, ok, error),
            reply => Settle(reply.finalScore, reply.diffScore, reply.reward, success), failed);
    }

    /// <summary>Wins against a much weaker opponent without a fight.</summary>
    public void ArenaCrushOpponent(int id, bool is_bot, Action<int, List<UserData.Item>>? success) =>
        Spend<Response.ArenaCrushOpponent>(
            (ok, error) => ServerArena.Instance.ArenaCrushOpponent(id, is_bot, ok, error),
            reply => Settle(reply.finalScore, reply.diffScore, reply.reward, success), isOverlayFirst: true);

    public void ArenaBattleReportGet(Action<List<Response.ArenaBattleReportData>>? success) =>
        Ask<Response.ArenaBattleReportGet>(ServerArena.Instance.ArenaBattleReportGet, reply =>
        {
            var reports = reply.list ?? [];
            int lastRead = ZRPrefsX.GetInt(GLocalDataKey.ARENA_REPORT_LAST_OPEN_TIMESTAMP);
            if (lastRead > ZRTool.UTCTimeSecondInt()) lastRead = 0; // they were read while the clock was ahead
            IsHasNewReport = reports.Exists(report => report.type == Attacked && report.createdAt > lastRead);
            Post(GEventKey.E_ARENA_REPORT_STATUS_CHANGE);
            success?.Invoke(reports);
        }, isOverlayFirst: true);

    /// <summary>Takes away the sign that there are new reports of the arena's fights.</summary>
    public void ReadReport()
    {
        IsHasNewReport = false;
        Post(GEventKey.E_ARENA_REPORT_STATUS_CHANGE);
    }

    /// <summary>Enters the power of the player's arena team in the ranking that was fetched last.</summary>
    public void TakeTeamPower(int power)
    {
        if (power == 0 || MyRankData == null) return;
        MyRankData.teamPower = power;
        foreach (var entry in RankDataList)
            if (entry.userID == MyRankData.userID) entry.teamPower = power;
    }

    void Settle(int score, int change, List<Response.DetailItem>? rewards, Action<int, List<UserData.Item>>? success)
    {
        if (MyRankData != null) MyRankData.score = score;
        var gains = Root.DoReward(rewards ?? []);
        success?.Invoke(change, gains);
    }
}
