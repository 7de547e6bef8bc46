/// <summary>A veteran spends items and money in every shop, with the real server behind them.</summary>
public sealed class ShopPlayTests(EquipmentPlayTests.Veteran veteran) : IClassFixture<EquipmentPlayTests.Veteran>
{
    const int Diamonds = 2000, Coins = 2001, Bells = 2006;

    readonly MainSceneGame game = veteran.Game;

    static int Owned(int item) => GUserData.Instance.DItem.ItemValue(item);

    [Fact]
    public void Diamonds_are_bought_for_money_and_spent_on_coins()
    {
        Open(UIManager.UIName.Shop, new ShopUI.Param(1));
        int diamonds = Owned(Diamonds);
        Tap("Good/Money");
        Paid();
        Assert.Equal(diamonds + 160, Owned(Diamonds)); // doubled the first time

        int coins = Owned(Coins);
        Tap("Good/Items");
        Assert.Equal(diamonds + 160 - 50, Owned(Diamonds));
        Assert.Equal(coins + 13000, Owned(Coins));
        Close();
    }

    [Fact]
    public void A_card_and_a_fund_give_their_gifts()
    {
        Open(UIManager.UIName.Shop, new ShopUI.Param(2));
        int diamonds = Owned(Diamonds);
        Tap("Month/Buy");
        Paid();
        Assert.Equal(diamonds + 300, Owned(Diamonds));
        Tap("Month/Claim");
        Assert.Equal(diamonds + 330, Owned(Diamonds));
        Assert.False(game.Sees("Month/Claim"));

        Tap("Tab#3");
        Tap("UIShopPayFundNode/Buy");
        Paid();
        Assert.Equal(GConfigData.Instance.DLanguage.GetString("pay_fund_btn_paid"), game.Read("UIShopPayFundNode/Buy"));
        diamonds = Owned(Diamonds);
        Tap("Paid/Take");
        Assert.True(Owned(Diamonds) >= diamonds + 120);
        Assert.False(game.Sees("Paid/Take"));
        Close();
    }

    [Fact]
    public void The_grocer_asks_before_he_takes_diamonds()
    {
        Open(UIManager.UIName.EasyShop);
        int diamonds = Owned(Diamonds), bells = Owned(Bells);
        Tap("Good/Items");
        Assert.Equal(diamonds, Owned(Diamonds));
        Tap("EasyConfirm/Buy");
        Assert.Equal((diamonds - 24, bells + 1), (Owned(Diamonds), Owned(Bells)));
        Close();
    }

    void Open(UIManager.UIName window, object? value = null)
    {
        UIManager.Instance.OpenUI(window, value);
        game.Driver.Step(30);
    }

    void Tap(string name)
    {
        game.Driver.Tap(name);
        game.Answered();
    }

    /// <summary>Money takes a moment.</summary>
    void Paid()
    {
        for (int i = 0; i < 15; i++, Thread.Sleep(50)) game.Answered();
    }

    void Close()
    {
        UIManager.Instance.BackMain();
        game.Driver.Step();
        Assert.Empty(game.Errors);
    }
}
