using Mosslight.Engine;

/// <summary>An offer of the fish shop, with its price and how often it can still be bought.</summary>
public class UIFishRewardItem : GameBehaviour
{
    [Bound] Image _bg = null!;
    [Bound] Sprite _sprite_open = null!, _sprite_sold = null!;
    [Bound] SceneObject costBg = null!, yikong = null!;
    [Bound] Image cost_icon = null!;
    [Bound] Text cost = null!, xiangou = null!;
    [Bound] UIRewardItem ui_rewarditem = null!;
    [Bound] SceneObject _suipian = null!;
    [Bound] Colour _enough, _short;

    DataShopItem _config_item = null!;

    /// <summary>How often the offer can still be bought; -1 without a limit.</summary>
    int Count;

    static GUserDataItem Bag => GUserData.Instance.DItem;
    bool IsAvailable => Count != 0;
    bool IsAffordable => Bag.ItemValue(_config_item.ConsumeParse.ID) >= _config_item.ConsumeParse.Need;

    public void UpdateData(Response.ShopItem good)
    {
        var config = GConfigData.Instance;
        _config_item = config.DShop.Info(good.ID);
        var reward = _config_item.Reward[0];
        _suipian.Active = config.DItem.Type(reward.ID) == DItemType.Fragments;
        Count = _config_item.Limit == BuyLimitType.None ? -1 : Math.Max(0, _config_item.BuyLimit - good.purchaseTimes);
        xiangou.Content = good.canPurchase ? ShopLimit.Text(_config_item, good) : "";
        ui_rewarditem.UpdateData(reward.ID, reward.Value);
        ui_rewarditem.SetGray(!IsAvailable);
        cost_icon.Sprite = config.DItem.IconSprite(_config_item.ConsumeParse.ID);
        cost.Content = _config_item.ConsumeParse.Need.Grouped();
        cost.Colour = IsAffordable ? _enough : _short;
        costBg.Active = IsAvailable;
        yikong.Active = !IsAvailable;
        _bg.Sprite = IsAvailable ? _sprite_open : _sprite_sold;
    }

    void BuyBtn()
    {
        if (!IsAffordable) PlayerTip.Show("lack_of_resources");
        else if (!IsAvailable) PlayerTip.Show("sold_out");
        else
            Post(GEventKey.E_BUY_FISH_ITEM_SHOP_REFRESH_TIP, new UIFishShopTip.CostData(
                _config_item.ID, _config_item.Reward[0].ID, _config_item.Reward[0].Value, _config_item.ConsumeParse.ID, _config_item.ConsumeParse.Need));
    }
}
