public class ServerGoddessDefense : ServerFeature<ServerGoddessDefense>
{
    public void SetLevel(
        Request.GoddessDefenseLevelSet item, Action<Response.GoddessDefenseLevelSet>? success, Action<ResponseError>? error) =>
        Queued(Action.GoddessDefenseLevelSet, item, success, error);

    public void GetRank(Action<Response.GoddessDefenseRankGet>? success, Action<ResponseError>? error) =>
        Queued(Action.GoddessDefenseRankGet, success, error);

    public void SetRank(
        Request.GoddessDefenseRankSet item, Action<Response.GoddessDefenseRankSet>? success, Action<ResponseError>? error) =>
        Queued(Action.GoddessDefenseRankSet, item, success, error);

    public void GetReward(Action<Response.GoddessDefenseRewardGet>? success, Action<ResponseError>? error) =>
        Queued(Action.GoddessDefenseRewardGet, success, error);
}
