using Mode = UIManager.UIOpenMode;
using Window = UIManager.UIName;

/// <summary>Shows what the player has received: first a new hero by himself, then the whole list.</summary>
public static class Gifts
{
    /// <summary>
    /// The first hero among the gifts whom the player does not have yet; 0 for none. To be called before the player gets the gifts.
    /// </summary>
    public static int NewHero(List<UserData.Item> gifts) => gifts.Find(static gift => IsNewHero(gift.ID))?.ID ?? 0;

    /// <summary>Whether the gift is a hero who would join the player.</summary>
    public static bool IsNewHero(int id) => IsHero(id) && !GUserData.Instance.DHero.IsHasHero(id);

    static bool IsHero(int id) => GConfigData.Instance.DItem.TryGetInfo(id, out var row) && row.Type == DItemType.Hero;

    /// <summary>
    /// What the player really gets: fragments in place of a hero whom he has already. Number 0 is a mere preview and stays as it is.
    /// </summary>
    public static (int ID, int Number) Real(int id, int number) =>
        number > 0 && IsHero(id) && GUserData.Instance.DHero.IsHasHero(id)
            ? (GConfigData.Instance.DHero.HeroFragment(id), number * GConfigData.Instance.DParameter.FragmentsForHero)
            : (id, number);

    /// <summary>Adds up the gifts, so that each kind stands in the list only once.</summary>
    public static List<UserData.Item> Sum(IEnumerable<UserData.Item> gifts)
    {
        var sum = new List<UserData.Item>();
        foreach (var gift in gifts) GUserData.Gain(sum, gift);
        return sum;
    }

    /// <param name="gifts">What the player has gained, with all boxes already opened.</param>
    /// <param name="shown">Called when the list is on the screen.</param>
    public static void Show(List<UserData.Item> gifts, int newHero, Mode mode = Mode.Add, System.Action? shown = null)
    {
        if (newHero == 0) ShowAll();
        else UIManager.Current?.OpenUI(Window.HeroGet, new UIHeroGet.OpenInfo(newHero, ShowAll), mode);

        void ShowAll()
        {
            UIManager.Current?.OpenUI(Window.RankRewardGet, new UIRankRewardGet.OpenInfo(gifts), mode);
            shown?.Invoke();
        }
    }
}
