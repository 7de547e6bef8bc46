/// <summary>Hands over what an offer has brought: a new hero steps forward first.</summary>
public static class PurchaseGifts
{
    /// <param name="shown">Called when the gifts are on the screen.</param>
    public static void Take(List<UserData.Item> gifts, System.Action? shown = null)
    {
        var player = GUserData.Instance;
        int hero = NewHero(gifts, player.DHero.IsHasHero); // before he joins
        player.DoReward(gifts, _is_show_get_tip: false);
        if (hero == 0) Show();
        else UIManager.Instance.OpenUI(UIManager.UIName.HeroGet, new UIHeroGet.OpenInfo(hero, Show));

        void Show()
        {
            UIManager.Instance.OpenUI(UIManager.UIName.RankRewardGet, new UIRankRewardGet.OpenInfo(gifts));
            shown?.Invoke();
        }
    }

    /// <summary>The first hero whose fragments are there while he is not the player's own yet; 0 for none.</summary>
    static int NewHero(List<UserData.Item> gifts, Func<int, bool> isOwned)
    {
        foreach (var gift in gifts)
            if (GConfigData.Instance.DHero.TryGetHeroID(gift.ID, out int hero) && !isOwned(hero)) return hero;
        return 0;
    }
}
