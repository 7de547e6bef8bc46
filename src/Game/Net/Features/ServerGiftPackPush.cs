/// <summary>The requests and pushes about gift packs that the server offers at certain moments.</summary>
public class ServerGiftPackPush : ServerFeature<ServerGiftPackPush>
{
    public event EventHandler<Response.GiftPackPushReceive>? OnGiftPackPushTrigger;

    public ServerGiftPackPush() => Raises(Action.GiftPackPushReceive, () => OnGiftPackPushTrigger);

    public void GiftPackPushEnterDataGet(Action<Response.GiftPackPushEnterDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.GiftPackPushEnterDataGet, success, error);
}
