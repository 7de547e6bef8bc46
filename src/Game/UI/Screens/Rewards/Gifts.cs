using Mode = UIManager.UIOpenMode;
using Window = UIManager.UIName;

/// <summary>Shows what the player has received: a new hero steps forward first, the whole list follows.</summary>
public static class Gifts
{
    /// <summary>The first hero that the player does not have yet, to be asked before the gifts are booked; 0 for none.</summary>
    public static int NewHero(List<UserData.Item> gifts) => gifts.Find(static gift => IsNewHero(gift.ID))?.ID ?? 0;

    /// <summary>Whether the gift is a hero who would join the player.</summary>
    public static bool IsNewHero(int id) => IsHero(id) && !GUserData.Instance.DHero.IsHasHero(id);

    static bool IsHero(int id) => GConfigData.Instance.DItem.Type(id) == DItemType.Hero;

    /// <summary>
    /// What a gift comes to for this player: a hero who is there already leaves fragments. Without a number it is no gift yet, only what may
    /// be had, and stays as it is.
    /// </summary>
    public static (int ID, int Number) Real(int id, int number) =>
        number > 0 && IsHero(id) && GUserData.Instance.DHero.IsHasHero(id)
            ? (GConfigData.Instance.DHero.HeroFragment(id), number * GConfigData.Instance.DParameter.FragmentsForHero)
            : (id, number);

    /// <summary>Each kind once, with all that there is of it.</summary>
    public static List<UserData.Item> Sum(IEnumerable<UserData.Item> gifts)
    {
        var sum = new List<UserData.Item>();
        foreach (var gift in gifts) GUserData.Gain(sum, gift);
        return sum;
    }

    /// <param name="gifts">What was really gained: boxes are open by now.</param>
    /// <param name="shown">Called when the list is on the screen.</param>
    public static void Show(List<UserData.Item> gifts, int newHero, Mode mode = Mode.Add, System.Action? shown = null)
    {
        if (newHero == 0) ShowAll();
        else UIManager.Instance.OpenUI(Window.HeroGet, new UIHeroGet.OpenInfo(newHero, ShowAll), mode);

        void ShowAll()
        {
            UIManager.Instance.OpenUI(Window.RankRewardGet, new UIRankRewardGet.OpenInfo(gifts), mode);
            shown?.Invoke();
        }
    }
}
