using Mosslight.Engine;

/// <summary>One good on a shelf of the shop. A press on its picture explains it.</summary>
public class UIShopResRewardItem : GameBehaviour
{
    [Bound] Image _bg = null!;
    [Bound] Sprite _sprite_open = null!;
    [Bound] Sprite _sprite_sold = null!;
    [Bound] Text _text_name = null!;
    [Bound] Text _text_num = null!;
    [Bound] Image _img_icon = null!;
    [Bound] SceneObject _img_red_point = null!;
    [Bound] UIShopButtons _buttons = null!;

    // The tip in the corner: doubled once, how often it can be had, sold out.
    [Bound] Image _bg_red_tip = null!;
    [Bound] Text _text_red_tip = null!;
    [Bound] Sprite _tip_double = null!;
    [Bound] Sprite _tip_limit = null!;
    [Bound] Sprite _tip_sold = null!;

    /// <summary>The ID of the item that is sold; 0 for none.</summary>
    int _item;

    static GConfigData Config => GConfigData.Instance;

    public void SetData(Response.ShopItem good)
    {
        var row = Config.DShop.Info(good.ID);
        _item = row.Reward.Count == 0 ? 0 : row.Reward[0].ID;
        bool isSold = !good.canPurchase;
        _bg.Sprite = isSold ? _sprite_sold : _sprite_open;
        _text_name.Content = Config.DLanguage.GetString(row.Name);
        _text_num.Content = row.Reward.Count == 0 ? "" : row.Reward[0].Value > 1 ? row.Reward[0].Value.Grouped() : "x1";
        _img_icon.Sprite = row.Icon != "" ? GSpriteAtlas.Instance.Icon(row.Icon)
            : row.Reward.Count > 0 ? Config.DItem.IconSprite(row.Reward[0].ID) : null;
        _img_icon.Grey = isSold ? 1 : 0;
        _img_red_point.Active = good.canPurchase && row.ConsumeParse is { Type: ConsumeType.CostFree } or { Type: ConsumeType.CostItem, Need: 0 };
        ShowTip(good, row);
        _buttons.Show(good);
    }

    void ShowTip(Response.ShopItem good, DataShopItem row)
    {
        (_bg_red_tip.Sprite, _text_red_tip.Content) = good switch
        {
            { showDouble: true } => (_tip_double, Config.DLanguage.GetString("shop_first_pay_double")),
            { canPurchase: false } => (_tip_sold, Config.DLanguage.GetString("sold_out")),
            _ => (_tip_limit, ShopLimit.Text(row, good)),
        };
        _bg_red_tip.Object.Active = _text_red_tip.Content != "";
    }

    void OnClickIcon()
    {
        if (_item != 0) Post(GEventKey.E_UI_TIP_ITEM, new UITip.ItemInfo(_item, _img_icon.Object));
    }
}
