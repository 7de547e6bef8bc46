/// <summary>Checks calculations of the tavern's windows.</summary>
public sealed class TavernTests
{
    static readonly DataParameter parameter = new()
    {
        Percentage = 10000, RecruitDiscount = 7500,
        RecruitConsume = [new() { type = 2104, num = 10 }, new() { type = 2104, num = 7 }, new() { type = 2104, num = 14 }],
    };

    [Theory]
    [InlineData(0, true, 2, 20, 20)] // none on the first card
    [InlineData(1, true, 2, 14, 10)] // and cut off, not rounded
    [InlineData(1, false, 2, 14, 14)]
    [InlineData(2, true, 5, 70, 52)]
    public void Price_of_a_card(int taken, bool isDiscount, int multiple, int full, int cost) =>
        Assert.Equal(new TakePrice(2104, full, cost, cost != full),
            TakePrice.Of(new() { GetNumber = taken, IsDiscount = isDiscount }, multiple, parameter));

    [Theory]
    [InlineData(3, 1, new[] { 0, 1, 2, 0, 1, 2, 0, 1, 2, 0 })]
    [InlineData(3, 0, new[] { 0, 1, 2, 0, 1, 2, 0, 1, 2, 0, 1, 2 })]
    [InlineData(1, 0, new int[0])]
    public void Light_slows_down_and_stops_at_the_drawn_card(int cards, int target, int[] lit)
    {
        var run = new GlowRun(cards, target);
        var seen = new List<int>();
        while (!run.IsDone) seen.Add(run.Move());
        Assert.Equal(lit, seen);
    }

    [Fact]
    public void Purchase_stays_between_one_and_what_can_be_paid()
    {
        var count = new PurchaseCount(100, 350, 1);
        Assert.True(count is { IsLeast: true, IsMost: false, CanBuy: true });
        count = count.Change(10);
        Assert.True(count is { Number: 3, Cost: 300, IsMost: true });
        Assert.Equal(1, count.Change(-10).Number);
        Assert.True(new PurchaseCount(100, 99, 1) is { Cost: 100, IsLeast: true, IsMost: true, CanBuy: false });
    }

    [Fact]
    public void Chances_are_told_by_quality_with_the_best_first()
    {
        var groups = TavernChances.Group([(1, 60), (2, 20), (3, 15), (4, 5)], item => item > 2 ? DataQuality.Orange : DataQuality.White);
        Assert.Equal([(DataQuality.Orange, 0.2, 2), (DataQuality.White, 0.8, 2)], groups.Select(g => (g.Quality, g.Share, g.Items.Count)));
    }

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0, 0)]
    [InlineData(4, 0.75f)]
    [InlineData(9, 1)]
    public void Way_between_the_stars_of_the_feast(int stars, float share) => Assert.Equal(share, SaleGoods.Progress([0, 3, 5], stars));
}

public sealed class TavernBoardTests(MainSceneGame.Newcomer newcomer) : WindowTest(newcomer.Game), IClassFixture<MainSceneGame.Newcomer>
{
    [Fact]
    public void Hero_who_was_drawn_on_another_tab_is_not_new_on_the_board()
    {
        Open(UIManager.UIName.Pub);
        var cards = new List<UICardItem>();
        Game.Driver.Find("TavernWindow")!.GetAll(cards);
        Assert.True(Game.Comes(() => cards.Exists(static card => card.IsNew)));
        var met = cards.Find(static card => card.IsNew)!;
        Player.DHero.UnlockHero(met.Hero);
        Game.Driver.Find("TavernWindow")!.GetInChildren<UIPub>()!.OnPubBtnClick();
        Assert.False(met.IsNew);
        Close();
    }

    [Fact]
    public void Hero_who_is_wished_for_is_shown_beside_the_luck_that_brings_him()
    {
        GConfigData.Instance.DPub.InfoList.FindAll(static row => row.Bonus > 0)[1].IsPay = 1; // comes for money only, until the player has him
        Open(UIManager.UIName.Pub);
        Tap("Lucky/Choose");
        Tap("WishItem");
        Tap("WishItem#1");
        Assert.Equal([GConfigData.Instance.DLanguage.GetString("pub_wish_lock_tip")], Game.Tips);
        Tap("LuckyHeroWindow/Confirm");
        Assert.Equal(UIManager.UIName.Pub, UIManager.Instance.CurrentUI()!.Name);
        Assert.Equal(GConfigData.Instance.DPub.InfoList.Find(static row => row.Bonus > 0)!.Hero, Player.Data.Pub.LuckyHero);
        Assert.True(Game.Sees("Lucky/Somebody"));
        Close();
    }
}

/// <summary>Tests the light that runs over the cards, with the first card of a new player, which always brings a new hero.</summary>
public sealed class TavernLightTests(MainSceneGame.Newcomer newcomer) : WindowTest(newcomer.Game), IClassFixture<MainSceneGame.Newcomer>
{
    [Fact]
    public void New_hero_is_presented_also_when_a_new_level_was_celebrated_while_the_light_ran()
    {
        Open(UIManager.UIName.Pub);
        Assert.True(Game.Comes(() => Game.Driver.IsInReach("TavernWindow/Take")));
        Tap("TavernWindow/Take");
        Assert.True(Game.Sees("TavernWindow/StopLight"));
        Open(UIManager.UIName.Level);
        UIManager.Instance.CloseUI(UIManager.UIName.Level);
        Assert.True(Game.Comes(static () => UIManager.Instance.CurrentUI()!.Name != UIManager.UIName.Pub));
        Assert.Equal(UIManager.UIName.HeroGet, UIManager.Instance.CurrentUI()!.Name);
        Close();
    }
}
