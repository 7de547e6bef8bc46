using Mosslight.Engine;
using ActivityIdEnum = GUserDataActivity.ActivityIdEnum;

/// <summary>A pack: what is in it, how often it can be had, and what it costs.</summary>
public class UIShopPackItem : Component
{
    [Bound] Image _bg = null!;
    [Bound] Sprite _sprite_open = null!;
    [Bound] Sprite _sprite_sold = null!;
    [Bound] Image _card = null!;
    [Bound] Image _picture = null!;
    [Bound] SceneObject _sold_stamp = null!;
    [Bound] Text _gift_name = null!;
    [Bound] Text _text_purchase_limit = null!;
    [Bound] CellPool<UIRewardItem> _ui_gift_item = null!;

    // The buttons for a pack that costs money, and for a free one.
    [Bound] UIButtonIAP _btn_pay = null!;
    [Bound] SceneObject _btn_free = null!;

    Response.ShopItem _shop_data = null!;
    DataShopType _shop_type = DataShopType.Shop;
    int _shop_activity_id;

    static GConfigData Config => GConfigData.Instance;

    /// <summary>Sets the shop and the activity that sell the pack. To be called first, unless it is the main shop.</summary>
    public void SetFreePurchaseParam(DataShopType shop, int activity) => (_shop_type, _shop_activity_id) = (shop, activity);

    public void SetData(Response.ShopItem item)
    {
        _shop_data = item;
        var row = Config.DShop.Info(item.ID);
        bool isSold = !item.canPurchase, isFree = row.ConsumeParse.Type != ConsumeType.CostMoney;
        _bg.Sprite = isSold ? _sprite_sold : _sprite_open;
        _sold_stamp.Active = isSold;
        _card.Sprite = GSpriteAtlas.Instance.Icon(Config.QualityIcon(Config.DItem.Info(row.Reward[0].ID).Quality).Card);
        if (GSpriteAtlas.Instance.Icon(row.Icon) is { } picture) _picture.Sprite = picture;
        _card.Grey = _picture.Grey = isSold ? 1 : 0;
        _gift_name.Content = Config.DLanguage.GetString(row.Name);
        _text_purchase_limit.Content = ShopLimit.Text(row, item);
        _ui_gift_item.Show(row.Reward, (cell, gift) =>
        {
            cell.UpdateData(gift.ID, gift.Value);
            cell.SetGray(isSold);
        });

        _btn_free.Active = isFree && !isSold;
        _btn_pay.Object.Active = !_btn_free.Active;
        _btn_pay.ActivityId = (ActivityIdEnum)_shop_activity_id;
        _btn_pay.SetText(isSold ? Config.DLanguage.GetString("sold_out") : null);
        _btn_pay.OrderID = row.OrderID;
        if (isSold) _btn_pay.Disable("not_purchase_times");
        else _btn_pay.Enable();
        _btn_pay.CheckIsHandling();
    }

    void OnBuyClick() => ShopClaim.Take(_shop_data.ID, _shop_type, _shop_activity_id);
}
