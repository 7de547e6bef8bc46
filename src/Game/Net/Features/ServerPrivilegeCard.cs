public class ServerPrivilegeCard : ServerFeature<ServerPrivilegeCard>
{
    public void PrivilegeCardEnterDataGet(Action<Response.PrivilegeCardEnterDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.PrivilegeCardEnterDataGet, success, error);

    public void PrivilegeCardDailyRewardGet(
        int id, Action<Response.PrivilegeCardDailyRewardGet>? success, Action<ResponseError>? error) =>
        Queued(Action.PrivilegeCardDailyRewardGet, new Request.PrivilegeCardDailyRewardGet { id = id }, success, error);
}
