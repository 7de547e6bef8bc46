/// <summary>
/// Queues the dungeon requests. A fight is framed by DungeonChallengeStart and
/// DungeonChallengeCompleted, while DungeonSweep needs a single call. No state is held between
/// calls, so the dungeon's ID is passed each time.
/// </summary>
public class ServerDungeon : ServerFeature<ServerDungeon>
{
    public void DungeonDataGet(Action<Response.DungeonDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.DungeonDataGet, success, error);

    public void DungeonChallengeStart(
        int dungeonId, Action<Response.DungeonChallengeStart>? success, Action<ResponseError>? error) =>
        Queued(Action.DungeonChallengeStart, new Request.DungeonChallengeStart { id = dungeonId }, success, error);

    /// <summary>
    /// A lost fight can be reported too: isWin becomes the body's success field, whereas the
    /// success callback only tells that the reply has come.
    /// </summary>
    public void DungeonChallengeCompleted(
        int dungeonId, bool isWin, Action<Response.DungeonChallengeCompleted>? success, Action<ResponseError>? error) =>
        Queued(Action.DungeonChallengeCompleted,
            new Request.DungeonChallengeCompleted { id = dungeonId, success = isWin }, success, error);

    /// <summary>
    /// Names neither a dungeon nor a score, so which reward is meant is left to the server.
    /// </summary>
    public void DungeonScoreRewardGet(Action<Response.DungeonScoreRewardGet>? success, Action<ResponseError>? error) =>
        Queued(Action.DungeonScoreRewardGet, success, error);

    /// <summary>Takes the reward of a beaten dungeon without a fight.</summary>
    public void DungeonSweep(int dungeonId, Action<Response.DungeonSweep>? success, Action<ResponseError>? error) =>
        Queued(Action.DungeonSweep, new Request.DungeonSweep { id = dungeonId }, success, error);
}
