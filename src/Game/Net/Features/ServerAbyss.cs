/// <summary>
/// Sends the abyss requests through the queue of ServerFeature, so each waits for the connection
/// and for its turn. No state is kept here: a reply reaches only the callback given with the call.
/// </summary>
public class ServerAbyss : ServerFeature<ServerAbyss>
{
    public void GetData(Action<Response.AbyssGet>? success, Action<ResponseError>? error) =>
        Queued(Action.AbyssGet, success, error);

    public void SetLevel(int level, Action<Response.AbyssLevelSet>? success, Action<ResponseError>? error) =>
        Queued(Action.AbyssLevelSet, new Request.AbyssLevelSet { Level = level }, success, error);

    public void GetRank(Action<Response.AbyssRankGet>? success, Action<ResponseError>? error) =>
        Queued(Action.AbyssRankGet, success, error);

    /// <summary>
    /// The caller builds the body. It is encoded during the call, so later changes to the item do
    /// not reach the server.
    /// </summary>
    public void SetRank(Request.AbyssRankSet item, Action<Response.AbyssRankSet>? success, Action<ResponseError>? error) =>
        Queued(Action.AbyssRankSet, item, success, error);

    public void GetReward(Action<Response.AbyssRewardGet>? success, Action<ResponseError>? error) =>
        Queued(Action.AbyssRewardGet, success, error);
}
