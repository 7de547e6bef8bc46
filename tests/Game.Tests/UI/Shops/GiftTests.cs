using Mosslight.Engine;

/// <summary>Tests that lists of gifts show what this player will really get: fragments in place of a hero whom he has already.</summary>
public sealed class GiftTests(MainSceneGame.Newcomer newcomer) : WindowTest(newcomer.Game), IClassFixture<MainSceneGame.Newcomer>
{
    const int Gemma = 304, Alaric = 303, Jester = 203;

    static GConfigData Config => GConfigData.Instance;

    static string Name(int item) => Config.DLanguage.GetString(Config.DItem.Info(item).Name);

    int Shown(string place) => Game.Driver.Find(place)!.GetInChildren<UIRewardItem>()!.ID;

    [Fact]
    public void Heroes_are_promised_to_those_who_lack_them_and_fragments_to_the_others()
    {
        Check(Gemma, Alaric, Jester);
        Assert.Equal(Config.DLanguage.GetString("ui_come_by_every_day_and"), Greeting());

        foreach (int hero in new[] { Gemma, Alaric, Jester }) Player.DHero.UnlockHero(hero);
        Check(Config.DHero.HeroFragment(Gemma), Config.DHero.HeroFragment(Alaric), Config.DHero.HeroFragment(Jester));
        Assert.Equal(Config.DLanguage.GetString("ui_come_by_every_day_for"), Greeting());
        CheckWhatIsNoPromise();

        string Greeting()
        {
            Open(UIManager.UIName.SevenLogin);
            string words = Game.Read("SevenDays/Greeting/Words");
            Close();
            return words;
        }
    }

    [Fact]
    public void The_feast_marks_its_first_gift_as_soon_as_its_hero_has_come()
    {
        Open(UIManager.UIName.HeroSell);
        Assert.False(Game.Sees("SaleWindow/Tab/RedDot#1")); // a free pack has the other mark
        Player.DHero.UnlockHero(SaleGoods.Hero);
        Assert.True(Game.Sees("SaleWindow/Tab/RedDot#1"));
        Close();
    }

    void Check(int season, int seventhDay, int purchase)
    {
        Open(UIManager.UIName.Pass);
        Assert.Equal(season, Shown("PassWindow/Level/Paid"));
        Tap("PassWindow/Season/Unlock");
        Assert.Equal(Name(season), Game.Read("PassPath/Gift/Name"));
        Assert.Equal(season == Gemma ? "x1" : $"x{Config.DParameter.FragmentsForHero}", Game.Read("PassPath/Gift/Number"));
        Close();

        Open(UIManager.UIName.FirstPay);
        Assert.Equal(purchase, Shown("FirstPurchaseWindow/Day"));
        Close();

        Open(UIManager.UIName.SevenLogin);
        Assert.StartsWith(Name(seventhDay), Game.Read("SevenDays/LastDay/Name"));
        Tap("SevenDays/LastDay/Words");
        Assert.Equal(Name(seventhDay), Game.Read("ItemInfo"));
        Tap("ItemInfo");
        Close();
    }

    /// <summary>Heroes that are shown as taken, or as a chance of a draw, stay heroes even if the player has them.</summary>
    static void CheckWhatIsNoPromise()
    {
        var cell = Runtime.Current.Templates.Get("RewardItem").Copy<UIRewardItem>(null);
        cell.UpdateData(Gemma, 1, isTaken: true);
        Assert.Equal(Gemma, cell.ID);
        cell.UpdateData(Gemma, 0);
        Assert.Equal(Gemma, cell.ID);
        cell.Object.DestroyNow();
    }
}
