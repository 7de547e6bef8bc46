using Mosslight.Engine;
using ActivityIdEnum = GUserDataActivity.ActivityIdEnum;
using Status = UIRewardItemPlus.RewardStatusType;

/// <summary>A star of the feast's hero, with the free gift and the bundle for sale that it unlocks.</summary>
public class HeroSellGrowNodeItem : GameBehaviour
{
    [Bound] Image _bg = null!;
    [Bound] Sprite _sprite_open = null!;
    [Bound] Sprite _sprite_closed = null!;
    [Bound] Image _star = null!;
    [Bound] Sprite _star_on = null!;
    [Bound] Sprite _star_off = null!;
    [Bound] Text _text_progress_milestone = null!;
    [Bound] UIRewardItemPlus _ui_reward_item_plus = null!;
    [Bound] SceneObject _red_dot = null!;
    [Bound] CellPool<UIRewardItemPlus> _node_paid_reward = null!;
    [Bound] Text _text_buy_limit = null!;
    [Bound] UIButtonIAP _btn_pay = null!;

    Response.ShopItem? _free_shop_data;

    static GConfigData Config => GConfigData.Instance;

    /// <param name="stars">The stars that the hero has; null while he is not the player's own.</param>
    public void SetData(int star, int? stars, Response.ShopItem? free, Response.ShopItem? paid)
    {
        _free_shop_data = free;
        bool isReached = stars >= star;
        _bg.Sprite = isReached ? _sprite_open : _sprite_closed;
        _star.Sprite = isReached ? _star_on : _star_off;
        _text_progress_milestone.Content = star > 0 ? Config.DLanguage.GetStringFormat("hero_sell_grow_item_star_level", star)
            : Config.DLanguage.GetString("hero_sell_grow_item_star_gain");
        ShowFree(isReached);
        ShowPaid(isReached, stars != null, paid);
    }

    void ShowFree(bool isReached)
    {
        _ui_reward_item_plus.Object.Active = _free_shop_data != null;
        if (_free_shop_data == null) return;
        var gift = Config.DShop.Info(_free_shop_data.ID).Reward[0];
        var state = !isReached ? Status.NotAchieved : _free_shop_data.purchaseTimes > 0 ? Status.Received : Status.NotReceived;
        _ui_reward_item_plus.SetData(gift.ID, gift.Value, state, OnFreeRewardClick);
        _red_dot.Active = state == Status.NotReceived;
    }

    void ShowPaid(bool isReached, bool isOwned, Response.ShopItem? paid)
    {
        _btn_pay.Object.Active = paid != null;
        _text_buy_limit.Content = "";
        if (paid == null)
        {
            _node_paid_reward.Show(0);
            return;
        }
        var row = Config.DShop.Info(paid.ID);
        bool isSoldOut = paid.purchaseTimes >= row.BuyLimit;
        // They never shine like gifts that can be taken, as they have to be paid first.
        var state = isReached && isSoldOut ? Status.Received : Status.NotAchieved;
        _node_paid_reward.Show(row.Reward, (cell, gift) => cell.SetData(gift.ID, gift.Value, state, null));
        _text_buy_limit.Content = ShopLimit.Text(row, paid);
        _btn_pay.ActivityId = ActivityIdEnum.HeroSellGrow;
        _btn_pay.SetText(isReached && isSoldOut ? Config.DLanguage.GetString("sold_out") : null);
        _btn_pay.OrderID = row.OrderID;
        if (!isOwned) _btn_pay.Disable("hero_not_get");
        else if (!isReached) _btn_pay.Disable("text_hero_sell_grow_level_not_achieved");
        else if (isSoldOut) _btn_pay.Disable("reach_purchase_up_limit");
        else _btn_pay.Enable();
        _btn_pay.CheckIsHandling();
    }

    void OnFreeRewardClick()
    {
        if (_free_shop_data is { canPurchase: true } gift) ShopClaim.Take(gift.ID, DataShopType.StarUpgrade, SaleGoods.StarShop);
        else PlayerTip.Show("not_purchase_times");
    }
}
