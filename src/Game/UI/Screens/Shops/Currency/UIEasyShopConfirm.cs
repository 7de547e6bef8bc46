using Mosslight.Engine;

/// <summary>Shows an offer of the shop in detail, with its price beside what the player has, before he buys it.</summary>
public class UIEasyShopConfirm : Component
{
    [Bound] UIRewardItem _ui_reward_item = null!;
    [Bound] Text _text_name = null!;
    [Bound] Text _text_desc = null!;
    [Bound] UIConsumeTip _ui_consume_tip = null!;
    [Bound] Button _btn_confirm = null!;

    DataShopItem _good = null!;

    public void Show(DataShopItem good)
    {
        _good = good;
        var config = GConfigData.Instance;
        _ui_reward_item.UpdateData(good.Reward[0].ID, good.Reward[0].Value);
        var item = config.DItem.Info(_ui_reward_item.ID);
        _text_name.Content = config.DLanguage.GetString(item.Name);
        _text_desc.Content = config.DLanguage.GetString(item.Desc);
        _ui_consume_tip.UpdateData([new DataConsumeItem { type = DataConsumeType.Item, id = good.ConsumeParse.ID, num = good.ConsumeParse.Need }],
            is_show_inventory: true);
        _btn_confirm.LooksOff = !_ui_consume_tip.IsEnough();
        Object.Appear();
    }

    void OnClickConfirm()
    {
        if (!_ui_consume_tip.IsEnough())
        {
            PlayerTip.Show("lack_of_materials");
            return;
        }
        Close();
        ShopClaim.Take(_good.ID, _good.ShopType, 0);
    }

    void Close() => Object.Vanish();
}
