public class ServerPayFund : ServerFeature<ServerPayFund>
{
    public void FundDataGet(PayFundType type, Action<Response.FundDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.FundDataGet, new Request.FundDataGet { type = (int)type }, success, error);

    public void FundRewardGet(PayFundType type, Action<Response.FundRewardGet>? success, Action<ResponseError>? error) =>
        Queued(Action.FundRewardGet, new Request.FundRewardGet { type = (int)type }, success, error);
}
