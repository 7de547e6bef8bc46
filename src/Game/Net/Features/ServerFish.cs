/// <summary>
/// Queues the requests of the fishing game: the fishing itself, its orders, the title, the pond and
/// the catalogue. Only BeginFishing sends values. The other requests name just their action, so the
/// server has to work from what it knows of the player. Nothing is stored here, and results reach
/// the caller through the callbacks alone.
/// </summary>
public class ServerFish : ServerFeature<ServerFish>
{
    public void OpenFish(Action<Response.FishingEnterDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.FishingEnterDataGet, success, error);

    /// <summary>
    /// Spot and bait are both ints, so swapped arguments compile.
    /// </summary>
    public void BeginFishing(
        int fishSpot, int fishBait, Action<Response.FishingDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.FishingDataGet, new Request.FishingDataGet { fishSpot = fishSpot, fishBait = fishBait }, success, error);

    /// <summary>
    /// Fetches the settlement data but does not ask for it to be cleared; that takes
    /// CloseSettlementData.
    /// </summary>
    public void CloseFish(Action<Response.FishingSettlementDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.FishingSettlementDataGet, success, error);

    /// <summary>
    /// Belongs after CloseFish, once the settlement in its reply has been used, because it asks the
    /// server to clean that data.
    /// </summary>
    public void CloseSettlementData(Action<Response.FishingCleanSettlementDataSend>? success, Action<ResponseError>? error) =>
        Queued(Action.FishingCleanSettlementDataSend, success, error);

    /// <summary>
    /// Does not say which fish is meant, and neither does ReplaceFish. Both depend on the state the
    /// server holds when the request has its turn.
    /// </summary>
    public void RecycleFish(Action<Response.FishingRecycle>? success, Action<ResponseError>? error) =>
        Queued(Action.FishingRecycle, success, error);

    public void ReplaceFish(Action<Response.FishingReplace>? success, Action<ResponseError>? error) =>
        Queued(Action.FishingReplace, success, error);

    public void EnterOrder(Action<Response.FishingOrderEnterDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.FishingOrderEnterDataGet, success, error);

    public void RefreshOrder(Action<Response.FishingOrderRefresh>? success, Action<ResponseError>? error) =>
        Queued(Action.FishingOrderRefresh, success, error);

    /// <summary>
    /// One call covers the orders' rewards together, so no order ID is sent.
    /// </summary>
    public void OrderReward(Action<Response.FishingOrderRewardAllGet>? success, Action<ResponseError>? error) =>
        Queued(Action.FishingOrderRewardAllGet, success, error);

    public void Title(Action<Response.FishingTitleDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.FishingTitleDataGet, success, error);

    /// <summary>
    /// Names no target level. Queued does not replace waiting requests as Latest does, so calling
    /// this twice asks for two upgrades.
    /// </summary>
    public void UpgradeTitle(Action<Response.FishingTitleUpgrade>? success, Action<ResponseError>? error) =>
        Queued(Action.FishingTitleUpgrade, success, error);

    public void GetFishPond(Action<Response.FishingPondDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.FishingPondDataGet, success, error);

    /// <summary>Fetches what the next level of the pond costs and brings.</summary>
    public void FishPondUpgradeShow(Action<Response.FishingPondUpgradeInfoGet>? success, Action<ResponseError>? error) =>
        Queued(Action.FishingPondUpgradeInfoGet, success, error);

    /// <summary>
    /// Asks for the upgrade itself, whereas FishPondUpgradeShow only fetches its cost and effect.
    /// </summary>
    public void FishPondUpgrade(Action<Response.FishingPondUpgrade>? success, Action<ResponseError>? error) =>
        Queued(Action.FishingPondUpgrade, success, error);

    /// <summary>
    /// The time spent away is not sent, so the client's clock has no part in the request.
    /// </summary>
    public void FishPondOffline(Action<Response.FishingPondOfflineRewardGet>? success, Action<ResponseError>? error) =>
        Queued(Action.FishingPondOfflineRewardGet, success, error);

    public void GetFishEnchiridion(Action<Response.FishingCatalogGet>? success, Action<ResponseError>? error) =>
        Queued(Action.FishingCatalogGet, success, error);
}
