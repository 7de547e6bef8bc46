using Mosslight.Engine;

/// <summary>Asks how many of an item the player wants to buy.</summary>
public class UIDivineOperate : GameBehaviour
{
    /// <param name="ShopId">The offer that sells one.</param>
    /// <param name="ActionConfirm">Is told the number.</param>
    public readonly record struct Param(int ItemId, int ShopId, string LangKeyTitle, Action<int> ActionConfirm);

    [Bound] Text _text_title = null!;
    [Bound] Text _text_content = null!;
    [Bound] UIRewardItem _ui_reward = null!;
    [Bound] Button[] _btns_reduce = [];
    [Bound] Button[] _btns_increase = [];
    [Bound] Text _text_target_num = null!;
    [Bound] UIPriceTag _text_cost = null!;
    [Bound] Button _btn_confirm = null!;

    Param _param;
    PurchaseCount _count;

    static GConfigData Config => GConfigData.Instance;

    public void Open(Param param)
    {
        _param = param;
        _text_title.Content = Config.DLanguage.GetString(param.LangKeyTitle);
        Object.Appear();
        var price = Config.DShop.Info(param.ShopId).ConsumeParse;
        _count = new(price.Need, GUserData.Instance.DItem.ItemValue(price.ID), 1);
        Show();
    }

    void ChangeValue(int step)
    {
        if (step < 0 ? _count.IsLeast : _count.IsMost)
        {
            FeatureDoor.Tip(step < 0 ? "divine_tip_min" : "divine_tip_max");
            return;
        }
        _count = _count.Change(step);
        Show();
    }

    void Show()
    {
        _ui_reward.UpdateData(_param.ItemId, _count.Number);
        foreach (var button in _btns_reduce) button.LooksOff = _count.IsLeast;
        foreach (var button in _btns_increase) button.LooksOff = _count.IsMost;
        _btn_confirm.LooksOff = !_count.CanBuy;
        _text_cost.Show(Config.DShop.Info(_param.ShopId).ConsumeParse.ID, _count.Cost);
        _text_target_num.Content = ZRString.Format("{0}", _count.Number);
        string name = Config.DLanguage.GetString(Config.DItem.Info(_param.ItemId).Name);
        _text_content.Content = ZRString.Format("{0} x{1}", name, _count.Number);
    }

    void OnConfirmBtnClick()
    {
        if (!_count.CanBuy)
        {
            FeatureDoor.Tip("not_enough_props");
            return;
        }
        _param.ActionConfirm(_count.Number);
        Close();
    }

    public void Close() => Object.Vanish();
}
