using Mosslight.Engine;

/// <summary>The buttons that buy a good: for money, for items or for an advert. Once it is sold out, there is a sign in their place.</summary>
public class UIShopButtons : GameBehaviour
{
    [Bound] UIButtonIAP _btn_cost_money = null!;
    [Bound] UIButtonAds _btn_cost_free = null!;
    [Bound] Button _btn_cost_item = null!;
    [Bound] UIPriceTag _price = null!;

    /// <summary>Stands in place of the price if the good costs nothing.</summary>
    [Bound] SceneObject _text_free = null!;
    [Bound] SceneObject _node_sold_out = null!;

    Response.ShopItem? _good;
    System.Action? _claim, _pay;

    static DataShopItem Row(Response.ShopItem good) => GConfigData.Instance.DShop.Info(good.ID);

    protected override void Created()
    {
        _btn_cost_item.Clicked.Add(() => (_pay ?? _claim)?.Invoke());
        _btn_cost_free.OnGainReward = () => _claim?.Invoke();
    }

    /// <param name="pay">Asks before items are spent; without it they are spent at once.</param>
    public void Show(Response.ShopItem good, System.Action? pay = null)
    {
        _good = good;
        _claim = () => ShopClaim.Take(good.ID, Row(good).ShopType, 0);
        _pay = pay;

        var row = Row(good);
        _btn_cost_free.StrAdPlace = row.ShopType switch
        {
            DataShopType.EnergyShop => GAdPlace.AD_PLACE_ENERGY_FREE_REWARD,
            DataShopType.GroceryStore => GAdPlace.AD_PLACE_EASY_SHOP,
            _ => GAdPlace.AD_PLACE_SHOP_RES,
        };
        var way = good.canPurchase ? row.ConsumeParse.Type : 0;
        _btn_cost_money.Object.Active = way == ConsumeType.CostMoney;
        _btn_cost_free.Object.Active = way == ConsumeType.CostFree;
        _btn_cost_item.Object.Active = way == ConsumeType.CostItem;
        _node_sold_out.Active = !good.canPurchase;
        if (way == ConsumeType.CostMoney)
        {
            _btn_cost_money.OrderID = row.OrderID;
            _btn_cost_money.Enable();
            _btn_cost_money.CheckIsHandling();
        }
        else if (way == ConsumeType.CostItem)
        {
            bool isFree = row.ConsumeParse.Need == 0;
            _text_free.Active = isFree;
            _price.Object.Active = !isFree;
            if (!isFree) _price.Show(row.ConsumeParse.ID, row.ConsumeParse.Need);
        }
    }

    void OnClickSoldOut()
    {
        if (_good != null) PlayerTip.Show(Row(_good).ConsumeParse.Type == ConsumeType.CostFree ? "free_times_lack" : "not_purchase_times");
    }
}
