/// <summary>Asks how many of an item the player wants to buy, at a shop's price.</summary>
public class UIDivineOperate : PurchaseDialog
{
    /// <param name="ShopId">The ID of the shop's offer for a single item.</param>
    /// <param name="ActionConfirm">Called with the number to buy.</param>
    public readonly record struct Param(int ItemId, int ShopId, string LangKeyTitle, Action<int> ActionConfirm);

    Param _param;

    public void Open(Param param)
    {
        _param = param;
        var price = Config.DShop.Info(param.ShopId).ConsumeParse;
        Ask(param.ItemId, Config.DLanguage.GetString(param.LangKeyTitle), price.ID,
            new(price.Need, GUserData.Instance.DItem.ItemValue(price.ID), 1));
    }

    protected override void ShowNumber()
    {
        _text_target_num.Content = ZRString.Format("{0}", Count.Number);
        _text_content.Content = ZRString.Format("{0} x{1}", Config.DLanguage.GetString(Config.DItem.Info(_param.ItemId).Name), Count.Number);
    }

    protected override void Buy() => _param.ActionConfirm(Count.Number);
}
