public class ServerTreasure : ServerFeature<ServerTreasure>
{
    public void GetData(Action<Response.TreasureGet>? success, Action<ResponseError>? error) =>
        Queued(Action.TreasureGet, success, error);

    public void Open(Action<Response.TreasureOpen>? success, Action<ResponseError>? error) =>
        Queued(Action.TreasureOpen, success, error);

    /// <summary>Claims what the last chest gives for watching an advert.</summary>
    public void TreasureReceiveAd(Action<Response.TreasureReceiveAd>? success, Action<ResponseError>? error) =>
        Queued(Action.TreasureReceiveAd, success, error);
}
