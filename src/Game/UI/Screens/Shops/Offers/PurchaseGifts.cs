/// <summary>Gives the player what a purchase has brought, and shows it: first a new hero by himself, then the whole list.</summary>
public static class PurchaseGifts
{
    /// <param name="shown">Called when the gifts are on the screen.</param>
    public static void Take(List<UserData.Item> gifts, System.Action? shown = null)
    {
        var player = GUserData.Instance;
        int hero = NewHero(gifts, player.DHero.IsHasHero); // before he joins
        Gifts.Show(player.DoReward(gifts, _is_show_get_tip: false), hero, UIManager.UIOpenMode.Replace, shown);
    }

    /// <summary>The first hero whose fragments are among the gifts and whom the player does not have yet; 0 for none.</summary>
    static int NewHero(List<UserData.Item> gifts, Func<int, bool> isOwned)
    {
        foreach (var gift in gifts)
            if (GConfigData.Instance.DHero.TryGetHeroID(gift.ID, out int hero) && !isOwned(hero)) return hero;
        return 0;
    }
}
