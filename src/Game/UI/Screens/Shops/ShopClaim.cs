/// <summary>Buys an offer for items, for an advert or for nothing, but not for money, and has the shop's goods fetched anew.</summary>
public static class ShopClaim
{
    public static void Take(int id, DataShopType shop, int activity, System.Action? done = null) =>
        GUserData.Instance.DShop.BuyFreePurchaseOfActivity(id, 1, shop, activity, reply =>
        {
            PlayerTip.Show("purchase_success");
            GUserData.Instance.DoReward(reply.reward ?? []);
            GUserData.Instance.DShop.ShopEnterDataGetOfActivity(shop, activity, done);
        });
}
