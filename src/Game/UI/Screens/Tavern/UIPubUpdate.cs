using Mosslight.Engine;
using PubRefreshType = ZRNetwork.PubRefreshType;

/// <summary>Offers a new board at once: for an advert, for a bell, or for diamonds where there is no bell.</summary>
public class UIPubUpdate : Component
{
    const int ItemID = 2006, DianmondID = KnownItem.Diamonds;

    [Bound] UIPriceTag _price = null!;
    [Bound] UIButtonAds _btn_ad = null!;

    public Action<PubRefreshType>? ActionRefresh { get; set; }

    static GUserData Player => GUserData.Instance;
    static DataParameter Parameter => GConfigData.Instance.DParameter.Data;
    static PubRefreshType Currency => Player.DItem.IsItemEnough(ItemID, 1) ? PubRefreshType.Coupon : PubRefreshType.Diamond;

    protected override void Created()
    {
        _btn_ad.StrAdPlace = GAdPlace.AD_PLACE_PUB_UPDATE;
        _btn_ad.OnCheckCanWatchAd = OnCheckCanWatchAd;
        _btn_ad.OnGainReward = () => Refresh(PubRefreshType.Ad);
    }

    public void EnableShow(bool isShow)
    {
        Object.SetShown(isShow);
        if (!isShow) return;
        var (item, number) = Price(Currency);
        _price.Show(item, number);
        _btn_ad.SetAdText(ZRString.Format("{0}/{1}", Player.Data.Pub.PubAdsUpdateNumber, Parameter.PubUpdateAdsNumber));
    }

    static bool OnCheckCanWatchAd()
    {
        if (Player.Data.Pub.PubAdsUpdateNumber > 0) return true;
        PlayerTip.Show("free_times_lack");
        return false;
    }

    void OnClickItemUpdate()
    {
        var (item, number) = Price(Currency);
        if (Player.DItem.IsItemEnough(item, number)) Refresh(Currency);
        else PlayerTip.Show("lack_of_resources");
    }

    void Refresh(PubRefreshType type)
    {
        Object.Vanish();
        ActionRefresh?.Invoke(type);
    }

    /// <summary>Takes from the player's bag what the server has charged for a new board.</summary>
    public void Pay(PubRefreshType type)
    {
        var (item, number) = Price(type);
        if (number > 0) Player.DItem.SetItemValueDelta(item, -number, is_max_limit: false, is_event: true);
    }

    static (int Item, int Number) Price(PubRefreshType type) => type switch
    {
        PubRefreshType.Coupon => (ItemID, 1),
        PubRefreshType.Diamond => (DianmondID, Parameter.PubUpdateDiamondNumber),
        _ => (DianmondID, 0),
    };

    void OnClickClose() => Object.Vanish();
}
