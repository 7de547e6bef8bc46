using Mosslight.Engine;

/// <summary>A food that restores energy: the player uses what he has, or gets another for an advert or for diamonds.</summary>
public class UIEnergyShopItem : GameBehaviour
{
    [Bound] Text _text_item_name = null!;
    [Bound] UIRewardItem _item = null!;
    [Bound] Text _text_effect = null!;
    [Bound] Text _text_own_num = null!;
    [Bound] UIShopButtons _buttons = null!;
    [Bound] UIButtonAds _advert = null!;
    [Bound] SceneObject _btn_use = null!;

    Response.ShopItem _shop_item_info = null!;

    static GUserData Player => GUserData.Instance;
    static GDataLanguage Language => GConfigData.Instance.DLanguage;

    /// <summary>The ID of the food. The offer in the shop has the same ID.</summary>
    int ID => _shop_item_info.ID;
    string ItemName => Language.GetString(GConfigData.Instance.DItem.Info(ID).Name);

    protected override void Shown() => Every(UpdateAdWatchCd, 0, 1);
    protected override void Hidden() => CancelLater(UpdateAdWatchCd);

    public void SetData(Response.ShopItem good)
    {
        _shop_item_info = good;
        _text_item_name.Content = ItemName;
        _item.UpdateData(ID, 0);
        _text_effect.Content = $"+{GConfigData.Instance.DItem.Info(ID).Use}";
        UpdateOwnNum();
    }

    void UpdateOwnNum()
    {
        int owned = Player.DItem.ItemValue(ID);
        int limit = GConfigData.Instance.DShop.Info(ID).BuyLimit;
        _text_own_num.Content = owned > 0 ? Language.GetString("normal_own_1") + owned
            : Language.GetString("normal_purchase_limit_1") + $"{limit - _shop_item_info.purchaseTimes}/{limit}";
        _btn_use.Active = owned > 0;
        _buttons.Object.Active = owned == 0;
        _buttons.Show(_shop_item_info, OnPurchaseBtnClick);
        UpdateAdWatchCd();
    }

    /// <summary>Shows on the button for an advert that it is free, or how long the pause after the last advert still lasts.</summary>
    void UpdateAdWatchCd()
    {
        int left = Player.AdWatchCountdown;
        _advert.SetAdIconShow(left < 1);
        _advert.SetAdText(left < 1 ? Language.GetString("normal_free")
            : left >= 60 ? left / 60 + Language.GetString("normal_minute") : left + Language.GetString("normal_second"));
    }

    void OnUseBtnClick() => Ask("confirm_use_1", OnUse);

    void OnPurchaseBtnClick() => Ask("confirm_purchase_1", () =>
    {
        var price = GConfigData.Instance.DShop.Info(ID).ConsumeParse;
        if (Player.DItem.ItemValue(price.ID) < price.Need) PlayerTip.Show("not_enough_props");
        else ShopClaim.Take(ID, DataShopType.EnergyShop, 0);
    });

    void Ask(string question, System.Action yes) => Post(GEventKey.E_UI_TIP_CONFIRM, new UIConfirm.Data
    {
        Title = Language.GetString("normal_confirm"),
        Content = Language.GetStringFormat(question, ItemName),
        ActionConfirm = UIConfirm.IfYes(yes),
    });

    /// <summary>Uses up one food, and changes the bag by what the server answers. The energy itself comes in a message of its own.</summary>
    void OnUse() => Player.DEnergy.AddEnergyByItem(ID, changes =>
    {
        foreach (var change in changes)
        {
            Player.DItem.SetItemValueDelta(change.ID, change.Value, is_max_limit: false, is_event: true);
            if (change.Value > 0) Post(GEventKey.E_UI_TIP_GET, new UITip.GetInfo(DataItemPromptType.Number, change.ID, change.Value));
        }
        PlayerTip.Show("energy_recover_by_item");
        Player.DShop.UpdateData(DataShopType.EnergyShop, null);
    });
}
