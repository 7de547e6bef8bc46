using Mosslight.Engine;

/// <summary>Asks before pearls are spent.</summary>
public class UIFishShopTip : GameBehaviour
{
    public readonly record struct CostData(int ShopId, int ID, int Num, int CostID, int CostNum);

    [Bound] SceneObject _tip = null!;
    [Bound] Image _up_icon = null!, _btn_icon = null!;
    [Bound] Text _up_num = null!, _btn_icon_memo = null!, _item_memo = null!;
    [Bound] UIRewardItem _item = null!;

    CostData _cost_data;

    protected override void Started() => Listen<CostData>(GEventKey.E_BUY_FISH_ITEM_SHOP_REFRESH_TIP, Init);

    void Init(CostData data)
    {
        _cost_data = data;
        var config = GConfigData.Instance;
        _item.UpdateData(data.ID, data.Num);
        _item_memo.Content = config.DLanguage.GetString(config.DItem.Info(data.ID).Name);
        _up_icon.Sprite = _btn_icon.Sprite = config.DItem.IconSprite(data.CostID);
        _btn_icon_memo.Content = data.CostNum.Grouped();
        _up_num.Content = GUserData.Instance.DItem.ItemValue(data.CostID).Short();
        _tip.Appear();
    }

    void Buy()
    {
        Close();
        GUserData.Instance.DShop.BuyFreePurchase(_cost_data.ShopId, 1, DataShopType.FishShop, static reply =>
        {
            GUserData.Instance.DoReward(reply.reward);
            PlayerTip.Show("purchase_success");
            Post(GEventKey.E_BUY_FISH_ITEM_SHOP_REFRESH);
        });
    }

    void Close() => _tip.Vanish();

    /// <summary>Puts the question away when the player leaves the shop.</summary>
    protected override void Hidden() => _tip.Active = false;
}
