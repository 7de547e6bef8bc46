public class ServerShop : ServerFeature<ServerShop>
{
    public void ShopEnterDataGet(
        DataShopType type, int activityId, Action<Response.ShopEnterDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.ShopEnterDataGet,
            new Request.ShopEnterDataGet { type = (int)type, activityID = activityId }, success, error);

    public void ShopFreePurchase(
        int id, int num, DataShopType type, int activityId,
        Action<Response.ShopFreePurchase>? success, Action<ResponseError>? error) =>
        Lasting(Action.ShopFreePurchase, new Request.ShopFreePurchase
        {
            id = id,
            num = num,
            type = (int)type,
            activityID = activityId,
        }, success, error);

    public void ActivityShopConfigListGet(Action<Response.ActivityShopConfigListGet>? success, Action<ResponseError>? error) =>
        Queued(Action.ActivityShopConfigListGet, success, error);

    public void ActivityHeroStarUpgradeConfigListGet(
        Action<Response.ActivityHeroStarUpgradeConfigListGet>? success, Action<ResponseError>? error) =>
        Queued(Action.ActivityHeroStarUpgradeConfigListGet, success, error);
}
