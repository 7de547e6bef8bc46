/// <summary>Sells tickets for the arena, up to a certain number a day.</summary>
public class UIArenaTicketBuy : PurchaseDialog
{
    /// <summary>Called with the number of tickets to buy.</summary>
    public Action<int>? ActionConfirm;

    static GUserDataArena Arena => GUserData.Instance.DArena;

    /// <summary>How many tickets the player can still buy today.</summary>
    public static int Left => Config.DParameter.Data.ArenaTicketPurchaseMax - Arena.TicketPurchaseNum;

    public void Show()
    {
        var bag = GUserData.Instance.DItem;
        var price = Config.DParameter.Data.ArenaTicketPurchaseConsume[0];
        _text_content.Content = Config.DLanguage.GetStringFormat("ui_labelled", Config.DLanguage.GetString("normal_own"), bag.ItemValue(Arena.TicketItemId));
        Ask(Arena.TicketItemId, Config.DLanguage.GetString(Config.DItem.Info(Arena.TicketItemId).Name), price.ID,
            new(price.Value, bag.ItemValue(price.ID), 1, Left));
    }

    protected override void ShowNumber() => _text_target_num.Content = $"{Count.Number}/{Left}";

    protected override void Buy()
    {
        if (Left < Count.Number) PlayerTip.Show("not_purchase_times"); // the limit may have changed, or another device has bought some
        else ActionConfirm?.Invoke(Count.Number);
    }
}
