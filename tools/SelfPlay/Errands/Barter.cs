using Mosslight.Engine;

namespace Mosslight.SelfPlay.Errands;

/// <summary>Buys from the grocer what he gives for goods that have piled up. Diamonds are kept for better things.</summary>
sealed class Barter(Person me)
{
    /// <summary>How many times the price the player must have before he gives any of it away.</summary>
    const int Plenty = 5;

    const int MostTrades = 20;

    public void All()
    {
        if (!me.Interruptions.Clear() || !me.Hand.Tap("SF/Menu") || !me.Interruptions.Opened("Sidebar/Grocer")
            || !me.Hand.Tap("Sidebar/Grocer") || !me.Interruptions.Opened("EasyShopWindow")) return;
        for (int i = 0; i < MostTrades && Next() is { } good && me.Hand.ScrollTo(good) && Eyes.Below(good, "Items") is { } price && me.Hand.Tap(price); i++)
        {
            if (!me.Hand.TapSoon("EasyConfirm/Buy", 2)) break;
            me.Hand.Wait(1);
        }
        me.Interruptions.Clear();
    }

    /// <summary>The first offer for which the player has more than enough of what it costs.</summary>
    SceneObject? Next()
    {
        var cells = new List<UIEasyShopItem>();
        me.Run.Screen.Find("EasyShopWindow/List")?.GetAll(cells);
        var goods = Person.Data.DShop.GetShopData(DataShopType.GroceryStore);
        int index = goods.FindIndex(good => good.canPurchase && Person.Tables.DShop.Info(good.ID).ConsumeParse is { Type: ConsumeType.CostItem } price
            && price.ID != KnownItem.Diamonds && IsPlenty(price.ID, price.Need));
        return cells.ElementAtOrDefault(index)?.Object;
    }

    /// <summary>Whether the player can spare so much: of timber and ore, half of what the storehouse holds must be left.</summary>
    static bool IsPlenty(int item, int price) =>
        Person.Data.DItem.ItemMaxLimit(item, out int room) ? Person.Has(item) - price >= room / 2 : Person.Has(item) >= Plenty * price;
}
