/// <summary>
/// Queues the arena's requests, from entry data and tickets to fights and reports. A fight takes
/// two calls, ArenaChallengeStart before it and ArenaChallengeCompleted after it. Nothing is
/// remembered in between, so the caller passes the same opponent to both.
/// </summary>
public class ServerArena : ServerFeature<ServerArena>
{
    public void ArenaEnterDataGet(Action<Response.ArenaEnterDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.ArenaEnterDataGet, success, error);

    public void ArenaTicketBuy(int number, Action<Response.ArenaTicketBuy>? success, Action<ResponseError>? error) =>
        Queued(Action.ArenaTicketBuy, new Request.ArenaTicketBuy { number = number }, success, error);

    public void ArenaOpponentListGet(Action<Response.ArenaOpponentListGet>? success, Action<ResponseError>? error) =>
        Queued(Action.ArenaOpponentListGet, success, error);

    /// <summary>
    /// The ID goes out as uid, and isBot beside it says whether that opponent is a bot. Keep the
    /// two together for the later calls.
    /// </summary>
    public void ArenaChallengeStart(
        int id, bool isBot, Action<Response.ArenaChallengeStart>? success, Action<ResponseError>? error) =>
        Queued(Action.ArenaChallengeStart, new Request.ArenaChallengeStart { uid = id, isBot = isBot }, success, error);

    /// <summary>
    /// The client reports the outcome: isWin goes out as the body's success field, which has
    /// nothing to do with the success callback.
    /// </summary>
    public void ArenaChallengeCompleted(
        int id, bool isBot, bool isWin, Action<Response.ArenaChallengeCompleted>? success, Action<ResponseError>? error) =>
        Queued(Action.ArenaChallengeCompleted,
            new Request.ArenaChallengeCompleted { uid = id, isBot = isBot, success = isWin }, success, error);

    /// <summary>Wins against a much weaker opponent without a fight.</summary>
    public void ArenaCrushOpponent(
        int id, bool isBot, Action<Response.ArenaCrushOpponent>? success, Action<ResponseError>? error) =>
        Queued(Action.ArenaCrushOpponent, new Request.ArenaCrushOpponent { uid = id, isBot = isBot }, success, error);

    public void ArenaBattleReportGet(Action<Response.ArenaBattleReportGet>? success, Action<ResponseError>? error) =>
        Queued(Action.ArenaBattleReportGet, success, error);
}
