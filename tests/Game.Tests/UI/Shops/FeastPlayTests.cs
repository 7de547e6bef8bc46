using System.Globalization;
using Mosslight.Engine;

/// <summary>The season pass, the alchemy pot and the goals of the first seven days, with the real server behind them.</summary>
public sealed class FeastPlayTests(MainSceneGame.Veteran veteran) : WindowTest(veteran.Game), IClassFixture<MainSceneGame.Veteran>
{
    const int Diamonds = 2000;

    [Fact]
    public void Levels_of_the_season_are_bought_and_their_gifts_taken_once()
    {
        Open(UIManager.UIName.Pass);
        var season = Player.Data.PassInformation;
        int level = season.level, diamonds = Owned(Diamonds);
        Tap("PassWindow/Season/More");
        Tap("PassUpgrade/Count");
        Game.Driver.Key(Key.End);
        Game.Driver.Key(Key.Backspace);
        Game.Driver.Type("12");
        Assert.Equal($"{Player.DPass.LevelPrice(12)}", Game.Read("PassUpgrade/Price"));
        Tap("PassUpgrade/Buy");
        Assert.Equal(level + 12, Player.Data.PassInformation.level);
        Assert.True(Owned(Diamonds) < diamonds);

        Assert.True(Game.Sees("ClaimFree"));
        Tap("ClaimFree");
        Assert.False(Game.Sees("ClaimFree"));
        Close();
    }

    [Fact]
    public void A_brew_takes_its_materials_and_teaches_the_pot()
    {
        Open(UIManager.UIName.AlchemicPot);
        Tap("AlchemyWindow/Tabs/Scrolls");
        float chance = Chance();
        Tap("AlchemyWindow/Tabs/Potions");
        Tap("Recipe/Choose#1");
        var recipe = GConfigData.Instance.DAlchemy.Dict_Potion.Values.ElementAt(1);
        int material = recipe.Cost[^1].ID, owned = Owned(material), product = Owned(recipe.Reward[0].ID);
        Assert.True(Game.Sees($"Material#{recipe.Cost.Count - 1}"));
        int brews = 0, lost = 0;
        for (int level = Player.DAlchemy.AlchemyLevel; Player.DAlchemy.AlchemyLevel == level; brews++)
        {
            int before = Owned(recipe.Reward[0].ID);
            Tap("AlchemyWindow/Brew");
            if (Owned(recipe.Reward[0].ID) == before) lost++;
        }
        Assert.Equal(owned - brews * recipe.Cost[^1].Value, Owned(material));
        Assert.Equal(product + brews - lost, Owned(recipe.Reward[0].ID));
        Assert.True(UIManager.Instance.IsUIOnShowing(UIManager.UIName.CommonLevelUp));
        float learned = GConfigData.Instance.DAlchemyUpgrade.Info(Player.DAlchemy.AlchemyLevel)!.AddRate / 100f;
        Assert.True(Game.Driver.Sees(learned.ToString("0.##", CultureInfo.InvariantCulture) + "%"));
        UIManager.Instance.CloseUI(UIManager.UIName.CommonLevelUp);
        Game.Answered();
        Tap("AlchemyWindow/Brew"); // the same once more
        Assert.Equal(owned - (brews + 1) * recipe.Cost[^1].Value, Owned(material));
        Close();

        Open(UIManager.UIName.AlchemicPot);
        Tap("AlchemyWindow/Tabs/Scrolls");
        Assert.True(Game.Sees("AlchemyWindow/Brew")); // the first scroll opens with the pot's second level
        Assert.Equal(chance + learned, Chance(), 0.01f);
        Game.Driver.Tap("Recipe/Choose#1");
        Game.Driver.Step();
        Assert.False(Game.Sees("AlchemyWindow/Brew"));
        Assert.True(Game.Sees("AlchemyWindow/Lock"));
        Close();

        float Chance() => float.Parse(Game.Read("AlchemyWindow/Chance/Rate").TrimEnd('%'), CultureInfo.InvariantCulture);
    }

    [Fact]
    public void The_sale_gives_a_gift_for_each_star_of_its_hero_and_packs()
    {
        var steps = SaleGoods.Stars!.lvMap;
        steps[0].paid = 0; // a gift, but nothing to buy
        Assert.True(Game.Sees("MainUI/Limited/RedDot"));
        Open(UIManager.UIName.HeroSell);
        Turn("PageHeroSellGrow");
        Assert.Equal((true, false), (Game.Sees($"Steps/Buy#{steps.Count - 2}"), Game.Sees($"Steps/Buy#{steps.Count - 1}")));
        Assert.True(SaleGoods.IsStarGiftWaiting());
        for (int star = 0; star <= SaleGoods.HeroStars; star++)
        {
            var ready = Game.Driver.Find("Gift/Take")!;
            int gift = ready.Parent!.GetInChildren<UIRewardItem>()!.ID, owned = Owned(gift);
            Tap("Gift/Take");
            Assert.True(Owned(gift) > owned);
            UIManager.Instance.CloseUI(UIManager.UIName.RankRewardGet);
            Game.Answered();
        }
        Assert.False(SaleGoods.IsStarGiftWaiting());

        Turn("PageHeroSellShop");
        Assert.True(SaleGoods.IsFreePackWaiting());
        Tap("PageHeroSellShop/Pack/Free");
        Assert.False(SaleGoods.IsFreePackWaiting());
        Close();
        Assert.False(Game.Sees("MainUI/Limited/RedDot"));

        void Turn(string page)
        {
            for (int tab = 0; tab < 4 && !Game.Sees(page); tab++) Tap($"SaleWindow/Tab#{tab}");
        }
    }

    [Fact]
    public void The_feasts_give_a_gift_for_coming_by_and_for_goals_of_the_first_days()
    {
        Open(UIManager.UIName.Activity);
        Tap("ActivityWindow/Tabs/ToSevenDays");
        int done = Player.Data.TaskSevenTarget.Score;
        Tap("Goal/Claim");
        Assert.True(Player.Data.TaskSevenTarget.Score > done);
        Tap("ActivityWindow/Tabs/ToDeeds");
        Assert.True(Game.Sees("Adventure/Deeds"));
        Close();
    }
}
