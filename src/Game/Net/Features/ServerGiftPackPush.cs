/// <summary>Gift packs that the server offers when it sees fit.</summary>
public class ServerGiftPackPush : ServerFeature<ServerGiftPackPush>
{
    public event EventHandler<Response.GiftPackPushReceive>? OnGiftPackPushTrigger;

    public ServerGiftPackPush() => Raises(Action.GiftPackPushReceive, () => OnGiftPackPushTrigger);

    public void GiftPackPushEnterDataGet(Action<Response.GiftPackPushEnterDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.GiftPackPushEnterDataGet, success, error);
}
